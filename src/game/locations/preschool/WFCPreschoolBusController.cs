namespace Wrenfold.Custom;

/// <summary>The school bus. It waits out of view, comes to its stop when it is called, opens its door, and drives off to the other side.</summary>
public sealed class WFCPreschoolBusController : SceneSingleton<WFCPreschoolBusController>, IRoadPlace
{
    const float StopWay = 11.5f, ExitWay = 27.4f;

    public SoundClip? idle, arrive, leave;

    /// <summary>Its first frame is the closed door.</summary>
    public WFEClickObjectAnimation? doorAnim;

    /// <summary>It stands at its stop, and did so the evening before.</summary>
    public bool isAtStop;

    /// <summary>Where it waits, where it stops and where it is out of view, in the world.</summary>
    [Unsaved] public float parkedX, roadX, exitX;
    OwnedSound? acIdle;
    Shuttle? drive;
    bool isLeaving;

    /// <summary>Nobody parks at a bus stop, whether the bus is there or not.</summary>
    (float X, float Width)? IRoadPlace.Taken => (roadX, WFUtilities.CalculateBoundsFromRenderers(Object).width);

    protected override void Started()
    {
        if (Instance != this)
        {
            Object.Remove();
            return;
        }
        parkedX = WorldPositionX - (isAtStop ? StopWay : 0);
        (roadX, exitX) = (parkedX + StopWay, parkedX + ExitWay);
        acIdle = new(this, idle, loop: true);
        acIdle.Set(isAtStop);
        drive = new(this, Transform);
        SaveCare.Of(this).Settle(() =>
        {
            if (isLeaving) Park();
        });
    }

    public Steps Come()
    {
        yield return Wait.Inner(doorAnim.Rest());
        acIdle!.Set(true);
        Play(arrive);
        drive!.Go(Arrive, new(null, 0.5f), To(roadX), new(null, 0.2f));
        while (drive.IsMoving) yield return Wait.Frame;
        yield return Wait.Inner(doorAnim.Rest());
    }

    void Arrive()
    {
        isAtStop = true;
        if (!doorAnim.IsOpen()) doorAnim.Live()?.PlayAnimation(true);
    }

    public Steps Go()
    {
        isLeaving = true;
        yield return Wait.Inner(doorAnim.Rest());
        Play(leave);
        yield return Wait.Inner(doorAnim.Turn(open: false));
        if (!isLeaving) yield break;
        drive!.Go(Park, new(null, 0.2f), To(OutOfView()));
        while (drive.IsMoving) yield return Wait.Frame;
    }

    /// <summary>A wide window shows more of the road than its usual way out is long.</summary>
    float OutOfView()
    {
        var (half, view) = (WFUtilities.CalculateBoundsFromRenderers(Object).width / 2, WFCameraBounds.Instance!.Rect);
        return exitX - half < view.xMax && exitX + half > view.xMin ? view.xMax + half : exitX;
    }

    void Park()
    {
        isAtStop = isLeaving = false;
        acIdle!.Stop();
        WorldPositionX = parkedX;
    }

    Leg To(float x) => new(new(x, WorldPositionY), 1, Ease.Linear);

    static void Play(SoundClip? clip) => WFSoundManager.Instance?.Play(clip);
}
