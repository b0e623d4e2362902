/*
 * Passes a cut on to the grass that grassSprite refers to and keeps its own copy of canBeCut,
 * which a cut turns false and the grass's CanBeCut event brings back to true.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>Asks grass to be cut, as soon as it can be.</summary>
public sealed class WFCGrandparentsGrassSocket : WFBehaviour
{
    public RComponent grassSprite = new();
    [Unsaved] public bool canBeCut = true;
    [Unsaved] public WFCGrandparentsGrassSprite? grass;

    protected override void Started() => RefWait.When(this, () =>
    {
        if (!grassSprite.GetTarget(out grass)) return;
        grass!.CanBeCut += HandleCanBeCut;
        AtEnd(() => grass.CanBeCut -= HandleCanBeCut);
    }, grassSprite);

    public void CutGrass()
    {
        if (grass.Live() is { } patch && canBeCut) canBeCut = patch.CutGrass();
    }

    void HandleCanBeCut(object sender) => canBeCut = grass!.canBeCut;
}
