using SkiaSharp;
using Svg.Skia;
using Wrenfold.Builder.Art.Places;

namespace Wrenfold.Builder.Tests;

public class PlaceDrawingTests
{
    const int Margin = 8;

    static readonly Mistakes Mistakes = new();
    static readonly PlaceSource Places = new(Path.Combine(ProjectFolder.Root, "content", "art"), Mistakes);

    public static TheoryData<string> Names => [.. Places.Names];

    [Fact]
    public void ContentNamesOnlyWhatCanBeDrawn() => Assert.Empty(Mistakes.Lines());

    [Fact]
    public void AColourThatThereIsNotIsNamedWithThoseThatThereAre()
    {
        using var folder = new TemporaryFolder();
        folder.Write("art/rugs.jsonc", """{ "home/rug": { "draw": "rug", "c": "turquoise" } }""");
        var mistakes = new Mistakes();
        _ = new PlaceSource(Path.Combine(folder.Content, "art"), mistakes);
        Assert.Contains("no colour \"turquoise\": there are white, snow, ", Assert.Single(mistakes.Lines()));
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void IsSeenAndStaysInItsRectangle(string name)
    {
        var drawing = Places.Find(name)!;
        int width = (int)drawing.Width, height = (int)drawing.Height;
        using var svg = new SKSvg();
        svg.FromSvg(Art.Svg.Document(drawing.Svg, drawing.Left - Margin, drawing.Top - Margin, width + 2 * Margin, height + 2 * Margin));
        using var picture = new SKBitmap(width + 2 * Margin, height + 2 * Margin);
        using (var canvas = new SKCanvas(picture)) canvas.DrawPicture(svg.Picture);

        int seen = 0, outside = 0;
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
            {
                if (picture.GetPixel(x, y).Alpha < 8) continue;
                seen++;
                if (x < Margin || y < Margin || x >= Margin + width || y >= Margin + height) outside++;
            }

        Assert.True(seen > 20, "nothing is to be seen");
        Assert.True(outside == 0, $"{outside} pixels lie outside");
    }
}
