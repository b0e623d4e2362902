namespace Wrenfold.Custom.FireStation;

/// <summary>
/// The mission board. A tap confirms the mission that shows: the alarm rings, and the vehicle that is needed stands in the bay.
/// The other file of this class drives there and back, the third one chooses who needs help.
/// </summary>
public sealed partial class WFCFireStationMissionButton : WFBehaviour
{
    const int ForPatient = 0, ForFire = 1, ForPet = 2;
    const string Roof = "Helipad";

    /// <summary>So far the vehicle drives through the street of the mission, and out of the bay.</summary>
    const float StreetWay = 28, BayWay = 20;

    public RComponent ScreenChanger = new(), FireTruck = new(), AmbulanceTruck = new();

    /// <summary>What shows from outside of the vehicle that stands in the bay.</summary>
    public RObject fireTruckOutside = new(), ambulanceOutside = new();
    public RObject garageParking = new(), outsideParking = new(), missionStartPos = new();
    public RComponent AllAlarmButton = new(), Speaker = new();

    /// <summary>Off we go, in the garage.</summary>
    public RComponent StartButton = new();

    /// <summary>Confirms what the board shows.</summary>
    public WFClickableObject? click;

    /// <summary>The gate, the ladder to the roof, and the lamps of the street.</summary>
    public RComponent Lever = new(), Lace = new(), Lamps = new();
    public RComponent helicopter = new();
    public WFGeneralGameManager.RoomInformations missionRoom = new(), garageRoom = new();

    /// <summary>One of them shows; it burns in the second one.</summary>
    public RObject[] houses = [];
    public int housePos = 1;

    /// <summary>Home again, in the street.</summary>
    public RComponent BackButton = new();
    public RComponent[] fires = [];
    public SoundClip? goSound, arriveSound;

    /// <summary>The vehicle is out in the street.</summary>
    public bool inMission;

    readonly OneRun trip;
    readonly WorkLock work, waiting;

    public WFCFireStationMissionButton() => (trip, work, waiting) = (new(this), new(this), new(this));

    /// <summary>It is on its way.</summary>
    public bool isanim => trip.IsRunning;

    WFCFireStationMissionChange? screenChanger => ScreenChanger.GetTarget<WFCFireStationMissionChange>();
    WFCFireStationFireAmbulanceTruck? fireTruck => FireTruck.GetTarget<WFCFireStationFireAmbulanceTruck>();
    WFCFireStationFireAmbulanceTruck? ambulanceTruck => AmbulanceTruck.GetTarget<WFCFireStationFireAmbulanceTruck>();
    WFCFireStationInteriorDoor? lever => Lever.GetTarget<WFCFireStationInteriorDoor>();
    WFCFireStationAllAlarmButton? allAlarmButton => AllAlarmButton.GetTarget<WFCFireStationAllAlarmButton>();
    WFClickableObject? startButton => StartButton.GetTarget<WFClickableObject>();
    WFClickableObject? backButton => BackButton.GetTarget<WFClickableObject>();

    /// <summary>The mission that was confirmed, whatever the board shows since.</summary>
    int missionNum => screenChanger?.garagePanelNumerator ?? 0;

    WFCFireStationFireAmbulanceTruck? Vehicle => missionNum == ForPatient ? ambulanceTruck : fireTruck;
    WFCFireStationFireAmbulanceTruck? OtherVehicle => missionNum == ForPatient ? fireTruck : ambulanceTruck;

    string RoomOfMission => screenChanger is { missionRooms: var rooms } && missionNum < rooms.Length ? rooms[missionNum].RoomName : "";

    protected override void Started()
    {
        Taps.Hear(this, click, ClickOnPointerDown);
        SaveCare.Of(this).Settle(EndTrip).Settle(PutHome).Resume(Rest);
        RefWait.When(this, Join, [
            ScreenChanger, FireTruck, AmbulanceTruck, fireTruckOutside, ambulanceOutside, garageParking, outsideParking, missionStartPos, AllAlarmButton, Speaker, StartButton, Lever, Lace, Lamps, helicopter, BackButton,
            characterPosition, petPlace, mudSpot, .. houses, .. fires, .. petPositions, .. equipment,
        ]);
    }

    void Join()
    {
        Taps.Hear(this, startButton, HandleStart);
        Taps.Hear(this, backButton, HandleBack);
        WatchPatient();
        ShowHouse();
        CleanAllPets();
        if (missionNum == ForFire) LightFires(true);
        Rest();
        if (allAlarmButton is { isOn: true }) Speaker.GetTarget<WFCFireStationSpeakerSound>()?.SetSpeaker(true);
    }

    void ClickOnPointerDown()
    {
        if (trip.IsRunning || screenChanger is not { } pages) return;
        // Whatever is still out comes home, and its siren is silent.
        if (inMission) Vehicle?.SetLight(false);
        pages.Confirm();
        inMission = false;
        Rest();
        if (RoomOfMission == Roof)
        {
            helicopter.GetTarget<WFCFireStationHelicopterMovement>()?.ResetSmoke();
            WFCameraManager.Instance?.GoToRoom(Roof, 1, 0);
            if (Lace.GetTarget<WFCFireStationOpenLadder>() is { isgoingdown: false } ladder) ladder.Lace();
            return;
        }
        allAlarmButton?.StartAlarm();
        Speaker.GetTarget<WFCFireStationSpeakerSound>()?.SetSpeaker(true);
        WFCameraManager.Instance?.GoToRoom(garageRoom.RoomName, 1, 0);
    }

    /// <summary>Nobody drives: the vehicles stand where they belong, and whoever may press a button can do so.</summary>
    void Rest()
    {
        if (inMission) ResetMissionCar();
        else ChangeCar();
        work.Release();
        waiting.Release();
        if (RoomOfMission == Roof) waiting.Take(startButton);
    }

    /// <summary>The vehicle of the mission into the bay, the other one out into the yard.</summary>
    public void ChangeCar() => Arrange(garageParking.Target, Vector2.Zero);

    /// <summary>The vehicle of the mission to where it is needed.</summary>
    public void ResetMissionCar() => Arrange(missionStartPos.Target, new(StreetWay, 0));

    void Arrange(SceneObject? place, Vector2 way)
    {
        Put(OtherVehicle, outsideParking.Target, Vector2.Zero);
        Put(Vehicle, place, way);
        if (ambulanceOutside.Target is { } ambulance) ambulance.Active = !inMission && Vehicle == ambulanceTruck;
        if (fireTruckOutside.Target is { } engine) engine.Active = !inMission && Vehicle == fireTruck;
        ambulanceTruck?.Unlock();
        fireTruck?.Unlock();
    }

    /// <summary>A save has each vehicle where a new world has it: an update that brings a new one would leave the old one elsewhere.</summary>
    void PutHome()
    {
        Put(fireTruck, garageParking.Target, Vector2.Zero);
        Put(ambulanceTruck, outsideParking.Target, Vector2.Zero);
    }

    static void Put(WFCFireStationFireAmbulanceTruck? vehicle, SceneObject? place, Vector2 way)
    {
        if (vehicle == null || place == null) return;
        WFUtilities.SetParent(vehicle.Object, place);
        vehicle.Transform.LocalScale = Vector3.One;
        vehicle.WorldPosition = place.Transform.Position.Flat() + way;
        vehicle.Object.First<WFStandsAtHeight>()?.Stand();
    }

    void ShowHouse()
    {
        for (var i = 0; i < houses.Length; i++)
            if (houses[i].Target is { } house) house.Active = i == housePos;
    }
}
