namespace Wrenfold.Extensions;

/// <summary>What a child has left lying for a long time goes back to where it came from.</summary>
public sealed class WFEDraggableAutoDestroy : WFBehaviour
{
    public float destroyDelay = 900;
    [Unsaved] public WFDraggableObject? draggable;

    protected override void Started()
    {
        if (!Fill(out draggable)) return;
        Things.Hear(this, draggable, gone: _ => CancelCalls());
        draggable.OnGroundDroped += HandleDropped;
        draggable.OnGroundPlaced += HandlePlaced;
        draggable.OnPointerDown += HandlePickedUp;
        AtEnd(() =>
        {
            draggable.OnGroundDroped -= HandleDropped;
            draggable.OnGroundPlaced -= HandlePlaced;
            draggable.OnPointerDown -= HandlePickedUp;
        });
        SaveCare.Of(this).Refresh(_ => WaitWhereItLies(), delay: 1);
    }

    /// <summary>What lies somewhere else than in the beginning, though nobody saw it land.</summary>
    void WaitWhereItLies()
    {
        if (draggable.Live() is { IsMoving: false, Object.IsShown: true } thing && thing.DoNotHaveASocketParent()
            && Vector2.Distance(thing.WorldPosition, new(thing.startXPos, thing.startYPos)) > 0.5f) BeginToWait();
    }

    void HandleDropped(object sender, Contact contact) => BeginToWait();

    void HandlePlaced(object sender, Collider surface) => BeginToWait();

    void HandlePickedUp(object sender, Vector2 position) => CancelCalls();

    /// <summary>What waits already goes on waiting, however often it falls. Guests from other places are never sent away.</summary>
    void BeginToWait()
    {
        if (HasCalls(nameof(DestroyDraggable))) return;
        if (Fill<WFShareItem>(out var item) && item.IsFromThisGame()) CallLater(nameof(DestroyDraggable), destroyDelay);
    }

    public void DestroyDraggable() => draggable.Live()?.DestroyMe();
}
