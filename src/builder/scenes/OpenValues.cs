/*
 * Replaces the dollar names in a template's content with the values given for them. Fill goes
 * through lists and records and hands texts with a dollar sign to ValueOf, which looks up names,
 * joins paths and does sums; EndOf puts back the text that stood before the sign. A value goes in
 * as it is, without a search for further dollar signs in it. Mistakes are noted, and filling goes
 * on.
 */
namespace Wrenfold.Builder;

/// <summary>
/// What a template leaves open: its "values" name them, with what holds when nobody says otherwise, and wherever it says
/// "$width", "$width + 5", "$look/door" or "art/map/$place" stands what was given. Its own name is "$name".
/// </summary>
sealed class OpenValues(Node values, string name, Mistakes mistakes)
{
    public Node Fill(Node node)
    {
        switch (node.Kind)
        {
            // A text that starts with the sign is replaced as a whole, so the result can be a
            // number, list or record.
            case NodeKind.Text when node.Text.StartsWith('$'):
                return ValueOf(node);
            case NodeKind.Text when node.Text.IndexOf('$') is > 0 and var end:
                return EndOf(node, node.Text[..end], ValueOf(node.As(node.Text[end..])));
            case NodeKind.List:
                return node.With(node.Items.ConvertAll(Fill));
            case NodeKind.Object:
                return node.With(node.Fields.ConvertAll(field => field with { Value = Fill(field.Value) }));
            default:
                return node;
        }
    }

    /// <summary>
    /// Looks through items and fields too. A name counts at the start before a space or slash, or
    /// at the very end, so "$widths" does not use "width".
    /// </summary>
    public static bool Uses(Node node, string value) =>
        node.Text.StartsWith($"${value} ") || node.Text.StartsWith($"${value}/") || node.Text.EndsWith("$" + value) || node.Items.Exists(item => Uses(item, value)) || node.Fields.Exists(field => Uses(field.Value, value));

    Node ValueOf(Node node)
    {
        // "$width", or "$width + 5".
        var words = node.Text[1..].Split(' ');
        // With "look" given as "oak", "$look/door" becomes "oak/door". The part before the slash
        // is looked up by a call of this same method.
        if (words is [var path] && path.IndexOf('/') is > 0 and var end) return PartOf(ValueOf(node.As("$" + path[..end])), path[end..]);
        // Comes before the lookup, so a value called "name" would not be reached by "$name".
        if (words is ["name"]) return node.As(name);
        if (values[words[0]] is not { } value) mistakes.Add(new(node.File, node.Line), $"the template has no value {node.What}", Nearest.To(words[0], values.Fields.Select(field => field.Name)));
        else if (words is [_]) return value;
        else if (words is not [_, "+" or "-" or "*", var number] || !double.TryParse(number, System.Globalization.CultureInfo.InvariantCulture, out var second)) NoSum(node);
        else
        {
            if (value.Kind != NodeKind.Number) mistakes.Add(new(value.File, value.Line), $"{value.What} stands where a number is expected");
            // With a width of 3, "$width + 5" gives 8. The spaces are needed, since the text is
            // split at them.
            return value.As(words[1] switch { "+" => value.Number + second, "-" => value.Number - second, _ => value.Number * second });
        }
        // After an unknown name or a bad sum the text stays as it was written.
        return node;
    }

    Node EndOf(Node node, string begin, Node end)
    {
        // With "inn" for the place, "art/map/$place" becomes "art/map/inn". A number cannot end a
        // text and is a mistake; any other kind takes the place of the whole text.
        if (end.Kind == NodeKind.Number) NoSum(node);
        return end.Kind == NodeKind.Text ? end.As(begin + end.Text) : end;
    }

    void NoSum(Node node) => mistakes.Add(new(node.File, node.Line), $"{node.What} is no sum such as \"$width + 5\"");

    /// <summary>Nothing has no parts.</summary>
    static Node PartOf(Node whole, string part) => whole.Kind == NodeKind.Text ? whole.As(whole.Text + part) : whole;
}
