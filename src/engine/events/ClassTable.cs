using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Wrenfold.Engine;

/// <summary>
/// All components, assets and saved records, as written down at build time. Content, copies, calls by name and
/// saves work through it, so that nothing is searched for in the assemblies while the game runs.
/// </summary>
public static class ClassTable
{
    static readonly List<Entry> entries = [];
    static readonly Dictionary<string, Entry> byName = [];
    static readonly Dictionary<Type, ClassInfo?> byType = [];

    /// <summary>
    /// Called once by each assembly's generated table, before anything else of that assembly runs. Full names come a line
    /// each, in one text: so a thousand classes cost the start next to nothing.
    /// </summary>
    public static void Add(string assembly, string names, Func<int, ClassInfo> make)
    {
        var number = 0;
        foreach (var line in names.AsSpan().EnumerateLines())
        {
            var entry = new Entry(assembly, line.ToString(), make, number++);
            entries.Add(entry);
            byName[entry.FullName] = entry;
            byName[line[(line.LastIndexOfAny('.', '+') + 1)..].ToString()] = entry;
        }
    }

    /// <summary>Brings in the classes of an assembly that no code has touched yet.</summary>
    public static void Load(string assembly) => RuntimeHelpers.RunModuleConstructor(Assembly.Load(assembly).ManifestModule.ModuleHandle);

    /// <summary>The assembly and full name of every class. None of them is made for it.</summary>
    public static IEnumerable<(string Assembly, string FullName)> Names
    {
        get
        {
            foreach (var entry in entries) yield return (entry.Assembly, entry.FullName);
        }
    }

    /// <summary>Every class of the table, in no particular order.</summary>
    public static IEnumerable<ClassInfo> All => entries.Select(entry => entry.Info);

    public static ClassInfo Of<T>() => Of(typeof(T));

    public static ClassInfo Of(Type type) => Find(type) ?? throw new ArgumentException($"{type} is not in the class table.");

    public static ClassInfo? Find(Type type)
    {
        if (byType.TryGetValue(type, out var known)) return known;
        var info = type.FullName is { } name && byName.TryGetValue(name, out var entry) ? entry.Info : null;
        return byType[type] = info?.Type == type ? info : null;
    }

    /// <summary>Finds a class by its short or full name.</summary>
    public static bool TryFind(string name, [NotNullWhen(true)] out ClassInfo? info)
    {
        info = byName.GetValueOrDefault(name)?.Info;
        return info != null;
    }

    sealed class Entry(string assembly, string fullName, Func<int, ClassInfo> make, int number)
    {
        public string Assembly => assembly;
        public string FullName => fullName;
        public ClassInfo Info => field ??= make(number);
    }
}
