namespace Wrenfold.Engine;

/// <summary>All cameras that are on, in the order in which they draw.</summary>
public static class Cameras
{
    static readonly List<Camera> cameras = [];
    static readonly Batcher batcher = new();

    /// <summary>Softer than black, beside rooms that are all bright.</summary>
    static readonly Color dusk = Color.Parse("#3A2C57"), shade = dusk with { A = 0.2f };
    static int picture;

    /// <summary>The first one that draws into the window: the game's own.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in cameras)
                if (camera.Target.IsWindow) return camera;
            return null;
        }
    }

    /// <summary>The window is behind its time: nobody will see this frame, so that its picture need not be drawn.</summary>
    public static bool SkipsWindow { get; set; }

    internal static void Add(Camera camera)
    {
        var at = cameras.Count;
        while (at > 0 && cameras[at - 1].DrawingOrder > camera.DrawingOrder) at--;
        cameras.Insert(at, camera);
    }

    internal static void Remove(Camera camera) => cameras.Remove(camera);

    /// <summary>Makes the picture of this moment.</summary>
    public static void Draw()
    {
        Interface.Arrange();
        GlyphAtlas.Begin();
        var displays = DrawOrder.Update();
        SceneLight.Update();
        picture++;
        TakeAbove(DrawOrder.Above);
        FillBars(displays);
        for (var i = 0; i < cameras.Count; i++) cameras[i].Draw(displays, picture);
        if (!batcher.Quads.IsEmpty) GraphicsDevice.Current.Draw(DrawTarget.Window, new(0, 0, Screen.Width, Screen.Height), DrawTarget.Window.PixelView, batcher);
        batcher.Clear();
        TellSeen(displays);
        TellSeen(DrawOrder.Above);
    }

    /// <summary>Draws something without size with each material of the world. Some drivers only then make ready what it needs, which takes longer than a frame.</summary>
    public static void Prepare()
    {
        Pictures.Prepare();
        foreach (var material in DrawOrder.Update().Select(static display => display.SharedMaterial).Append(Material.Line).Distinct())
            batcher.Add(default(Quad), new(Texture.White, material));
        batcher.Add(default(Quad), new(Texture.White, SpriteClipMask.Stamp) { IsMask = true, ForgetsMasks = true });
        batcher.Add(default(Quad), new(Texture.White, Mask: MaskInteraction.Inside));
        batcher.Add(default(Quad), new(Texture.White, Mask: MaskInteraction.Outside));
        GraphicsDevice.Current.Draw(DrawTarget.Window, new(0, 0, Screen.Width, Screen.Height), DrawTarget.Window.PixelView, batcher);
        batcher.Clear();
    }

    /// <summary>Takes up what lies over the whole window, in pixels. It is known before the world is drawn, which could else take the place of its pictures.</summary>
    static void TakeAbove(List<Display> displays)
    {
        var view = new Box(default, new(Screen.Width, Screen.Height, 0));
        var draws = GraphicsDevice.Current.HasWindow && !SkipsWindow;
        Camera.PixelsPerUnit = 1;
        foreach (var display in displays)
        {
            if (!display.Bounds.Overlaps2D(view)) continue;
            display.SeenIn = picture;
            if (draws && !display.Bounds.IsFlat) display.Draw(batcher, MaskInteraction.None);
        }
        if (!draws) return;
        Pictures.BeginWindow();
        Pictures.See(batcher, 1);
    }

    static void TellSeen(List<Display> displays)
    {
        for (var i = 0; i < displays.Count; i++) displays[i].SetSeen(displays[i].SeenIn == picture);
    }

    /// <summary>
    /// Where the first camera leaves some of the window free, the rest is dark. At both sides of a narrow picture its walls
    /// and floors go on, in the shade, but nobody who stands at its edge.
    /// </summary>
    static void FillBars(List<Display> displays)
    {
        var main = Main;
        if (main is { ViewPart: { Width: >= 1, Height: >= 1 } } || !GraphicsDevice.Current.HasWindow || SkipsWindow) return;
        DrawTarget.Window.Clear(dusk);
        if (main is not { ViewPart.Width: < 1 }) return;
        main.DrawBackdrop(displays);
        var seen = main.Pixels;
        // The outermost pixels may show what lies beyond the room.
        const int inside = 3;
        Fill(seen.X + inside, new(0, seen.Y, seen.X, seen.Height));
        Fill(seen.Right - inside, new(seen.Right, seen.Y, Screen.Width - seen.Right, seen.Height));

        static void Fill(float column, Rect bar)
        {
            if (bar.Width < 1) return;
            GraphicsDevice.Current.Spread(column, bar);
            DrawTarget.Window.Fill(bar, shade);
        }
    }
}
