/*
 * Raises the difficulty in steps during a turn and puts it back afterwards. Started notes the
 * game's speeds before any step is made; Begin runs StartLevels, which changes them through the
 * game's properties, and End restores the noted values.
 */
namespace Wrenfold.Custom;

/// <summary>Makes the moles quicker, step by step, as long as a turn lasts.</summary>
public sealed class WFCFrimble1WhacAMoleLevels : WFBehaviour
{
    public WFCFrimble1WhacAMole? game;
    public float changeValue = 0.1f;
    public int changeCount = 5;
    public float changeDelay = 10;
    float popupSpeed = 1, hideSpeed = 1, afkTime = 1, spawnIntervall = 1;
    readonly OneRun startLevels;

    public WFCFrimble1WhacAMoleLevels() => startLevels = new(this);

    protected override void Started()
    {
        if (game.Live() is not { } moles) return;
        (popupSpeed, hideSpeed, afkTime, spawnIntervall) = (moles.PopupSpeed, moles.HideSpeed, moles.AfkTime, moles.SpawnIntervall);
        moles.OnStartGame += Begin;
        moles.OnStopGame += End;
        // Uses the captured game, so the handlers leave the one they were added to even if the
        // field has changed.
        AtEnd(() =>
        {
            moles.OnStartGame -= Begin;
            moles.OnStopGame -= End;
        });
        // A save keeps the speeds as they are, and would make each day quicker than the last.
        SaveCare.Of(this).Settle(ResetValues);
    }

    void Begin(object sender) => startLevels.Start(StartLevels());

    Steps StartLevels()
    {
        // With the defaults, five steps 10 seconds apart take PopupSpeed from 1 to 1.5 and
        // SpawnIntervall from 1 to 0.5 in 50 seconds.
        for (var step = 0; step < changeCount; step++)
        {
            yield return changeDelay;
            if (game.Live() is not { } moles) yield break;
            moles.PopupSpeed += changeValue;
            moles.HideSpeed += changeValue;
            moles.AfkTime -= changeValue;
            moles.SpawnIntervall -= changeValue;
        }
    }

    void End(object sender)
    {
        // Stopped first, so that no further step follows the reset.
        startLevels.Stop();
        ResetValues();
    }

    void ResetValues()
    {
        if (game.Live() is { } moles) (moles.PopupSpeed, moles.HideSpeed, moles.AfkTime, moles.SpawnIntervall) = (popupSpeed, hideSpeed, afkTime, spawnIntervall);
    }
}
