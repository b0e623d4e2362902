/*
 * Taps the daycare's season wheel round and checks after each turn that exactly one season and one
 * list show, both with the expected name. Two days run alike, and the second begins after a turn
 * that was cut short.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

public sealed class SeasonWheelTests() : InPlace("daycare")
{
    [Fact]
    public void EachTurnBringsTheNextSeasonAndLeavesTheShuttersAsTheyWere()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("LearnRoom");
            var wheel = The<WFCDaycareSeasonSelector>("season-wheel");
            var shutters = The<WFEClickObjectAnimation>("season-wheel/shutters");
            for (var turn = 1; turn <= 5; turn++)
            {
                if (turn == 3) finger.Tap(At("season-wheel/shutters")).Rest(0.5f);
                var edge = wheel.WorldPosition - new Vector2(0.5f, 0.5f);
                // A second tap during the turn counts for nothing.
                finger.Tap(edge).Rest(0.4f).Tap(edge).Rest(1.5f);
                // The wheel starts on spring, so turn 1 gives summer, and turn 4 gives 4 % 4 = 0,
                // spring again.
                var season = new[] { "spring", "summer", "autumn", "winter" }[turn % 4];
                Assert.Equal(season, Assert.Single(wheel.seasons, static view => view!.IsShown)!.Name);
                Assert.Equal(season, Assert.Single(wheel.lists, static friend => friend!.IsShown)!.Name);
                Assert.Equal(turn < 3, shutters.IsOpen());
            }
            // Opens the shutters again, since the first two turns of the next day expect them
            // open.
            finger.Tap(At("season-wheel/shutters")).Rest(0.5f);
            // The game closes while it turns.
            finger.Tap(wheel.WorldPosition - new Vector2(0.5f, 0.5f)).Rest(0.4f);
        }
    }
}
