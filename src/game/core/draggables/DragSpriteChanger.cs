namespace Wrenfold.Core;

/// <summary>Another picture while the thing is held.</summary>
public sealed class DragSpriteChanger : Behaviour
{
    public Sprite? dragSprites, idolSprite;
    public SpriteDisplay? spriteRenderer;
    WFDraggableObject? draggable;

    protected override void Started()
    {
        if (Object.First<WFDraggableObject>() is not { } found) return;
        draggable = found;
        Touches.Hear(this, found, down: ShowHeld, up: ShowIdle);
    }

    void ShowHeld(object sender, Vector2 position) => Show(dragSprites);

    void ShowIdle(object sender, Vector2 position) => Show(idolSprite);

    void Show(Sprite? sprite)
    {
        if (spriteRenderer.Live() is { } display) display.Sprite = sprite;
    }
}
