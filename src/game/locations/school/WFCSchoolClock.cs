/*
 * Switches a clock between running and standing still, with isOn as the state that a tap turns
 * over. Set starts or stops the ticking, ends the glides, and moves eyes and wings through Pose;
 * when it turns on, the last glide calls StartLoopTweens, so the swaying begins from the extreme
 * that Pose reached. Around a save, Rest puts the parts into their resting pose and GoOn sets them
 * going again if isOn.
 */
namespace Wrenfold.Custom;

/// <summary>A clock with a face. A tap wakes it: its hands run, its eyes look about and its wings flap.</summary>
public sealed class WFCSchoolClock : WFBehaviour
{
    const float WakeTime = 0.25f, StopTime = 0.2f, SwayTime = 0.5f, MinuteTime = 2.5f, HourTime = 6;
    const float LeftEye = -0.141f, RightEye = 0.073f, Glance = 0.041f, Flap = 24.984f;

    public SceneObject? leftWing, rightWing, leftEye, rightEye, minuteIndicator, hourIndicator;
    public SoundClip? clockLoop;

    /// <summary>It runs, also on the next morning.</summary>
    public bool isOn;

    readonly WorkLock busy;
    OwnedSound? ticking;

    public WFCSchoolClock() => busy = new(this);

    protected override void Started()
    {
        ticking = new(this, clockLoop, loop: true);
        Taps.Hear(this, Object.First<IInput>(), () => Set(!isOn));
        SaveCare.Of(this).Settle(Rest).Resume(GoOn);
        Rest();
        GoOn();
    }

    void GoOn()
    {
        if (isOn) Set(true);
    }

    void Set(bool on)
    {
        isOn = on;
        ticking!.Set(on);
        busy.For(on ? WakeTime : StopTime, Object.First<BoxCollider>());
        // Loops from the last run would otherwise go on pulling at eyes and wings while Pose moves
        // them.
        Glide.Stop(this);
        if (on)
        {
            Pose(-Glance, Flap, WakeTime, StartLoopTweens);
            TurnRound(minuteIndicator!, MinuteTime);
            TurnRound(hourIndicator!, HourTime);
        }
        else Pose(0, 0, StopTime);
    }

    public void StartLoopTweens()
    {
        // The left eye stands at -0.141 - 0.041 = -0.182 by now, and sways to -0.141 + 0.041 =
        // -0.1 and back.
        Look(leftEye!, LeftEye);
        Look(rightEye!, RightEye);
        Beat(leftWing!, -Flap);
        Beat(rightWing!, Flap);

        void Look(SceneObject eye, float rest) => Tweens.MoveTo(eye, new() { Owner = this, X = rest + Glance, Time = SwayTime, Ease = Ease.Linear, Loop = Loop.BackAndForth, Local = true });

        void Beat(SceneObject wing, float angle) => Tweens.RotateTo(wing, new() { Owner = this, Z = angle, Time = SwayTime, Ease = Ease.Linear, Loop = Loop.BackAndForth, Local = true });
    }

    void TurnRound(SceneObject hand, float time) => Tweens.RotateBy(hand, new() { Owner = this, Z = -1, Time = time, Ease = Ease.Linear, Loop = Loop.Again });

    void Pose(float glance, float flap, float time, Action? then = null)
    {
        Glide.LocalPlace(this, leftEye!, new(LeftEye + glance, leftEye!.Transform.LocalPosition.Y), time, Ease.Linear);
        Glide.LocalPlace(this, rightEye!, new(RightEye + glance, rightEye!.Transform.LocalPosition.Y), time, Ease.Linear);
        Glide.Angle(this, leftWing!, flap, time, Ease.Linear);
        // All four glides take the same time, so it is enough that the last one carries the
        // callback.
        Glide.Angle(this, rightWing!, -flap, time, Ease.Linear, then);
    }

    /// <summary>A save finds its face as it is when it stands still.</summary>
    void Rest()
    {
        Glide.Stop(this);
        Pose(0, 0, 0);
        // A stopped clock keeps its hands where they halted; one that runs starts from zero again.
        if (isOn) minuteIndicator!.Transform.LocalAngles = hourIndicator!.Transform.LocalAngles = Vector3.Zero;
    }
}
