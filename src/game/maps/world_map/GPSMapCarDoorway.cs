namespace Wrenfold.Custom;

/// <summary>Before a shut door: for whoever is let go there it opens, and they sit down behind it.</summary>
public sealed class GPSMapCarDoorway : ISensitive
{
    public WFSocket? seat;
    public WFClickableObject? door;

    protected override bool IsCarriedBy(WFDraggableObject draggable) => draggable.Object.Has<Creature>();

    public override void DropOverRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (!IsCarriedBy(draggable) || seat.Live() is not { } inside || !inside.CanRecieve(draggable)) return;
        if (IsShutIn(inside) && door.Live() is { } shut)
        {
            shut.SimulatePointerDown(position);
            shut.SimulatePointerUp(position);
        }
        inside.Receive(draggable);
    }

    /// <summary>A shut door holds the seat's body or only its collider.</summary>
    static bool IsShutIn(WFSocket seat) => seat.Collider is { Works: false } || seat.Object.First<PhysicsBody>() is { Simulated: false };
}
