namespace Wrenfold.Custom.Hospital;

/// <summary>
/// Runs for as long as somebody stands on it: they hop along, and a mask on a hose hops with them before their mouth. What
/// else moves hears "True" and "False" on the machine above the mask.
/// </summary>
public sealed class WFCHospitalThreadmill : WFBehaviour
{
    static readonly Vector3 outOfView = new(0, -7, 0);

    /// <summary>Its first child is where the hose ends.</summary>
    public RObject mask = new();

    /// <summary>Where the hose begins.</summary>
    public Transform? end;
    public SoundClip? sound;
    public Material? material;
    public float width = 0.1f;

    readonly OneRun running;
    OwnedSound? belt;
    WFSocket? socket;
    LineDisplay? line;
    SaggingLine? hose;

    public WFCHospitalThreadmill() => running = new(this);

    public bool isOn { get; private set; }

    protected override void Started()
    {
        FillFromCildren(out socket);
        belt = new(this, sound, loop: true);
        RefWait.When(this, Join, mask);
        SaveCare.Of(this).Settle(Stand);
    }

    void Join()
    {
        line = Object.FirstOwn<LineDisplay>(inactiveToo: true);
        if (line.Live() is { } stroke)
        {
            stroke.SharedMaterial = material.Live() ?? stroke.SharedMaterial;
            stroke.Width = width;
        }
        hose = new(line, end, mask.Target is { Transform.Children: [var tip, ..] } ? tip : null) { Sag = 0.4f, Least = 0.3f, Most = 0.8f };
        Set(false);
        WhileHeld.In(this, socket, runner => Begin(runner.Object.First<WFECharacterController>()), _ => Set(false));
    }

    void Begin(WFECharacterController? runner)
    {
        Set(true);
        running.Start(Run(runner));
    }

    void Set(bool on)
    {
        isOn = on;
        belt?.Set(on);
        running.Stop();
        Stand();
        ShowHose(false);
        if (mask.Target is not { } cup) return;
        cup.Transform.Position = outOfView;
        cup.Parent?.First<ContentMachine>()?.Send(on ? "True" : "False");
    }

    Steps Run(WFECharacterController? runner)
    {
        for (var time = 0f; ; time += Clock.FrameTime)
        {
            if (socket.Live() is { } place) Jog.Pose(place.Transform, time);
            // Not everybody who runs has a mouth for it. Whoever is out of view waits in the tray, and the hose would lie across the room.
            var mouth = runner.Live()?.Transform.IsWithin(socket!.Transform) == true ? runner!.socketData.mouth.Live() : null;
            if (mask.Target is { } cup && mouth != null)
            {
                cup.Transform.Position = mouth.WorldPosition3;
                hose?.Follow();
            }
            ShowHose(mouth != null);
            yield return Wait.Frame;
        }
    }

    void ShowHose(bool shows)
    {
        if (line.Live() is { } stroke) stroke.Object.Active = shows;
    }

    void Stand()
    {
        if (socket.Live() is { } place) Jog.Rest(place.Transform);
    }
}
