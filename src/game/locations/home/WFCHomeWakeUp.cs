namespace Wrenfold.Custom;

/// <summary>A tap on it wakes everybody in some beds, one sooner, another later.</summary>
public sealed class WFCHomeWakeUp : WFBehaviour
{
    public List<RComponent> rsockets = [];
    public WFClickableObject? clickable;

    /// <summary>Seconds until somebody wakes, at least and at most.</summary>
    public Vector2 delayInterval;

    /// <summary>Some beds may come into the world later.</summary>
    protected override void Started() => RefWait.When(this, () => Taps.Hear(this, clickable, WakeAll), [.. rsockets]);

    void WakeAll()
    {
        foreach (var bed in rsockets)
            foreach (var sleeper in bed.GetTarget<WFSocket>()?.Object.AllBelow<WFECharacterController>() ?? []) StartWakeUp(sleeper);
    }

    void StartWakeUp(WFECharacterController sleeper) => Run(WakeUp(sleeper));

    Steps WakeUp(WFECharacterController sleeper)
    {
        yield return Chance.Float(delayInterval.X, delayInterval.Y);
        if (sleeper.Live() == null || sleeper.AreEyesOpen) yield break;
        sleeper.visualData.OpenEyes();
        sleeper.OpenCharacterEyes(lockEyesState: false);
    }
}
