namespace Wrenfold.Custom;

/// <summary>What shows that a car needs help: smoke, blinkers, a scratch, mud, and the places where funnels and clips belong.</summary>
public sealed class WFCGarageCarRepairTool : WFBehaviour
{
    readonly OneRun blinking;
    OwnedSound? mudSoundCtrl;

    public WFEInstantiateParticleSystem? smokePart;
    public SceneObject? blinkers;
    public SpriteDisplay? scretchClosed, scratchOpen;
    public WFCGarageCarMud? mud;

    /// <summary>They show where a tool belongs.</summary>
    public SpriteDisplay? gasFunel, oilFunel, redCharger, blackCharger;
    public WFSocket? gasFunnleSocket, oilFunnelSocket, redChargerSocket, blackChargerSocket;
    public SoundClip? mudSound;

    public WFCGarageCarRepairTool() => blinking = new(this);

    protected override void Started() => mudSoundCtrl = new(this, mudSound);

    public void StartSmokeParticle() => smokePart.Live()?.Set(true);

    public void StopSmokeParticle() => smokePart.Live()?.Set(false);

    public void StartBlinkers() => blinking.Start(Blinker(), WhileRunning.Ignore);

    public void StopBlinkers()
    {
        blinking.Stop();
        if (blinkers.Live() is { } light) light.Active = false;
    }

    public Steps Blinker()
    {
        while (blinkers.Live() is { } light)
        {
            light.Active = true;
            yield return 1;
            light.Active = false;
            yield return 1;
        }
    }

    public void MakeScratch()
    {
        if (scratchOpen.Live() is not { } scratch) return;
        scratch.Color = scratch.Color with { A = 1 };
        if (scretchClosed.Live() is { } twin) twin.Color = scratch.Color;
    }

    /// <summary>Drives through a puddle, for as long as it stands in it.</summary>
    public void MakeMudy()
    {
        mudSoundCtrl?.Set(true);
        if (mud.Live() is not { } layer) return;
        layer.mudy = 1;
        layer.UpdateMud();
    }

    public void DeactivatePreviews()
    {
        foreach (var place in (ReadOnlySpan<SpriteDisplay?>)[gasFunel, oilFunel, redCharger, blackCharger])
            if (place.Live() != null) place!.Sprite = null;
    }

    public void DroppAllRepairTools()
    {
        foreach (var place in (ReadOnlySpan<WFSocket?>)[gasFunnleSocket, oilFunnelSocket, redChargerSocket, blackChargerSocket]) place.Live()?.DiscardAll();
    }
}
