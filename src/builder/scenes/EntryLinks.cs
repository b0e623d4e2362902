namespace Wrenfold.Builder;

/// <summary>
/// What an entry needs besides itself. The atlas is that of the room that needs it; it is empty in templates and assets,
/// whose pictures go wherever they are used.
/// </summary>
sealed class EntryLinks
{
    public List<(string Drawing, string Atlas, FilePlace At)> Drawings { get; } = [];
    public HashSet<(ContentFile File, string Atlas)> Files { get; } = [];

    /// <summary>The templates that were built into it.</summary>
    public HashSet<ContentFile> Inside { get; } = [];

    /// <summary>The kinds of sockets and regions that it names, with the class that does.</summary>
    public List<(Type Holder, string Tag, FilePlace At)> Tags { get; } = [];

    public void Add(string drawing, string atlas, FilePlace at) => Drawings.Add((drawing, atlas, at));

    public void Add(ContentFile file, string atlas) => Files.Add((file, atlas));
}
