using System.Text.Json;

namespace Wrenfold.Builder.Sounds;

/// <summary>One named sound. Its file is its family, and the file's entry "all" holds what the family has in common.</summary>
/// <param name="Text">All that it is made from.</param>
sealed record Recipe(string Name, string Text, Fields Fields)
{
    static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public bool IsMusic { get; } = Fields.Has("form");

    public static List<Recipe> ReadAll(string folder, List<string> mistakes)
    {
        var recipes = new Dictionary<string, Recipe>();
        foreach (var path in Directory.GetFiles(folder, "*.json").Order())
        {
            try
            {
                foreach (var recipe in Read(path))
                    if (!recipes.TryAdd(recipe.Name, recipe)) mistakes.Add($"{recipe.Fields.Place} has the name of {recipes[recipe.Name].Fields.Place}");
            }
            catch (JsonException error)
            {
                mistakes.Add($"{Path.GetFileName(path)}: {error.Message}");
            }
        }
        return [.. recipes.Values];
    }

    static IEnumerable<Recipe> Read(string path)
    {
        var file = JsonDocument.Parse(File.ReadAllText(path), Lenient).RootElement;
        var common = file.TryGetProperty("all", out var all) ? all.GetRawText() : "";
        foreach (var entry in file.EnumerateObject())
            if (entry.Name != "all")
                yield return new(entry.Name, entry.Value.GetRawText() + common, new(entry.Value, $"{Path.GetFileName(path)}, {entry.Name}", all));
    }
}
