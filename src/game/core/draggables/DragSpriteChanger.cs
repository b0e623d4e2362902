/*
 * Shows dragSprites on the display while a finger holds the draggable and idolSprite once it lets
 * go; before the first touch the display keeps whatever picture it had.
 */
namespace Wrenfold.Core;

/// <summary>Another picture while the thing is held.</summary>
public sealed class DragSpriteChanger : Behaviour
{
    public Sprite? dragSprites, idolSprite;
    public SpriteDisplay? spriteRenderer;

    protected override void Started() => Touches.Hear(this, Object.First<WFDraggableObject>(), down: ShowHeld, up: ShowIdle);

    void ShowHeld(object sender, Vector2 position) => Show(dragSprites);

    void ShowIdle(object sender, Vector2 position) => Show(idolSprite);

    void Show(Sprite? sprite)
    {
        if (spriteRenderer.Live() is { } display) display.Sprite = sprite;
    }
}
