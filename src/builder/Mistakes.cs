namespace Wrenfold.Builder;

/// <summary>Where something stands in the content: the file, the line from 1, and the path of the object or field in it.</summary>
public readonly record struct FilePlace(string File, int Line = 0, string Path = "")
{
    public override string ToString() =>
        (Line > 0 ? $"{File}({Line})" : File) + (Path.Length > 0 ? $": {Path}" : "");
}

/// <summary>Collects what is wrong with the content, so that one run names all of it.</summary>
public sealed class Mistakes
{
    readonly HashSet<(FilePlace At, string Text)> all = [];

    public int Count
    {
        get { lock (all) return all.Count; }
    }

    /// <summary>Something could not be read at all: whatever is missing after that is no mistake of its own.</summary>
    public bool HasUnreadable { get; private set; }

    public void AddUnreadable(FilePlace at, string message)
    {
        HasUnreadable = true;
        Add(at, message);
    }

    /// <param name="nearest">The valid name that was probably meant, see <see cref="Nearest"/>.</param>
    public void Add(FilePlace at, string message, string? nearest = null)
    {
        var text = nearest == null ? message : $"{message}; did you mean \"{nearest}\"?";
        lock (all) all.Add((at, text));
    }

    public void Add(Mistakes others)
    {
        lock (all) all.UnionWith(others.all);
    }

    /// <summary>One line a mistake, by file and line, though its template stands in many rooms.</summary>
    public IEnumerable<string> Lines() => all
        .OrderBy(mistake => (mistake.At.File, mistake.At.Line, mistake.At.Path, mistake.Text))
        .DistinctBy(mistake => (mistake.At.File, mistake.At.Line, mistake.Text))
        .Select(mistake => $"{mistake.At}: {mistake.Text}");
}
