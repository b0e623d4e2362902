namespace Wrenfold.Custom;

/// <summary>Cones come out empty, whatever was on them before.</summary>
public sealed class WFCStoresConeSpawnerHelper : WFBehaviour
{
    const int EmptyCone = 2;

    protected override void Started() => HandOut.Of(this, Object.First<WFClickSpawner>())?.OnOut(static thing =>
    {
        if (thing.Object.First<WFEFoodItem>() is not { } cone) return;
        cone.currentState = EmptyCone;
        cone.UpdateSprite();
    });
}
