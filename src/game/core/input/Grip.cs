namespace Wrenfold.Core;

/// <summary>
/// The lever, crank or cord of something larger: whoever pulls at it means that, where a swipe over the rest moves the room.
/// </summary>
public sealed class Grip : WFBehaviour
{
    /// <summary>A small finger lands this far beside it.</summary>
    const float Beside = 0.25f;

    internal bool IsUnder(Vector2 finger)
    {
        if (!Object.IsShown || Object.First<SpriteDisplay>() is not { Bounds: var seen }) return false;
        var nearest = Vector2.Clamp(finger, seen.Min.Flat(), seen.Max.Flat());
        return Vector2.Distance(finger, nearest) <= Beside;
    }
}
