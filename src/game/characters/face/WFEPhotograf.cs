namespace Wrenfold.Extensions;

/// <summary>Takes pictures of single things, without anything that is before or behind them.</summary>
public static class WFEPhotograf
{
    static Camera? photoCamera;

    public static Texture TakePhotograf(int width, int height, SceneObject gameObject, bool autoResize, float size, float offsetX, float offsetY) =>
        TakePhotograf(width, height, gameObject, Color.Clear, autoResize, size, offsetX, offsetY);

    /// <param name="autoResize">Shows all of it; the size and offsets then do not count.</param>
    /// <param name="size">Half the height of what the picture shows, in the world.</param>
    /// <param name="turn">How the camera leans, in degrees, so that who lies stands in the picture.</param>
    /// <returns>Whoever asked removes it.</returns>
    public static Texture TakePhotograf(int width, int height, SceneObject gameObject, Color bgColor, bool autoResize, float size, float offsetX, float offsetY, float turn = 0)
    {
        var picture = new DrawTarget(width, height) { Name = "photograph of" + gameObject.Name };
        var camera = photoCamera.Live() ?? (photoCamera = MakeCamera());
        camera.Target = picture;
        camera.Background = bgColor;
        camera.Only = gameObject.Transform;
        camera.Transform.Angles = new(0, 0, turn);
        if (!autoResize)
        {
            camera.HalfHeight = size;
            camera.Transform.Position = gameObject.Transform.Position - new Vector3(offsetX, offsetY, 0);
        }
        else Fit(camera, CalculateSpritesView(gameObject));
        camera.DrawNow(flashes: true);
        camera.Only = null;
        return picture;
    }

    /// <summary>The area that the sprites of an object cover.</summary>
    public static Rectangle CalculateSpritesView(SceneObject gameObject)
    {
        var view = Box.Empty;
        foreach (var display in gameObject.AllBelow<SpriteDisplay>())
            if (display.Sprite.Live() != null) view = view.With(display.Bounds);
        return view.IsEmpty ? default : new(view.Centre.X, view.Centre.Y, view.Size.X, view.Size.Y);
    }

    static void Fit(Camera camera, Rectangle view)
    {
        camera.Transform.Position = view.center.At(0);
        if (view is { width: > 0, height: > 0 }) camera.HalfHeight = Math.Max(view.height, view.width / camera.Aspect) / 2;
    }

    static Camera MakeCamera()
    {
        var home = new SceneObject("PhotoCamera") { NeverSaved = true };
        var camera = home.Add<Camera>();
        camera.DrawingOrder = -999;
        camera.Enabled = false;
        return camera;
    }
}
