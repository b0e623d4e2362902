namespace Wrenfold.Custom;

/// <summary>
/// One of the tools of a car wash. It waits out of view, comes to the car, works along it to its tail and back, and leaves again.
/// All its ways lead to fixed places, so that it never stands askew.
/// </summary>
public abstract class CarWashTool : WFBehaviour
{
    const float TravelTime = 2, SweepTime = 4, ReturnSpeed = 4;

    /// <summary>How far it works along the car.</summary>
    static readonly Vector2 sweep = new(-8, 0);

    /// <summary>What comes out of it.</summary>
    public WFEInstantiateParticleSystem[] particle = [];

    /// <summary>While it travels, and while it works.</summary>
    public SoundClip? Sound, Sound2;

    readonly OneRun running;
    OwnedSound? SoundCtrl, SoundCtrl2;

    protected CarWashTool() => running = new(this);

    protected abstract WFCGarageCarWasher? Washer { get; }

    /// <summary>Its place out of view, in the scene.</summary>
    protected abstract Vector2 RestPlace { get; }

    /// <summary>From there to the car.</summary>
    protected abstract Vector2 Approach { get; }

    /// <summary>The light of its button.</summary>
    protected abstract SceneObject? Light { get; }

    protected override void Started()
    {
        SoundCtrl = new(this, Sound);
        SoundCtrl2 = new(this, Sound2, loop: true);
        WorldPosition = RestPlace;
        SaveCare.Of(this).Settle(Rest);
    }

    /// <summary>Comes to the car, and tells the washer when it is there.</summary>
    public void MoveToPosition() => running.Start(Come());

    protected void StartRun() => running.Start(Work());

    protected void MoveBack() => running.Start(GoBack());

    Steps Come()
    {
        SoundCtrl?.Play();
        yield return OpenWay();
        Travel(RestPlace + Approach, TravelTime);
        yield return TravelTime;
        SoundCtrl?.Stop();
        Arrive();
        if (Washer.Live() is { } washer) washer.isRedy = true;
    }

    Steps Work()
    {
        SoundCtrl2?.Set(true);
        Spray(true);
        BeginWork();
        foreach (var place in (Vector2[])[RestPlace + Approach + sweep, RestPlace + Approach])
        {
            Travel(place, SweepTime);
            yield return SweepTime;
        }
        SoundCtrl2?.Stop();
        SoundCtrl?.Play();
        Spray(false);
        EndWork();
        Travel(RestPlace, TravelTime);
        yield return TravelTime;
        SoundCtrl?.Stop();
        yield return CloseWay();
        Light.Live()?.Active = false;
        Washer.Live()?.Finish();
    }

    /// <summary>Called off, wherever it is.</summary>
    Steps GoBack()
    {
        Glide.Stop(this);
        if (Washer.Live() is not { } washer) yield break;
        washer.isGone = false;
        washer.SetButtonsActive(false);
        Spray(false);
        EndWork();
        SoundCtrl2?.Stop();
        var way = MathF.Abs(WorldPositionX - RestPlace.X);
        Travel(new(RestPlace.X, WorldPositionY), way / ReturnSpeed);
        yield return way / ReturnSpeed;
        SoundCtrl?.Play();
        Travel(RestPlace, TravelTime);
        yield return TravelTime;
        SoundCtrl?.Stop();
        yield return CloseWay();
        washer.isGone = true;
        washer.SetButtonsActive(true);
    }

    /// <summary>Machines move evenly.</summary>
    void Travel(Vector2 to, float time) => Glide.Place(this, Object, to, time, Ease.Linear);

    void Spray(bool on)
    {
        foreach (var jet in particle) jet.Live()?.Set(on);
    }

    /// <summary>A door before it, or a lid. Returns how long the tool waits for that.</summary>
    protected abstract float OpenWay();

    protected abstract float CloseWay();

    protected virtual void Arrive() { }

    protected virtual void BeginWork() { }

    protected virtual void EndWork() { }

    /// <summary>No save finds it at work.</summary>
    protected virtual void Rest()
    {
        running.Stop();
        Glide.Stop(this);
        Spray(false);
        EndWork();
        SoundCtrl?.Stop();
        SoundCtrl2?.Stop();
        WorldPosition = RestPlace;
    }
}
