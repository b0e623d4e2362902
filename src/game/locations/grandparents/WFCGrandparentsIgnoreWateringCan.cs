namespace Wrenfold.Custom.Grandparents;

/// <summary>Watering cans and seeds pass over this place.</summary>
public sealed class WFCGrandparentsIgnoreWateringCan : WFBehaviour
{
    [Unsaved] public WFSocket? socket;

    protected override void Started()
    {
        if (Fill(out socket)) SocketFilter.Refuse(this, socket, static thing => thing.Object.Has<WFEWateringCan>() || thing.Object.Has<WFESeedBag>());
    }
}
