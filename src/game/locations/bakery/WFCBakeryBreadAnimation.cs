/*
 * Plays four independent shows at one tap, one for each part that is set; a missing part is
 * skipped and the others still move. Started reads each part's resting angle or height once, and
 * both the movement and the reset handed to TapShow return to that value. All take about 1.5
 * seconds and so end together.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>A bread machine: at a tap its halves rock, its hat bobs and its pin rolls, three times each.</summary>
public sealed class WFCBakeryBreadAnimation : WFInteractive
{
    const int Cycles = 3;
    const float ToFirstLimit = 0.15f, ToOtherLimit = 0.3f, Lift = 0.25f;

    public Transform? breadLeft, breadRight, hat, roller;

    /// <summary>Between which angles the halves rock.</summary>
    public float upperLeftLimit, lowerLeftLimit, upperRightLimit, lowerRightLimit;
    /// <summary>
    /// Local heights to reach, not distances to add: a hat resting at 1 with 1.4 here rises by 0.4.
    /// </summary>
    public float upperHatPos, lowerRollerPos;

    protected override void Started()
    {
        Rock(breadLeft, upperLeftLimit, lowerLeftLimit);
        Rock(breadRight, upperRightLimit, lowerRightLimit);
        Bob(hat, upperHatPos);
        Bob(roller, lowerRollerPos);
    }

    void Rock(Transform? bread, float upper, float lower)
    {
        if (bread.Live() is not { } half) return;
        var rest = half.LocalAngles.Z;
        _ = new TapShow(this, GetObject<IInput>(), () => RotateAnimation(half, upper, rest, lower), () => half.LocalAngles = new(0, 0, rest));
    }

    void Bob(Transform? part, float height)
    {
        if (part.Live() is not { } thing) return;
        var rest = thing.LocalPosition.Y;
        _ = new TapShow(this, GetObject<IInput>(), () => UpDownAnimation(thing, height, rest), () => thing.LocalPosition = thing.LocalPosition with { Y = rest });
    }

    static Steps RotateAnimation(Transform bread, float upperLimitRot, float defaultRot, float lowerLimitRot)
    {
        for (var cycle = 0; cycle < Cycles; cycle++)
        {
            yield return Wait.Inner(TurnTo(upperLimitRot, ToFirstLimit));
            yield return Wait.Inner(TurnTo(lowerLimitRot, ToOtherLimit));
        }
        // A cycle ends at the lower limit, so one more turn leads back to rest: 3 × (0.15 + 0.3) +
        // 0.15 = 1.5 seconds.
        yield return Wait.Inner(TurnTo(defaultRot, ToFirstLimit));

        Steps TurnTo(float angle, float time)
        {
            // Read when the turn begins, so each starts where the last one ended.
            var from = bread.LocalAngles.Z;
            return Shares.Over(time, share => bread.LocalAngles = new(0, 0, Maths.BlendAngle(from, angle, share)));
        }
    }

    static Steps UpDownAnimation(Transform part, float height, float defaultPos)
    {
        for (var cycle = 0; cycle < Cycles; cycle++)
        {
            yield return Wait.Inner(MoveTo(height));
            // Each cycle ends at rest, so no closing move is needed: 3 × 2 × 0.25 = 1.5 seconds.
            yield return Wait.Inner(MoveTo(defaultPos));
        }

        Steps MoveTo(float to)
        {
            var from = part.LocalPosition.Y;
            return Shares.Over(Lift, share => part.LocalPosition = part.LocalPosition with { Y = Maths.Blend(from, to, share) });
        }
    }
}
