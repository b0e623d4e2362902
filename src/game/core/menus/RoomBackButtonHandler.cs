namespace Wrenfold.Core;

/// <summary>Walks back along the rooms; from the start room it saves and leaves the app.</summary>
public sealed class RoomBackButtonHandler : OnBackButton
{
    public override void HandleBackButton()
    {
        if (WFGiftSystem.Instance is { IsVisible: true } || WFCameraManager.Instance is not { currentRoom: { } current } cameras) return;
        if (WFGeneralGameManager.Instance!.IsStartRoom(current))
        {
            WFGameManager.Instance?.ApplicationPause();
            Device.Facts.Quit();
            return;
        }
        if (WFRoom.TryGet(out var room, room => room.RoomTag.RoomName == current.RoomName) && room!.PreviousRoom is { } previous)
            cameras.GoToRoom(previous, WFCameraManager.StayInRoom, 0);
    }
}
