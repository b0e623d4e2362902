namespace Wrenfold.Custom;

/// <summary>A tap on it wakes everybody in some beds, one sooner, another later.</summary>
public sealed class WFCHomeWakeUp : WFBehaviour
{
    public List<RComponent> rsockets = [];
    public WFClickableObject? clickable;

    /// <summary>Seconds until somebody wakes, at least and at most.</summary>
    public Vector2 delayInterval;

    protected override void Started() => Run(Begin());

    protected override void Removed()
    {
        if (clickable.Live() is { } button) button.OnPointerDown -= HandlePointerDown;
    }

    /// <summary>Some beds may come into the world later.</summary>
    Steps Begin()
    {
        foreach (var bed in rsockets)
            while (!bed.IsAssigned()) yield return Wait.Frame;
        if (clickable.Live() is { } button) button.OnPointerDown += HandlePointerDown;
    }

    void HandlePointerDown(object sender, Vector2 position)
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
