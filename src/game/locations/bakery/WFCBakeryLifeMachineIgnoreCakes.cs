namespace Wrenfold.Custom;

/// <summary>The same for the machine that takes cakes to the party.</summary>
public sealed class WFCBakeryLifeMachineIgnoreCakes : WFBehaviour
{
    protected override void Created() => WFCBakeryDontAcceptDecoratedCakes.RefuseStacked(this);
}
