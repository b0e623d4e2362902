namespace Wrenfold.Custom.Hospital;

/// <summary>A bottle of gas with a flat balloon at its nozzle. A tap on the valve fills that and lets it go, and the next one comes.</summary>
public sealed class WFCBalloonTank : WFBehaviour
{
    const float FillTime = 2, Lift = 0.1f;

    /// <summary>The nozzle.</summary>
    public Transform? target;
    public SoundClip? sound;

    /// <summary>How a flat balloon hangs there.</summary>
    public float startRot = 270;

    /// <summary>The valve, closed and open.</summary>
    public RObject knob1 = new(), knob2 = new();

    readonly WorkLock filling;
    OwnedSound? gas;
    WFClickableObject? clickable;

    public WFCBalloonTank() => filling = new(this);

    WFCHospitalBalloon? Balloon => target.Live()?.Object.FirstBelow<WFCHospitalBalloon>();

    protected override void Started()
    {
        SetKnob(false);
        gas = new(this, sound);
        FillFromCildren(out clickable);
        Taps.Hear(this, clickable, HandlePointerDown);
        HandOut.Of(this, Object.FirstOwn<WFConstantSpawner>())?.OnOut(_ => Dress());
        Dress();
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void Dress()
    {
        if (Balloon is not { } balloon) return;
        balloon.Blow(0);
        if (balloon.skin.Live() is { } skin) skin.LocalAngles = skin.LocalAngles with { Z = startRot };
    }

    void HandlePointerDown()
    {
        if (filling.Busy || Balloon is not { IsFlat: true } balloon) return;
        SetKnob(true);
        gas?.Play();
        filling.Take(clickable);
        Glide.Value(this, 0, 1, share => Swell(balloon, share), FillTime, Ease.OutElastic, () => SetFreeBalloon(balloon));
    }

    void Swell(WFCHospitalBalloon balloon, float share)
    {
        if (balloon.Live() == null) return;
        balloon.Blow(share);
        // The shorter way up.
        var way = startRot > 180 ? startRot - 360 : startRot;
        if (balloon.skin.Live() is { } skin) skin.LocalAngles = skin.LocalAngles with { Z = way * (1 - share) };
    }

    void SetFreeBalloon(WFCHospitalBalloon balloon)
    {
        SetKnob(false);
        gas?.Stop();
        filling.Release();
        if (balloon.Live() == null) return;
        Swell(balloon, 1);
        balloon.SetFree(Lift);
        if (balloon.Object.First<WFDraggableObject>() is { CurrentSocketParent: { } nozzle } thing) nozzle.Discard(thing);
    }

    void SetKnob(bool open) => OneShown.Either(!open, knob1.Target, knob2.Target);
}
