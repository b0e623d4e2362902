namespace Wrenfold.Extensions;

/// <summary>Balls on strings that knock each other: the outer ones swing by turns, from one press to the next.</summary>
public sealed class WFEMovingBalls : WFBehaviour
{
    const float SwingTime = 0.3f, SwingAngle = 45;

    public SoundClip? movingBallSound;
    public WFClickableObject? moveBalls;

    /// <summary>The left one and the right one, each turning about the top of its string.</summary>
    public SpriteDisplay? firstBall, endBall;
    [Unsaved] public bool firstBallMoving, endBallMoving;

    /// <summary>The present swing is the last one.</summary>
    [Unsaved] public bool stopAnimation = true;

    /// <summary>For how many seconds after a press others are ignored.</summary>
    public int cooldown = 1;
    [Unsaved] public bool canBeClicked = true;

    OwnedSound? movingBallSoundAc;

    protected override void Started()
    {
        movingBallSoundAc = new(this, movingBallSound);
        Touches.Hear(this, moveBalls, down: Knock);
        SaveCare.Of(this).Settle(Rest);
    }

    void Knock(object sender, Vector2 position)
    {
        if (!canBeClicked) return;
        canBeClicked = false;
        CallLater(nameof(ResetCooldown), cooldown);
        stopAnimation = !stopAnimation;
        if (!firstBallMoving && !endBallMoving) Swing(isFirst: moveBalls!.PointerPosition.X < WorldPositionX);
    }

    public void ResetCooldown() => canBeClicked = true;

    void Swing(bool isFirst)
    {
        if ((isFirst ? firstBall : endBall).Live() is not { } ball) return;
        (firstBallMoving, endBallMoving) = (isFirst, !isFirst);
        Glide.Angle(this, ball.Object, isFirst ? -SwingAngle : SwingAngle, SwingTime, Ease.Linear, () => Glide.Angle(this, ball.Object, 0, SwingTime, Ease.Linear, () =>
        {
            movingBallSoundAc!.Play();
            firstBallMoving = endBallMoving = false;
            if (!stopAnimation) Swing(!isFirst);
        }));
    }

    /// <summary>No save finds a ball in the air.</summary>
    void Rest()
    {
        Glide.Stop(this);
        if (firstBall.Live() is { } first) first.Transform.LocalAngles = Vector3.Zero;
        if (endBall.Live() is { } end) end.Transform.LocalAngles = Vector3.Zero;
        firstBallMoving = endBallMoving = false;
        stopAnimation = true;
    }
}
