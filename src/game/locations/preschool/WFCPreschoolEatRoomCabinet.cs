namespace Wrenfold.Custom;

/// <summary>A place in the cupboard for all that one guest needs: the plate above, the cup below it, and something to eat with.</summary>
public sealed class WFCPreschoolEatRoomCabinet : WFInteractive
{
    public Vector3 dish, spoon, cup;

    protected override void Started() => SocketPose.In(this, Object.First<WFSocket>(), Find);

    SocketPose? Find(WFDraggableObject thing)
    {
        Vector3? place = null;
        foreach (var tag in thing.socketTags) place = PlaceFor(tag.socketTag.name) ?? place;
        return place is { } found ? new(Place: found.Flat()) : null;
    }

    Vector3? PlaceFor(string tag) => tag switch
    {
        // What goes onto plates itself would be caught by those beside its place.
        WFEFoodItem.Plate or @"Preschool\Dishes" => dish,
        @"Kitchen\Silverware" => spoon,
        @"Kitchen\CupGlassHolder" => cup,
        _ => null,
    };
}
