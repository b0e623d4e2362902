/*
 * Breaks the two pinatas by tap and by bat, round after round, and counts the sweets that come
 * out. Fish and Star give the points to hit, and the rounds end by turns with a long wait or with
 * a reopening, since a broken pinata must come back in both ways. The bat is dragged across the
 * pinata while the finger stays down, and must hang straight again afterwards.
 */
using Wrenfold.Custom;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

public sealed class PinataTests() : InPlace("bakery")
{
    static Vector2 Fish => At("PartyRoom/things/pinata");
    static Vector2 Star => At("PartyRoom/things/starpinata") + new Vector2(0, 1.8f);

    /// <summary>
    /// Counts those between heights 0 and 8, both ends excluded, so sweets kept outside that band
    /// are left out.
    /// </summary>
    static int SweetsAbout => Scenes.All<WFEFoodItem>().Count(food => food.Name.StartsWith("pinata-") && food.WorldPosition.Y is > 0 and < 8);

    [Fact]
    public void TheFishBurstsAtTheFourthTapAgainAndAgain()
    {
        Open("PartyRoom");
        for (var day = 0; day < 6; day++)
        {
            for (var tap = 0; tap < 4; tap++)
            {
                // Checked before every tap, so a fish that bursts at the third one fails here.
                Assert.True(Shows("pinata/fish"));
                finger.Tap(Fish).Rest(2.5f);
            }
            Assert.False(Shows("pinata/fish"));
            Assert.InRange(SweetsAbout, 5, 16);
            if (day % 2 == 0) stage.Wait(15);
            else Open("PartyRoom");
        }
    }

    [Fact]
    public void TheFishSwingsAwayFromAFinger()
    {
        Open("PartyRoom");
        foreach (var side in new[] { -0.6f, 0.6f })
        {
            finger.Tap(Fish + new Vector2(side, 0)).Rest(0.4f);
            // The product is negative when the fish went to the side away from the tap. With a
            // side of 0.6 it must have moved by more than 0.17, as 0.1 / 0.6 is about 0.167.
            Assert.True((At("pinata/fish").X - Fish.X) * side < -0.1f);
            // The fish has to hang still before the other side is tried, or the old swing would
            // count.
            stage.Wait(8);
        }
    }

    [Fact]
    public void ThreeBlowsOfTheBatAreEnoughAlsoAfterANightInMidSwing()
    {
        Open("PartyRoom");
        Blow(0.5f);
        // A quick hand comes to rest at once.
        stage.Wait(2);
        Blow(0.02f);
        // Closes the game straight after the second blow, so both the crack and the bat's rest,
        // checked at the start of the next Blow, come from the reopened room.
        Open("PartyRoom");
        Assert.True(Shows("pinata/fish/crack"));
        Blow(0.5f);
        Assert.False(Shows("pinata/fish"));

        void Blow(float time)
        {
            var bat = Thing("pinata-bat");
            Assert.Equal(0, bat.Sprites!.LocalRotation);
            // The path ends a little beyond the fish, so the bat passes through it; time sets how
            // quick the hand is.
            finger.Down(MiddleOf(bat)).Rest(0.2f).Move(Fish + new Vector2(0.5f, 0), time).Rest(0.2f).Up();
        }
    }

    [Fact]
    public void TheStarGivesOneForATapAndHasEnoughForEver()
    {
        Open("PartyRoom");
        for (var day = 0; day < 4; day++)
        {
            for (var tap = 0; tap < 3; tap++) finger.Tap(Star).Rest(1);
            Assert.False(Shows("hanging/star"));
            Assert.True(The<WFEInstantiateParticleSystem>("starpinata/burst").particleSys!.IsPlaying);
            if (day % 2 == 0) stage.Wait(15);
            else Open("PartyRoom");
            Assert.True(Shows("hanging/star"));
            // Four rounds leave no more than twelve sweets about, so the star goes on giving while
            // the number stays bounded.
            Assert.InRange(Scenes.All<WFEFoodItem>().Count(food => food.Name.StartsWith("star-sweet")), 7, 12);
        }
    }

    [Fact]
    public void ABatOpensTheStarToo()
    {
        Open("PartyRoom");
        for (var day = 0; day < 2; day++)
        {
            for (var blow = 0; blow < 3; blow++)
            {
                Assert.True(Shows("hanging/star"));
                finger.Down(MiddleOf(Thing("pinata-bat"))).Rest(0.2f).Move(Star + new Vector2(0.4f, 0), 0.5f).Rest(0.3f).Up().Rest(1);
            }
            Assert.False(Shows("hanging/star"));
            Assert.Equal(0, Thing("pinata-bat").Sprites!.LocalRotation);
            // Gives the star time to come back, which the first check of the next round needs.
            stage.Wait(15);
        }
    }
}
