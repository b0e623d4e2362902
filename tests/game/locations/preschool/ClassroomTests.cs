/*
 * Plays with the cubes, crayons, chalk and sponge of the classroom as a child would, with finger
 * and Carry. The tests then ask the sockets what they hold and the things where they lie. Most
 * steps build on the one before: the wagon must be full before the waiting cube can move up, and a
 * chalk must be chosen before it can draw.
 */
namespace Wrenfold.Tests;

public sealed class ClassroomTests() : InPlace("preschool")
{
    [Fact]
    public void CubesFindTheirPlacesInTheWagon()
    {
        Open("Classroom", 0.3f);
        stage.Wait(1);
        // Three cubes are brought, yet four are counted below, so one lies in the wagon from the
        // start.
        foreach (var cube in (string[])["cube-sun", "cube-blue", "cube-lime"]) Carry(cube, At("cube-wagon") + new Vector2(0, 0.5f));
        // Three ride along, and the fourth one waits until there is room.
        WFSocket[] places = [.. Enumerable.Range(1, 3).Select(static i => The<WFSocket>($"cube-wagon/place-{i}"))];
        Assert.All(places, static place => Assert.Equal(1, place.Count));
        Assert.Equal(1, The<WFSocket>("cube-wagon").Count);
        var waiting = The<WFSocket>("cube-wagon").FirstChild!.Physics.DraggableCollider!.Bounds;
        // The waiting cube may overlap those below it by at most 0.1.
        Assert.All(places, place => Assert.True(waiting.Bottom > place.FirstChild!.Physics.DraggableCollider!.Bounds.Top - 0.1f, "It hides another one"));
        // A tap on one of them takes nobody's place away.
        var tapped = places[0].FirstChild!;
        finger.Tap(MiddleOf(tapped)).Rest(1);
        Assert.Same(tapped, places[0].FirstChild);
        // Taking a cube out frees a place, and the waiting cube must move up into it: the places
        // stay at one each and the wagon's own socket falls to zero.
        Carry(tapped, new(At("cube-wagon").X + 2, 0.5f));
        Assert.All(places, static place => Assert.Equal(1, place.Count));
        Assert.Equal(0, The<WFSocket>("cube-wagon").Count);
    }

    [Fact]
    public void CrayonsAndSweetsComeAgainAndAChalkDraws()
    {
        Open("Classroom", 0.3f);
        stage.Wait(2);
        for (var i = 0; i < 8; i++)
        {
            // The socket is read anew on each pass, because the crayon taken before now lies on
            // the floor. Without a new one FirstChild would be null and Carry would fail.
            var crayon = The<WFSocket>("crayon-cup/right").FirstChild!;
            Carry(crayon, new(At("crayon-cup").X - 2 + 0.4f * i, 0.4f), 4);
        }
        Assert.Equal(1, The<WFSocket>("crayon-cup/right").Count);

        var board = The<WFCPreschoolBlackboard>("slate");
        var rose = The<WFCPreschoolChalk>("blackboard/rose");
        var rest = rose.WorldPosition;
        finger.Tap(rose).Rest(0.5f).Down(board).Move(board.WorldPosition + new Vector2(1, 1));
        Assert.Same(rose, board.mainChalk.obj);
        // The chalk must follow the finger, which moved one to the right of the middle of the
        // board.
        Assert.Equal(board.WorldPosition.X + 1, rose.WorldPosition.X, 0.05f);
        finger.Up().Rest(0.5f);
        Assert.Equal(rest, rose.WorldPosition);
    }

    [Fact]
    public void TheSpongeWipesLevelAndSwingsOnItsWayHome()
    {
        Open("Classroom", 0.3f);
        var (board, sponge) = (The<WFCPreschoolBlackboard>("slate"), The<WFCPreschoolChalk>("blackboard/sponge"));
        finger.Tap(sponge).Rest(0.5f).Down(board).Move(board.WorldPosition + new Vector2(1, 1));
        Assert.Equal(0, sponge.LocalRotation);
        finger.Up().Rest(0.05f);
        // Read 0.05 seconds after letting go, while the sponge is still on its way. Half a second
        // later the swing must have ended at exactly zero.
        Assert.InRange(sponge.LocalRotation, 5, 29);
        finger.Rest(0.5f);
        Assert.Equal(0, sponge.LocalRotation);
    }
}
