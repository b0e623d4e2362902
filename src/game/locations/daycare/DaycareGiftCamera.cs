namespace Wrenfold.Custom;

/// <summary>Shows the room of a gift when it arrives there, and the hamsters from the middle of their tank.</summary>
public abstract class DaycareGiftCamera : WFBehaviour
{
    const float Middle = 0.5f;

    protected override void Started()
    {
        if (WFCameraManager.Instance is { } cameras)
        {
            cameras.onRoomAfterChanged += Instance_onRoomChanged;
            AtEnd(() => cameras.onRoomAfterChanged -= Instance_onRoomChanged);
        }
        if (Object.First<HiddenGift>() is not { } gift) return;
        gift.onGiftAllocated += ShowRoom;
        AtEnd(() => gift.onGiftAllocated -= ShowRoom);

        void ShowRoom(object sender)
        {
            gift.onGiftAllocated -= ShowRoom;
            if (WFGeneralGameManager.Instance?.ReturnReferencedRoom(gift.RoomTag) is { } room) WFCameraManager.Instance?.GoToRoom(room, room.ShareOf(gift.startPositon.X), 0);
        }
    }

    static void Instance_onRoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        if (room.RoomName.Contains("hamster", StringComparison.OrdinalIgnoreCase)) WFCameraManager.Instance!.SetToDefaultPosition(room, Middle);
    }
}
