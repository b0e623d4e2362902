using System.Text.Json;

namespace Wrenfold.Builder.Sounds;

/// <summary>The entries of one object in a recipe. Whoever reads it calls <see cref="End"/>, so that a misspelt entry is an error and not silence.</summary>
sealed class Fields(JsonElement json, string place, JsonElement family = default)
{
    readonly HashSet<string> asked = [];

    public string Place => place;

    public bool Has(string name) => Find(name, out _);

    public string Need(string name) => Text(name) ?? throw Error($"has no \"{name}\"");

    public string? Text(string name) => Find(name, out var value) ? value.ToString() : null;

    public string Text(string name, string otherwise) => Text(name) ?? otherwise;

    public double Number(string name, double otherwise) => Numbers(name) is [var first, ..] ? first : otherwise;

    /// <summary>A number, or several in one text: "0 .11 .17".</summary>
    public double[] Numbers(string name) => Text(name) is { } text ? Words.Numbers(text, $"{place}, {name}") : [];

    public IEnumerable<Fields> List(string name)
    {
        if (!Find(name, out var list)) throw Error($"has no \"{name}\"");
        return list.EnumerateArray().Select((item, i) => new Fields(item, $"{place}, {name} {i + 1}"));
    }

    /// <summary>The named entries of a group. One can be "like" another and change only what differs.</summary>
    public IEnumerable<(string Name, Fields Fields)> Each(string name)
    {
        if (!Find(name, out var group)) throw Error($"has no \"{name}\"");
        foreach (var item in group.EnumerateObject())
        {
            JsonElement like = default;
            if (item.Value.TryGetProperty("like", out var other) && !group.TryGetProperty(other.ToString(), out like))
                throw Error($"has no \"{other}\" that {item.Name} could be like");
            var fields = new Fields(item.Value, $"{place}, {item.Name}", like);
            fields.asked.Add("like");
            yield return (item.Name, fields);
        }
    }

    public void End()
    {
        foreach (var source in new[] { json, family })
            foreach (var entry in Names(source).Except(asked))
                throw Error($"does not know \"{entry}\"; it knows {string.Join(", ", asked.Order())}");
    }

    public RecipeError Error(string message) => new($"{place} {message}");

    bool Find(string name, out JsonElement value)
    {
        asked.Add(name);
        if (json.ValueKind != JsonValueKind.Object) throw Error("should be written in { }");
        return json.TryGetProperty(name, out value) || family.ValueKind == JsonValueKind.Object && family.TryGetProperty(name, out value);
    }

    static IEnumerable<string> Names(JsonElement source) =>
        source.ValueKind == JsonValueKind.Object ? source.EnumerateObject().Select(entry => entry.Name) : [];
}
