namespace Wrenfold.Custom.Apartment;

/// <summary>Shows a film on the large screen as long as a disc is in it, and stops the game that runs there. A press gives the disc back.</summary>
public sealed class WFCApartmentDVDPlayer : WFBehaviour
{
    const float OutTime = 0.7f;
    const string Film = "OnTrigger", End = "OnSendClick";

    [Unsaved] public WFSocket? dvdSocket;

    /// <summary>Where a disc lies, in the measures of the slot.</summary>
    public Vector3 outsidePoint, insidePoint;

    /// <summary>Its machine hears "OnTrigger" for a film and "OnSendClick" for its end.</summary>
    public RObject screens = new();
    [Unsaved] public WFClickableObject? clickable;
    public bool isOn;

    /// <summary>The console that shares the screen.</summary>
    public RObject ps = new();

    DiscDrawer? drawer;

    protected override void Started() => RefWait.When(this, Join, screens);

    void Join()
    {
        if (!Fill(out dvdSocket)) return;
        Fill(out clickable);
        drawer = new(this, dvdSocket, insidePoint, outsidePoint, isOn, Begin);
        Taps.Hear(this, clickable, StopAnimation);
        // No save keeps the picture of a running film.
        SaveCare.Of(this).Settle(Pause).Resume(GoOn);
        GoOn();
    }

    void Begin()
    {
        ps.Target?.First<WFCApartmentGameConsole>()?.StopAnimation();
        isOn = true;
        Tell(Film);
    }

    public void StopAnimation()
    {
        isOn = false;
        if (drawer is not { HasDisc: true }) return;
        drawer.Eject(OutTime);
        Tell(End);
    }

    void Pause()
    {
        if (!isOn) return;
        Tell(End);
        screens.Target?.First<ContentMachine>()?.CatchUp();
    }

    void GoOn()
    {
        if (isOn && drawer is { HasDisc: true }) Tell(Film);
    }

    void Tell(string what) => screens.Target?.First<ContentMachine>()?.Send(what);
}
