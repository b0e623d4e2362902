/*
 * Lulls whoever is put into the bed after a short wait, and wakes them when they are taken out.
 * Its only link to the alarm is the shared Instance, which it asks when the wait is over.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>A bed of the station. Whoever lies down there snores, unless the alarm rings.</summary>
public sealed class WFCFireStationBlinkWhenSleep : WFResponse
{
    const float Moment = 0.1f;

    readonly OneRun dozing;

    public WFCFireStationBlinkWhenSleep() => dozing = new(this);

    protected override void OnReceivedObject(object sender, WFDraggableObject thing)
    {
        if (thing.Object.First<WFECharacterController>() is { } sleeper) dozing.Start(FallAsleep(sleeper));
    }

    protected override void OnRemovedObject(object sender, WFDraggableObject thing)
    {
        dozing.Stop();
        if (thing.Object.First<WFECharacterController>() is not { } sleeper) return;
        sleeper.SleepAudioController?.Stop();
        sleeper.GetUp();
    }

    static Steps FallAsleep(WFECharacterController sleeper)
    {
        yield return Moment;
        // Asked after the wait, because the sleeper may be gone or the alarm started by then.
        // Without an alarm in the scene, the sleeper is lulled.
        if (sleeper.Live() != null && WFCFireStationAllAlarmButton.Instance.Live() is not { isOn: true }) sleeper.Lull();
    }
}
