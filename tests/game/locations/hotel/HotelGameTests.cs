/*
 * Plays the mole table, the strength tester and the cannon on the terrace, and leaves fingerprints
 * on a window of the upper hall. The tests hold or tap with a simulated finger, let game time pass
 * and read scores, lamps, balls or angles. Rests are matched to how long a game takes to show or
 * reset its result, so changing a duration in a game can break them.
 */
using Wrenfold.Custom.Hotel;

namespace Wrenfold.Tests;

/// <summary>The games on the terrace of the hotel, and its window that keeps prints.</summary>
public sealed class HotelGameTests() : InPlace("hotel")
{
    /// <summary>
    /// Each day sweeps the held hammer over the five holes six times, 0.25 seconds per hole and 7.5
    /// in all, which is enough to hit some mole. The second Open comes while the finger is still
    /// down and the game is running, and must nevertheless start at "000".
    /// </summary>
    [Fact]
    public void AHammerFindsTheMolesAndPlaysAgainTheNextDay()
    {
        for (var day = 0; day < 2; day++)
        {
            Open("GameTerrace", 0);
            var score = The<WorldText>("mole-table/score");
            Assert.Equal("000", score.Text);
            finger.Tap(At("mole-table/button")).Rest(0.3f);
            var hammer = Thing("hammer");
            finger.Down(MiddleOf(hammer)).Rest(0.2f);
            for (var round = 0; round < 6; round++)
                for (var hole = 1; hole <= 5; hole++) finger.Move(At($"mole-{hole}/hole") + new Vector2(0, 0.3f), 0.15f).Rest(0.1f);
            Assert.NotEqual("000", score.Text);
            // Closed in the middle of the game, with the hammer in the air.
        }
        // After the release the rest lets the running game end. The score must then be cleared and
        // the hammer free to be moved again.
        finger.Up().Rest(50);
        Assert.Equal("000", The<WorldText>("mole-table/score").Text);
        Assert.False(Thing("hammer").lockPosition);
    }

    /// <summary>
    /// Setting testnum fixes the strength in advance. A blow of 3 must give "300" and three active
    /// rows, one of 10 "1000" and ten.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(10)]
    public void ABlowLightsAsManyLampsAsItIsStrong(int strength)
    {
        Open("GameTerrace", 0.3f);
        var tester = The<WFCHammerGame>("strong-palm");
        tester.testnum = strength;
        var hammer = Thing("hammer");
        for (var blow = 0; blow < 2; blow++)
        {
            // The rest grows with the strength, 1 second for 3 and 1.7 for 10, so that the count
            // has finished before it is read but has not yet been cleared.
            finger.Down(MiddleOf(hammer)).Rest(0.2f).Move(At("strong-palm/pad"), 0.3f).Rest(0.7f + 0.1f * strength);
            Assert.Equal($"{strength * 100}", tester.score!.Text);
            Assert.Equal(strength, tester.rows.Count(static row => row.Active));
            // Moving the hammer off the pad and waiting resets the score, without which the second
            // blow would not start from zero.
            finger.Rest(1).Move(At("strong-palm/pad") + new Vector2(2.5f, -0.5f)).Up().Rest(5);
            Assert.Equal("000", tester.score.Text);
        }
    }

    [Fact]
    public void AHammerStrikesAlsoWhenAQuickHandRestsOnTheDrumAtOnce()
    {
        Open("GameTerrace", 0.3f);
        var tester = The<WFCHammerGame>("strong-palm");
        tester.testnum = 3;
        // The way to the pad takes only 0.02 seconds, against 0.3 in the test above, so the hammer
        // is on the drum almost at once and the blow must still count.
        finger.Down(MiddleOf(Thing("hammer"))).Rest(0.25f).Move(At("strong-palm/pad"), 0.02f).Rest(1.2f);
        Assert.Equal("300", tester.score!.Text);
    }

    [Fact]
    public void TheCannonFiresThreeToSixBallsAndThenAgain()
    {
        Open("GameTerrace", 0.6f);
        for (var volley = 0; volley < 3; volley++)
        {
            // Balls come and go during a volley, so a set gathers the distinct ones from thirty
            // looks, 0.1 seconds apart. A single count could miss some.
            var seen = new HashSet<WFCCannonBall>();
            finger.Tap(At("puffer-cannon/button"));
            for (var time = 0; time < 30; time++)
            {
                stage.Wait(0.1f);
                seen.UnionWith(Scenes.All<WFCCannonBall>());
            }
            Assert.InRange(seen.Count, 3, 6);
            stage.Wait(3);
            Assert.Empty(Scenes.All<WFCCannonBall>());
        }
    }

    [Fact]
    public void TheCannonGoesOnFromWhereItPointedYesterday()
    {
        Open("GameTerrace", 0.6f);
        var handle = At("puffer-cannon/barrel/handle");
        finger.Down(handle).Rest(0.2f).Move(handle - new Vector2(1, 0), 0.4f).Up();
        var aim = The<Transform>("puffer-cannon/barrel").LocalAngles.Z;
        Assert.InRange(aim, 20, 60);
        Open("GameTerrace", 0.6f);
        Assert.Equal(aim, The<Transform>("puffer-cannon/barrel").LocalAngles.Z, 0.1f);
        // A pull of only 0.01 may turn the barrel by no more than 3 degrees, so the drag has to go
        // on from the kept angle and not jump to a fresh one.
        finger.Down(handle).Rest(0.2f).Move(handle - new Vector2(0.01f, 0), 0.1f).Up();
        Assert.Equal(aim, The<Transform>("puffer-cannon/barrel").LocalAngles.Z, 3f);
    }

    /// <summary>
    /// A second finger rests on the sky before the first takes the handle. Moving it later must
    /// leave the barrel's angle as it was.
    /// </summary>
    [Fact]
    public void TheCannonFollowsTheFingerThatHoldsItAndNoOther()
    {
        Open("GameTerrace", 0.6f);
        var (other, barrel, handle) = (stage.Finger(1), The<Transform>("puffer-cannon/barrel"), At("puffer-cannon/barrel/handle"));
        var sky = handle + new Vector2(3, 4);
        other.Down(sky).Rest(0.2f);
        finger.Down(handle).Rest(0.2f).Move(handle - new Vector2(0.3f, 0));
        var aim = barrel.LocalAngles.Z;
        Assert.InRange(aim, 30, 50);
        other.Move(sky + new Vector2(0.5f, 0));
        Assert.Equal(aim, barrel.LocalAngles.Z, 0.1f);
    }

    [Fact]
    public void PrintsStayOnThePaneAndFade()
    {
        Open("UpperHall", 1);
        var pane = The<WFCWindowClick>("sea-window");
        var glass = pane.Object.First<BoxCollider>()!.Bounds;
        // Taps just 0.05 inside the corner, where a print centred on the finger could stick out.
        // The edges checked below must keep to the glass within one or two hundredths.
        finger.Tap(new Vector2(glass.Left + 0.05f, glass.Top - 0.05f)).Rest(0.2f);
        var print = pane.Object.AllBelow<SpriteDisplay>().Single(static one => one.Name.StartsWith("fingerprint"));
        Assert.InRange(print.Bounds.Left, glass.Left - 0.01f, glass.Left + 0.02f);
        Assert.InRange(print.Bounds.Top, glass.Top - 0.02f, glass.Top + 0.01f);
        stage.Wait(pane.delay + 1);
        // Once the pane's own delay has passed, Live gives null for the print, so it has been
        // removed and not just made invisible.
        Assert.True(print.Live() == null);
    }
}
