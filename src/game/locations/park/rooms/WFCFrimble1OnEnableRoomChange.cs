namespace Wrenfold.Custom;

/// <summary>Whenever it appears, the camera goes to a room.</summary>
public sealed class WFCFrimble1OnEnableRoomChange : WFBehaviour
{
    public WFGeneralGameManager.RoomInformations? onEnableRoom;
    public float startLocation = -0.1f, delay;

    protected override void SwitchedOn()
    {
        if (onEnableRoom != null) WFCameraManager.Instance?.GoToRoom(onEnableRoom, startLocation, delay);
    }
}
