namespace Wrenfold.Custom.FireStation;

/// <summary>Whoever uses a door for the first time since the game began, and does so in one certain room, arrives in the middle of another.</summary>
public sealed class WFCFireStationTestMission : WFBehaviour
{
    public WFGeneralGameManager.RoomInformations? missionRoom, otherRoom;
    public RComponent startButton = new();

    bool isStarted;

    protected override void Started() =>
        RefWait.When(this, () => Taps.Hear(this, startButton.GetTarget<WFRoomNavigator>(), HandleClick, TapMoment.Release), startButton);

    void HandleClick()
    {
        if (!isStarted && WFCameraManager.Instance is { } cameras && otherRoom != null && cameras.currentRoom?.RoomName == missionRoom?.RoomName) cameras.GoToRoom(otherRoom.RoomName, 0.5f, 0);
        isStarted = true;
    }
}
