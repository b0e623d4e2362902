namespace Wrenfold.Engine;

/// <summary>
/// Things by their full names, such as "kitchen/cup". The end of a name, "cup", serves as well: what is nearest is meant,
/// first in the same folder, then in the same place, then in what no other place owns.
/// </summary>
/// <param name="places">The folders of the places. What lies in one is its own.</param>
public sealed class NameIndex<T>(IReadOnlySet<string>? places = null) where T : class
{
    readonly Dictionary<string, T> full = [];
    readonly Dictionary<string, string[]> byLastPart = [];

    public IReadOnlyDictionary<string, T> All => full;

    public bool Add(string name, T thing)
    {
        if (!full.TryAdd(name, thing)) return false;
        var last = LastPart(name);
        byLastPart[last] = byLastPart.TryGetValue(last, out var names) ? [.. names, name] : [name];
        return true;
    }

    /// <param name="folder">Where the name stands.</param>
    public T? Find(string name, string folder = "") => Meant(name, folder) is [var only] ? full[only] : null;

    /// <summary>The full names that a short one can mean there: several when it needs to be longer, none when nothing is called so.</summary>
    public IReadOnlyList<string> Meant(string name, string folder)
    {
        if (folder.Length > 0 && full.ContainsKey($"{folder}/{name}")) return [$"{folder}/{name}"];
        if (!byLastPart.TryGetValue(LastPart(name), out var all)) return [];
        if (name.Contains('/')) all = Array.FindAll(all, one => one == name || one.EndsWith($"/{name}", StringComparison.Ordinal));
        var place = PlaceOf(folder);
        if (place.Length > 0 && Array.FindAll(all, one => PlaceOf(one) == place) is { Length: > 0 } own) return Exact(own);
        return Array.FindAll(all, one => PlaceOf(one) == "") is { Length: > 0 } shared ? Exact(shared) : Exact(all);

        IReadOnlyList<string> Exact(string[] some) => some.Contains(name) ? [name] : some;
    }

    static string LastPart(string name) => name[(name.LastIndexOf('/') + 1)..];

    string PlaceOf(string name)
    {
        var cut = name.IndexOf('/');
        var first = cut < 0 ? name : name[..cut];
        return places != null && places.Contains(first) ? first : "";
    }
}
