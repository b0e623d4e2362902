namespace Wrenfold.Custom;

/// <summary>A way into another room that something else takes: a clip, or whatever is pressed instead.</summary>
public sealed class WFCFrimble1RoomChanger : WFRoomNavigator
{
    public void ChangeRoomToGotoRoom() => ChangeRoom(true, false);
}
