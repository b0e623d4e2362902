namespace Wrenfold.Custom.Home;

/// <summary>The taxi to the town.</summary>
public sealed class WFCHomeTaxiCar : CalledCar
{
    /// <summary>Its first frame is the closed one.</summary>
    public WFEClickObjectAnimation? door;

    public override void CloseDoor()
    {
        if (door.Live() is { index: not 0 } open) open.PlayAnimation(false);
    }
}
