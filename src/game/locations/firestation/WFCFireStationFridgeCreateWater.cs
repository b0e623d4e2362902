/*
 * Pours water in small portions into a cup that stands in the socket. Started ties a press on the
 * button to Press, which checks the cup and starts Pour as the one run of pouring; the same run is
 * stopped when the cup leaves the socket. Pour ends after about three seconds, or sooner if the
 * cup is full or gone, and its finally block then resets isOn, the sound and the jet.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>The button of a water tap. For a moment it fills the cup that stands below.</summary>
public sealed class WFCFireStationFridgeCreateWater : WFBehaviour
{
    /// <summary>
    /// A portion is 0.1 / 3 / 2, or 1/60, so the 30 or so steps of a full run add up to about 0.5.
    /// </summary>
    const float Lasts = 3, StepTime = 0.1f, Portion = StepTime / Lasts / 2;

    /// <summary>A cup in a later state has been drunk up for good.</summary>
    const int LastState = 2;

    static readonly Color water = new(0.36f, 0.78f, 0.96f, 1);

    public WFEInstantiateParticleSystem? ps;
    [Unsaved] public bool isOn;

    /// <summary>Where the cup stands.</summary>
    public WFSocket? socket;
    public SoundClip? sound1;

    readonly OneRun pouring;
    OwnedSound? ac;

    public WFCFireStationFridgeCreateWater() => pouring = new(this);

    protected override void Started()
    {
        ac = new(this, sound1);
        Taps.Hear(this, Object.First<WFClickableObject>(), Press);
        WhileHeld.In(this, socket, static _ => { }, _ => pouring.Stop());
        SaveCare.Of(this).Settle(pouring.Stop);
    }

    void Press()
    {
        if (socket.Live()?.FirstChild?.Object is not { } held || held.First<WFECup>() is not { IsFilled: false } cup) return;
        // A cup without a WFEFoodItem passes as well; with one, state 2 still passes and state 3
        // does not.
        if (held.First<WFEFoodItem>() is not { currentState: > LastState }) pouring.Start(Pour(cup), WhileRunning.Ignore);
    }

    Steps Pour(WFECup cup)
    {
        var stream = ps.Live()?.particleSys;
        try
        {
            isOn = true;
            ac!.Play();
            Jet.Begin(stream, water);
            for (var time = 0f; time < Lasts && cup.Live() is { IsFilled: false }; time += StepTime)
            {
                cup.Fill(Portion, water);
                Jet.EndAt(stream, cup.SurfaceHeight);
                yield return StepTime;
            }
        }
        finally
        {
            isOn = false;
            ac!.Stop();
            stream.Live()?.Stop();
        }
    }
}
