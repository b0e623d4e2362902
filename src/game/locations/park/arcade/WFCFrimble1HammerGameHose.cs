/*
 * Keeps the end of the rope on the hammer. Each frame compares the place of the end with the last
 * one seen, and only a change in X or Y leads through FollowHammer to MoveRope. All rope positions
 * are relative to the hose.
 */
namespace Wrenfold.Custom;

/// <summary>The hose on a hammer, which never leaves the hammer's box.</summary>
public sealed class WFCFrimble1HammerGameHose : WFEHose
{
    /// <summary>Where on the hammer it ends.</summary>
    public Vector2 endOffset;

    /// <summary>Kept for saves.</summary>
    public int counter;
    WFCFrimble1HammerGameHammer? _hammer;
    Vector3 oldPos;
    float posX, posY;

    WFCFrimble1HammerGameHammer? hammer => _hammer.Live() ?? (_hammer = end.Live()?.Object.First<WFCFrimble1HammerGameHammer>());

    protected override void SwitchedOn() => FollowHammer();

    protected override void Frame()
    {
        if (end.Live() is not { } held) return;
        if (held.WorldPositionX != oldPos.X || held.WorldPositionY != oldPos.Y) FollowHammer();
        oldPos = held.WorldPosition3;
    }

    void FollowHammer()
    {
        if (end.Live() is { } held) MoveRope(held.WorldPosition - WorldPosition);
    }

    /// <summary>
    /// The box is shifted to the hose as well: with the hose at X 10 and a box from 8 to 14,
    /// endpos.X may run from -2 to 4. The endOffset is added after that limit.
    /// </summary>
    public override void MoveRope(Vector2 endpos)
    {
        if (hammer is not { } held) return;
        (posX, posY) = Vector2.Clamp(endpos, held.limit_left_position - WorldPosition, held.limit_right_position - WorldPosition) is var place ? (place.X, place.Y) : default;
        base.MoveRope(new Vector2(posX, posY) + endOffset);
    }
}
