/*
 * Checks the camera's sums between screen and world, what it tells those it sees, and what it
 * draws. Some tests run whole frames through the Stage; others call DrawNow on a camera with a
 * target of its own and read its pixels. Screen and GraphicsDevice.Current are shared by all, so
 * what a test changes there is put back.
 */
namespace Wrenfold.Engine.Tests;

public sealed class CameraTests : IDisposable
{
    readonly Stage stage = new();
    readonly Camera camera = new SceneObject("camera").Add<Camera>();

    /// <summary>
    /// Twice as wide as high, so a half height of 4 goes with a half width of 8.
    /// </summary>
    public CameraTests() => (Screen.Width, Screen.Height) = (1600, 800);

    public void Dispose()
    {
        (Screen.Width, Screen.Height) = (1280, 720);
        stage.Dispose();
    }

    [Fact]
    public void PointsGoToTheWorldAndBack()
    {
        camera.HalfHeight = 4;
        camera.Transform.Position = new(10, 0, -32000);
        Near(new(10, 0), camera.ScreenToWorld(new(800, 400)));
        // The screen starts at the bottom left: 10 - 8 is 2, and 0 - 4 is -4.
        Near(new(2, -4), camera.ScreenToWorld(Vector2.Zero));
        Near(new(18, 4), camera.ViewToWorld(Vector2.One));

        // Bars at both sides: the same height, half as wide.
        camera.ViewPart = new(0.25f, 0, 0.5f, 1);
        // The view now covers the columns 400 to 1200 and is 4 to each side, so its left edge is
        // at 10 - 4, which is 6.
        Near(new(6, -4), camera.ScreenToWorld(new(400, 0)));
        Assert.Equal(new(400, 0), camera.WorldToScreen(new(6, -4, 50)));

        camera.Transform.Angles = new(0, 0, 90);
        // The middle of the right edge lies 4 to the right; after a quarter turn that is 4 up.
        Near(new(10, 4), camera.ScreenToWorld(new(1200, 400)));

        static void Near(Vector2 expected, Vector3 place) => Assert.True(Vector2.Distance(expected, place.Flat()) < 0.001f, place.ToString());
    }

    [Fact]
    public void AFlashLightsOnePicture()
    {
        var light = "";
        camera.Target = new DrawTarget(4, 4);
        // Adds the first light of each picture to the text: 1 with the flash, then 0 without it.
        camera.Drawing += _ => light += SceneLight.Colors[0].X;
        camera.DrawNow(flashes: true);
        camera.DrawNow();
        Assert.Equal("10", light);
    }

    internal sealed class Watcher : Behaviour, IWatchView
    {
        /// <summary>
        /// One sign for each call, so a call too many shows as well as a missing one.
        /// </summary>
        public string Told = "";

        void IWatchView.CameIntoView() => Told += "+";
        void IWatchView.LeftView() => Told += "-";
    }

    [Fact]
    public void WhatACameraSeesIsToldOnce()
    {
        var thing = new SceneObject("thing") { Layer = 3 };
        var watcher = thing.Add<Watcher>();
        var display = thing.Add<SpriteDisplay>();
        display.Sprite = new(new Texture(100, 100));
        stage.Frames(3);
        Assert.True(display.IsSeen);
        Assert.Equal("+", watcher.Told);

        thing.Transform.Position = new(100, 0, 0);
        // Moving alone changes nothing; what is seen is found out when a frame is drawn.
        Assert.True(display.IsSeen);
        stage.Frames(2);
        Assert.False(display.IsSeen);

        thing.Transform.Position = default;
        stage.Frames(1);
        // Every layer but 3, the one the thing is on. It leaves the view without having moved.
        camera.Layers = ~(1 << 3);
        stage.Frames(1);
        Assert.Equal("+-+-", watcher.Told);

        camera.Layers = LayerBits.All;
        stage.Frames(1);
        // Told at once, with no frame in between.
        thing.Active = false;
        Assert.Equal("+-+-+-", watcher.Told);
    }

    /// <summary>A window that shows nothing, but knows how much is in its picture when a column of that goes on beside it.</summary>
    sealed class Window(GraphicsDevice usual) : GraphicsDevice
    {
        /// <summary>
        /// The quads drawn since the last Clear.
        /// </summary>
        int drawn;
        public readonly List<int> Spreads = [];

        public override bool HasWindow => true;

        public override void Clear(DrawTarget target, Rect part, Color color) => drawn = 0;
        public override void Draw(DrawTarget target, Rect part, in Matrix3x2 view, Batcher batcher) => drawn += batcher.Quads.Length;
        public override void Spread(float column, Rect part)
        {
            Spreads.Add(drawn);
            // One quad is taken off for the shade, so that the second side is counted like the
            // first.
            drawn--; // The shade that comes over it.
        }

        // Some textures are made once for all.
        public override void Upload(Texture texture, Rect part, ReadOnlySpan<byte> pixels) => usual.Upload(texture, part, pixels);
        public override void Release(uint texture) { }
        public override void Read(DrawTarget target, Rect part, Span<ColorBytes> pixels) { }
    }

    [Fact]
    public void BesideANarrowViewItsWallGoesOnAndNobodyBeforeIt()
    {
        Show(10, 0);
        Show(1, -4);
        Show(1, 4).IsBackdrop = true;
        camera.ViewPart = new(0.25f, 0, 0.5f, 1);
        var usual = GraphicsDevice.Current;
        var window = new Window(usual);
        // Put in place after the things are made and taken away in the finally, or later tests
        // would draw into it.
        GraphicsDevice.Current = window;
        try
        {
            stage.Frames(1);
        }
        finally
        {
            GraphicsDevice.Current = usual;
        }
        // Both sides are spread while two quads are in the picture: the wide wall and the one
        // marked as backdrop, without the other narrow one.
        Assert.Equal([2, 2], window.Spreads);

        static Display Show(int width, float at)
        {
            var display = new SceneObject("thing").Add<SpriteDisplay>();
            display.Sprite = new(new Texture(width * 100, 100));
            display.Transform.Position = new(at, 0, 0);
            return display;
        }
    }

    [Fact]
    public void APhotoShowsEveryChangeMadeBeforeIt()
    {
        var photo = PhotoCamera();
        var display = new SceneObject("thing").Add<SpriteDisplay>();
        display.Sprite = Filled(Color.White);
        display.Color = Color.Red;

        // No frame runs between the changes and the photo, so DrawNow has to take them in itself.
        photo.DrawNow();
        Assert.Equal(Color.Red, photo.Target.ReadPixel(20, 10));
        Assert.Equal(0, photo.Target.ReadPixel(5, 10).A);

        // The photo is 40 pixels for 4 units, so -1.5 is column 5 and the middle is column 20.
        display.Transform.Position = new(-1.5f, 0, 0);
        display.Color = Color.Blue;
        photo.DrawNow();
        Assert.Equal(Color.Blue, photo.Target.ReadPixel(5, 10));
        Assert.Equal(0, photo.Target.ReadPixel(20, 10).A);

        display.Object.Active = false;
        photo.DrawNow();
        Assert.Equal(0, photo.Target.ReadPixel(5, 10).A);
    }

    [Fact]
    public void WhatGoesAlongWithTheViewIsOnNoPhoto()
    {
        var photo = PhotoCamera();
        var display = new SceneObject("menu", camera.Object).Add<SpriteDisplay>();
        display.Sprite = Filled(Color.White);
        photo.DrawNow();
        Assert.Equal(0, photo.Target.ReadPixel(20, 10).A);

        var canvas = new SceneObject("canvas").Add<Canvas>();
        // From here the display belongs to the canvas and no longer to the camera.
        display.Transform.Put(canvas.Transform);
        foreach (var kind in (CanvasKind[])[CanvasKind.InView, CanvasKind.InWorld])
        {
            canvas.Kind = kind;
            stage.Frames(1);
            (display.Transform.Position, display.Transform.WorldScale) = (default, Vector3.One);
            // The display was put back to the middle at full size after the frame, so only the
            // kind of canvas decides whether it shows.
            photo.DrawNow();
            Assert.Equal(kind == CanvasKind.InWorld, photo.Target.ReadPixel(20, 10).A > 0);
        }
    }

    static Camera PhotoCamera()
    {
        var photo = new SceneObject("photo").Add<Camera>();
        // Switched off, it draws when DrawNow is called and not in the frames of the stage.
        photo.Enabled = false;
        photo.Target = new(40, 20);
        photo.HalfHeight = 1;
        photo.Background = Color.Clear;
        return photo;
    }

    static Sprite Filled(Color color)
    {
        var texture = new Texture(100, 100);
        texture.Pixels.Fill(color);
        // The pixels are filled in memory first; the device gets them here.
        texture.Upload();
        return new(texture);
    }
}
