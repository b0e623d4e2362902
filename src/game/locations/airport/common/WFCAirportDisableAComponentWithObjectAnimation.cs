namespace Wrenfold.Custom.Airport;

/// <summary>What lies behind a door can be touched while that is open.</summary>
public sealed class WFCAirportDisableAComponentWithObjectAnimation : WFBehaviour
{
    public RComponent colliderToDeactivate = new();

    protected override void Started() => RefWait.When(this, () =>
        new StateGate(this).WhenOpen(colliderToDeactivate.GetTarget<Collider>()).Follow(Object.First<WFEClickObjectAnimation>()), colliderToDeactivate);
}
