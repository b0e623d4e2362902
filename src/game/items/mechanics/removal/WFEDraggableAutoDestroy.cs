namespace Wrenfold.Extensions;

/// <summary>What a child has left lying for a long time goes back to where it came from.</summary>
public sealed class WFEDraggableAutoDestroy : WFBehaviour
{
    public float destroyDelay = 900;
    [Unsaved] public WFDraggableObject? draggable;

    protected override void Started()
    {
        if (!Fill(out draggable)) return;
        draggable.OnGroundDroped += HandleDropped;
        draggable.OnGroundPlaced += HandlePlaced;
        draggable.OnPointerDown += HandlePickedUp;
    }

    protected override void Removed()
    {
        if (draggable.Live() is not { } thing) return;
        thing.OnGroundDroped -= HandleDropped;
        thing.OnGroundPlaced -= HandlePlaced;
        thing.OnPointerDown -= HandlePickedUp;
    }

    void HandleDropped(object sender, Contact contact) => BeginToWait();

    void HandlePlaced(object sender, Collider surface) => BeginToWait();

    void HandlePickedUp(object sender, Vector2 position) => CancelCalls();

    /// <summary>Guests from other places are never sent away.</summary>
    void BeginToWait()
    {
        if (Fill<WFShareItem>(out var item) && item.IsFromThisGame()) CallLater(nameof(DestroyDraggable), destroyDelay);
    }

    public void DestroyDraggable() => draggable.Live()?.DestroyMe();
}
