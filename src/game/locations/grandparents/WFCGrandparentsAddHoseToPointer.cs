namespace Wrenfold.Custom.Grandparents;

/// <summary>Rolls the hose up, into the finger that pressed.</summary>
public sealed class WFCGrandparentsAddHoseToPointer : WFInteractive
{
    /// <summary>The coil, the hose with its nozzle, and the end piece.</summary>
    public RObject hoseCircle = new(), hoseFull = new(), hoseEnd = new();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!Active) return;
        if (hoseCircle.Target?.First<WFDraggableObject>() is { } coil)
        {
            coil.Active = true;
            // After a mere tap it would go back to where it was lifted from, and unroll.
            coil.CurrentSocketParent?.Remove(coil);
            WFCameraManager.Instance?.SetDraggable(eventsObject, coil, position);
        }
        hoseFull.Target?.Active = false;
        hoseEnd.Target?.Active = false;
        Active = false;
    }
}
