/*
 * Checks the things in the street that leave a trace: spray cans that paint a wall, a finger that
 * wipes it, the sound of spraying and the line of the air crayon. Paint is measured by counting
 * pixels of the wall's texture, and the line by its points. Strokes are given as offsets from the
 * position of the paint.
 */
using Wrenfold.Custom.Street;

namespace Wrenfold.Tests;

public sealed class GraffitiTests() : InPlace("street")
{
    static Texture Wall => The<WFCStreetGraffitiDraw>("graffiti-wall/paint").GetTexture2D();

    /// <summary>
    /// Pixels with an alpha of 100 or less count as bare, so faint edges and remains do not matter.
    /// </summary>
    static int Painted => Wall.Pixels.ToArray().Count(static pixel => pixel.A > 100);

    void Stroke(Vector2 from, Vector2 to)
    {
        var start = At("graffiti-wall/paint");
        finger.Down(start + from).Rest(0.3f).Move(start + to, 1).Up().Rest(0.3f);
    }

    [Fact]
    public void CansPaintTheWallAndAFingerWipesIt()
    {
        Open("StreetFront", 0.3f);
        // A clear wall stays clear under a finger.
        Stroke(new(0.5f, 1), new(2, 1));
        Assert.Equal(0, Painted);
        foreach (var can in (string[])["graffitispray-1", "graffitispray-4"])
        {
            var thing = Thing(can);
            // The last Move reads the can's position only after the strokes before it have run. It
            // therefore ends 2 below the spot where the can is by then, not below its old place.
            finger.Down(MiddleOf(thing)).Rest(0.3f).Move(At("graffiti-wall/paint") + new Vector2(0.7f, 1.5f), 0.5f)
                .Move(At("graffiti-wall/paint") + new Vector2(2, 1.5f), 1).Move(thing.WorldPosition + new Vector2(0, -2), 0.5f).Up().Rest(0.5f);
            Assert.InRange(Painted, 10_000, 100_000);
        }
        var painted = Painted;
        Stroke(new(0.7f, 1.5f), new(2, 1.5f));
        // The finger follows the strip that the cans painted and has to clear at least 8,000
        // pixels: of 20,000 at most 12,000 may stay.
        Assert.InRange(Painted, 0, painted - 8_000);
    }

    [Fact]
    public void OfTwoCansTheLastOneIsStillHeard()
    {
        Open("StreetFront", 0.3f);
        var (wall, other) = (At("graffiti-wall/paint"), stage.Finger(1));
        finger.Down(MiddleOf(Thing("graffitispray-1"))).Rest(0.3f).Move(wall + new Vector2(0.7f, 1.5f), 0.5f);
        // The second can leaves the wall and is let go while the first is still held against it,
        // so the sound has to go on.
        other.Down(MiddleOf(Thing("graffitispray-4"))).Rest(0.3f).Move(wall + new Vector2(3, 1.5f), 0.5f).Move(wall + new Vector2(3, -2.5f), 0.5f).Up();
        Assert.NotNull(Heard("spray"));
        finger.Move(wall + new Vector2(0.7f, -2.5f), 0.5f).Up();
        Assert.Null(Heard("spray"));
    }

    [Fact]
    public void TheCrayonBeginsANewLineInEachRoomAndOnEachDay()
    {
        Open("StreetFront", 1);
        var crayon = Thing("air-crayon");
        finger.Down(MiddleOf(crayon)).Rest(0.3f).Move(At("door-mat") + new Vector2(0, 1), 0.5f);
        Assert.InRange(Line().Length, 10, 100);
        Cameras.GoToRoom("SkateShop", 0, 0);
        // The room changed with the crayon still held. The finger jumps to the new room's
        // coordinates, and a line carried on from the street would have points outside 120 to 140.
        finger.Move(new(120 + 4, 3), 0).Move(new(120 + 6, 3), 0.3f).Up().Rest(0.5f);
        Assert.All(Line(), static point => Assert.InRange(point.X, 120, 140));
        Open("SkateShop", 0);
        Assert.Empty(Line());

        static Vector3[] Line() => The<LineDisplay>("air-crayon/line").Points;
    }

}
