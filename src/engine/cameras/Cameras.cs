namespace Wrenfold.Engine;

/// <summary>All cameras that are on, in the order in which they draw.</summary>
public static class Cameras
{
    static readonly List<Camera> cameras = [];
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
        var displays = DrawOrder.Update();
        SceneLight.Update();
        picture++;
        ClearBars();
        for (var i = 0; i < cameras.Count; i++) cameras[i].Draw(displays, picture);
        for (var i = 0; i < displays.Count; i++) displays[i].SetSeen(displays[i].SeenIn == picture);
    }

    /// <summary>Where the first camera leaves some of the window free, the rest is dark.</summary>
    static void ClearBars()
    {
        if (Main is { ViewPart: { Width: >= 1, Height: >= 1 } } || !GraphicsDevice.Current.HasWindow || SkipsWindow) return;
        DrawTarget.Window.Clear(Color.Black);
    }
}
