namespace Wrenfold.Extensions;

/// <summary>
/// Keeps a picture that was made in play: a photograph, a print. No save can refer to it, so its bytes are saved with this,
/// and the picture is made of them again.
/// </summary>
public sealed class WFETextureSaver : WFBehaviour
{
    const int defaultPixelsPerUnit = 100;

    /// <summary>A JPEG file of the whole picture; empty without one.</summary>
    public byte[] textureBytes = [];

    /// <summary>How many times finer than usual the picture is.</summary>
    public int quality = 1;

    /// <summary>The size of a picture that takes the place of another, in pixels.</summary>
    public int width = -1, height = -1;

    /// <summary>What the bytes show: only another picture is written anew, since each time costs a little of its sharpness.</summary>
    Sprite? written;

    SpriteDisplay? MainSpriteRenderer => Object.FirstBelow<WFDraggableObject>(inactiveToo: true)?.Sprites?.MainSprite;

    Sprite? MainSprite => MainSpriteRenderer?.Sprite;

    public byte[]? MainSpriteBytes
    {
        get => MainSprite is { } shown ? Encode(shown.Texture) : null;
        set
        {
            if (value is not { Length: > 0 } || MainSpriteRenderer is not { Sprite: null } display) return;
            display.Sprite = written = GenerateSprite(value);
        }
    }

    protected override void Started()
    {
        InitSizes();
        SaveCare.Of(this).Settle(OnBeforeSave).Resume(Restore).Refresh(OnAfterLoad);
    }

    void InitSizes()
    {
        if (width >= 0 && height >= 0 || MainSprite is not { } shown) return;
        var size = shown.Rect.Size * (defaultPixelsPerUnit / shown.PixelsPerUnit * quality);
        (width, height) = ((int)size.X, (int)size.Y);
    }

    /// <summary>Shows a picture that was just made. Its bytes wait for the next save.</summary>
    public void Show(Texture picture)
    {
        if (MainSpriteRenderer is not { } display) return;
        display.Sprite = MakeSprite(picture);
        // It waited without one, and so without a size.
        Object.FirstBelow<WFPhysics>()?.FitAll();
    }

    public void UpdateTextureBytes(Sprite? sprite)
    {
        if (sprite == null) return;
        UpdateTextureBytes(sprite.Texture);
        written = sprite;
    }

    public void UpdateTextureBytes(Texture? texture)
    {
        if (texture != null) textureBytes = Encode(texture);
    }

    public void UpdateTextureByMainSprite()
    {
        textureBytes = MainSpriteBytes ?? [];
        written = MainSprite;
    }

    void OnBeforeSave()
    {
        // What came with the content is saved as any other picture.
        if (MainSpriteRenderer is not { Sprite: { Texture.IsMadeInPlay: true } shown } display) return;
        if (shown != written) UpdateTextureByMainSprite();
        display.Sprite = null;
    }

    /// <summary>Play goes on with the very picture that the save had to do without.</summary>
    void Restore()
    {
        if (written.Live() != null && MainSpriteRenderer is { Sprite: null } display) display.Sprite = written;
    }

    void OnAfterLoad(bool isNew) => MainSpriteBytes = textureBytes;

    static byte[] Encode(Texture texture)
    {
        var isRead = !texture.HasPixels && texture is DrawTarget;
        if (isRead) ((DrawTarget)texture).ReadBack();
        var file = texture.EncodeJpeg();
        if (isRead) texture.DropPixels();
        return file;
    }

    /// <summary>None when the bytes are no picture.</summary>
    Sprite? GenerateSprite(byte[] file)
    {
        if (Texture.Decode(file) is not { } picture) return null;
        picture.Upload();
        return MakeSprite(picture);
    }

    Sprite MakeSprite(Texture picture) => new(picture, new(0, 0, picture.Width, picture.Height), new(0.5f), quality * defaultPixelsPerUnit);
}
