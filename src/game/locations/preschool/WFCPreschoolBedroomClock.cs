/*
 * Runs two things side by side from one press: the ringing frames of the clock, and the waking of
 * whoever sleeps in the linked bed. The waking run blinks, then nods, and ends in a lull unless a
 * radio is heard there. Leaving the bed or a change reported by the tray watch cuts it short, and
 * a save settles both runs at once.
 */
namespace Wrenfold.Custom;

/// <summary>Rings at a tap. Whoever lies in its bed blinks, looks about, and drops off again, unless a radio keeps them awake.</summary>
public sealed class WFCPreschoolBedroomClock : WFInteractive
{
    const int Passes = 3, Blinks = 5, Nods = 5;
    const float UntilHeard = 0.3f, Blink = 0.2f, LookAround = 1, Nod = 0.25f;

    /// <summary>The first one is the clock at rest.</summary>
    public Sprite[] frames = [];

    /// <summary>Seconds for each frame.</summary>
    public float animationSpeed = 0.1f;
    public WFSocket? bedSocket;

    readonly OneRun ringing, waking;

    /// <summary>Nobody nods in the tray, and whoever comes back from there sleeps.</summary>
    readonly TrayWatch view;
    /// <summary>
    /// Kept for Settle, which has to shut these eyes after the run that knew them is stopped.
    /// </summary>
    WFECharacterController? sleeper;

    public WFCPreschoolBedroomClock() => (ringing, waking, view) = (new(this), new(this), new(_ => waking.Stop()));

    protected override void Started()
    {
        SaveCare.Of(this).Settle(Settle);
        Sockets.Hear(this, bedSocket, leave: HandleRemoveFromSocket);
        AtEnd(() => view.Follow(null));
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // Presses during the ringing are ignored, so neither run is started anew by them.
        if (ringing.IsRunning) return;
        ringing.Start(StartAlarm());
        if (Sleeper.In(bedSocket) is not { } found) return;
        view.Follow(found);
        waking.Start(BlinkWakeUp(sleeper = found));
    }

    public void HandleRemoveFromSocket(object sender, WFDraggableObject draggable) => waking.Stop();

    Steps StartAlarm()
    {
        for (var pass = 0; pass < Passes; pass++)
            foreach (var frame in frames)
            {
                Show(frame);
                yield return animationSpeed;
            }
        StopAlarm();
    }

    void StopAlarm()
    {
        if (frames.Length > 0) Show(frames[0]);
    }

    Steps BlinkWakeUp(WFECharacterController sleeper)
    {
        yield return UntilHeard;
        sleeper.Wake();
        // Five turns give true, false, true, false, true, so the blinking ends on the same look it
        // began with.
        for (var i = 0; i < Blinks; i++)
        {
            sleeper.ShowEyes(i % 2 == 0);
            yield return Blink;
        }
        yield return Wait.Inner(FallAsleep(sleeper));
    }

    /// <summary>The lids grow heavier.</summary>
    Steps FallAsleep(WFECharacterController wfc)
    {
        yield return LookAround;
        // Each nod lasts one second in all, while its shut part grows: 0, 0.25, 0.5, 0.75 and then
        // 1 second, which leaves no open time before the lull.
        for (var i = 0; i < Nods; i++)
        {
            wfc.ShowEyes(false);
            yield return Nod * i;
            wfc.ShowEyes(true);
            yield return LookAround - Nod * i;
        }
        if (!WFCPreschoolClickRadio.IsHeardIn(bedSocket)) wfc.Lull();
    }

    void Settle()
    {
        ringing.Stop();
        StopAlarm();
        // Asked before the stop, since only an interrupted waking leaves eyes to shut.
        if (!waking.IsRunning) return;
        waking.Stop();
        sleeper.Live()?.ShowEyes(false);
    }

    void Show(Sprite frame)
    {
        if (Object.First<SpriteDisplay>() is { } picture) picture.Sprite = frame;
    }
}
