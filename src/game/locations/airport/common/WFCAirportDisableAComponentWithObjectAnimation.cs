namespace Wrenfold.Custom.Airport;

/// <summary>What lies behind a door can be touched while that is open.</summary>
public sealed class WFCAirportDisableAComponentWithObjectAnimation : DoorFollower
{
    public RComponent colliderToDeactivate = new();

    readonly WorkLock shutIn;

    public WFCAirportDisableAComponentWithObjectAnimation() => shutIn = new(this);

    private protected override void Set(bool open)
    {
        if (open) shutIn.Release();
        else if (!shutIn.Busy) shutIn.Take(colliderToDeactivate.GetTarget<Collider>());
    }
}
