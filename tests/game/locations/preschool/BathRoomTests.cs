/*
 * Checks the preschool bathroom by carrying people and things to its sockets and tapping its taps
 * and flush. Sockets are read to see what was accepted or washed away, and Heard tells whether a
 * named sound is playing, which must agree with running water, a flush, the brush and who is in
 * view.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

public sealed class BathRoomTests() : InPlace("preschool")
{
    [Fact]
    public void TheDuckTakesBabiesAndDollsAndTheBowlSmallPieces()
    {
        Open("BathRoom", 1);
        var chair = Place("duck-chair", "seat");
        Carry(Person("girl-with-pigtails"), chair.WorldPosition + new Vector2(0, 0.3f));
        Assert.Empty(chair.DraggablesList);
        // Takes the refused girl out of the way before the doll is carried to the same spot.
        Carry(Person("girl-with-pigtails"), chair.WorldPosition + new Vector2(-3, -1));
        Carry(Thing("rag-doll"), chair.WorldPosition + new Vector2(0, 0.3f));
        Assert.Single(chair.DraggablesList);
        // Every doll of the preschool looks like that one.
        var dolls = Scenes.All<WFDraggableObject>().FindAll(static thing => thing.Name.EndsWith("dolls"));
        // Assert.All passes on an empty list, so the next check would mean nothing if no dolls
        // were found.
        Assert.NotEmpty(dolls);
        Assert.All(dolls, doll => Assert.NotNull(doll.ContainsSocketTag(chair.socketTag)));

        Open("BathRoom", 0);
        var bowl = Place("small-toilet", "bowl-place");
        Carry(Thing("duck"), bowl.WorldPosition + new Vector2(0, 0.5f));
        Assert.Empty(bowl.DraggablesList);
    }

    [Fact]
    public void TheFlushTakesPaperAway()
    {
        Open("BathRoom", 0);
        var bowl = Place("small-toilet", "bowl-place");
        finger.Down(MiddleOf(Scenes.All<WFEToiletPaper>()[0].spawner!)).Rest(0.3f).Move(bowl.WorldPosition + new Vector2(0, 0.5f)).Rest(0.3f).Up().Rest(0.5f);
        Assert.Single(bowl.DraggablesList);
        finger.Tap(At("small-toilet/flush")).Rest(1.5f);
        Assert.Empty(bowl.DraggablesList);
    }

    [Theory]
    [InlineData("swan-left", "place")]
    [InlineData("swan-right", "place-right")]
    public void ASwanIsHeardAsLongAsItsWaterRunsAndFillsWhatStandsBelow(string swan, string below)
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("BathRoom", 0.7f);
            // Sound is expected before tap 1 only, so three taps leave the water running. The
            // second day starts silent all the same, as Open stops it. The fourth tap, after the
            // loop, turns it off while the glass is put below, and the fifth fills it.
            for (var tap = 0; tap < 3; tap++)
            {
                Assert.Equal(tap % 2 == 1, Heard("tap") != null);
                finger.Tap(At("swan-basin/" + swan)).Rest(0.5f);
            }
        }
        finger.Tap(At("swan-basin/" + swan)).Rest(0.5f);
        var glass = Thing("glass");
        Carry(glass, At("swan-basin/" + below) + new Vector2(0, 0.5f));
        finger.Tap(At("swan-basin/" + swan)).Rest(4);
        Assert.True(glass.Object.First<WFECup>()!.IsFilled);
    }

    [Fact]
    public void WhoeverStandsUpFlushesAndTheBrushIsHeardInTheBowlOnly()
    {
        Open("BathRoom", 0);
        var girl = Person("girl-with-pigtails");
        Carry(girl, At("small-toilet/seat") + new Vector2(0, 0.3f));
        Assert.Single(Place("small-toilet", "seat").DraggablesList);
        finger.Tap(MiddleOf(girl)).Rest(0.2f);
        Assert.Null(Heard("flush"));
        Lift(girl);
        // The finger still holds the girl here: moving her away from the seat must set off the
        // flush, before she is put down.
        finger.Move(At("small-toilet") + new Vector2(3.8f, -1)).Rest(0.1f);
        Assert.NotNull(Heard("flush"));
        finger.Up().Rest(1);

        var bowl = At("small-toilet-mint/seat") + new Vector2(0, 0.5f);
        finger.Down(MiddleOf(The<WFDraggableObject>("pot/toiletbrush"))).Rest(0.3f).Move(bowl, 0.5f).Rest(0.5f);
        Assert.NotNull(Heard("bone-brush"));
        finger.Move(bowl + new Vector2(0, 3), 0.5f).Rest(0.5f);
        Assert.Null(Heard("bone-brush"));
    }

    [Fact]
    public void WhoeverSitsOutOfViewIsNotHeard()
    {
        Open("BathRoom", 0);
        var girl = Person("girl-with-pigtails");
        Carry(girl, At("small-toilet/seat") + new Vector2(0, 0.3f));
        // In a narrow window the other end of the room is near, and still out of view.
        Screen.Width = Screen.Height;
        Go("BathRoom", 1);
        Assert.True(girl.IsInMenu());
        // What began before she went.
        stage.Wait(2);
        // Listens 50 times over 5 seconds, since a short sound could begin and end unnoticed
        // between two distant checks.
        for (var wait = 0; wait < 50; wait++)
        {
            stage.Wait(0.1f);
            Assert.All(The<WFCPreschoolSitOnToilet>("small-toilet/seat").sounds, static sound => Assert.Null(Heard(sound.Name)));
        }
    }
}
