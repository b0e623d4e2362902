/*
 * Holds mission data with no behaviour of its own; the list starts empty and a record's references
 * start null, so readers must allow for both.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>What there is to know about the missions of a station.</summary>
public sealed class WFCFireStationMissionControl : WFBehaviour
{
    public enum VehicleType { Chopper, Firetruck, Ambulance }

    [Record]
    public sealed class Missions
    {
        public List<Sprite> blinkingSprites = [];
        public Transform? vehicle;
        public WFGeneralGameManager.RoomInformations? startingRoom, goToScene;
        public Sprite? houseSprite;
        public Vector2 housePosition;
    }

    /// <summary>
    /// Chopper until something sets it, as the enum's zero value.
    /// </summary>
    public VehicleType currentVehicle;
    public Missions[] missions = [];
}
