/*
 * Joins hammer, aim and score through their events. Taking the hammer starts the aim and clears
 * the score, and a reset without a hit stops the aim. A hit locks the hit area, freezes the aim
 * and lets the score grow by the aim's power. When the score has shrunk again, its onFinish opens
 * the area and sends the aim down.
 */
namespace Wrenfold.Custom;

/// <summary>A strength tester. The aim runs while somebody holds the hammer; a hit stops it, and as many lights go on.</summary>
public sealed class WFCFrimble1HammerGameMachine : WFBehaviour
{
    public WFCFrimble1HammerGameAim? aim;
    public WFCFrimble1HammerGameHammer? hammer;
    public WFCFrimble1HammerGameScore? score;

    /// <summary>Takes no hammer until a hit has been shown.</summary>
    public WFSocket? hitArea;
    public WFCMallButton? button;
    readonly WorkLock work;

    public WFCFrimble1HammerGameMachine() => work = new(this);

    protected override void Started()
    {
        if (hammer.Live() is { } tool)
        {
            tool.onTakeHammer += Hammer_OnTake;
            tool.onResetHammer += Hammer_OnReset;
            tool.onHitHammer += Hammer_OnHit;
            AtEnd(() =>
            {
                tool.onTakeHammer -= Hammer_OnTake;
                tool.onResetHammer -= Hammer_OnReset;
                tool.onHitHammer -= Hammer_OnHit;
            });
        }
        else Log.Error($"Hammer is {hammer}", this);
        if (score.Live() is not { } bar) return;
        bar.onFinish += Score_onFinish;
        AtEnd(() => bar.onFinish -= Score_onFinish);
    }

    void Hammer_OnTake()
    {
        aim.Live()?.SetEnabled(true);
        score.Live()?.ResetImmediate();
    }

    void Hammer_OnReset() => aim.Live()?.SetEnabled(false);

    void Hammer_OnHit()
    {
        work.Release();
        if (hitArea.Live() is { } area) work.Take([.. area.Object.All<Collider>()]);
        // Paused, not stopped, because StopMove would send the aim down while its place is the
        // power to be shown.
        aim.Live()?.PauseMove();
        button.Live()?.PlayAnimation();
        score.Live()?.PlayAnimation(GetHitPower());
    }

    public float GetHitPower() => aim.Live()?.Power ?? 0;

    void Score_onFinish()
    {
        // A hammer taken up early has already started the aim again, and the old score finishes
        // only after that. Stopping here would then end the new run.
        if (hammer.Live()?.Draggable is not { IsMoving: true }) aim.Live()?.StopMove();
        work.Release();
    }
}
