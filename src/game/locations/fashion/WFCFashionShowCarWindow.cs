namespace Wrenfold.Custom;

/// <summary>The window in the door of a van. A tap winds it down and up.</summary>
public sealed class WFCFashionShowCarWindow : PaneInDoor
{
    const float InReach = 0.4f, OutOfReach = 20;

    /// <summary>A seat that only an open door lets somebody onto. Without one, the door does not matter.</summary>
    public BoxCollider? driverSocket;

    protected override float Way => -0.8f;

    protected override void DoorMoved(bool isOpen)
    {
        if (driverSocket.Live() is { } seat) seat.Offset = seat.Offset with { Y = isOpen ? InReach : OutOfReach };
    }
}
