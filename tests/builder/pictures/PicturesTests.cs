using Wrenfold.Builder.Art;

namespace Wrenfold.Builder.Tests;

public sealed class PicturesTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Shapes shapes = new();

    public void Dispose() => folder.Dispose();

    sealed class Shapes : Dictionary<string, Drawing>, IDrawingSource
    {
        public Drawing? Find(string name) => this.GetValueOrDefault(name);
        public IEnumerable<string> Names => Keys;

        public void Add(string name, string svg, float size = 100) =>
            this[name] = new(svg, 0, 0, size, size, new(size / 2));
    }

    Build Run()
    {
        var build = new Build(folder.Content, folder.Output);
        build.Run(() => [new PictureLists(), new Pictures(() => new(shapes))]);
        return build;
    }

    AtlasFile Open(string atlas, out AtlasSprite[] sprites) => AtlasFile.Open(Path.Combine(folder.Output, "atlases", atlas + ".atlas"), out sprites);

    string[] NamesIn(string atlas)
    {
        Open(atlas, out var sprites);
        return Array.ConvertAll(sprites, sprite => sprite.Name);
    }

    [Fact]
    public void ADrawingLiesInTheSmallestAtlasThatServesAllWhoUseIt()
    {
        foreach (var name in new[] { "ball", "cup", "hat", "logo" }) shapes.Add(name, "<rect x='10' y='10' width='80' height='80'/>");
        folder.Write("pictures/home/Hall.txt", "# toys\nball\ncup\nlogo\n");
        folder.Write("pictures/home/Kitchen.txt", "cup\nhat\n");
        folder.Write("pictures/farm/Barn.txt", "hat\nlogo\n");
        folder.Write("pictures/shared.txt", "logo\n");
        Assert.Empty(Run().Mistakes.Lines());

        var held = new[] { "home/Hall", "home/Kitchen", "home", "farm/Barn", "shared" }.Select(atlas => string.Join(' ', NamesIn(atlas)));
        Assert.Equal(["ball", "hat", "cup", "hat", "logo"], held);

        shapes.Add("ball", "<circle cx='50' cy='50' r='40'/>");
        folder.Write("pictures/home/Hall.txt", "ball\ncup\nlogo\n");
        Assert.Equal(1, Run().Changed);
    }

    [Theory]
    [InlineData("""viewBox="0 0 9 9"><use href="set/bull"/>""", "set/bull")]
    [InlineData("""viewBox="0 0 9">""", "\"0 0 9\" should be 4 numbers")]
    [InlineData("""viewBox="0 0 9 0">""", "nothing fits into its viewBox")]
    [InlineData("""viewBox="0 0 9 9" data-tiles="6">""", "\"6\" should be 2 numbers")]
    public void ADrawingWithAFaultIsNamedWithTheFault(string drawing, string fault)
    {
        folder.Write("icons.json", """{ "icons": { "ball": { "body": "" } } }""");
        folder.Write("art/shelf.svg", $"""<svg xmlns="http://www.w3.org/2000/svg" {drawing}</svg>""");
        folder.Write("pictures/home.txt", "art/shelf\n");
        var build = new Build(folder.Content, folder.Output);
        build.Run(() => [new PictureLists(), new Pictures(() => new(new FileSource(Path.Combine(folder.Content, "art"), new(Path.Combine(folder.Content, "icons.json")))))]);
        var mistake = Assert.Single(build.Mistakes.Lines());
        Assert.Contains("home.txt(1): the drawing \"art/shelf\" cannot be read", mistake);
        Assert.Contains(fault, mistake);
    }

    [Fact]
    public void EveryUnknownDrawingIsNamedWithItsLine()
    {
        shapes.Add("ball", "<rect width='9' height='9'/>");
        folder.Write("pictures/home.txt", "ball\nbal\n\nzeppelin\n");
        var file = Path.Combine(folder.Content, "pictures", "home.txt");
        Assert.Equal(
            [$"{file}(2): there is no drawing \"bal\"; did you mean \"ball\"?", $"{file}(4): there is no drawing \"zeppelin\""],
            Run().Mistakes.Lines());
    }

    [Fact]
    public void SpritesKeepPlaceColourAndShapeOfTheirDrawing()
    {
        shapes.Add("box", "<rect x='20' y='60' width='60' height='40' fill='#FF8000'/>");
        folder.Write("pictures/home.txt", "box\n");
        Run();

        var atlas = Open("home", out var sprites);
        var box = sprites.Single();
        const float unit = 140.625f;
        Near(new(-30 / unit, -50 / unit), box.Outline.Aggregate(Vector2.Min));
        Near(new(30 / unit, -10 / unit), box.Outline.Aggregate(Vector2.Max));

        // The drawing ends at its lower edge: there the colour goes on, so that no size lets the ground shine through.
        for (var size = 0; size < AtlasFile.Sizes; size++)
        {
            var pixels = new List<uint>();
            atlas.ReadPixels(0, size, (row, rows, part) =>
            {
                Assert.Equal(row * AtlasFile.SideIn(size, box.Width), pixels.Count);
                pixels.AddRange(part);
            });
            Assert.Equal(AtlasFile.SideIn(size, box.Width) * AtlasFile.SideIn(size, box.Height), pixels.Count);
            var at = new Vector2(box.Rect.Centre.X, box.Rect.Y) * AtlasFile.ShareOf(size);
            Assert.Equal(0xFF0080FF, pixels[(int)at.Y * AtlasFile.SideIn(size, box.Width) + (int)at.X]);
        }
    }

    static void Near(Vector2 expected, Vector2 actual) => Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"{actual} is not {expected}");

    [Theory]
    [InlineData("<circle cx='50' cy='50' r='40'/>", 8, 1.1)]
    [InlineData("<rect x='10' y='10' width='80' height='80'/>", 4, 1.01)]
    [InlineData("<rect x='10' y='10' width='20' height='20'/><rect x='70' y='10' width='20' height='20'/>", 4, 2.01)]
    [InlineData("<path d='M10 10H30V70H90V90H10Z'/>", 6, 1.01)]
    public void OutlinesHaveFewPointsAndFit(string svg, int points, double areaToSolid)
    {
        var raster = Raster.Draw(new(svg, 0, 0, 100, 100, default), 2)!;
        var outline = Contour.Of(raster);

        var area = outline.Zip([.. outline[1..], outline[0]], (a, b) => a.X * b.Y - a.Y * b.X).Sum() / 2;
        var solid = raster.Pixels.Count(pixel => pixel >> 24 > 127);
        Assert.Equal(points, outline.Length);
        Assert.InRange(area / solid, 0.98, areaToSolid);
    }

    [Fact]
    public void PixelsSurvivePackingAndDamageIsNoticed()
    {
        var chance = new Random(3);
        var pixels = new uint[64 * 50];
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = i < 700 ? 0 : chance.Next(4) == 0 ? (uint)chance.Next(3) : pixels[i - (chance.Next(9) == 0 ? 1 : 64)];

        var packed = PixelRuns.Pack(pixels, 64);
        var back = new uint[pixels.Length];
        Assert.True(PixelRuns.Unpack(packed, back, 64));
        Assert.Equal(pixels, back);
        Assert.False(PixelRuns.Unpack(packed.AsSpan(0, packed.Length - 1), back, 64));
        Assert.False(PixelRuns.Unpack(packed, back.AsSpan(1), 64));
    }
}
