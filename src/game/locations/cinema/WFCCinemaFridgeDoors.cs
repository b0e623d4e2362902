namespace Wrenfold.Custom.Cinema;

/// <summary>Each of the two doors opens by itself. While one moves, neither answers.</summary>
public sealed class WFCCinemaFridgeDoors : WFBehaviour
{
    const float LeftMoves = 1.1f, RightMoves = 1;

    /// <summary>Each has a <see cref="WFEDoor"/> beside it, which moves it.</summary>
    public WFClickableObject? leftDoor, rightDoor;

    readonly WorkLock doorIsMoving;

    public WFCCinemaFridgeDoors() => doorIsMoving = new(this);

    protected override void Started()
    {
        Taps.Hear(this, leftDoor, () => Move(leftDoor!, LeftMoves));
        Taps.Hear(this, rightDoor, () => Move(rightDoor!, RightMoves));
    }

    void Move(WFClickableObject door, float seconds)
    {
        doorIsMoving.For(seconds, leftDoor, rightDoor);
        door.Object.First<WFEDoor>()?.NextState();
    }
}
