using System.Globalization;
using System.Text.Json;

namespace Wrenfold.Builder;

public enum NodeKind { Null, Switch, Number, Text, List, Object }

/// <summary>A value in a content file, which knows where it stands.</summary>
public sealed class Node
{
    public NodeKind Kind { get; private init; }
    public required string File { get; init; }
    public int Line { get; private init; }

    /// <summary>Which of the file's bytes it is.</summary>
    public Range Source { get; private set; }

    /// <summary>The text; of a number or switch, what the file says.</summary>
    public string Text { get; private init; } = "";
    public double Number { get; private init; }
    public List<Node> Items { get; } = [];

    /// <summary>The fields of an object in their order, with the lines of their names.</summary>
    public List<(string Name, int Line, Node Value)> Fields { get; } = [];

    public bool IsTrue => Kind == NodeKind.Switch && Text == "true";

    public Node? this[string name] => Fields.Find(field => field.Name == name).Value;

    /// <summary>Stands in a list for what others put there: all that the list had before, or all that is added later.</summary>
    public const string Others = "...";

    public static readonly Node None = new() { File = "" };

    /// <summary>Another value in the same place.</summary>
    public Node As(double number) =>
        new() { File = File, Line = Line, Kind = NodeKind.Number, Number = number, Text = number.ToString(CultureInfo.InvariantCulture) };

    public Node As(string text) => new() { File = File, Line = Line, Kind = NodeKind.Text, Text = text };

    /// <summary>The same list with other items, or itself when none has changed.</summary>
    public Node With(List<Node> items)
    {
        if (items.SequenceEqual(Items)) return this;
        var list = new Node { File = File, Line = Line, Kind = NodeKind.List };
        list.Items.AddRange(items);
        return list;
    }

    /// <summary>The same object with other fields, or itself when none has changed.</summary>
    public Node With(List<(string Name, int Line, Node Value)> fields)
    {
        if (fields.SequenceEqual(Fields)) return this;
        var changed = new Node { File = File, Line = Line, Kind = NodeKind.Object };
        changed.Fields.AddRange(fields);
        return changed;
    }

    /// <summary>
    /// This object with the fields that another one changes. Whatever is no object, or names a class of its own, is replaced;
    /// a list can take over what was there with "...".
    /// </summary>
    public Node With(Node changes)
    {
        if (changes.Kind == NodeKind.List && changes.Items.Exists(item => item.Text == Others))
        {
            var before = Kind switch { NodeKind.Null => [], NodeKind.List => Items, _ => new List<Node> { this } };
            return changes.With([.. changes.Items.SelectMany(item => item.Text == Others ? before : [item])]);
        }
        if (Kind != NodeKind.Object || changes.Kind != NodeKind.Object || changes["class"] != null) return changes;
        var merged = new Node { File = changes.File, Line = changes.Line, Kind = NodeKind.Object };
        merged.Fields.AddRange(Fields.Select(field => changes[field.Name] is { } value ? field with { Value = field.Value.With(value) } : field));
        merged.Fields.AddRange(changes.Fields.Where(field => this[field.Name] == null));
        return merged;
    }

    /// <summary>What it is, in words for a mistake.</summary>
    public string What => Kind switch
    {
        NodeKind.Null => "null",
        NodeKind.Text => $"\"{Text}\"",
        NodeKind.List => "a list",
        NodeKind.Object => "an object",
        _ => Text,
    };

    /// <summary>Reads JSON with comments and trailing commas. A fault in the form is reported, and ends the reading.</summary>
    public static Node? Read(string file, Mistakes mistakes) => Read(System.IO.File.ReadAllBytes(file), file, mistakes);

    /// <summary>Reads what a file holds, or would hold if somebody wrote it by hand.</summary>
    public static Node? Read(byte[] bytes, string file, Mistakes mistakes)
    {
        var line = 1;
        var counted = 0;
        var reader = new Utf8JsonReader(bytes, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        try
        {
            reader.Read();
            var node = Value(ref reader);
            reader.Read();
            return node;
        }
        catch (JsonException error)
        {
            mistakes.AddUnreadable(new(file, (int)(error.LineNumber ?? 0) + 1), $"this is no valid JSON: {Reason(error)}");
            return null;
        }

        Node Value(ref Utf8JsonReader reader)
        {
            var begin = (int)reader.TokenStartIndex;
            var node = new Node
            {
                File = file,
                Line = Line(reader.TokenStartIndex),
                Kind = reader.TokenType switch
                {
                    JsonTokenType.String => NodeKind.Text,
                    JsonTokenType.Number => NodeKind.Number,
                    JsonTokenType.True or JsonTokenType.False => NodeKind.Switch,
                    JsonTokenType.StartArray => NodeKind.List,
                    JsonTokenType.StartObject => NodeKind.Object,
                    _ => NodeKind.Null,
                },
                Text = reader.TokenType switch
                {
                    JsonTokenType.String => reader.GetString()!,
                    JsonTokenType.Number => System.Text.Encoding.UTF8.GetString(reader.ValueSpan),
                    JsonTokenType.True => "true",
                    JsonTokenType.False => "false",
                    _ => "",
                },
                Number = reader.TokenType == JsonTokenType.Number ? reader.GetDouble() : 0,
            };
            if (node.Kind == NodeKind.List)
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) node.Items.Add(Value(ref reader));
            if (node.Kind == NodeKind.Object)
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var name = reader.GetString()!;
                    var at = Line(reader.TokenStartIndex);
                    reader.Read();
                    if (node[name] != null) mistakes.Add(new(file, at), $"\"{name}\" stands here twice, and only one of them would count");
                    var value = Value(ref reader);
                    if (name.Length > 0) node.Fields.Add((name, at, value));
                    else mistakes.Add(new(file, at), "a field needs a name");
                }
            node.Source = begin..(int)reader.BytesConsumed;
            return node;
        }

        int Line(long position)
        {
            line += bytes.AsSpan(counted, (int)position - counted).Count((byte)'\n');
            counted = (int)position;
            return line;
        }
    }

    /// <summary>The first sentence, without the place, which the mistake names itself.</summary>
    static string Reason(JsonException error)
    {
        // A text that lacks its last quotation mark runs into the end of its line.
        if (error.Message is ['\'', '0', 'x', '0', 'A' or 'D', ..]) return "a text ends with a quotation mark in its own line";
        var end = error.Message.IndexOf(" LineNumber");
        return error.Message[..(end > 0 ? end : error.Message.Length)].TrimEnd('.', ' ');
    }
}
