/*
 * Moves a net between two limits, pays for balls that pass through it and swings it when it is
 * struck. MoveRight and MoveLeft each name the other as the step that follows, so the slide goes
 * on until StopMove. A trigger leads to the game's points and a punch of the scale; a contact
 * leads to a sound and to a swing, in which RotatePing and RotatePong hand each other a shrinking
 * force. The isPlaying flags in the two animation records keep a new hit from restarting one that
 * runs.
 */
namespace Wrenfold.Custom;

/// <summary>Slides to and fro during a turn. A ball that hits its rim makes it swing, the longer the harder.</summary>
public sealed class WFCFrimble1BasketballNet : WFBehaviour
{
    [Record]
    public struct HitAnimation
    {
        public SceneObject? target;
        public Vector3 defaultRotation, rotation_ping, rotation_pong;

        /// <summary>So much weaker is each swing than the last one.</summary>
        public float forceDecrementInPercent;
        /// <summary>
        /// The force of a hit times forceMultiplier is the speed of the first swing; at
        /// minForceToAnimate or less there is no swing towards rotation_ping.
        /// </summary>
        public float forceMultiplier, minForceToAnimate;
        public Ease easeType;
        public bool isPlaying;
    }

    [Record]
    public struct ScoreAnimation
    {
        public SceneObject? target;
        public Vector3 scaleAmount;
        public float time;
        public bool isPlaying;
    }

    const string Slide = "WFCFrimble1BasketballNet_MoveTo", Swing = "Rotate", Score = "ScoreAnimation";
    const float WeakestSwingBack = 0.5f;

    static WFCFrimble1BasketballGame? game;

    public Vector3 limitLeft, limitRight;
    public float speed = 1;
    public Ease easyType = Ease.Linear;
    public bool moveFromStart;
    public HitAnimation hitAnimation;
    public ScoreAnimation scoreAnimation;
    public int pointValue = 1;
    public SoundClip[] bounceSounds = [];
    public float bounceSoundsCooldown = 0.1f;
    public bool ablePlayBounceSound = true;

    // While the game is saved.
    Vector3 place;
    bool isMoving;

    protected override void Started()
    {
        game = game.Live() ?? Object.FirstAbove<WFCFrimble1BasketballGame>();
        WFCFrimble1Game.MeetEachOtherOnly(Object);
        SaveCare.Of(this).Settle(GoHome).Resume(GoOn);
        Rest();
        if (moveFromStart) MoveRight();
    }

    /// <summary>A swing that a save has cut short would count as running for ever.</summary>
    void Rest()
    {
        StopRotate();
        scoreAnimation.isPlaying = false;
        if (scoreAnimation.target.Live() is { } target)
        {
            Tweens.Stop(target, Score);
            target.Transform.LocalScale = Vector3.One;
        }
        // Set here rather than left to the pending call, without which the net would stay mute.
        ablePlayBounceSound = true;
    }

    /// <summary>Each day it begins in the middle of its way.</summary>
    void GoHome()
    {
        Rest();
        // Read before StopMove, which ends the very tween it asks about.
        isMoving = Tweens.IsRunning(Object, Slide);
        StopMove();
        place = Transform.Position;
        Transform.Position = (limitLeft + limitRight) / 2;
    }

    void GoOn()
    {
        Transform.Position = place;
        // The direction is not kept: a net that was on its way left sets out to the right.
        if (isMoving) MoveRight();
    }

    public void MoveRight() => SlideTo(limitRight, MoveLeft);

    public void MoveLeft() => SlideTo(limitLeft, MoveRight);

    void SlideTo(Vector3 place, Action then) => Tweens.MoveTo(Object, new() { Name = Slide, To = place, Speed = speed, Ease = easyType, Owner = this, Then = then });

    public void StopMove() => Tweens.Stop(Object, Slide);

    public void StartMove(bool moveFromRandomPosition)
    {
        if (moveFromRandomPosition)
            Transform.Position = new(Chance.Float(limitLeft.X, limitRight.X), Chance.Float(limitLeft.Y, limitRight.Y), Chance.Float(limitLeft.Z, limitRight.Z));
        MoveRight();
    }

    protected override void TriggerBegan(Collider other)
    {
        if (!other.Object.Has<WFCFrimble1BasketballTrigger>()) return;
        game.Live()?.AddPoint(pointValue, Transform.Position);
        PlayScoreAnimation();
    }

    void PlayScoreAnimation()
    {
        // A second basket during the punch still pays but does not start another.
        if (scoreAnimation.isPlaying || scoreAnimation.target.Live() is not { } target) return;
        scoreAnimation.isPlaying = true;
        Tweens.PunchScale(target, new() { Name = Score, To = scoreAnimation.scaleAmount, Time = scoreAnimation.time, Owner = this, Then = FinishScoreAnimation });
    }

    void FinishScoreAnimation() => scoreAnimation.isPlaying = false;

    protected override void ContactBegan(Contact contact)
    {
        // The sum of both parts, not the length: a velocity of (3, -4) gives 7. This comes before
        // the check for the sound's cooldown, so a silent bounce can still swing the net.
        PlayHitAnimation(MathF.Abs(contact.Velocity.X) + MathF.Abs(contact.Velocity.Y));
        if (!ablePlayBounceSound) return;
        ablePlayBounceSound = false;
        CallLater(nameof(ResetBounceSoundsCooldown), bounceSoundsCooldown);
        if (bounceSounds.Length > 0) WFSoundManager.Instance?.Play(Chance.Pick(bounceSounds));
    }

    void ResetBounceSoundsCooldown() => ablePlayBounceSound = true;

    public void PlayHitAnimation(float force)
    {
        if (hitAnimation.isPlaying || hitAnimation.target.Live() is not { } target) return;
        hitAnimation.isPlaying = true;
        // It starts at the pong angle, so that the first ping has the whole arc to cross.
        target.Transform.LocalAngles = hitAnimation.rotation_pong;
        RotatePing(hitAnimation.forceMultiplier * force);
    }

    void RotatePing(float force) => Rotate(force, hitAnimation.minForceToAnimate, hitAnimation.rotation_ping, RotatePong);

    void RotatePong(float force) => Rotate(force, WeakestSwingBack, hitAnimation.rotation_pong, RotatePing);

    void Rotate(float force, float least, Vector3 angles, Action<float> then)
    {
        // Each swing takes its force as speed and passes on what is left. With a decrement of 20,
        // a minForceToAnimate of 7 and a first force of 10, ping turns at 10, pong at 8, and the
        // next ping, at 6.4, ends it. A decrement of 0 would never wear it down.
        if (force <= least || hitAnimation.target.Live() is not { } target)
        {
            StopRotate();
            return;
        }
        Tweens.RotateTo(target, new()
        {
            Name = Swing, To = angles, Local = true, Speed = force, Ease = hitAnimation.easeType, Owner = this,
            Then = () => then(force * (100 - hitAnimation.forceDecrementInPercent) * 0.01f),
        });
    }

    void StopRotate()
    {
        hitAnimation.isPlaying = false;
        if (hitAnimation.target.Live() is not { } target) return;
        Tweens.Stop(target, Swing);
        target.Transform.LocalAngles = hitAnimation.defaultRotation;
    }
}
