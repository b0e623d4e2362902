namespace Wrenfold.Extensions;

/// <summary>Food with a mask inside. Whoever eats it up finds the mask.</summary>
public sealed class WFEMaskSpawn : WFBehaviour
{
    /// <summary>Hidden in the food at first.</summary>
    public WFDraggableObject? maskToSpawn;
    WFEFoodItem? food;

    protected override void Started()
    {
        if (Fill(out food))
        {
            food.OnConsumed += Release;
            AtEnd(() => food.OnConsumed -= Release);
        }
    }

    void Release(object sender)
    {
        // Food that comes back whole has no second mask.
        if (maskToSpawn.Live() is not { } mask || !WFUtilities.IsChildOf(mask.Object, Object)) return;
        WFUtilities.FreeTransform(mask.Object);
        mask.WorldPosition = WorldPosition;
        mask.Active = true;
        mask.BeginDrop();
    }
}
