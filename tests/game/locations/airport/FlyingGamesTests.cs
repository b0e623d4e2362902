/*
 * Plays the radar table's landing game and the toy plane's ring flight through to their ends.
 * Radar tests begin with StartRadar, which leaves a round running, and those about a single craft
 * go on with Only, which clears the sky around it. They set planeCount, speed and positions
 * directly, so that the outcome does not hang on where craft happen to appear. The toy plane's
 * test stands alone and steers by watching the rings.
 */
using Wrenfold.Custom.Airport;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>The radar table of the tower, and the toy plane beside the check-in.</summary>
public sealed class FlyingGamesTests() : InPlace("airport")
{
    static WCFAirportControlRoomMiniGame Radar => The<WCFAirportControlRoomMiniGame>("radar-game");

    /// <summary>
    /// The game's own list and not a copy, so it changes while craft come, land or are removed.
    /// </summary>
    static List<WFCAirportControlRoomMinigamePlane> Craft => WFCAirportControlRoomMinigamePlane.planes;

    void StartRadar()
    {
        Open("ControlRoom", 1);
        stage.Wait(1);
        finger.Tap(MiddleOf(The<WFClickableObject>("radar-table")));
        stage.Wait(1);
        Assert.True(Radar.isPlaying);
    }

    /// <summary>One alone in the air, and where it is.</summary>
    WFCAirportControlRoomMinigamePlane Only(WFCAirportLandZone.ZoneType kind, Vector2 place)
    {
        // Which kind comes next is not up to the test, so it waits up to 90 seconds for the wanted
        // one.
        stage.WaitUntil(() => Craft.Exists(one => one.compatibleLandingZone == kind), atMost: 90);
        // With a limit of 0 no further craft joins the one that is kept.
        Radar.planeCount = 0;
        var mine = Craft.Find(one => one.compatibleLandingZone == kind)!;
        // Goes through a copy, since removing a craft may change the list during the loop.
        foreach (var other in Craft.ToArray())
            if (other != mine) other.Object.Remove();
        // The place is set only after this wait, so the caller finds the craft exactly there.
        stage.Wait(4);
        mine.WorldPosition = place;
        return mine;
    }

    /// <summary>
    /// The two numbers after the goal are the craft's start as seen from it, so -2, 0 begins two
    /// units to the left. The last is the length of the drag in seconds: even a swipe of 0.05 must
    /// lead the craft.
    /// </summary>
    [Theory]
    [InlineData(WFCAirportLandZone.ZoneType.Helipad, "helipad", -2, 0, 0.5f)]
    [InlineData(WFCAirportLandZone.ZoneType.LandingPad, "runway-rose", -3.2f, -0.8f, 0.5f)]
    [InlineData(WFCAirportLandZone.ZoneType.LandingPad, "runway-rose", -3.2f, -0.8f, 0.1f)]
    [InlineData(WFCAirportLandZone.ZoneType.LandingPad, "runway-rose", -3.2f, -0.8f, 0.05f)]
    public void ACraftLandsWhereTheFingerLeadsItAndThePointsAreKept(WFCAirportLandZone.ZoneType kind, string goal, float x, float y, float seconds)
    {
        StartRadar();
        var target = At("radar-game/" + goal);
        var craft = Only(kind, target + new Vector2(x, y));
        finger.Drag(craft.WorldPosition, target, seconds);
        // A mere tap leaves it its way.
        finger.Tap(craft.WorldPosition);
        stage.Wait(12);
        Assert.Equal(1, Radar.score);
        Assert.DoesNotContain(craft, Craft);

        // The game is closed meanwhile.
        Open("ControlRoom", 1);
        // After loading, the round and its craft are gone, but the top score is kept.
        stage.Wait(1);
        Assert.Empty(Craft);
        Assert.False(Radar.Object.Active);
        Assert.Equal(1, Preferences.Int("topScore"));
    }

    [Fact]
    public void AFullSkyLeavesTimeAfterALandingBeforeTheNextOneComes()
    {
        StartRadar();
        Radar.planeCount = 2;
        stage.WaitUntil(static () => Craft.Count == 2, atMost: 60);
        // Standing still, three units to either side of the middle, the two can neither land nor
        // meet.
        foreach (var (one, x) in Craft.Zip([-3f, 3f])) (one.speed, one.WorldPosition) = (0, Radar.WorldPosition + new Vector2(x, 0));
        // Longer than the longest pause between two craft, so a timer that ran on under a full sky
        // would be due by now.
        stage.Wait(Radar.secondsTillNextSpawnMax + 1);
        Craft[0].Object.Remove();
        // Half a second short of the shortest pause: a new craft here would mean that the pause
        // did not begin with the removal.
        stage.Wait(Radar.secondsTillNextSpawnMin - 0.5f);
        Assert.Single(Craft);
        stage.WaitUntil(static () => Craft.Count == 2, atMost: 5);
    }

    [Fact]
    public void ACraftWhoseWayEndsNowhereFliesOnAndDragsNoLineBehindIt()
    {
        StartRadar();
        // The craft needs a landing pad but is led to the helipad, so it must not land there.
        var craft = Only(WFCAirportLandZone.ZoneType.LandingPad, At("radar-game/helipad") - new Vector2(1, 0));
        finger.Drag(craft.WorldPosition, At("radar-game/helipad"));
        var line = craft.Object.FirstBelow<LineDisplay>(inactiveToo: true)!;
        Assert.NotEqual(0, line.PointCount);
        // The wait ends when the craft is gone or when its line is empty; the next check makes
        // sure it was the line.
        stage.WaitUntil(() => craft.Live() == null || line.PointCount == 0, atMost: 12);
        Assert.NotNull(craft.Live());
        Assert.Equal(0, Radar.score);
    }

    [Fact]
    public void TwoThatBumpIntoEachOtherEndTheGameAndAnotherOneBegins()
    {
        StartRadar();
        Radar.planeCount = 4;
        stage.WaitUntil(static () => Craft.Count > 1, atMost: 60);
        stage.Wait(4);
        // All are put on one point, which makes them collide.
        foreach (var one in Craft) one.WorldPosition = Radar.WorldPosition;
        stage.Wait(0.5f);
        Assert.Empty(Craft);
        Assert.True(Radar.finalObject!.Active);
        finger.Tap(MiddleOf(Radar.resetGameBtn!));
        stage.Wait(2);
        Assert.False(Radar.finalObject.Active);
        Assert.NotEmpty(Craft);
        finger.Tap(MiddleOf(Radar.exitGameBtn!));
        stage.Wait(1);
        Assert.False(Radar.Object.Active);
    }

    [Fact]
    public void TheToyPlaneFliesThroughTenRingsAndFallsAsleepAfterItsFireworks()
    {
        Open("CheckIn", 0);
        stage.Wait(1);
        var game = The<WFCAirportPlaneEasterEgg>("ring-flight");
        var window = game.bg!.First<Collider>()!.Bounds.Centre.Flat();
        finger.Tap(window);
        for (var i = 0; i < 400 && game.plane!.Active; i++)
        {
            // The nearest ring ahead is the one with the smallest x to the right of the plane;
            // there is none once the last is passed.
            var next = game.ringPool.Where(ring => ring.Transform.Position.X > game.plane.Transform.Position.X).MinBy(static ring => ring.Transform.Position.X);
            // A tap lifts the plane when it is more than 0.1 below the ring. With the ring at 1.5,
            // a plane at 1.3 gets a tap and one at 1.45 is left to sink for 0.1 seconds. With no
            // ring ahead, height 0 is held.
            if (game.plane.Transform.Position.Y < (next?.Transform.Position.Y ?? 0) - 0.1f) finger.Tap(window);
            else finger.Rest(0.1f);
        }
        // If the plane is still flying after 400 steps the test fails and tells the score it
        // reached.
        Assert.False(game.plane!.Active, $"only {game.scoreText!.Text} rings");
        stage.Wait(7);
        Assert.True(game.plane.Active);
        Assert.True(game.clickable!.Object.IsShown);
    }
}
