using System.Text;

namespace Wrenfold.Builder.Sounds;

/// <summary>One named sound. Its file is its family, and the file's entry "all" holds what the family has in common.</summary>
/// <param name="Text">All that it is made from.</param>
sealed record Recipe(string Name, FilePlace At, string Text, Fields Fields)
{
    public bool IsMusic { get; } = Fields.Has("form");

    /// <summary>Whether its end runs on into its start.</summary>
    public bool RunsRound => IsMusic ? Fields.Number("tail", 0) == 0 : Fields.Number("loop", 0) > 0;

    public static List<Recipe> ReadAll(Build build)
    {
        var recipes = new Dictionary<string, Recipe>();
        foreach (var file in build.Files("sounds", "*.jsonc"))
            foreach (var recipe in Read(file, build.Mistakes))
                if (!recipes.TryAdd(recipe.Name, recipe)) build.Mistakes.Add(recipe.At, $"{recipe.Name} has the name of the sound at {recipes[recipe.Name].At}");
        return [.. recipes.Values];
    }

    static IEnumerable<Recipe> Read(string file, Mistakes mistakes)
    {
        var bytes = File.ReadAllBytes(file);
        if (Node.Read(bytes, file, mistakes) is not { } root) yield break;
        var all = root["all"];
        foreach (var (name, line, recipe) in root.Fields)
            if (recipe != all) yield return new(name, new(file, line), Source(recipe) + (all == null ? "" : Source(all)), new(recipe, name, all));

        string Source(Node node) => Encoding.UTF8.GetString(bytes[node.Source]);
    }
}
