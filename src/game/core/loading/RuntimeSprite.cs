/*
 * Finds the SpriteDisplay of its object anew at each call.
 */
namespace Wrenfold.Core;

public sealed class RuntimeSprite : Behaviour
{
    public SpriteDisplay? GetSpriteRenderer() => Object.First<SpriteDisplay>();
}
