using System.Globalization;
using System.Text;

namespace Wrenfold.Engine;

/// <summary>From a letter on, a text looks like this.</summary>
readonly record struct TextLook(int From, bool Bold, bool Italic, Color? Color);

/// <summary>Reads marks such as &lt;b&gt; and &lt;color=#ff0000&gt; out of a text. What is no mark stays as it is.</summary>
static class TextMarks
{
    static readonly Dictionary<string, Color> colors = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["red"] = Color.Red, ["green"] = new(0, 0.5f, 0), ["lime"] = Color.Green,
        ["blue"] = Color.Blue, ["yellow"] = Color.Yellow, ["grey"] = Color.Grey, ["gray"] = Color.Grey, ["orange"] = new(1, 0.65f, 0),
        ["brown"] = new(0.65f, 0.16f, 0.16f), ["purple"] = new(0.5f, 0, 0.5f), ["cyan"] = new(0, 1, 1), ["magenta"] = new(1, 0, 1),
    };

    static readonly Stack<Color?> outer = [];

    /// <summary>Writes the text without its marks, and adds a look wherever one begins or ends.</summary>
    internal static void Read(string text, StringBuilder plain, List<TextLook> looks)
    {
        outer.Clear();
        for (var at = 0; at < text.Length; at++)
        {
            if (text[at] == '<' && text.IndexOf('>', at) is > 0 and var end && Apply(text.AsSpan(at + 1, end - at - 1), plain.Length, looks)) at = end;
            else plain.Append(text[at]);
        }
    }

    static bool Apply(ReadOnlySpan<char> mark, int at, List<TextLook> looks)
    {
        var now = looks[^1];
        if (mark is "b" or "/b") now = now with { Bold = mark is "b" };
        else if (mark is "i" or "/i") now = now with { Italic = mark is "i" };
        else if (mark is "/color") now = now with { Color = outer.TryPop(out var before) ? before : null };
        else if (mark.StartsWith("color=") && TryColor(mark[6..].Trim('"'), out var color))
        {
            outer.Push(now.Color);
            now = now with { Color = color };
        }
        // All letters of a text have one size.
        else return mark is "/size" || mark.StartsWith("size=") && float.TryParse(mark[5..], CultureInfo.InvariantCulture, out _);
        looks.Add(now with { From = at });
        return true;
    }

    static bool TryColor(ReadOnlySpan<char> text, out Color color) =>
        text.StartsWith("#") ? Color.TryParse(text, out color) : colors.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color);
}
