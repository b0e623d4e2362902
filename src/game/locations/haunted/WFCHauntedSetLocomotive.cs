namespace Wrenfold.Custom;

/// <summary>A toy train. A wagon that is put onto the rails joins the line, and in the morning all stand in it again.</summary>
public sealed class WFCHauntedSetLocomotive : Behaviour
{
    const float Morning = 1.5f;

    /// <summary>How far to the right each wagon stands, in their order.</summary>
    public float[] wagonPos = [0.6909902f, 0.2719992f, -0.1929972f, -0.5930064f];

    /// <summary>The wagons hang below it.</summary>
    public SceneObject? wagons;
    public SceneObject? train;

    protected override void Started()
    {
        CallLater(nameof(SetupWagons), Morning);
        if (wagons.Live()?.First<WFSocket>() is not { } rails) return;
        rails.OvverideDraggableLocalPosition = place => JoinLine(rails, place);
        AtEnd(() => rails.OvverideDraggableLocalPosition = null);
    }

    Vector2 JoinLine(WFSocket rails, Vector2 place)
    {
        var free = wagonPos.ToList();
        // The last one is the one that comes.
        foreach (var other in rails.DraggablesList.SkipLast(1)) TakeNearest(free, other.LocalPositionX);
        return place with { X = TakeNearest(free, place.X) };
    }

    /// <summary>Where there is no place any more, it stays.</summary>
    static float TakeNearest(List<float> free, float x)
    {
        if (free.Count == 0) return x;
        var nearest = free.MinBy(place => MathF.Abs(place - x));
        free.Remove(nearest);
        return nearest;
    }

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
            wagon.LocalPositionX = TakeNearest(free, wagon.LocalPositionX);
        }
    }
}
