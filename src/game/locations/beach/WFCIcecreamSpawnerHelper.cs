/*
 * Sets each cone that the spawner hands out to its whole state, and has the socket of the first
 * spawn target discard whatever arrives there without the cone string. Without a spawner neither
 * is set up.
 */
namespace Wrenfold.Custom.Beach;

/// <summary>A place where a whole cone always waits. Nothing else stays there.</summary>
public sealed class WFCIcecreamSpawnerHelper : WFBehaviour
{
    const int WholeCone = 2;
    const string Cone = "cone";

    protected override void Started()
    {
        if (!Fill<WFConstantSpawner>(out var spawner)) return;
        HandOut.Of(this, spawner)!.OnOut(MakeWhole);
        if (spawner.spawnTargets is not [var first, ..] || first.Object.First<WFSocket>() is not { } socketTarget) return;
        Sockets.Hear(this, socketTarget, HandleTargetSocketOnReceivedObject);
    }

    /// <summary>Some cones are gone after two bites.</summary>
    static void MakeWhole(WFDraggableObject thing)
    {
        if (thing.Object.First<WFEFoodItem>() is not { } cone) return;
        // The last existing stage caps the state: with two sprites and no objects, Max(2, 0) - 1
        // gives 1 instead of 2.
        cone.currentState = Math.Min(WholeCone, Math.Max(cone.foodSprites.Count, cone.foodObjects.Count) - 1);
        cone.UpdateSprite();
    }

    static void HandleTargetSocketOnReceivedObject(object sender, WFDraggableObject thing)
    {
        if (thing.Object.First<WFEDataHolder>()?.strings != Cone) ((WFSocket)sender).Discard(thing);
    }
}
