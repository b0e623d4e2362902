namespace Wrenfold.Custom;

/// <summary>One floor that an escalator leads to.</summary>
[Record]
public sealed class Room
{
    /// <summary>Where the last ride leads, as long as anybody is on the way.</summary>
    [Unsaved] public static WFRoomNavigator? lastNavigator;

    public WFGeneralGameManager.RoomInformations? room;

    /// <summary>Where one gets on and off.</summary>
    public Transform? start;

    /// <summary>Where riders leave the room, and come into it.</summary>
    public Transform? teleport;

    /// <summary>The way to the other floor.</summary>
    public RComponent rNavigator = new();

    public WFRoomNavigator? navigator => rNavigator.GetTarget<WFRoomNavigator>();

    internal bool IsCalled(WFGeneralGameManager.RoomInformations? other) => room != null && room.RoomName == other?.RoomName;
}
