namespace Wrenfold.Custom;

/// <summary>Each tap shows the next picture; an empty one is none at all.</summary>
public sealed class WFCHomeOnClickSprite : TapReaction
{
    public Sprite?[] sprites = [];
    public int currentSprite;
    public SpriteDisplay? spriteRenderer;

    protected override void Started() => Show(currentSprite);

    protected override void Tapped(Vector2 position) => Show(currentSprite + 1);

    void Show(int next)
    {
        if (spriteRenderer.Live() is not { } display || sprites.Length == 0) return;
        currentSprite = next >= 0 && next < sprites.Length ? next : 0;
        display.Sprite = sprites[currentSprite];
    }
}
