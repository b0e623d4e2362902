namespace Wrenfold.Custom;

/// <summary>In the morning a toy train stands in line again.</summary>
public sealed class WFCHauntedSetLocomotive : Behaviour
{
    const float Morning = 1.5f;

    /// <summary>How far to the right each wagon stands, in their order.</summary>
    public float[] wagonPos = [0.6909902f, 0.2719992f, -0.1929972f, -0.5930064f];

    /// <summary>The wagons hang below it.</summary>
    public SceneObject? wagons;
    public SceneObject? train;

    protected override void Started() => CallLater(nameof(SetupWagons), Morning);

    void SetupWagons()
    {
        if (train.Live()?.FirstBelow<WFDraggableObject>()?.Sprites is { } engine) engine.Object.Active = true;
        var row = (wagons.Live()?.AllBelow<WFDraggableObject>() ?? []).FindAll(one => one.Object.Parent == wagons && !one.IsMoving);
        // Those that stand alone stay about where they are.
        var free = wagonPos.ToList();
        foreach (var wagon in row)
        {
            if (free.Count == 0) return;
            if (wagon.Sprites is { } look) look.Object.Active = true;
            var nearest = free.MinBy(place => MathF.Abs(place - wagon.LocalPositionX));
            free.Remove(nearest);
            wagon.LocalPositionX = nearest;
        }
    }
}
