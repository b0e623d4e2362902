namespace Wrenfold.Engine;

/// <summary>Things by their full names, such as "kitchen/cup". The end of a name, "cup", serves as long as only one has it.</summary>
public sealed class NameIndex<T> where T : class
{
    readonly Dictionary<string, T> full = [];
    readonly Dictionary<string, T?> endings = [];

    public IReadOnlyDictionary<string, T> All => full;

    public bool Add(string name, T thing)
    {
        if (!full.TryAdd(name, thing)) return false;
        for (var cut = name.IndexOf('/'); cut >= 0; cut = name.IndexOf('/', cut + 1))
        {
            var ending = name[(cut + 1)..];
            endings[ending] = endings.ContainsKey(ending) ? null : thing;
        }
        return true;
    }

    /// <summary>Names of a folder come first when it is given.</summary>
    public T? Find(string name, string folder = "") =>
        folder.Length > 0 && full.TryGetValue($"{folder}/{name}", out var near) ? near
        : full.TryGetValue(name, out var found) ? found
        : endings.GetValueOrDefault(name);

    /// <summary>Whether several end like this, so that a longer name is needed.</summary>
    public bool IsAmbiguous(string name) => endings.TryGetValue(name, out var found) && found == null;
}
