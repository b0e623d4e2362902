/*
 * Puts a loaded picture into the object's SpriteDisplay, which is looked up again whenever the
 * remembered one is no longer live.
 */
namespace Wrenfold.Core;

public sealed class ResourcesRuntimeSprite : RuntimeResourceBase
{
    SpriteDisplay? _spriteRenderer;

    SpriteDisplay? Display => _spriteRenderer.Live() ?? (_spriteRenderer = Object.First<SpriteDisplay>());

    public override EngineObject? GetObject() => Display?.Sprite;

    public override void SetObject(EngineObject? obj)
    {
        // Null, or anything that is not a Sprite, clears the picture.
        if (Display is { } display) display.Sprite = obj as Sprite;
    }
}
