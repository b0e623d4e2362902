/*
 * Each star found below at the start gets the same handler on OnCounterReached, so one star's
 * signal plays the particles of all that are still live; the end takes the handlers off again.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>When one star has had its seventh tap, all of them sparkle.</summary>
public sealed class WFCBeautyContestStageStarsManager : WFBehaviour
{
    List<WFCBeautyContestClickableStar> stars = [];

    protected override void Started()
    {
        stars = Object.AllBelow<WFCBeautyContestClickableStar>();
        foreach (var star in stars)
        {
            star.OnCounterReached += PlayAllParticleSystems;
            AtEnd(() => star.OnCounterReached -= PlayAllParticleSystems);
        }
    }

    void PlayAllParticleSystems(object sender)
    {
        foreach (var star in stars) star.Live()?.PlayParticleSystem();
    }
}
