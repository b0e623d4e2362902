/*
 * Taps the stars, the lamps of the crown and the umbrella lamp, and reads the answer from which
 * objects are active or which particles play. The crown is watched over many frames, since its
 * patterns show in time and not in a single picture.
 */
using Wrenfold.Custom.BeautyContest;

namespace Wrenfold.Tests;

/// <summary>Lamps and stars that answer taps with more than one thing.</summary>
public sealed class StageLightTests() : InPlace("contest")
{
    static bool Sparkles(int star) => The<WFEInstantiateParticleSystem>($"star-{star}/sparkles").particleSys!.IsPlaying;

    [Fact]
    public void TheSeventhTapOnAStarMakesAllOfThemSparkle()
    {
        Open("Stage", 0);
        stage.Wait(2);
        var star = The<WFClickableObject>("stars/star-3");
        for (var tap = 1; tap <= 6; tap++) finger.Tap(star).Rest(0.3f);
        // Six taps make the tapped star sparkle and leave star 6 alone; after a pause, so that
        // those sparkles can end, the seventh sets off all seven stars.
        Assert.True(Sparkles(3) && !Sparkles(6));
        stage.Wait(3);
        finger.Tap(star).Rest(0.1f);
        Assert.All(Enumerable.Range(1, 7), static number => Assert.True(Sparkles(number)));
    }

    [Fact]
    public void TheCrownsLampsGoThroughThreePatternsAndRest()
    {
        Open("Stage");
        stage.Wait(2);
        var crown = The<WFCBeautyContestLightSequence>("things/bigcrown");
        int Lit() => crown.lights.Count(static lamp => lamp.Active);
        // Collects the different numbers of lit lamps over 180 frames, sorted. Lamps that blink
        // together give 0 and 23, whatever the rhythm.
        int[] Seen()
        {
            var counts = new HashSet<int>();
            for (var frame = 0; frame < 180; frame++)
            {
                stage.Frames(1);
                counts.Add(Lit());
            }
            return [.. counts.Order()];
        }
        // With 23 lamps: a run through every count from 0 to 23, two halves of 11 and 12 in turn,
        // all on or off, then dark. The fifth entry is the first again, so the fourth tap starts
        // the round anew.
        foreach (var expected in new[] { [.. Enumerable.Range(0, 24)], [11, 12], [0, 23], [0], Enumerable.Range(0, 24).ToArray() })
        {
            Assert.Equal(expected, Seen());
            finger.Tap(crown.WorldPosition + new Vector2(0, 3)).Rest(0.1f);
        }
    }

    [Fact]
    public void AnUmbrellaOpensUnlitAndIsTheSameTheNextDay()
    {
        Open("PhotoStudio", 0);
        stage.Wait(2);
        Press("button-lamp");
        Assert.Equal("umbrella-closed", Shown());
        Press("button-open");
        Assert.Equal("unlit", Shown());
        Press("button-lamp");
        Assert.Equal("lit", Shown());
        Open("PhotoStudio", 0);
        stage.Wait(2);
        Assert.Equal("lit", Shown());
        // Closes and opens the lit umbrella: shutting it puts the lamp out, so it comes back
        // unlit.
        Press("button-open");
        Press("button-open");
        Assert.Equal("unlit", Shown());

        void Press(string button) => finger.Tap(The<WFClickableObject>($"softlight/{button}")).Rest(0.3f);
        // Exactly one of the three looks may be active; Assert.Single fails otherwise and returns
        // its name.
        static string Shown() => Assert.Single(new[] { "umbrella-closed", "unlit", "lit" }, static look => The<Transform>($"softlight/{look}").Object.Active);
    }
}
