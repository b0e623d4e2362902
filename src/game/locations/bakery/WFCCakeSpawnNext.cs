namespace Wrenfold.Custom;

/// <summary>What comes back into the spawner beside it loses all that was put on it.</summary>
public sealed class WFCCakeSpawnNext : WFBehaviour
{
    /// <summary>Slices come home to a cake that still waits itself.</summary>
    protected override void Created() => HandOut.Of(this, Object.First<WFClickSpawner>())?.OnBack(Clear);

    static void Clear(WFBehaviour target)
    {
        if (target.Object.First<WFDraggableObject>()?.Sprites is not { } look) return;
        foreach (var thing in WFShareItem.NearestBelow(look.Object)) thing.DestroyMe();
    }
}
