namespace Wrenfold.Builder.Sounds;

/// <summary>The entries of one object in a recipe. Whoever reads it calls <see cref="End"/>, so that a misspelt entry is an error and not silence.</summary>
sealed class Fields(Node json, string place, Node? family = null)
{
    readonly HashSet<string> asked = [];

    public string Place => place;

    public int Line => json.Line;

    public bool Has(string name) => Find(name) != null;

    public string Need(string name) => Text(name) ?? throw Error($"has no \"{name}\"");

    public string? Text(string name)
    {
        if (Find(name) is not { } value) return null;
        return value.Kind is not (NodeKind.List or NodeKind.Object) ? value.Text : throw new RecipeError($"{place}, {name}: {value.What} stands where a text or number is expected", value.Line);
    }

    public string Text(string name, string otherwise) => Text(name) ?? otherwise;

    public bool IsTrue(string name) => Find(name) is { IsTrue: true };

    public double Number(string name, double otherwise) => Numbers(name) is [var first, ..] ? first : otherwise;

    /// <summary>A number, or several in one text: "0 .11 .17".</summary>
    public double[] Numbers(string name) => Text(name) is { } text ? Words.Numbers(text, $"{place}, {name}") : [];

    /// <summary>Reads each object of a list. What is wrong in several of them is told at once.</summary>
    public List<T> List<T>(string name, Func<Fields, int, T> read)
    {
        var list = Find(name) ?? throw Error($"has no \"{name}\"");
        var (items, faults) = (new List<T>(), new List<(int, string)>());
        foreach (var (i, item) in list.Items.Index())
        {
            try
            {
                items.Add(read(new(item, $"{place}, {name} {i + 1}"), i));
            }
            catch (RecipeError error)
            {
                faults.AddRange(error.Faults.Select(fault => (fault.Line > 0 ? fault.Line : item.Line, fault.Text)));
            }
        }
        return faults.Count == 0 ? items : throw new RecipeError(faults);
    }

    /// <summary>The named entries of a group. One can be "like" another and change only what differs.</summary>
    public IEnumerable<(string Name, Fields Fields)> Each(string name)
    {
        var group = Find(name) ?? throw Error($"has no \"{name}\"");
        foreach (var (entry, line, value) in group.Fields)
        {
            var other = value["like"];
            if (other != null && group[other.Text] == null) throw new RecipeError($"{place} has no \"{other.Text}\" that {entry} could be like", line);
            var fields = new Fields(value, $"{place}, {entry}", other == null ? null : group[other.Text]);
            fields.asked.Add("like");
            yield return (entry, fields);
        }
    }

    public void End()
    {
        foreach (var (name, line, _) in json.Fields.Concat(family?.Fields ?? []))
            if (!asked.Contains(name))
                throw new RecipeError($"{place} does not know \"{name}\"; {(Nearest.To(name, asked) is { } nearest ? $"did you mean \"{nearest}\"?" : "it knows " + string.Join(", ", asked.Order()))}", line);
    }

    public RecipeError Error(string message) => new($"{place} {message}", json.Line);

    Node? Find(string name)
    {
        asked.Add(name);
        if (json.Kind != NodeKind.Object) throw Error("should be written in { }");
        return json[name] ?? family?[name];
    }
}
