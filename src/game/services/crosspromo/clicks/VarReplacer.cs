namespace CrossPromo;

/// <summary>Fills the gaps of a text, such as {SENDER}.</summary>
public interface IVarReplacer
{
    IReadOnlyList<(string Placeholder, string? Value)> ReplacementList { get; }

    string Replace(string input);

    void AddEntry(string key, string? value);
}

/// <summary>Fills them one after the other, also those that an earlier value brought along.</summary>
public sealed class SimpleVarReplacer : IVarReplacer
{
    readonly List<(string Placeholder, string? Value)> entries = [];

    public SimpleVarReplacer() { }

    public SimpleVarReplacer(IVarReplacer copyFrom)
    {
        ArgumentNullException.ThrowIfNull(copyFrom);
        entries.AddRange(copyFrom.ReplacementList);
    }

    public IReadOnlyList<(string Placeholder, string? Value)> ReplacementList => entries;

    public void AddEntry(string key, string? value)
    {
        var entry = ($"{{{key}}}", value);
        var known = entries.FindIndex(one => one.Placeholder == entry.Item1);
        if (known < 0) entries.Add(entry);
        else entries[known] = entry;
    }

    public string Replace(string input)
    {
        foreach (var (placeholder, value) in entries) input = input.Replace(placeholder, value, StringComparison.Ordinal);
        return input;
    }
}

public static class VarReplacerExtensions
{
    /// <summary>Each text option whose key stands in braces fills the gap of that name.</summary>
    public static void AddDynamicReplacements(this HaveDynamicProperties record, IVarReplacer replacer)
    {
        foreach (var option in record.StringOptions)
            if (option.Key is ['{', .. var name, '}']) replacer.AddEntry(name, option.Value);
    }
}
