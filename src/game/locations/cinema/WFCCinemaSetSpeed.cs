namespace Wrenfold.Custom.Cinema;

/// <summary>The lever of the projector: as a snail, as a rabbit, as a rocket. A projector that races for three seconds begins to burn.</summary>
public sealed class WFCCinemaSetSpeed : WFInteractive
{
    public const int TooFast = 3;
    const float Patience = 3;

    static readonly string[] states = ["Right", "Left", "Middle"];

    public WFCCinemaProjector? tp;
    public WFEFire? fire;
    public WFEInstantiateParticleSystem[] smokes = [];

    /// <summary>From 1 to 3.</summary>
    public int stateNr = 1;

    protected override void Started()
    {
        SaveCare.Of(this).Settle(CancelCalls);
        ShowLever(1);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        stateNr = stateNr % TooFast + 1;
        PullTheLever();
    }

    public void PullTheLever()
    {
        ShowLever(0);
        if (tp.Live() is not { isOn: true } projector) return;
        projector.Show();
        StartProjecting();
    }

    public void StartProjecting()
    {
        CancelCalls(nameof(ProjectorExplosion));
        if (stateNr == TooFast) CallLater(nameof(ProjectorExplosion), Patience);
    }

    public void ProjectorExplosion()
    {
        if (tp.Live() is not { isOn: true } projector) return;
        WFCDebugLogDisplayer.OwnPrinter("fireis on", this);
        foreach (var smoke in smokes) smoke.Live()?.Play();
        fire.Live()?.FireUp();
        projector.ShutDownProjector();
    }

    void ShowLever(float from) => Object.First<AnimatorComponent>()?.Play(states[Math.Clamp(stateNr, 1, TooFast) - 1], from);
}
