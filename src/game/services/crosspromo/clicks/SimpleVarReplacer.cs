/*
 * Keeps gaps in braces with their values in the order they were first added, and runs a text
 * through them with one ordinal replacement per entry. With {A} giving "{B}" and then {B} giving
 * "x", "{A}" ends as "x"; added the other way round it ends as "{B}".
 */
namespace CrossPromo;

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
        // A known gap keeps its place in the order and only takes the new value.
        if (known < 0) entries.Add(entry);
        else entries[known] = entry;
    }

    public string Replace(string input)
    {
        // A null value removes the gap from the text.
        foreach (var (placeholder, value) in entries) input = input.Replace(placeholder, value, StringComparison.Ordinal);
        return input;
    }
}
