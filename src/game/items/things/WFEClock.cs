namespace Wrenfold.Extensions;

/// <summary>
/// Begins with the time on the wall, and runs sixty times as fast. A tap makes its hands fly round, to four hours later.
/// </summary>
public sealed class WFEClock : WFInteractive
{
    const float HourSpin = 180, MinuteSpin = 2160;
    const int HoursAhead = 4;

    /// <summary>The hands for the hours, the minutes and, if there is one, the seconds.</summary>
    public Transform? arm1, arm2, armSec;
    public float hourOffset;

    /// <summary>How the hands are drawn: degrees from where they point up.</summary>
    public int startRot1, startRot2, startRot3;
    public bool linearSecond, updateTime;

    /// <summary>Without one it does not mind taps.</summary>
    public SoundClip? sound;

    OwnedSound? aud;
    DateTime time;
    int second;
    bool isPlay;

    protected override void Started()
    {
        time = Clock.Date().AddHours(hourOffset);
        second = time.Second * 6;
        aud = new(this, sound);
        SetClock(0);
        StartTime();
    }

    protected override void Removed()
    {
        base.Removed();
        CancelCalls();
    }

    public void SetClock(int minute)
    {
        time = time.AddMinutes(minute);
        Turn(arm1, time.Hour % 12 * 30 + startRot1 + time.Minute * 0.5f);
        Turn(arm2, (time.Minute * 6 + startRot2) % 360 + minute);
    }

    static void Turn(Transform? arm, float clockwise)
    {
        if (arm.Live() is { } hand) hand.LocalAngles = new(0, 0, -clockwise);
    }

    public void StartTime()
    {
        if (!updateTime) return;
        CallEvery(nameof(SetClockMinute), 1, 1);
        if (armSec.Live() is not { } hand) return;
        if (!linearSecond)
        {
            CallEvery(nameof(SetSeconds), 1, 1);
            return;
        }
        Tweens.Stop(hand.Object);
        Tweens.RotateBy(hand.Object, new() { Z = -6, Time = 60, Ease = Ease.Linear, Loop = Loop.Again, Owner = this });
    }

    public void SetClockMinute() => SetClock(1);

    public void SetSeconds()
    {
        Turn(armSec, second);
        second = (second + 6) % 360;
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!isPlay && sound.Live() != null) Run(YMoveClock());
    }

    Steps YMoveClock()
    {
        isPlay = true;
        CancelCalls();
        aud!.Play();
        var length = sound!.Seconds;
        for (var spun = 0f; spun < length; spun += Clock.FrameTime)
        {
            Spin(arm1, HourSpin);
            Spin(arm2, MinuteSpin);
            yield return Wait.Frame;
        }
        WFCDebugLogDisplayer.OwnPrinter($"time1={time.Hour}:{time.Minute}", this);
        time = time.AddHours(HoursAhead);
        WFCDebugLogDisplayer.OwnPrinter($"time2={time.Hour}:{time.Minute}", this);
        SetClock(0);
        StartTime();
        isPlay = false;

        void Spin(Transform? arm, float degrees) => Turn(arm, degrees * Clock.FrameTime / length - (arm.Live()?.LocalAngles.Z ?? 0));
    }
}
