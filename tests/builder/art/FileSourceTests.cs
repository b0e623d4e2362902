namespace Wrenfold.Builder.Tests;

public sealed class FileSourceTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    FileSource Write(string attributes = "")
    {
        folder.Write("art/museum/rocket.svg", $"""
            <svg xmlns="http://www.w3.org/2000/svg" {attributes}>
              <defs><clipPath id="cut"><path d="M-40,-200 h80 v200 h-80z"/></clipPath></defs>
              <g id="body"><rect x="-400" y="-200" width="800" height="200" fill="#ff0000" clip-path="url(#cut)"/></g>
              <g id="door" data-pivot="-16,-80"><rect x="-16" y="-80" width="32" height="80" fill="#00ff00"/></g>
              <g id="door-open" data-pivot="-16,-80" display="none"><rect x="-96" y="-80" width="80" height="80" fill="#0000ff"/></g>
            </svg>
            """);
        return Source();
    }

    FileSource Source() => new(Path.Combine(folder.Content, "art"), new(Path.Combine(folder.Content, "icons.json")));

    [Fact]
    public void ThePartsOfAFileLieWhereTheWholeShowsThem()
    {
        var source = Write();
        Drawing whole = source.Find("art/museum/rocket")!, door = source.Find("art/museum/rocket/door")!, open = source.Find("art/museum/rocket/door-open")!;

        Assert.Equal((80, 200), Size(whole));
        Assert.Equal((32, 80), Size(door));
        Assert.Equal((80, 80), Size(open));
        Assert.Equal((80, 200), Size(source.Find("art/museum/rocket/body")!));
        Assert.Equal((Vector2.Zero, new Vector2(-16, -80)), (whole.Pivot, door.Pivot));
        Assert.Equal((whole.Left, whole.Top), (door.Left, door.Top));
        Assert.Null(source.Find("art/museum/rocket/wing"));
        Assert.Contains("art/museum/rocket/door-open", source.Names);
    }

    [Theory]
    [InlineData("viewBox=\"0 0 300 200\"", 150, 100)]
    [InlineData("viewBox=\"-100 -200 200 200\"", 0, 0)]
    public void ItsOwnPlaceIsTheMiddleOfAPageOrTheZeroThatItIsDrawnAround(string attributes, float x, float y) =>
        Assert.Equal(new(x, y), Write(attributes).Find("art/museum/rocket")!.Pivot);

    [Theory]
    [InlineData("")]
    [InlineData("viewBox=\"-16 -16 32 32\"")]
    public void AFrameHasRoomForEveryState(string attributes)
    {
        Write(attributes).Frame(Path.Combine(folder.Content, "art/museum/rocket.svg"));
        var source = Source();
        Assert.Equal((80, 200), Size(source.Find("art/museum/rocket")!));
        Assert.Equal((80, 80), Size(source.Find("art/museum/rocket/door-open")!));
        Assert.InRange(source.Find("art/museum/rocket")!.Left, -112, -96);
    }

    [Fact]
    public void AFileShowsDrawingsOfTheSetEachWithColoursOfItsOwn()
    {
        folder.Write("icons.json", """
            { "icons": {
              "ball": { "body": "<defs><clipPath id=\"a\"><path d=\"M0,0 h8 v32 h-8z\"/></clipPath></defs><path d=\"M0,0 h32 v32 h-32z\" fill=\"#ff0000\" clip-path=\"url(#a)\"/>" },
              "cube": { "body": "<defs><clipPath id=\"a\"><path d=\"M0,0 h32 v16 h-32z\"/></clipPath></defs><path d=\"M0,0 h32 v32 h-32z\" fill=\"#00ff00\" clip-path=\"url(#a)\"/>" }
            } }
            """);
        folder.Write("art/shelf.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -50 100 100">
              <g id="ball"><use href="set/ball"/></g>
              <g id="cube"><use href="set/cube"/></g>
              <g id="both" display="none"><use href="set/ball"/><use href="set/cube"/></g>
              <g id="shade" display="none"><use href="set/ball" fill="#0000ff"/></g>
            </svg>
            """);
        folder.Write("art/broken.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><use href="set/bull"/></svg>""");

        Assert.Equal((8, 32), Size(Source().Find("art/shelf/ball")!));
        Assert.Equal((32, 16), Size(Source().Find("art/shelf/cube")!));
        Assert.Equal((32, 32), Size(Source().Find("art/shelf/both")!));
        Assert.Contains(0xFFFF0000, Raster.Draw(Source().Find("art/shelf/shade")!, 1)!.Pixels);
        Assert.Contains("set/bull", Assert.Throws<InvalidDataException>(() => Source().Find("art/broken")).Message);
    }

    /// <summary>What is seen, without the clear pixel around it.</summary>
    static (int, int) Size(Drawing drawing) => Raster.Draw(drawing, 1) is { } seen ? (seen.Width - 2, seen.Height - 2) : default;
}
