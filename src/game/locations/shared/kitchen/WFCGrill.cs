/*
 * Waits frame by frame until both references are assigned, then supplies smoke and coals through
 * the overrides, ties a press to the inherited Switch and shows the heat once. Removal unties the
 * press.
 */
using Wrenfold.Extensions;

namespace Wrenfold.Custom;

/// <summary>A fire to sit around. It cooks nothing.</summary>
public sealed class WFCGrill : Grill
{
    public RComponent rClickable = new(), rPsInst = new();
    public RComponent[] coals = [];

    WFClickableObject? clickable;
    WFEInstantiateParticleSystem? psInst;

    protected override IReadOnlyList<SpriteDisplay?> Coals => Array.ConvertAll(coals, static coal => coal.GetTarget<SpriteDisplay>());
    protected override WFEInstantiateParticleSystem? Smoke => psInst;

    protected override void Started() => Run(Listen());

    Steps Listen()
    {
        while (!rClickable.IsAssigned() || !rPsInst.IsAssigned()) yield return Wait.Frame;
        // Smoke yields null until this is set, so it comes before ShowHeat.
        psInst = rPsInst.GetTarget<WFEInstantiateParticleSystem>();
        if (rClickable.GetTarget(out clickable)) clickable!.OnPointerDown += Switch;
        ShowHeat();
    }

    protected override void Removed()
    {
        // Removed during the wait, clickable is still null and there is nothing to untie.
        if (clickable.Live() is { } pressed) pressed.OnPointerDown -= Switch;
    }
}
