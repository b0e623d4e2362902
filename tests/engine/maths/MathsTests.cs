/*
 * Checks the small helpers for angles, directions, text hashes, chance, outlines and colours,
 * mostly by cases at their edges. Chance keeps its state between calls, so a test that needs known
 * numbers seeds it first.
 */
namespace Wrenfold.Engine.Tests;

public class MathsTests
{
    /// <summary>
    /// The result isn't brought back into one turn: from 350 the shorter way to 10 is 20 degrees
    /// up, and half of it ends at 360. A share above 1 counts as 1.
    /// </summary>
    [Theory]
    [InlineData(350, 10, 0.5f, 360)]
    [InlineData(10, 350, 0.5f, 0)]
    [InlineData(0, 90, 2, 90)]
    [InlineData(0, 270, 1, -90)]
    public void AnglesBlendAlongTheShorterArc(float a, float b, float share, float expected) =>
        Assert.Equal(expected, Maths.BlendAngle(a, b, share), 3);

    [Fact]
    public void AnArcTurnsTheDirectionAndChangesTheLength()
    {
        // Length and direction blend apart from each other: 2 and 4 give 3, at 45 degrees.
        // Opposite directions have no shorter arc, and their middle is zero.
        var middle = Maths.BlendArc(new(2, 0, 0), new(0, 4, 0), 0.5f);
        Assert.Equal(3, middle.Length(), 4);
        Assert.Equal(45, Maths.AngleOf(middle.Flat()), 3);
        Assert.Equal(Vector3.Zero, Maths.BlendArc(new(1, 0, 0), new(-1, 0, 0), 0.5f));
    }

    /// <summary>
    /// The number starts at 23 and, for each character, is multiplied by 31 before the character's
    /// code is added: "abc" goes 23, 810, 25208, 781547.
    /// </summary>
    [Theory]
    [InlineData("", 23)]
    [InlineData("abc", 781547)]
    [InlineData("Wrenfold garden", 2086200025)]
    public void ATextKeepsItsNumber(string text, int expected) => Assert.Equal(expected, TextHash.Of(text));

    [Fact]
    public void ASeedBringsTheSameNumbers()
    {
        Chance.Seed(5);
        // The draws must come in the same order after each seed. Float takes its bounds either way
        // round.
        var first = (Chance.Value, Chance.Int(0, 1000), Chance.Float(3, -3));
        Chance.Seed(5);
        Assert.Equal(first, (Chance.Value, Chance.Int(0, 1000), Chance.Float(3, -3)));
    }

    [Fact]
    public void WholeNumbersLeaveOutTheUpperEnd()
    {
        Chance.Seed(1);
        var drawn = Enumerable.Range(0, 200).Select(_ => Chance.Int(2, 5)).Distinct().Order();
        Assert.Equal([2, 3, 4], drawn);
        // An empty range gives its lower end.
        Assert.Equal(7, Chance.Int(7, 7));
    }

    /// <summary>
    /// On the square from 0 to 2 the left and lower edges count as inside, so (1, 0) is in and (2,
    /// 1) is out.
    /// </summary>
    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(0, 0, true)]
    [InlineData(2, 1, false)]
    [InlineData(1, 0, true)]
    [InlineData(1, 2, false)]
    public void TheLowerEndOfAnEdgeBelongsToAPolygon(float x, float y, bool inside) =>
        Assert.Equal(inside, Outline.Contains([new(0, 0), new(2, 0), new(2, 2), new(0, 2)], new(x, y)));

    /// <summary>
    /// The lists are compared in order, so the hull has to start at (0, 0) and run
    /// counterclockwise. The point (1, 0) lies on an edge and is left out.
    /// </summary>
    [Fact]
    public void AHullHasNoDents() =>
        Assert.Equal([new(0, 0), new(2, 0), new(2, 2), new(0, 2)], Outline.Hull([new(2, 2), new(1, 1), new(0, 0), new(1, 0), new(0, 2), new(2, 0), new(1, 1.5f)]));

    /// <summary>
    /// The # may be missing, a single digit is doubled, and without a fourth pair alpha is 255.
    /// </summary>
    [Theory]
    [InlineData("#ff8000", 255, 128, 0, 255)]
    [InlineData("#ff800040", 255, 128, 0, 64)]
    [InlineData("0f0", 0, 255, 0, 255)]
    public void ColoursAreReadFromText(string text, byte r, byte g, byte b, byte a) =>
        Assert.Equal(new ColorBytes(r, g, b, a), (ColorBytes)Color.Parse(text));
}
