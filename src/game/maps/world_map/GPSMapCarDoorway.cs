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
        if (inside.Object.First<PhysicsBody>() is { Simulated: false } && door.Live() is { } shut)
        {
            shut.SimulatePointerDown(position);
            shut.SimulatePointerUp(position);
        }
        inside.Receive(draggable);
    }
}
