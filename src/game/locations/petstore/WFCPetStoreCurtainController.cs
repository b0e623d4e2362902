namespace Wrenfold.Custom.Petstore;

/// <summary>A fitting room. Its curtains close for a moment, unless whoever is in there is of the kind that is on show.</summary>
public sealed class WFCPetStoreCurtainController : WFBehaviour
{
    const float Time = 0.5f, ClosedTime = 0.5f;

    /// <summary>Holds the left curtain and the right one.</summary>
    public RObject curtainParentRGO = new();

    /// <summary>The one on show stands at height 0.</summary>
    public Transform? mannequins;
    public SoundClip? curtainSound;

    readonly OneRun closing;

    public WFCPetStoreCurtainController() => closing = new(this);

    protected override void Started()
    {
        RefWait.When(this, Join, curtainParentRGO);
        SaveCare.Of(this).Settle(() =>
        {
            if (!closing.IsRunning) return;
            closing.Stop();
            Draw(false, 0);
        });
    }

    /// <summary>Whoever draws a curtain by hand has the last word.</summary>
    void Join()
    {
        foreach (var curtain in curtainParentRGO.Target!.AllBelow<WFClickableObject>()) Taps.Hear(this, curtain, closing.Stop, TapMoment.Release);
    }

    public void CloseCurtains()
    {
        if (Object.FirstBelow<WFEPetController>() is not { } pet || pet.bodyType != OnShow()?.bodyType) closing.Start(CloseForAMoment());
    }

    WFEPetMannequin? OnShow()
    {
        WFEPetMannequin? shown = null;
        if (mannequins.Live() is not { } stands) return shown;
        foreach (var stand in stands.Children)
            if (stand.LocalPosition.Y == 0) shown = stand.Object.First<WFEPetMannequin>();
        return shown;
    }

    Steps CloseForAMoment()
    {
        WFSoundManager.Instance?.Play(curtainSound, is3D: true, target: Transform);
        Draw(true, Time);
        yield return Time + ClosedTime;
        Draw(false, Time);
        yield return Time;
    }

    void Draw(bool closed, float time)
    {
        if (!closed) Object.First<WFCPetstoreCurtainSocket>()?.Open();
        foreach (var curtain in curtainParentRGO.Target.Live()?.AllBelow<WFECurtainSliding>() ?? [])
            curtain.DrawTo(closed ? curtain.maxFloat : curtain.minFloat, time, Ease.OutSine);
    }
}
