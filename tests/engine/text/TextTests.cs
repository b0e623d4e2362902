/*
 * Checks the measuring, breaking and ordering of text, and the bounds of labels and world text.
 * TextLayout does the work in the first tests: Measure gives a size, while Set lays out text whose
 * lines, glyphs and size are then read. ReadingOrder is tested by itself, and the last tests go
 * through components, one of them as far as drawn pixels. Font metrics are not pinned down, so
 * sizes are compared with each other or with wide ranges.
 */
namespace Wrenfold.Engine.Tests;

public sealed class TextTests : IDisposable
{
    readonly Stage stage = new();
    readonly TextStyle style = new(Font.Usual, 10);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TextsAreMeasuredWithoutAWindow()
    {
        var one = TextLayout.Measure("one", style);
        Assert.InRange(one.X, 8, 30);
        Assert.InRange(one.Y, 9, 16);
        // Size scales evenly, the blank line in the middle counts as a full line, and marks take
        // no room even inside a word. Without HasMarks the tags are measured as ordinary letters.
        Assert.Equal(one * 3, TextLayout.Measure("one", style with { Size = 30 }), Near);
        Assert.Equal(one with { Y = one.Y * 3 }, TextLayout.Measure("one\n\none", style), Near);
        Assert.Equal(one, TextLayout.Measure("<color=#ff0000>on</color>e", style with { HasMarks = true }), Near);
        Assert.True(TextLayout.Measure("<b>one</b>", style).X > one.X * 2);
        Assert.Equal(default, TextLayout.Measure("", style));
    }

    static bool Near(Vector2 a, Vector2 b) => (a - b).Length() < 0.01f;

    [Theory]
    [InlineData("one two three four", 0)]
    [InlineData("one two three four", 60)]
    [InlineData("Donaudampfschifffahrtsgesellschaft", 50)]
    [InlineData("我们今天一起去公园玩吧。", 42)]
    public void LinesAreBrokenWhereTheRoomEnds(string text, float width)
    {
        var layout = new TextLayout();
        layout.Set(text, style with { Width = width });
        // A width of 0 means no limit. The long word and the Chinese text have no spaces, so they
        // must break between letters.
        Assert.Equal(width == 0, layout.LineCount == 1);
        if (width > 0) Assert.InRange(layout.Size.X, width / 2, width + 0.01f);
        var letters = layout.Glyphs.Length;

        // What fits exactly is not broken, and nothing was lost.
        layout.Set(text, style with { Width = TextLayout.Measure(text, style).X });
        Assert.Equal((1, letters), (layout.LineCount, layout.Glyphs.Length));
    }

    /// <summary>Glyph 0 is the empty box.</summary>
    [Fact]
    public void ALetterThatTheFontOfItsScriptLacksComesFromAnother()
    {
        var layout = new TextLayout();
        layout.Set("简体: 小鸟 繁體龜", style);
        Assert.All(layout.Glyphs.ToArray(), static glyph => Assert.NotEqual(0, glyph.Number));
    }

    /// <summary>
    /// Each digit is the level of one character: even levels read from left to right, odd ones from
    /// right to left. The first letter sets the base, so the "!" after "ok" falls back to 1. A
    /// number among Hebrew letters gets 2, while the 5 after "at" stays at 0.
    /// </summary>
    [Theory]
    [InlineData("one two", "0000000")]
    [InlineData("שלום", "1111")]
    [InlineData("שלום ok!", "11111221")]
    [InlineData("ab שלום טוב, cd", "000111111110000")]
    [InlineData("עוד 12,5 שח", "11112222111")]
    [InlineData("at 5 שח", "0000011")]
    public void LettersAreReadInTheDirectionOfTheirScript(string text, string levels)
    {
        var found = new byte[text.Length];
        ReadingOrder.Find(text, found);
        Assert.Equal(levels, string.Concat(found));
    }

    /// <summary>
    /// The first text begins in Hebrew, so it runs from the right and ends with "ok" at the far
    /// left. The second begins with "ok" and just its Hebrew part is reversed. Both therefore show
    /// the same colours from left to right.
    /// </summary>
    [Theory]
    [InlineData("<color=red>אב</color> גד <color=blue>12</color> <color=lime>ok</color>", "green blue red")]
    [InlineData("<color=lime>ok</color> <color=red>אב</color> גד <color=blue>יז</color>", "green blue red")]
    public void WordsFromTheRightStandToTheRight(string text, string colors)
    {
        var layout = new TextLayout();
        layout.Set(text, style with { HasMarks = true });
        // The uncoloured word has no colour of its own and is left out; sorting by place turns
        // reading order into what the eye sees.
        var seen = layout.Glyphs.ToArray().Where(glyph => glyph.Color != null).OrderBy(glyph => glyph.Place.X)
            .Select(glyph => glyph.Color == Color.Red ? "red" : glyph.Color == Color.Blue ? "blue" : "green").Distinct();
        Assert.Equal(colors, string.Join(' ', seen));
    }

    [Fact]
    public void ALabelShrinksATextThatHasNoRoom()
    {
        var canvas = new SceneObject("canvas").Add<Canvas>();
        canvas.LeastSize = default;
        var label = new SceneObject("label", canvas.Object).Add<LabelElement>();
        label.Layout.Size = new(100, 40);
        label.Text = "Weihnachtsbaum";
        label.FontSize = 30;
        Assert.InRange(label.Bounds.Size.X, 70, 100.1f);
        // The preferred size is that of the unshrunk text, so it exceeds the label's width of 100
        // while the bounds stay within it.
        Assert.True(label.PreferredSize.X > 150);
        label.Text = "Ja";
        Assert.Equal(label.PreferredSize, label.Bounds.Size.Flat(), Near);
        label.Shrinks = false;
        label.Text = "Weihnachtsbaum";
        label.Wraps = false;
        // With neither shrinking nor wrapping, the text runs over its box and the bounds follow
        // the text, not the box.
        Assert.Equal(label.PreferredSize, label.Bounds.Size.Flat(), Near);
    }

    [Fact]
    public void ATextInTheWorldShowsWhereItsBoundsAre()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        var target = new DrawTarget(100, 100);
        (camera.Target, camera.HalfHeight) = (target, 1);
        var text = new SceneObject("text").Add<WorldText>();
        (text.Text, text.FontSize, text.Color) = ("L", 100, Color.Red);
        text.Transform.Position = new(0.2f, 0, 0);
        camera.DrawNow();
        target.ReadBack();

        var red = new List<Vector2>();
        // The camera shows -1 to 1 on 100 pixels, so 50 pixels make one unit: pixel 60 in a row
        // lies at 60 / 50 - 1 = 0.2. Row 0 is the lowest.
        for (var i = 0; i < 100 * 100; i++)
            if (target.Pixels[i].R > 128) red.Add(new Vector2(i % 100, i / 100) / 50 - Vector2.One);
        Assert.InRange(red.Count, 50, 2000);
        Assert.All(red, place => Assert.True(text.Bounds.Contains(place)));
        // Its foot is below and points to the right.
        var foot = red.Where(place => place.Y < red.Min(one => one.Y) + 0.05f).ToList();
        // The lowest red rows must reach at least 0.1 further right than the highest ones, as the
        // foot of an L does. An upside-down or mirrored picture fails.
        Assert.True(foot.Max(place => place.X) > red.Where(place => place.Y > red.Max(one => one.Y) - 0.05f).Max(place => place.X) + 0.1f);
    }
}
