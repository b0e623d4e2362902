namespace Wrenfold.Builder;

/// <summary>
/// What an entry needs besides itself, and what it tells to others. The atlas is that of the room that needs it; it is empty in
/// templates and assets, whose pictures go wherever they are used.
/// </summary>
sealed class EntryLinks
{
    public List<(string Drawing, string Atlas, FilePlace At)> Drawings { get; private set; } = [];
    public HashSet<(ContentFile File, string Atlas)> Files { get; } = [];

    /// <summary>The templates that were built into it.</summary>
    public HashSet<ContentFile> Inside { get; } = [];

    /// <summary>Whatever else was looked at to make and check it.</summary>
    public HashSet<ContentFile> Seen { get; } = [];

    /// <summary>The kinds of sockets and regions that it names, and whether a region does.</summary>
    public List<(bool IsRegion, string Tag, FilePlace At)> Tags { get; private set; } = [];

    /// <summary>The events that it sends to machines, and those that its machines wait for.</summary>
    public HashSet<string> Sent { get; } = [];
    public List<(string Event, FilePlace At)> Heard { get; private set; } = [];

    /// <summary>The places that have a pin on the map in it, with their names there.</summary>
    public List<(string Place, string Name)> Houses { get; } = [];

    /// <summary>The lasting numbers of its objects.</summary>
    public List<Identity> Identities { get; } = [];

    /// <summary>Where its classes come from.</summary>
    public List<string> Assemblies { get; } = [];

    public void Add(string drawing, string atlas, FilePlace at) => Drawings.Add((drawing, atlas, at));

    public void Add(ContentFile file, string atlas) => Files.Add((file, atlas));

    /// <summary>Says once what one line of a template says for each of its copies.</summary>
    public void Shorten()
    {
        Drawings = [.. Drawings.DistinctBy(one => (one.Drawing, one.Atlas, one.At.File, one.At.Line))];
        Tags = [.. Tags.DistinctBy(one => (one.IsRegion, one.Tag, one.At.File, one.At.Line))];
        Heard = [.. Heard.DistinctBy(one => (one.Event, one.At.File, one.At.Line))];
    }
}

/// <summary>A lasting number that content gave to an object.</summary>
/// <param name="Source">Where the "id" is written; empty when the number comes from the path.</param>
readonly record struct Identity(int Number, string Path, string Source, FilePlace At);
