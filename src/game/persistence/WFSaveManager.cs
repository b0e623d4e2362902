namespace Wrenfold;

/// <summary>The few values of a game that are kept apart from its world.</summary>
public sealed class WFSaveManager : ManagerSingleton<WFSaveManager>
{
    [Record]
    public sealed class RoomInformationsData
    {
        /// <summary>The last room left that was not the start room; empty = none.</summary>
        public string lastRoom = "";

        /// <summary>Where the camera was in it, as a share of its width.</summary>
        public float lastRoomPosition;
    }

    [Unsaved] public RoomInformationsData roomInformations = new();

    public void Save() { }
}
