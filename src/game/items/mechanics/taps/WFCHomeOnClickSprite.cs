/*
 * Steps a display through its pictures, one per tap, and reads currentSprite back from the display
 * before each step and when the game saves.
 */
namespace Wrenfold.Custom;

/// <summary>Each tap shows the next picture; an empty one is none at all.</summary>
public sealed class WFCHomeOnClickSprite : TapReaction
{
    public Sprite?[] sprites = [];
    public int currentSprite;
    public SpriteDisplay? spriteRenderer;

    protected override void Started()
    {
        Show(new Ring(sprites.Length).Keep(currentSprite));
        SaveCare.Of(this).Settle(Look);
    }

    protected override void Tapped(Vector2 position)
    {
        Look();
        Show(new Ring(sprites.Length).Next(currentSprite));
    }

    void Look() => currentSprite = ShownPicture.IndexOf(sprites, spriteRenderer, currentSprite);

    void Show(int next)
    {
        // Without a live display or any pictures currentSprite stays as it was; otherwise index
        // and picture change together.
        if (spriteRenderer.Live() is not { } display || sprites.Length == 0) return;
        display.Sprite = sprites[currentSprite = next];
    }
}
