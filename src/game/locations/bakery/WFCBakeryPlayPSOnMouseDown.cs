namespace Wrenfold.Custom.Bakery;

/// <summary>A press lets something steam or sparkle, and another one ends that.</summary>
public sealed class WFCBakeryPlayPSOnMouseDown : WFBehaviour
{
    protected override void Started()
    {
        if (Object.FirstBelow<WFEInstantiateParticleSystem>() is { } ps) _ = new TapSwitch(this, Object.First<WFClickableObject>(), false, ps.Set);
    }
}
