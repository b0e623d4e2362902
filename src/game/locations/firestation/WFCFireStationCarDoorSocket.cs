namespace Wrenfold.Custom.FireStation;

/// <summary>A door of a vehicle. Nobody gets onto the seat behind it while it is shut.</summary>
public sealed class WFCFireStationCarDoorSocket : WFBehaviour
{
    public WFSocket? sit;

    /// <summary>The door, beside it.</summary>
    public WFEClickObjectAnimation? anim;

    protected override void Started() =>
        new StateGate(this).WhenOpen(sit.Live()?.Collider).Follow(anim = Object.First<WFEClickObjectAnimation>());
}
