namespace Wrenfold.Custom.Grandparents;

/// <summary>Shows what time it is where the child is. Its short hand waits for the full hour.</summary>
public sealed class WFCGrandparentsRealTimeClock : WFBehaviour
{
    const float Minute = 60;

    public SceneObject? hourArm, minArm;

    /// <summary>How the hands are drawn: degrees from where they point up.</summary>
    public int startRot1, startRot2 = 180;

    [Unsaved] public DateTime time;

    protected override void Started() => SetClock();

    void SetClock()
    {
        time = Clock.Date();
        Turn(hourArm, time.Hour * 60 % 720 / 2 + startRot1);
        Turn(minArm, startRot2 + time.Minute * 6);
        CallLater(nameof(SetClock), Minute);
    }

    static void Turn(SceneObject? arm, int clockwise)
    {
        if (arm.Live() is { } hand) hand.Transform.LocalAngles = hand.Transform.LocalAngles with { Z = -(clockwise % 360) };
    }
}
