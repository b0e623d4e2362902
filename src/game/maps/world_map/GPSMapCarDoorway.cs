namespace Wrenfold.Custom;

/// <summary>Before a shut door: for whoever is let go there it opens, and they sit down behind it. With a button of its own, a tap on the glass means the door too.</summary>
public sealed class GPSMapCarDoorway : ISensitive
{
    public WFSocket? seat;
    public WFClickableObject? door;

    protected override void Created()
    {
        base.Created();
        Taps.Hear(this, Object.First<WFClickableObject>(), () => Press(WorldPosition));
    }

    protected override bool IsCarriedBy(WFDraggableObject draggable) => draggable.Object.Has<Creature>();

    public override void DropOverRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (!IsCarriedBy(draggable) || seat.Live() is not { } inside || !inside.CanRecieve(draggable)) return;
        if (IsShutIn(inside)) Press(position);
        inside.Receive(draggable);
    }

    void Press(Vector2 position)
    {
        door.Live()?.SimulatePointerDown(position);
        door.Live()?.SimulatePointerUp(position);
    }

    /// <summary>A shut door holds the seat's body or only its collider.</summary>
    static bool IsShutIn(WFSocket seat) => seat.Collider is { Works: false } || seat.Object.First<PhysicsBody>() is { Simulated: false };
}
