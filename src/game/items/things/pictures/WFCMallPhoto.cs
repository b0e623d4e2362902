namespace Wrenfold.Custom;

/// <summary>
/// Photographs what a camera of the scene sees, as a sprite of its own or onto a thing that can be carried away. Booths and
/// printers build on it: they decide when, and for whom.
/// </summary>
public abstract class WFCMallPhoto : WFBehaviour
{
    protected const int defaultPixelsPerUnit = 100;

    public RObject? rCamera;

    /// <summary>The camera is off between two photographs.</summary>
    public bool handleCameraEnabled = true;

    /// <summary>The pixels of a photograph stay in memory.</summary>
    public bool readableTexture = true;

    /// <summary>In pixels, for a thing that shows no picture yet.</summary>
    public float noSpriteWidth = 42, noSpriteHeight = 42;

    /// <summary>Photographs are called by the identities of these, in turn.</summary>
    [Stored] Sprite[] templates = [];
    [Stored] int[] ids = [];
    [Stored] int currentIdIndex;

    protected Camera? cam;

    protected override void Started()
    {
        if (ids.Length == 0 && templates.Length > 0 && WFGameManager.Instance is { enableSharing: true }) Run(TakeIds());
    }

    Steps TakeIds()
    {
        // Another game may be at work with the list.
        while (!WFSharing.Instance.TryLock()) yield return Wait.Frame;
        ids = Array.ConvertAll(templates, static template =>
            template.Live() != null && WFSharing.Instance.AssetDatabase.GetUniqueIdForAsset(template, out var id) ? id : 0);
        WFSharing.Instance.Unlock();
        templates = [];
    }

    /// <summary>Puts a photograph onto a thing, in the size of the picture that it shows. It is not on it itself.</summary>
    /// <param name="quality">How many times finer than usual the photograph is.</param>
    public virtual void Capture(WFDraggableObject? draggable, float quality = 1)
    {
        if (draggable.Live()?.Sprites.Live()?.MainSprite.Live() is not { } display) return;
        draggable!.Active = false;
        var (width, height) = ((int)noSpriteWidth, (int)noSpriteHeight);
        if (display.Sprite.Live() is { } shown) GetSpriteSizes(shown, out width, out height);
        if (Capture(width, height, quality) is { } photograph) display.Sprite = photograph;
        draggable.Active = true;
    }

    /// <param name="width">In pixels, of which a unit of the world has a hundred.</param>
    /// <returns>Nothing without a camera.</returns>
    public virtual Sprite? Capture(int width, int height, float quality = 1)
    {
        cam = rCamera?.Target?.First<Camera>() ?? cam;
        if (cam.Live() is not { } camera) return null;
        var sprite = Photograph(camera, (int)(width * quality), (int)(height * quality), readableTexture, quality * defaultPixelsPerUnit);
        if (handleCameraEnabled) camera.Enabled = false;
        SetSpriteId(sprite);
        return sprite;
    }

    /// <summary>A photograph as large as a picture, or as some shares of it.</summary>
    protected Sprite? CaptureAs(Sprite? template, float widthShare, float heightShare, float quality)
    {
        if (template.Live() is not { } picture) return null;
        GetSpriteSizes(picture, out var width, out var height);
        return Capture((int)(width * widthShare), (int)(height * heightShare), quality);
    }

    /// <summary>What a camera sees at this moment. It stays on.</summary>
    internal static Sprite Photograph(Camera camera, int width, int height, bool keepsPixels, float pixelsPerUnit = defaultPixelsPerUnit)
    {
        // Nobody blinks on a photograph.
        foreach (var one in Creature.everybody)
            if (one.Object.IsShown) one.OpenEyes();
        var picture = new DrawTarget(width, height);
        camera.Enabled = true;
        camera.Target = picture;
        camera.DrawNow(flashes: true);
        camera.Target = DrawTarget.Window;
        var photograph = picture.Capture();
        if (!keepsPixels) photograph.DropPixels();
        picture.Remove();
        return new(photograph, new(0, 0, photograph.Width, photograph.Height), new(0.5f), pixelsPerUnit);
    }

    /// <summary>In pixels, of which a unit of the world has a hundred.</summary>
    public static void GetSpriteSizes(Sprite sprite, out int width, out int height)
    {
        var size = sprite.Rect.Size * defaultPixelsPerUnit / sprite.PixelsPerUnit;
        (width, height) = ((int)size.X, (int)size.Y);
    }

    void SetSpriteId(Sprite target)
    {
        if (HasSpriteId(out var id)) target.Name = FormattableString.Invariant($"{id}");
    }

    bool HasSpriteId(out int id)
    {
        id = 0;
        if (ids.Length == 0) return false;
        id = ids[currentIdIndex];
        currentIdIndex = (currentIdIndex + 1) % ids.Length;
        return true;
    }
}
