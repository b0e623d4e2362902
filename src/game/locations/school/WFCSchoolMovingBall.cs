/*
 * Swings a ball while the left or the right socket holds something. Both sockets, the save
 * callbacks and the arrival of the ball's reference end in Swing, which acts only when isPlaying
 * differs from what the two flags call for.
 */
namespace Wrenfold.Custom;

/// <summary>A ball on a string that swings as long as something lies in one of its two cups.</summary>
public sealed class WFCSchoolMovingBall : WFBehaviour
{
    const float Angle = 39.6f, FirstTime = 0.2f, SwingTime = 0.4f, ReturnTime = 0.1f;

    public WFSocket? left, right;

    /// <summary>Turns about its upper end.</summary>
    public RObject stringWithBall = new();
    [Unsaved] public bool isRight, isLeft, isPlaying;

    protected override void Started()
    {
        WhileHeld.In(this, left, _ => Swing(isLeft = true), _ => Swing(isLeft = false));
        WhileHeld.In(this, right, _ => Swing(isRight = true), _ => Swing(isRight = false));
        SaveCare.Of(this).Settle(Rest).Resume(() => Swing(isLeft || isRight));
        RefWait.When(this, () => Swing(isLeft || isRight), stringWithBall);
    }

    void Swing(bool come)
    {
        // The caller sets its flag first. With both cups full, emptying the left one leaves
        // isRight true, which equals isPlaying, so the ball swings on.
        if (stringWithBall.Target is not { } ball || isPlaying == (isLeft || isRight)) return;
        isPlaying = come;
        if (come) Glide.Angle(this, ball, Angle, FirstTime, Ease.Linear, DoLoopTween);
        else Glide.Angle(this, ball, 0, ReturnTime, Ease.OutElastic);
    }

    void DoLoopTween() => Tweens.RotateTo(stringWithBall.Target!, new() { Owner = this, Z = -Angle, Time = SwingTime, Ease = Ease.Linear, Loop = Loop.BackAndForth, Local = true });

    void Rest()
    {
        if (stringWithBall.Target is not { } ball) return;
        // Must be cleared, or Swing would see no difference on Resume and leave the ball hanging.
        isPlaying = false;
        Glide.Stop(this, ball);
        ball.Transform.LocalAngles = Vector3.Zero;
    }
}
