using Wrenfold.Custom.Cinema;

namespace Wrenfold.Tests;

/// <summary>The stage where one pull makes another time of the day.</summary>
public sealed class MagicStageTests() : InPlace("cinema")
{
    [Fact]
    public void ItIsDayForAsLongAsNobodyPullsAgain()
    {
        Open("MagicRoom", 0);
        AssertTime(day: false);
        finger.Tap(At("day-lever") + new Vector2(0, 0.5f)).Rest(0.5f);
        AssertTime(day: false);
        // The game closes behind the shut curtain.
        Open("MagicRoom", 0);
        AssertTime(day: true);
        foreach (var day in new[] { false, true })
        {
            finger.Tap(At("day-lever") + new Vector2(0, 0.5f)).Rest(1).Tap(At("day-lever") + new Vector2(0, 0.5f)).Rest(2.5f);
            AssertTime(day);
        }
    }

    [Fact]
    public void TheBallIsPulledToTheOtherSideAndBack()
    {
        Open("MagicRoom", 0);
        var (night, day) = (At("day-lever") + new Vector2(0.82f, 1.73f), At("day-lever") + new Vector2(-0.9f, 1.73f));
        finger.Down(night).Move(day, 0.2f).Up().Rest(3.5f);
        AssertTime(day: true);
        finger.Down(day).Move(night, 0.2f).Up().Rest(3.5f);
        AssertTime(day: false);
    }

    [Fact]
    public void WhoAsksForTheNightHasItAlsoTomorrow()
    {
        Open("MagicRoom", 0);
        var lever = The<WFCCinemaChangeScene>("day-lever");
        lever.ChangeScene();
        stage.Wait(0.5f);
        lever.darkEnable();
        stage.Wait(3);
        AssertTime(day: false);
        Open("MagicRoom", 0);
        AssertTime(day: false);
    }

    static void AssertTime(bool day)
    {
        Assert.Equal(day, At("MagicRoom/things/day").X < 1000);
        Assert.Equal(!day, At("MagicRoom/things/night").X < 1000);
    }
}
