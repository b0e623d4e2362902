/*
 * Sets MirrorX from the start and stop events of a water filler: disabledFlipState is the value at
 * rest, and its opposite holds while the particles run.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>Turns round while a tap pours.</summary>
public sealed class WFCBeautyContestFlipSpriteX : WFBehaviour
{
    public WFEWaterFiller? rWaterFillerComponent;
    public SpriteDisplay? rSpriteToFlip;
    public bool disabledFlipState;

    protected override void Started()
    {
        if (rWaterFillerComponent.Live() is not { } filler || rSpriteToFlip.Live() is not { } picture) return;
        // Kept in locals so that AtEnd takes off the same delegates that were added.
        Delegate start = _ => picture.MirrorX = !disabledFlipState, stop = _ => picture.MirrorX = disabledFlipState;
        filler.OnStartParticle += start;
        filler.OnStopParticle += stop;
        AtEnd(() =>
        {
            filler.OnStartParticle -= start;
            filler.OnStopParticle -= stop;
        });
    }
}
