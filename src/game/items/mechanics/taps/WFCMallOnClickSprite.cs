namespace Wrenfold.Custom;

/// <summary>Each tap shows the next picture: of a screen, a sign, a lamp.</summary>
public sealed class WFCMallOnClickSprite : WFBehaviour
{
    /// <summary>What is tapped, if not this.</summary>
    public WFClickableObject? clickable;

    /// <summary>An empty one shows nothing.</summary>
    public Sprite?[] sprites = [];
    public int currentSprite;
    public SpriteDisplay? spriteRenderer;

    protected override void Started()
    {
        if (spriteRenderer.Live() == null || sprites.Length == 0) return;
        var ring = new Ring(sprites.Length);
        Taps.Hear(this, clickable = clickable.Live() ?? Object.First<WFClickableObject>(), () =>
        {
            Look();
            SetSprite(ring.Next(currentSprite));
        });
        SetSprite(ring.Keep(currentSprite));
        SaveCare.Of(this).Settle(Look);
    }

    void Look() => currentSprite = ShownPicture.IndexOf(sprites, spriteRenderer, currentSprite);

    public void SetSprite(int index)
    {
        if (index < 0 || index >= sprites.Length) return;
        currentSprite = index;
        if (spriteRenderer.Live() is { } display) display.Sprite = sprites[index];
    }
}
