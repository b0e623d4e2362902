namespace Wrenfold.Custom.Airport;

/// <summary>Brings cabin and cockpit into line with the flight: locked doors, what is seen behind them and the windows, ways out, music.</summary>
public sealed class WFCAirportPlaneStateSynchManager : WFBehaviour
{
    /// <summary>Seconds of the clouds' trip along the cabin, from behind its nose.</summary>
    const float CloudTime = 7.5f, CloudsFrom = 244.5f;

    public static WFCAirportPlaneStateSynchManager? Instance { get; private set; }

    public RComponent RAirplaneDoor = new(), movingBGScript = new(), cloudScript = new();

    /// <summary>The way that leads off the plane, and the one that is there instead while it flies.</summary>
    public RObject onGroundArrow = new(), inAirArrow = new();
    public RObject groundBg1 = new(), groundBg2 = new();

    /// <summary>Through the side door of the waiting plane.</summary>
    public RObject boarding = new();
    public SoundClip? landingSound, pilotLandingAnnouncement;
    public Transform? soundTarget;
    public SoundClip? cockpitOnGroundAmbient, cockpitInAirAmbient, airplaneOnGroundAmbient, airplaneInAirAmbient;
    public WFGeneralGameManager.RoomInformations? cockpitRoomTag, airplaneRoomTag;

    readonly OneRun change;

    public WFCAirportPlaneStateSynchManager() => change = new(this);

    protected override void Created() => Instance = this;

    protected override void Removed()
    {
        if (Instance == this) Instance = null;
    }

    protected override void Started() => SaveCare.Of(this).Refresh(_ => Show());

    void Show()
    {
        if (change.IsRunning) return;
        var inAir = WFCAirportControlRoomPlaneManager.Flies;
        SetWays(inAir);
        ChangeAmbient(inAir);
        var lever = WFCAirportControlRoomPlaneManager.Instance.Live()?.plane;
        movingBGScript.GetTarget<WFCAirportMovingBG>()?.Show(inAir);
        lever?.ShowWindow();
        if (inAir) StartClouds();
        else cloudScript.GetTarget<WFCAirportSpawnRandom>()?.StopRandomSpawning(0, "");
    }

    public void TakeAction(bool takeOff) => change.Start(TakeActionButWait(takeOff));

    Steps TakeActionButWait(bool takeOff)
    {
        RAirplaneDoor.GetTarget<WFCAirplaneDoor>()?.BlockDoor(WFCAirportControlRoomPlaneManager.Instance.Live()?.plane?.timeToMovePlane ?? 0);
        yield return Wait.Frame;
        SetWays(takeOff);
        var land = movingBGScript.GetTarget<WFCAirportMovingBG>();
        if (takeOff)
        {
            land?.TakeOff();
            yield return 1;
            ChangeAmbient(true);
            StartClouds();
            yield break;
        }
        foreach (var clip in (ReadOnlySpan<SoundClip?>)[landingSound, pilotLandingAnnouncement])
            if (WFSoundManager.Instance?.Play(clip, is3D: true, target: soundTarget) is { } heard) heard.MaxDistance = 30;
        yield return 0.5f;
        land?.Land();
        yield return 1;
        ChangeAmbient(false);
        cloudScript.GetTarget<WFCAirportSpawnRandom>()?.StopRandomSpawning(1, "x");
    }

    void StartClouds() => cloudScript.GetTarget<WFCAirportSpawnRandom>()?.StartSpawnPublic(CloudTime, "x", CloudsFrom);

    void SetWays(bool inAir)
    {
        foreach (var thing in (ReadOnlySpan<SceneObject?>)[onGroundArrow.Target, groundBg1.Target, groundBg2.Target, boarding.Target])
            if (thing != null) thing.Active = !inAir;
        if (inAirArrow.Target is { } way) way.Active = inAir;
    }

    /// <summary>Whoever is in one of the two rooms hears the change at once.</summary>
    public void ChangeAmbient(bool inAir)
    {
        foreach (var room in WFRoom.rooms)
        {
            if (room.RoomTag.RoomName == cockpitRoomTag?.RoomName) room.ChangeMusic(inAir ? cockpitInAirAmbient : cockpitOnGroundAmbient);
            else if (room.RoomTag.RoomName == airplaneRoomTag?.RoomName) room.ChangeMusic(inAir ? airplaneInAirAmbient : airplaneOnGroundAmbient);
        }
    }
}
