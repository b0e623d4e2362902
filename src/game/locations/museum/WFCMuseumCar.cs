namespace Wrenfold.Custom;

/// <summary>A car whose seat takes somebody while its door is open.</summary>
public sealed class WFCMuseumCar : WFBehaviour
{
    public WFClickableObject? taxiDoor;
    public WFSocket? socket;
    public bool isOpened;

    readonly WorkLock shut;

    public WFCMuseumCar() => shut = new(this);

    protected override void Started()
    {
        Touches.Hear(this, taxiDoor, down: HandleDoorOpening);
        SetSeat();
    }

    void HandleDoorOpening(object sender, Vector2 position)
    {
        // It has heard the same press, and does not turn round before it has stopped.
        isOpened = taxiDoor!.Object.First<WFEClickObjectAnimation>() is { isPlaying: true, inverse: false };
        SetSeat();
    }

    void SetSeat()
    {
        if (isOpened) shut.Release();
        else shut.Take(socket.Live()?.Collider);
    }
}
