namespace Wrenfold.Engine;

/// <summary>The films that came with the program, by name. Each is read when it is first asked for.</summary>
public static class FilmLibrary
{
    static readonly Dictionary<string, FilmClip> films = [];

    public static IEnumerable<string> Names => Folders.NamesOf("films", ".film");

    public static FilmClip? Find(string name)
    {
        if (films.GetValueOrDefault(name).Live() is { } known) return known;
        if (name == "" || !File.Exists(FilmClip.PathOf(Folders.Shipped, name))) return null;
        return films[name] = FilmClip.Open(Folders.Shipped, name);
    }
}
