namespace Wrenfold.Custom.FarmHouse;

/// <summary>Starts the making machine above it, which holds what lies in the socket until it is done.</summary>
public sealed class WFCFarmHouseMakingMachineButton : WFBehaviour
{
    /// <summary>Seconds.</summary>
    const float Work = 1.8f;

    public WFClickableObject? clickable;
    public WFSocket? socket;

    /// <summary>Its states are "Works" and "Default".</summary>
    public AnimatorComponent? moves;

    protected override void Started()
    {
        if ((socket = Object.FirstOwn<WFSocket>()) is not { } place || Object.FirstAbove<WFCFarmHouseMakingMachine>() is not { } machine) return;
        WFDraggableObject? item = null;
        var run = new WorkRun(this, Work, on => moves.Live()?.Play(on ? "Works" : "Default"), () =>
        {
            if (item.Live() is { } thing && thing.CurrentSocketParent == place) machine.CheckDraggable(thing);
        });
        Taps.Hear(this, clickable = Object.First<WFClickableObject>(), () =>
        {
            if (run.IsRunning || (item = place.FirstChild).Live() == null) return;
            run.Locks(item!.Physics.DraggableCollider).Start();
        });
    }
}
