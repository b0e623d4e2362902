namespace Wrenfold.Custom.Bakery;

/// <summary>Something dusty: each press leaves a puff where the finger was.</summary>
public sealed class WFCParticleSystemDust : WFInteractive
{
    const int Front = 32000;

    /// <summary>Its own, if it has one: no save keeps an effect.</summary>
    public ParticleEffect? ps;
    public bool setRotationZero = true;

    protected override void Started()
    {
        if (Object.FirstBelow<WFEInstantiateParticleSystem>() is { particleSys: { } own }) ps = own;
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        if (ps.Live() is not { } puff) return;
        var copy = PassingCopy.Show(puff.Object, position.At(0), Object.Parent, setRotationZero ? default : puff.Transform.Angles, puff.Duration + puff.Lifetime);
        var group = copy.FirstOrAdd<SortGroup>();
        (group.SortingLayer, group.SortingOrder) = (SortingLayer.S_INTERACTIVE, Front);
    }
}
