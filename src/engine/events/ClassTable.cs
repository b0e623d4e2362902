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
    static readonly Dictionary<Type, Func<ClassInfo>> makers = [];
    static readonly Dictionary<Type, ClassInfo> known = [];
    static readonly Dictionary<string, Type> byName = [];

    /// <summary>Called once by each assembly's generated table, before anything else of that assembly runs.</summary>
    public static void Add(Type type, Func<ClassInfo> make)
    {
        makers[type] = make;
        byName[type.Name] = type;
        byName[type.FullName!] = type;
    }

    /// <summary>Brings in the classes of an assembly that no code has touched yet.</summary>
    public static void Load(string assembly) => RuntimeHelpers.RunModuleConstructor(Assembly.Load(assembly).ManifestModule.ModuleHandle);

    /// <summary>Every class of the table, in no particular order.</summary>
    public static IEnumerable<ClassInfo> All => makers.Keys.Select(type => Find(type)!);

    public static ClassInfo Of<T>() => Of(typeof(T));

    public static ClassInfo Of(Type type) => Find(type) ?? throw new ArgumentException($"{type} is not in the class table.");

    public static ClassInfo? Find(Type type)
    {
        if (known.TryGetValue(type, out var info)) return info;
        if (!makers.TryGetValue(type, out var make)) return null;
        return known[type] = make();
    }

    /// <summary>Finds a class by its short or full name.</summary>
    public static bool TryFind(string name, [NotNullWhen(true)] out ClassInfo? info)
    {
        info = byName.TryGetValue(name, out var type) ? Find(type) : null;
        return info != null;
    }
}
