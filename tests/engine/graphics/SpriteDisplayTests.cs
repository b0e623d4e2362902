/*
 * Checks where a sprite lies, how it is cut into strips when stretched, and how its colour is
 * packed. The tests share one sprite with an off-centre pivot and side borders, which Add puts on
 * a new object. Bounds are read straight after a change, without a frame in between, whereas quads
 * need Update before Write.
 */
namespace Wrenfold.Engine.Tests;

public sealed class SpriteDisplayTests : IDisposable
{
    readonly Stage stage = new();

    /// <summary>Two units wide and one high, its pivot a quarter from the left on the lower edge.</summary>
    readonly Sprite sprite = new(new Texture(200, 100), new(0, 0, 200, 100), new(0.25f, 0), border: new(50, 0, 50, 0));

    public void Dispose() => stage.Dispose();

    SpriteDisplay Add(SceneObject? parent = null)
    {
        var display = new SceneObject("sprite", parent).Add<SpriteDisplay>();
        display.Sprite = sprite;
        return display;
    }

    /// <summary>
    /// Compares X and Y of both corners as one four-part vector, so the summed error must stay
    /// below 0.0001 and depth is ignored.
    /// </summary>
    static void AssertBox(float left, float bottom, float right, float top, Box box)
    {
        Assert.True(Vector4.Distance(new(left, bottom, right, top), new(box.Min.X, box.Min.Y, box.Max.X, box.Max.Y)) < 0.0001f, box.ToString());
    }

    [Fact]
    public void BoundsAreRightInsideTheCallThatChangesThem()
    {
        var parent = new SceneObject("parent");
        var display = Add(parent);
        // The pivot lies a quarter of 2 units from the left, so the box runs from -0.5 to 1.5.
        AssertBox(-0.5f, 0, 1.5f, 1, display.Bounds);
        parent.Transform.Position = new(10, 0, 0);
        AssertBox(9.5f, 0, 11.5f, 1, display.Bounds);
        display.MirrorX = true;
        // Mirroring turns the box about its pivot: -0.5 to 1.5 becomes -1.5 to 0.5, then 10 is
        // added.
        AssertBox(8.5f, 0, 10.5f, 1, display.Bounds);
        parent.Transform.LocalScale = new(-2, 1, 0);
        // The scale of -2 mirrors once more and doubles: -1.5 to 0.5 becomes -1 to 3. The zero in
        // Z must not disturb X and Y.
        AssertBox(9, 0, 13, 1, display.Bounds);
        display.MirrorX = false;
        parent.Transform.LocalScale = Vector3.One;
        display.Transform.LocalAngles = new(0, 0, 90);
        // A quarter turn maps X to Y and Y to minus X, so the height of 1 now reaches left from 10
        // to 9.
        AssertBox(9, -0.5f, 10, 1.5f, display.Bounds);
    }

    [Fact]
    public void BoundsOfWhatNeverShowedFollowToo()
    {
        // The parent is inactive before the child exists, so the display is never active, yet its
        // bounds must follow the parent.
        var parent = new SceneObject("parent") { Active = false };
        var display = Add(parent);
        AssertBox(-0.5f, 0, 1.5f, 1, display.Bounds);
        parent.Transform.Position = new(1, 1, 0);
        AssertBox(0.5f, 1, 2.5f, 2, display.Bounds);
    }

    /// <summary>
    /// The borders are 0.5 wide and the middle is 1. At width 0.5 the borders shrink to 0.25 each
    /// and the middle vanishes. Continuous tiles keep their size and the last is cut; adaptive ones
    /// are resized to fit: 2.4 units take two of 1.2, 2.5 take three of 0.833.
    /// </summary>
    [Theory]
    [InlineData(DrawMode.Sliced, TileMode.Continuous, 4, "0-0.5 0.5-3.5 3.5-4")]
    [InlineData(DrawMode.Sliced, TileMode.Continuous, 0.5f, "0-0.25 0.25-0.5")]
    [InlineData(DrawMode.Tiled, TileMode.Continuous, 3.5f, "0-0.5 0.5-1.5 1.5-2.5 2.5-3 3-3.5")]
    [InlineData(DrawMode.Tiled, TileMode.Adaptive, 3.4f, "0-0.5 0.5-1.7 1.7-2.9 2.9-3.4")]
    [InlineData(DrawMode.Tiled, TileMode.Adaptive, 3.5f, "0-0.5 0.5-1.333 1.333-2.167 2.167-3 3-3.5")]
    public void AStretchedSpriteKeepsItsBorder(DrawMode mode, TileMode tiles, float width, string expected)
    {
        var display = Add();
        display.DrawMode = mode;
        display.TileMode = tiles;
        display.Size = new(width, 1);
        var batcher = new Batcher();
        display.Update();
        display.Write(batcher, MaskInteraction.None);
        // Strips are measured from the left edge, which keeps the pivot out of the expected
        // numbers.
        var left = display.Bounds.Min.X;
        var strips = batcher.Quads.ToArray().Select(quad => FormattableString.Invariant($"{quad.A.Place.X - left:0.###}-{quad.B.Place.X - left:0.###}"));
        Assert.Equal(expected, string.Join(' ', strips));
    }

    [Fact]
    public void ColoursReadBackAsTheyWereSetAndDrawWithinTheirLimits()
    {
        var display = Add();
        display.Color = new(1, 0.5f, 0, 3);
        Assert.Equal(new Color(1, 0.5f, 0, 3), display.Color);
        // Alpha is the highest byte and red the lowest. The alpha of 3 is limited to ff only here,
        // when packing.
        Assert.Equal(0xff0080ffu, Quad.Pack(display.Color));
        Assert.Equal(0u, Quad.Pack(Color.White.Faded(-1)));
        // Colours are multiplied by alpha: green 0.5 * 0.5 * 255 is about 64, hex 40.
        Assert.Equal(0x80004080u, Quad.Pack(new(1, 0.5f, 0, 0.5f)));
    }
}
