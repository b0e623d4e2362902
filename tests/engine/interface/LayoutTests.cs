/*
 * Checks where layout rectangles end up: by anchors and window size, after a change of parent, by
 * moved corners and through rows, columns and grids. Make creates an element under a parent, and
 * the tests compare its points with Near. The window size is shared static state, so it is
 * remembered at the start and restored in Dispose.
 */
namespace Wrenfold.Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    readonly Stage stage = new();
    /// <summary>
    /// Read after the Stage is created and before the canvas, since fields are initialised in the
    /// order they are written.
    /// </summary>
    readonly Vector2 window = Screen.Size;
    readonly Canvas canvas = new SceneObject("canvas").Add<Canvas>();

    public void Dispose()
    {
        stage.Dispose();
        SetWindow((int)window.X, (int)window.Y);
    }

    static void SetWindow(int width, int height) => (Screen.Width, Screen.Height) = (width, height);

    static void Near(Vector2 expected, Vector2 actual) => Assert.True((expected - actual).Length() < 0.01f, $"{actual} instead of {expected}");

    /// <summary>
    /// An element made here sits in the middle of its parent, with its pivot in its own middle,
    /// until a test changes that.
    /// </summary>
    static LayoutRect Make(SceneObject under, Vector2 size)
    {
        var rect = new SceneObject("element", under).Add<PictureElement>().Layout;
        rect.Size = size;
        return rect;
    }

    /// <summary>
    /// The scale is the smaller of width / 1280 and height / 720. At 640 by 720 that is 0.5, and at
    /// 1600 by 720 it stays 1, so the extra width only adds room.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1)]
    [InlineData(2560, 1440, 2)]
    [InlineData(1280, 960, 1)]
    [InlineData(1600, 720, 1)]
    [InlineData(640, 720, 0.5f)]
    public void ElementsHangWhereTheyAreAnchoredInEveryWindow(int width, int height, float scale)
    {
        var corner = Make(canvas.Object, new(200, 50));
        corner.LowAnchor = corner.HighAnchor = corner.Pivot = Vector2.One;
        corner.Place = new(-10, -20);
        var all = Make(canvas.Object, new(100));
        all.Fill(30);
        var middle = Make(all.Object, new(40, 40));

        // The window changes after the elements are built, so the frame must place them anew.
        SetWindow(width, height);
        stage.Frames(1);
        var size = new Vector2(width, height);
        Near(size - new Vector2(10, 20) * scale, corner.PointAt(Vector2.One).Flat());
        // The lower left corner lies a further 200 by 50 away: 10 + 200 and 20 + 50.
        Near(size - new Vector2(210, 70) * scale, corner.PointAt(Vector2.Zero).Flat());
        Near(new Vector2(30) * scale, all.PointAt(Vector2.Zero).Flat());
        // Fill replaced the size of 100 with a margin of 30 on every side.
        Near(size - new Vector2(30) * scale, all.PointAt(Vector2.One).Flat());
        Near(size / 2 + new Vector2(20) * scale, middle.PointAt(Vector2.One).Flat());
    }

    [Fact]
    public void AnotherParentLeavesAnElementWhereItIsAndACopyKeepsItsOwnPlace()
    {
        var panel = Make(canvas.Object, new(400, 300));
        panel.Place = new(100, 50);
        var element = Make(canvas.Object, new(60, 40));
        element.LowAnchor = element.HighAnchor = Vector2.Zero;
        element.Place = new(300, 200);
        var before = element.PointAt(Vector2.Zero);

        // Put changes the parent but keeps the place on screen, so Place has to be recalculated
        // against the panel.
        element.Put(panel);
        Near(before.Flat(), element.PointAt(Vector2.Zero).Flat());
        element.Place = new(15, 25);
        // The copy keeps the numbers of Place, not the place on screen: the same (15, 25) now
        // counts from the canvas corner instead of the panel's.
        var copy = (LayoutRect)element.Object.Copy(canvas.Object).Transform;
        Assert.Equal(new Vector2(15, 25), copy.Place);
        Near(new Vector2(15, 25), copy.Position.Flat());
        Near(panel.PointAt(Vector2.Zero).Flat() + new Vector2(15, 25), element.Position.Flat());
    }

    [Fact]
    public void TheCornersCanBeMovedOneByOne()
    {
        var element = Make(canvas.Object, new(100, 100));
        // With an uneven pivot, a moved corner shifts Place and Size by different amounts, so a
        // mix-up between them would show.
        element.Pivot = new(0.2f, 0.7f);
        var (low, high) = (element.LowOffset, element.HighOffset);
        element.LowOffset = low - new Vector2(10, 20);
        Near(high, element.HighOffset);
        // Low moved out by (10, 20) while high stayed, so the size grows by just that.
        Near(new(110, 120), element.Size);
        element.HighOffset = high + new Vector2(5, 5);
        Near(low - new Vector2(10, 20), element.LowOffset);
        Near(new(115, 125), element.Size);
    }

    [Fact]
    public void RowsColumnsAndGridsPlaceWhatIsShownAtOnce()
    {
        var panel = Make(canvas.Object, new(300, 200));
        for (var i = 0; i < 5; i++) Make(panel.Object, new(40, 20));
        // An inactive child takes no room, so four of the five are placed.
        panel.Children[1].Object.Active = false;
        panel.Children[4].Object.Add<LayoutSize>().Width = 80;

        var row = panel.Object.Add<RowLayout>();
        (row.Spacing, row.Anchor) = (10, TextAnchor.UpperLeft);
        // Arrange is called directly, so the result is there without a frame.
        row.Arrange();
        // Each child starts 40 + 10 after the one before. The last one's width of 80 does not move
        // its own start.
        Assert.Equal([(-150f, 100f), (-100f, 100f), (-50f, 100f), (0f, 100f)], Corners(panel));
        row.FitsContent = true;
        row.Arrange();
        // Three children of 40, one of 80 and three gaps of 10 make 230.
        Near(new(40 * 3 + 80 + 30, 20), panel.Size);
        row.RemoveNow();

        // The row has shrunk the panel to its content, so the size is set back for the next
        // layout.
        panel.Size = new(300, 200);
        var column = panel.Object.Add<ColumnLayout>();
        (column.Padding, column.Stretches, column.Anchor) = (new(10, 20, 10, 0), true, TextAnchor.LowerCentre);
        column.Arrange();
        // Four children of 20 end at -80, which is the lower edge of -100 plus the padding of 20.
        // Stretched across the padded width, they all start at -150 + 10 despite the centred
        // anchor.
        Assert.Equal([(-140f, 0f), (-140f, -20f), (-140f, -40f), (-140f, -60f)], Corners(panel));
        column.RemoveNow();

        var grid = panel.Object.Add<GridLayout>();
        (grid.CellSize, grid.Columns, grid.Anchor) = (new(100, 50), 3, TextAnchor.MiddleCentre);
        grid.Arrange();
        // Two rows of 50 centred in the panel start at 50, and the fourth child wraps to the
        // second row.
        Assert.Equal([(-150f, 50f), (-50f, 50f), (50f, 50f), (-150f, 0f)], Corners(panel));
    }

    /// <summary>The upper left corners of those that are shown, seen from the middle of the panel.</summary>
    static List<(float, float)> Corners(LayoutRect panel)
    {
        var corners = new List<(float, float)>();
        foreach (var child in panel.Children)
        {
            // Position is the panel's pivot, its middle here, so the corners do not depend on
            // where the panel lies.
            var corner = ((LayoutRect)child).PointAt(new(0, 1)) - panel.Position;
            if (child.Object.Active) corners.Add((MathF.Round(corner.X, 2), MathF.Round(corner.Y, 2)));
        }
        return corners;
    }

    [Fact]
    public void ARestingCanvasCostsNoMemory()
    {
        new SceneObject("camera").Add<Camera>();
        var panel = Make(canvas.Object, new(300, 200));
        panel.Object.Add<RowLayout>();
        for (var i = 0; i < 5; i++)
        {
            var label = new SceneObject("label", panel.Object).Add<LabelElement>();
            label.Text = $"number {i}";
            label.Object.Add<LayoutSize>();
        }
        // The first frames may allocate while labels and layouts settle; only the 100 after them
        // are measured, on this thread alone.
        stage.Frames(50);
        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
