namespace Wrenfold.Custom.Airport;

/// <summary>A pull at the lever sends its hose out, and the next one brings it in. Once after each arrival it gives its fuel away, bar by bar.</summary>
public sealed class WFCAirportFuelTruck : WFBehaviour
{
    const float OutTime = 1.5f, InTime = 1.6f, BarTime = 1;

    /// <summary>The trunk has come to rest a little before the lever answers again.</summary>
    const float InSoundTime = 1.25f;
    const int HalfAt = 1, EmptyAt = 4;

    public WFClickableObject? lever;

    /// <summary>"Play" sends the hose out, "PlayReversed" brings it in.</summary>
    public AnimatorComponent? animator;
    public SpriteDisplay? fuelGaugeBig;

    /// <summary>Full, half and empty.</summary>
    public Sprite[] fuelGaugeSprites = [];
    public SceneObject[] fuelGaugeSmall = [];
    public SoundClip? depleteFuelSound, hoseGoOutSound, emptyDingSound, fuelPumpingSound;

    /// <summary>The next pull sends the hose out.</summary>
    public bool goOut = true;

    /// <summary>Since it was full.</summary>
    public int timesFilled;

    readonly OneRun pumping;
    readonly WorkLock moving;
    OwnedSound? depleteSound, hoseSound, emptySound, pumpingSound;

    public WFCAirportFuelTruck() => (pumping, moving) = (new(this), new(this));

    protected override void Started()
    {
        (depleteSound, hoseSound, emptySound, pumpingSound) = (new(this, depleteFuelSound), new(this, hoseGoOutSound, loop: true), new(this, emptyDingSound), new(this, fuelPumpingSound, loop: true));
        Taps.Hear(this, lever, PulledLever);
        FillUnseen();
        var home = WFGeneralGameManager.Instance?.RoomNear(WorldPositionX)?.RoomName;
        _ = new InRoom(this, room => room == home, shows =>
        {
            if (!shows) FillUnseen();
        });
    }

    /// <summary>Nobody looks while it is filled again, for which its hose has to be in.</summary>
    void FillUnseen()
    {
        pumping.Stop();
        if (!goOut) animator!.Play("In", 1);
        goOut = true;
        ResetGauge();
    }

    void PulledLever()
    {
        if (moving.Busy) return;
        if (!goOut)
        {
            HoseGoIn();
            return;
        }
        timesFilled++;
        goOut = false;
        animator!.Set("PlayReversed", false);
        animator.Trigger("Play");
        pumping.Start(SendOut());
    }

    Steps SendOut()
    {
        yield return Wait.Inner(MoveHose(OutTime, OutTime));
        if (timesFilled <= 1) yield return Wait.Inner(DepleteFuel());
    }

    Steps MoveHose(float time, float soundTime)
    {
        moving.For(time, lever.Live()?.EventCollider);
        hoseSound!.Play();
        try
        {
            yield return soundTime;
        }
        finally
        {
            hoseSound.Stop();
        }
    }

    Steps DepleteFuel()
    {
        pumpingSound!.Play();
        try
        {
            for (var bar = 0; bar < fuelGaugeSmall.Length; bar++)
            {
                yield return BarTime;
                depleteSound!.Play();
                fuelGaugeSmall[bar].Active = false;
                if (bar == HalfAt) fuelGaugeBig!.Sprite = fuelGaugeSprites[1];
                if (bar != EmptyAt) continue;
                emptySound!.Play();
                fuelGaugeBig!.Sprite = fuelGaugeSprites[2];
            }
        }
        finally
        {
            pumpingSound.Stop();
        }
    }

    public void ResetGauge()
    {
        timesFilled = 0;
        foreach (var bar in fuelGaugeSmall) bar.Active = true;
        fuelGaugeBig!.Sprite = fuelGaugeSprites[0];
    }

    /// <summary>Nothing if it is in already.</summary>
    public void HoseGoIn()
    {
        if (goOut) return;
        goOut = true;
        animator!.Trigger("PlayReversed");
        pumping.Start(MoveHose(InTime, InSoundTime));
    }
}
