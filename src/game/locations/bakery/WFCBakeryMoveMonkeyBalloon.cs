namespace Wrenfold.Custom;

/// <summary>A balloon that sways for ever, from one side to the other.</summary>
public sealed class WFCBakeryMoveMonkeyBalloon : WFBehaviour
{
    const float Lean = 0.0416f, FirstTime = 1.5f;

    WFClickableObject? _clickable;

    protected override void Started()
    {
        // Wherever a save has caught it, it begins upright.
        LocalRotation = 0;
        MoveBalloon();
        _clickable = Object.First<WFClickableObject>();
        Taps.Hear(this, _clickable, () => Tweens.Resume(Object));
    }

    void MoveBalloon() => Tweens.RotateBy(Object, new() { Z = Lean, Time = FirstTime, Ease = Ease.Linear, Owner = this, Then = Repeat });

    void Repeat() => Tweens.RotateBy(Object, new() { Z = -2 * Lean, Time = 2 * FirstTime, Ease = Ease.Linear, Loop = Loop.BackAndForth, Owner = this });
}
