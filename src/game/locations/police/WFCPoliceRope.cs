namespace Wrenfold.Custom.Police;

/// <summary>The rope in the cellar: up it goes to the ground floor.</summary>
public sealed class WFCPoliceRope : WFBehaviour
{
    public RObject ropeSocket = new(), charUp = new(), charRoomPos = new();
    public WFGeneralGameManager.RoomInformations? room;

    protected override void Started() => RefWait.When(this, () =>
    {
        if (ropeSocket.Target?.First<WFSocket>() is { } foot) Climb.On(this, foot, charUp.Target!.Transform, charRoomPos.Target!.Transform, room);
    }, ropeSocket, charUp, charRoomPos);
}
