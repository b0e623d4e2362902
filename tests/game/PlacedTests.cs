/*
 * Finds component classes that no content file names and no source code creates. It gathers words
 * from the content and the sources with regular expressions, takes the game's components from the
 * class table and removes those that are placed, that are bases of placed ones, or that work
 * through static calls alone. Whatever is left fails the test by name. The match is by bare class
 * name, without namespaces.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Wrenfold.Tests;

/// <summary>A component that nothing in content places can be as good as it likes: no child will ever meet it.</summary>
public sealed partial class PlacedTests
{
    /// <summary>
    /// One of the two groups stays empty in a match, so Names can simply join them.
    /// </summary>
    [GeneratedRegex(@"Add<(\w+)>|typeof\((\w+)\)")]
    private static partial Regex MadeByCode { get; }

    [GeneratedRegex("\"(\\w+)\"")]
    private static partial Regex NamedByContent { get; }

    /// <summary>
    /// Takes the word before the last dot: in A.B.C( that is B. Names of variables are caught too,
    /// but do no harm, as they are looked up by class name alone.
    /// </summary>
    [GeneratedRegex(@"\b(\w+)\.\w+\(")]
    private static partial Regex Called { get; }

    [Fact]
    public void EveryComponentHasAPlaceInContentOrIsMadeByOneThatHas()
    {
        var placed = Names("content", "*.jsonc", NamedByContent).Concat(Names("src", "*.cs", MadeByCode)).ToHashSet();
        // Components of the engine and of the tests live in other assemblies and are left out.
        var all = ClassTable.All.Where(info => info.Type.IsAssignableTo(typeof(Component)) && info.Type.Assembly == typeof(WFBehaviour).Assembly).ToList();
        // What others build on is met in them.
        var bases = all.Where(info => placed.Contains(info.Name)).SelectMany(info => Above(info.Type)).ToHashSet();
        var called = Names("src", "*.cs", Called).ToHashSet();
        // A static class also has to be called somewhere in the sources; without a call it counts
        // as missing.
        var missing = all.Where(info => info.CanMake && !placed.Contains(info.Name) && !bases.Contains(info.Type) && !(IsStatic(info.Type) && called.Contains(info.Name)))
            .Select(info => info.Name).ToHashSet();
        Assert.True(missing.Count == 0, $"Give these a place in content: {string.Join(' ', missing)}");
    }

    /// <summary>No scene has to hold what says everything by its static members alone.</summary>
    static bool IsStatic(Type type) => type.BaseType == typeof(WFBehaviour)
        && type.GetMembers(BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).All(static member => member is ConstructorInfo);

    static IEnumerable<Type> Above(Type type)
    {
        // Leaves out the type itself and ends after object.
        for (var above = type.BaseType; above != null; above = above.BaseType) yield return above;
    }

    /// <summary>
    /// May yield a name many times; the callers put them into sets. Where a pattern has no second
    /// group, its value is empty.
    /// </summary>
    static IEnumerable<string> Names(string folder, string files, Regex names) =>
        Directory.EnumerateFiles(Path.Combine(ProjectFolder.Root, folder), files, SearchOption.AllDirectories)
            .SelectMany(file => names.Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value + match.Groups[2].Value);
}
