using System.Text.RegularExpressions;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Lists what there is already with a word in its name or first comment, so that nobody makes it again.</summary>
static partial class Stock
{
    public static List<string> Of(string word, string content, string sources, Drawings art)
    {
        // Which parts a drawing has is known as soon as it was opened.
        foreach (var name in art.Names.Where(name => Has(name, word)).ToList()) art.Find(name);
        return
        [
            .. Part("Drawings", art.Names.Distinct().Select(name => (name, "")), word),
            .. Part("Templates", Templates(content), word),
            .. Part("Classes", Classes(sources, static info => info?.Type.IsAssignableTo(typeof(Component)) == true), word),
            .. Part("Assets", Classes(sources, static info => info?.Type.IsAssignableTo(typeof(DataAsset)) == true), word),
            .. Part("For your own classes", Classes(sources, static info => info == null), word),
        ];
    }

    static bool Has(string text, string word) => text.Contains(word, StringComparison.OrdinalIgnoreCase);

    static IEnumerable<string> Part(string title, IEnumerable<(string Name, string Comment)> all, string word)
    {
        var found = all.Where(one => Has(one.Name, word) || Has(one.Comment, word))
            // A class in several files has its comment in one of them.
            .OrderBy(one => one.Name, StringComparer.Ordinal).ThenByDescending(one => one.Comment.Length).DistinctBy(one => one.Name).ToList();
        return found.Count == 0 ? [] : [title, .. found.Select(one => one.Comment.Length == 0 ? $"  {one.Name}" : $"  {one.Name}: {one.Comment}")];
    }

    static IEnumerable<(string, string)> Templates(string content)
    {
        ClassTable.Load("Wrenfold");
        var names = new ContentNames([], new HashSet<string>());
        new ContentReader(new(content, "built"), names).ReadAll();
        foreach (var file in names.Templates.All.Values.GroupBy(file => file.Root.File))
        {
            var lines = File.ReadAllLines(file.Key);
            foreach (var one in file) yield return (one.Name, CommentAt(lines, one.Root.Line - 1));
        }
    }

    /// <summary>The lines right above, or those that a whole file begins with.</summary>
    static string CommentAt(string[] lines, int line)
    {
        var first = line;
        while (first > 0 && lines[first - 1].TrimStart().StartsWith("//")) first--;
        return string.Join(' ', lines[first..line].Select(static text => text.Trim().TrimStart('/').Trim()));
    }

    /// <param name="isMeant">By what content and saves know of a class; null for a helper that neither of them names.</param>
    static IEnumerable<(string, string)> Classes(string sources, Func<ClassInfo?, bool> isMeant)
    {
        if (!Directory.Exists(sources)) yield break;
        foreach (var file in Directory.EnumerateFiles(sources, "*.cs", SearchOption.AllDirectories))
            foreach (Match found in Summary().Matches(File.ReadAllText(file)))
                if (isMeant(ClassTable.TryFind(found.Groups["name"].Value, out var info) ? info : null))
                    yield return (found.Groups["name"].Value, Marks().Replace(found.Groups["text"].Value, static mark => mark.Value.Contains('\n') ? " " : "").Trim());
    }

    [GeneratedRegex("""(?:/// <summary>(?<text>(?:(?!</summary>).)*)</summary>\s*(?:///[^\n]*\n\s*|\[[^\n]*\]\s*\n\s*)*)?public [a-z ]*class (?<name>\w+)""", RegexOptions.Singleline)]
    private static partial Regex Summary();

    [GeneratedRegex("""\s*\n\s*///\s*(<code>(?s:.*?)</code>)?|<see cref="|"/>""")]
    private static partial Regex Marks();
}
