namespace Wrenfold.Custom.Grandparents;

/// <summary>
/// The old wire of the house. Now and then it snaps, and all is dark until somebody touches it. Then a ghost comes and
/// says thank you.
/// </summary>
public sealed class WFCGrandparentsBreakingWire : WFBehaviour
{
    const float SparkPause = 3, Visit = 10;

    public Transform? ghost, wire;
    public WFEInstantiateParticleSystem? sparksParticle;

    /// <summary>How it looks whole and broken.</summary>
    public SceneObject? powerOn, powerOff;
    public RObject lightsManager = new();
    public bool isBroken;
    public SoundClip? powerBlockConnections, electroZapSound, ghostHowl;

    /// <summary>Seconds until it snaps: the least at first, then anything between.</summary>
    public float minTimeBreak, maxTimeBreak;
    [Unsaved] public WFClickableObject? clickable;

    WFCGrandparentsLightSwitchManager? Lights => lightsManager.Target?.First<WFCGrandparentsLightSwitchManager>();

    protected override void Started()
    {
        clickable = wire.Live()?.Object.First<WFClickableObject>();
        Taps.Hear(this, clickable, Repair, TapMoment.Release);
        SetWires(isBroken);
        // A save tells of the power cut, but not of the sparks.
        RefWait.When(this, () => BreakIn(Lights is { ExternalFactor: true } ? 0 : minTimeBreak), lightsManager);
        SaveCare.Of(this).Settle(EndVisit);
    }

    void BreakIn(float seconds)
    {
        CancelCalls();
        CallLater(nameof(BreakTheWire), seconds);
    }

    public void BreakTheWire()
    {
        isBroken = true;
        SetExternalFactor(true);
        SetWires(true);
        CallLater(nameof(ElectroZapParticleSound), 0.02f);
    }

    public void ElectroZapParticleSound()
    {
        sparksParticle.Live()?.Play();
        WFSoundManager.Instance?.Play(electroZapSound, is3D: true, target: Transform, distance: 0.7f);
        CallLater(nameof(ElectroZapParticleSound), SparkPause);
    }

    void Repair()
    {
        if (!isBroken) return;
        isBroken = false;
        SetExternalFactor(false);
        SetWires(false);
        sparksParticle.Live()?.Set(false);
        WFSoundManager.Instance?.Play(powerBlockConnections, is3D: true, target: Transform);
        BreakIn(Chance.Float(minTimeBreak, maxTimeBreak));
        if (ghost.Live() is not { } visitor) return;
        visitor.Object.Active = true;
        Run(SpookingAround());
    }

    public void SetWires(bool state) => OneShown.Either(state, powerOff, powerOn);

    public void SetExternalFactor(bool state)
    {
        if (Lights is not { } manager) return;
        manager.ExternalFactor = state;
        foreach (var light in manager.lights) light.Live()?.externalFactor = state;
    }

    public Steps SpookingAround()
    {
        var (place, end) = (ghost!.Position, Clock.Now + Visit);
        WFSoundManager.Instance?.Play(ghostHowl, is3D: true, target: Transform);
        for (var phase = 0.5f; Clock.Now < end; phase += 2 * Clock.FrameTime)
        {
            ghost.Position = place with { Y = place.Y + MathF.Sin(phase) - 0.5f };
            yield return Wait.Frame;
        }
        ghost.Object.First<WFCGrandparentsGhostClicked>()?.SettingMotion();
    }

    /// <summary>Nobody floats about overnight.</summary>
    void EndVisit()
    {
        StopAll();
        ghost.Live()?.Object.First<WFCGrandparentsGhostClicked>()?.Leave();
    }
}
