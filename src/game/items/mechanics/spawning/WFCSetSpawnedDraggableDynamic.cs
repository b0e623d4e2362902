namespace Wrenfold.Custom.Common;

/// <summary>What has grown to its full size in the spawner beside it falls down, like a ripe apple.</summary>
public sealed class WFCSetSpawnedDraggableDynamic : WFBehaviour
{
    const float Almost = 1e-10f;

    WFConstantSpawner? constantSpawner;

    protected override void Started()
    {
        if (!Fill(out constantSpawner)) return;
        constantSpawner.OnDraggableSpawned += HandleDraggableSpawned;
        AtEnd(() => constantSpawner.OnDraggableSpawned -= HandleDraggableSpawned);
        SaveCare.Of(this).Refresh(DropYesterdays);
    }

    /// <summary>What still grew when the game was closed is ripe now.</summary>
    void DropYesterdays(bool isNew)
    {
        foreach (var place in constantSpawner!.spawnTargets)
            if (place.Live()?.Object.FirstBelow<WFDraggableObject>() is { } ripe) Run(YSetDynamic(ripe));
    }

    void HandleDraggableSpawned(object sender, WFDraggableObject draggable) => Run(YSetDynamic(draggable));

    /// <summary>Whoever takes it before has it.</summary>
    Steps YSetDynamic(WFDraggableObject draggable)
    {
        var place = draggable.Object.Parent;
        yield return Wait.EndOfFrame;
        while (draggable.Live() is { } growing && (growing.Scale - Vector2.One).LengthSquared() >= Almost) yield return Wait.Frame;
        yield return Wait.EndOfFrame;
        if (draggable.Live() is { IsMoving: false } ripe && ripe.Object.Parent == place) ripe.BeginDrop();
    }
}
