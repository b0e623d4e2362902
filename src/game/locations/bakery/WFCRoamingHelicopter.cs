namespace Wrenfold.Custom.Bakery;

/// <summary>
/// A toy helicopter over the playground. By itself it flies to and fro with long rests. A tap stops it in the air and brings its
/// remote, and another one lets it roam again. A save finds it roaming.
/// </summary>
public sealed class WFCRoamingHelicopter : WFBehaviour
{
    const string Home = "Playground";
    const float FrameTime = 0.1f, MoveTime = 3, Hearing = 10;

    /// <summary>The rotor as it stands, and as it turns.</summary>
    public List<SceneObject> states = [];

    /// <summary>Turned when it flies to the left.</summary>
    public Transform? look;

    /// <summary>Seconds of one way.</summary>
    public float time = 8;

    /// <summary>It rests before each way.</summary>
    public bool randomStartInterval = true;
    public SoundClip? sound;

    /// <summary>The ends of its way, and the edges of remote flight, from what it stands in.</summary>
    public Vector2 roamFrom, roamTo;
    public float roomLeftLimit, roomRightLimit, roomUpLimit, roomDownLimit;

    /// <summary>How it tilts to the side; its z counts.</summary>
    public Vector3 rotation;
    public RComponent remote = new();

    /// <summary>As far as an arrow brings it in three seconds.</summary>
    public float moveBy = 5;

    readonly OneRun rest, engine;
    OwnedSound? motor;
    OneShown? frames;
    InRoom? room;

    /// <summary>The next way leads to <see cref="roamTo"/>.</summary>
    bool isOutward = true;

    /// <summary>An arrow is held.</summary>
    bool isSteered;

    public WFCRoamingHelicopter() => (rest, engine) = (new(this), new(this));

    public bool Roaming { get; private set; } = true;

    WFCRoamingHelicopterRemote? Remote => remote.GetTarget<WFCRoamingHelicopterRemote>();

    protected override void Started()
    {
        frames = new(states) { Index = 0 };
        motor = new(this, sound, loop: true, volume: 0.8f);
        if (motor.Controller is { } heard) heard.MaxDistance = Hearing;
        Taps.Hear(this, Object.First<WFClickableObject>(), Tap);
        GoHome();
        SaveCare.Of(this).Settle(LetRoam).Resume(() =>
        {
            if (room is { Shows: true }) StartRoaming();
            else GoHome();
        });
        room = new(this, static name => name == Home, RoomChanged);
    }

    /// <summary>Where a child has steered it, it waits for them.</summary>
    void RoomChanged(bool shows)
    {
        if (!Roaming)
        {
            HideRemote();
            StopMoving();
        }
        else if (!shows) GoHome();
        else if (!rest.IsRunning) CheckIfShouldRoam();
    }

    /// <summary>Nobody steers it any more.</summary>
    void LetRoam()
    {
        HideRemote();
        StopRoaming();
        Roaming = true;
    }

    /// <summary>Parked where its way begins.</summary>
    void GoHome()
    {
        LetRoam();
        isOutward = true;
        LocalPosition = roamFrom;
        Face(1);
    }

    void Tap()
    {
        StopRoaming();
        Roaming = !Roaming;
        if (Roaming)
        {
            HideRemote();
            StartRoaming();
            return;
        }
        StartEngine();
        Remote?.Toggle(true);
        Show();
    }

    public void HideRemote() => Remote?.Toggle(false);

    public void StartRoaming()
    {
        StartEngine();
        Face(isOutward ? 1 : -1);
        Tilt(isOutward ? 1 : -1);
        Glide.LocalPlace(this, Object, isOutward ? roamTo : roamFrom, time, Ease.Linear, SwitchRoamingDirection);
    }

    public void StopRoaming()
    {
        rest.Stop();
        StopEngine();
        StopMoving();
    }

    void SwitchRoamingDirection()
    {
        isOutward = !isOutward;
        Tilt(0);
        CheckIfShouldRoam();
    }

    void CheckIfShouldRoam()
    {
        if (!randomStartInterval)
        {
            StartRoaming();
            return;
        }
        StopEngine();
        rest.Start(Rest());
    }

    Steps Rest()
    {
        yield return (float)Chance.Int(15, 30);
        StartRoaming();
    }

    public void StartEngine()
    {
        engine.Start(SwitchStates(), WhileRunning.Ignore);
        motor!.Set(true);
    }

    public void StopEngine()
    {
        engine.Stop();
        motor!.Stop();
        frames!.Index = 0;
    }

    Steps SwitchStates()
    {
        while (true)
        {
            frames!.Next();
            yield return FrameTime;
        }
    }

    public void GoLeft() => Fly(new(-1, 0));

    public void GoRight() => Fly(new(1, 0));

    public void GoUp() => Fly(new(0, 1));

    public void GoDown() => Fly(new(0, -1));

    /// <summary>On and on, until a limit or <see cref="StopMoving"/>. The camera comes along.</summary>
    void Fly(Vector2 way)
    {
        StartEngine();
        if (way.X != 0) Face(way.X);
        Tilt(way.X);
        var from = LocalPosition;
        var to = Vector2.Clamp(from + way * moveBy, Vector2.Min(from, new(roomLeftLimit, roomDownLimit)), Vector2.Max(from, new(roomRightLimit, roomUpLimit)));
        if (to == from)
        {
            StopMoving();
            return;
        }
        isSteered = true;
        Glide.LocalPlace(this, Object, to, MoveTime * Vector2.Distance(from, to) / moveBy, Ease.Linear, () => Fly(way));
    }

    public void StopMoving()
    {
        isSteered = false;
        Glide.Stop(this);
        Tilt(0);
    }

    /// <summary>While it only hovers a finger may look round.</summary>
    protected override void Frame()
    {
        if (isSteered) Show();
    }

    void Show() => WFCameraManager.Instance?.SetCameraXPosition(WorldPositionX);

    /// <param name="side">1 to the right, -1 to the left.</param>
    void Face(float side) => look.Live()?.LocalScale = look!.LocalScale with { X = side };

    void Tilt(float side) => LocalRotation = -rotation.Z * side;
}
