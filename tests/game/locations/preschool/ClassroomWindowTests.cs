/*
 * Works the season window through its dial, its step board, its shutters and the friends on the
 * sill. View turns what the window shows into words such as "summer second", and Tap leaves the
 * shutters time to finish. The order of taps matters, since a change that is still under way makes
 * the window deaf to others.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

public sealed class ClassroomWindowTests() : InPlace("preschool")
{
    static WFCPreschoolSeasonSelector Dial => The<WFCPreschoolSeasonSelector>("season-window/dial");

    static string View
    {
        get
        {
            // A season counts as shown when its local height is below 5. Only shown sprites
            // directly beneath it give their names, and Single fails when no season or more than
            // one is in place.
            var shown = Dial.seasons.Where(static season => season.LocalPosition.Y < 5).Select(static season => season.Object.Name + " " + string.Join(" ",
                season.Object.AllBelow<SpriteDisplay>().Where(view => view.Object.Parent == season.Object && view.Object.IsShown).Select(static view => view.Name)));
            return Assert.Single(shown);
        }
    }

    void Tap(string path, float wait = 2) => finger.Tap(At(path)).Rest(wait);

    [Fact]
    public void TheDialChoosesTheSeasonAndTheBoardItsView()
    {
        for (var day = 1; day <= 2; day++)
        {
            // The day before ended 0.3 seconds after a tap on autumn, and spring must be back all
            // the same.
            Open("Classroom");
            Assert.Equal("spring first", View);
            Tap("dial/summer");
            Assert.Equal("summer first", View);
            Tap("season-steps/next");
            Assert.Equal("summer second", View);
            Tap("season-steps/previous");
            // Stepping back wraps round: from second to first, and from first to third.
            Tap("season-steps/previous");
            Assert.Equal("summer third", View);
            Tap("dial/winter");
            // Nobody else is heard while the shutters move.
            Tap("season-steps/previous", 0.1f);
            Tap("season-steps/next", 0.1f);
            Tap("dial/summer");
            Assert.Equal("winter third", View);
            Tap("season-steps/next");
            Tap("dial/summer");
            Assert.Equal("summer first", View);
            // Who taps it again shuts the window; the season stays.
            Tap("dial/summer");
            Assert.False(The<WFEClickObjectAnimation>("season-window/shutters").IsOpen());
            Tap("dial/spring");
            Assert.Equal("spring first", View);
            Tap("dial/autumn", 0.3f);
        }
    }

    [Fact]
    public void WhoSitsOnTheSillAndTheArrowsThereAnswerInsteadOfTheShutters()
    {
        Open("Classroom", 1);
        var friends = The<WFEScrollableObjectList>("seasons/spring");
        foreach (var arrow in (string[])["friend-next", "friend-before"])
        {
            var before = friends.currentIndex;
            Tap("season-window/" + arrow);
            Assert.NotEqual(before, friends.currentIndex);
            // The friend is looked up after the arrow has changed the index, and touched 0.3 above
            // its position.
            finger.Tap(friends.items[friends.currentIndex].item.Transform.Position.Flat() + new Vector2(0, 0.3f)).Rest(1);
            Assert.True(The<WFEClickObjectAnimation>("season-window/shutters").IsOpen());
        }
    }

    [Fact]
    public void ClosedShuttersOpenAlsoWhereSomebodySitsBehindThem()
    {
        Open("Classroom", 1);
        var shutters = The<WFEClickObjectAnimation>("season-window/shutters");
        var friends = The<WFEScrollableObjectList>("seasons/spring");
        Tap("season-window/shutters");
        Assert.False(shutters.IsOpen());
        // This is the same spot that leaves open shutters alone in the test above. Once they are
        // shut, the tap must reach them and not the friend.
        finger.Tap(friends.items[friends.currentIndex].item.Transform.Position.Flat() + new Vector2(0, 0.3f)).Rest(1);
        Assert.True(shutters.IsOpen());
    }
}
