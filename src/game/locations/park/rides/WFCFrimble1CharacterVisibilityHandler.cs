namespace Wrenfold.Custom;

/// <summary>
/// Keeps the riders of something that leaves the picture for a moment out of the tray. The clip of the ride says when they are
/// away, and when to look for them again.
/// </summary>
public sealed class WFCFrimble1CharacterVisibilityHandler : WFBehaviour
{
    public RObject[] targets = [];

    /// <summary>Whoever is higher than this counts as away.</summary>
    public Transform? limit_y;

    public void HandleAllTargetVisibilityByY()
    {
        if (limit_y.Live() is not { } limit) return;
        foreach (var target in targets)
            if (target.Target is { } ride)
                foreach (var rider in Riders.On(ride)) Set(rider, rider.WorldPositionY <= limit.Position.Y);
    }

    public void SetTargetChildrenVisible(int index) => SetAll(index, true);

    public void SetTargetChildrenInvisible(int index) => SetAll(index, false);

    void SetAll(int index, bool visible)
    {
        if (index < 0 || index >= targets.Length || targets[index].Target is not { } ride) return;
        Set(ride, visible);
        if (ride.First<WFCHomeDetectSocketPositions>() is not { } places) return;
        foreach (var position in places.positions)
            if (position.transformObject.Live() is { } place) Set(place.Object, visible);
    }

    static void Set(SceneObject ride, bool visible)
    {
        foreach (var rider in Riders.On(ride)) Set(rider, visible);
    }

    static void Set(WFECharacterController rider, bool visible)
    {
        rider.Visibility.isVisibleStatus = visible ? WFEVisibility.VisibleStatus.Visible : WFEVisibility.VisibleStatus.Invisible;
        // It left a moment ago, and would be sent away soon.
        if (!visible) rider.Visibility.CancelCalls(nameof(WFEVisibility.ObjectBecameInvisible));
    }
}
