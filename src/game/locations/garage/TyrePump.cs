namespace Wrenfold.Custom;

/// <summary>Fills the wheel to which a finger holds it, on a car or on the floor.</summary>
public sealed class TyrePump : WFBehaviour
{
    static readonly Vector2 nozzle = new(0.2f, 0.45f);

    Vector2 finger;

    Vector2 Tip => WorldPosition + nozzle;

    protected override void Started()
    {
        if (!Fill<WFDraggableObject>(out var tool)) return;
        Touches.Hear(this, tool, hold: (_, place) => finger = place);
        _ = new HeldTool<WFCGarageCarWheel>(this, Reach)
            .Enter(wheel => wheel.socket.Live()?.EnterRegion(this, tool, WorldPosition))
            .Leave(wheel => wheel.socket.Live()?.LeaveRegion(this, tool, WorldPosition));
    }

    /// <summary>A child who has it by the handle points at the wheel with that, and the foot hangs far below.</summary>
    Vector2 Reach() => UnderTool.Find<WFCGarageCarWheel>(Object, Tip) != null ? Tip : finger;
}
