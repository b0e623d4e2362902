namespace Wrenfold.Custom;

/// <summary>Fills the wheel to which a finger holds it, on a car or on the floor.</summary>
public sealed class TyrePump : WFBehaviour
{
    static readonly Vector2 Nozzle = new(0.2f, 0.45f);

    protected override void Started()
    {
        if (!Fill<WFDraggableObject>(out var tool)) return;
        _ = new HeldTool<WFCGarageCarWheel>(this, () => WorldPosition + Nozzle)
            .Enter(wheel => wheel.socket.Live()?.EnterRegion(this, tool, WorldPosition))
            .Leave(wheel => wheel.socket.Live()?.LeaveRegion(this, tool, WorldPosition));
    }
}
