using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Wrenfold.Engine;

/// <summary>
/// All components, assets and saved records, as written down at build time. Content, copies, calls by name and
/// saves work through it, so that nothing is searched for in the assemblies while the game runs.
/// </summary>
public static class ClassTable
{
    static readonly List<Entry> entries = [];
    static readonly Dictionary<string, Entry> byName = [];

    /// <summary>The builder asks from all its threads.</summary>
    static readonly ConcurrentDictionary<Type, ClassInfo?> byType = [];

    /// <summary>
    /// Called once by each assembly's generated table, before anything else of that assembly runs. Full names come a line
    /// each, in one text, with former ones behind them: so a thousand classes cost the start next to nothing. Its bytes lie in
    /// the program, where a text would stay in memory for ever.
    /// </summary>
    public static void Add(string assembly, ReadOnlySpan<byte> names, Func<int, ClassInfo> make)
    {
        var number = 0;
        foreach (var line in Encoding.UTF8.GetString(names).AsSpan().EnumerateLines())
        {
            var end = line.IndexOf(' ');
            var name = end < 0 ? line : line[..end];
            var entry = new Entry(assembly, name.ToString(), end < 0 ? [] : line[(end + 1)..].ToString().Split(' '), make, number++);
            entries.Add(entry);
            byName[entry.FullName] = entry;
            byName[name[(name.LastIndexOfAny('.', '+') + 1)..].ToString()] = entry;
            foreach (var former in entry.FormerNames) byName.TryAdd(former, entry);
        }
    }

    /// <summary>Brings in the classes of an assembly that no code has touched yet.</summary>
    public static void Load(string assembly) => RuntimeHelpers.RunModuleConstructor(Assembly.Load(assembly).ManifestModule.ModuleHandle);

    /// <summary>The assembly and full name of every class, and the names that it had. None of them is made for it.</summary>
    public static IEnumerable<(string Assembly, string FullName, string[] FormerNames)> Names
    {
        get
        {
            foreach (var entry in entries) yield return (entry.Assembly, entry.FullName, entry.FormerNames);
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

    /// <summary>Finds a class by its short or full name, or by one that it had in the past.</summary>
    public static bool TryFind(string name, [NotNullWhen(true)] out ClassInfo? info)
    {
        info = byName.GetValueOrDefault(name)?.Info;
        return info != null;
    }

    sealed class Entry(string assembly, string fullName, string[] formerNames, Func<int, ClassInfo> make, int number)
    {
        public string Assembly => assembly;
        public string FullName => fullName;
        public string[] FormerNames => formerNames;

        /// <summary>Made once, even when several threads ask: a class is known by its reference.</summary>
        public ClassInfo Info => field ?? Interlocked.CompareExchange(ref field, make(number), null) ?? field;
    }
}
