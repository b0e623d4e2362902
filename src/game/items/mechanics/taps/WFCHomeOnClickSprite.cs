namespace Wrenfold.Custom;

/// <summary>Each tap shows the next picture; an empty one is none at all.</summary>
public sealed class WFCHomeOnClickSprite : TapReaction
{
    public Sprite?[] sprites = [];
    public int currentSprite;
    public SpriteDisplay? spriteRenderer;

    protected override void Started() => Show(new Ring(sprites.Length).Keep(currentSprite));

    protected override void Tapped(Vector2 position) => Show(new Ring(sprites.Length).Next(currentSprite));

    void Show(int next)
    {
        if (spriteRenderer.Live() is not { } display || sprites.Length == 0) return;
        display.Sprite = sprites[currentSprite = next];
    }
}
