namespace Wrenfold.Custom;

/// <summary>Shows a picture of its own each time it is switched on.</summary>
public sealed class WFCFrimble1SelfActiveSprite : WFBehaviour
{
    public Sprite? onEnableSprite;
    public SpriteDisplay? spriteRenderer;

    protected override void Started() => SaveCare.Of(this).Refresh(_ => spriteRenderer = Object.FirstBelow<SpriteDisplay>(inactiveToo: true));

    protected override void SwitchedOn()
    {
        if (spriteRenderer.Live() is { } display && onEnableSprite.Live() is { } picture) display.Sprite = picture;
    }
}
