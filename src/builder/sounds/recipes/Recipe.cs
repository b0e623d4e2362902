using System.Text.Json;

namespace Wrenfold.Builder.Sounds;

/// <summary>One named sound. Its file is its family, and the file's entry "all" holds what the family has in common.</summary>
/// <param name="Text">All that it is made from.</param>
sealed record Recipe(string Name, Place At, string Text, Fields Fields)
{
    static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public bool IsMusic { get; } = Fields.Has("form");

    /// <summary>Whether its end runs on into its start.</summary>
    public bool RunsRound => IsMusic ? Fields.Number("tail", 0) == 0 : Fields.Number("loop", 0) > 0;

    public static List<Recipe> ReadAll(Build build)
    {
        var recipes = new Dictionary<string, Recipe>();
        foreach (var file in build.Files("sounds", "*.json"))
        {
            try
            {
                foreach (var recipe in Read(file))
                    if (!recipes.TryAdd(recipe.Name, recipe)) build.Mistakes.Add(recipe.At, $"{recipe.Name} has the name of the sound at {recipes[recipe.Name].At}");
            }
            catch (JsonException error)
            {
                build.Mistakes.Add(new(file, (int)(error.LineNumber ?? 0) + 1), "this is no valid JSON");
            }
        }
        return [.. recipes.Values];
    }

    static IEnumerable<Recipe> Read(string file)
    {
        var text = File.ReadAllText(file);
        var json = JsonDocument.Parse(text, Lenient).RootElement;
        var common = json.TryGetProperty("all", out var all) ? all.GetRawText() : "";
        foreach (var entry in json.EnumerateObject())
        {
            if (entry.Name == "all") continue;
            var line = 1 + text.AsSpan(0, text.IndexOf($"\"{entry.Name}\"", StringComparison.Ordinal)).Count('\n');
            yield return new(entry.Name, new(file, line), entry.Value.GetRawText() + common, new(entry.Value, entry.Name, all));
        }
    }
}
