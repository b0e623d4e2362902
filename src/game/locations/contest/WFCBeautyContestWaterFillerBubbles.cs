/*
 * Ties the first particle effect below to the filler's start and stop events, and does nothing if
 * either is missing.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>Bubbles rise in the dispenser while it fills a cup.</summary>
public sealed class WFCBeautyContestWaterFillerBubbles : WFBehaviour
{
    public WFEWaterFiller? waterFiller;

    protected override void Started()
    {
        if (waterFiller.Live() is not { } filler || Object.FirstBelow<ParticleEffect>() is not { } bubbles) return;
        // Kept in variables because taking a handler off needs the same delegate that was added.
        Delegate start = _ => bubbles.Play(), stop = _ => bubbles.Stop();
        filler.OnStartFill += start;
        filler.OnStopFill += stop;
        AtEnd(() =>
        {
            filler.OnStartFill -= start;
            filler.OnStopFill -= stop;
        });
    }
}
