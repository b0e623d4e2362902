/*
 * Checks the index arithmetic of Ring, its random draw, and OneShown, which turns such an index
 * into which objects are active.
 */
namespace Wrenfold.Tests;

public sealed class RingTests
{
    /// <summary>
    /// An index outside the ring counts as no place at all: from 9 or -1 of 3, Next gives the
    /// first, 0, and Previous the last, 2. An empty ring answers 0.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 0, 1)]
    [InlineData(3, 0, 1, 2)]
    [InlineData(3, -1, 0, 2)]
    [InlineData(3, 9, 0, 2)]
    [InlineData(1, 0, 0, 0)]
    [InlineData(0, 0, 0, 0)]
    public void GoesRoundFromWhereverASaveHasLeftIt(int count, int from, int next, int previous)
    {
        Assert.Equal(next, new Ring(count).Next(from));
        Assert.Equal(previous, new Ring(count).Previous(from));
    }

    [Fact]
    public void AnotherOneIsDrawnAndAllOfThemCome()
    {
        using var stage = new Stage();
        var drawn = Enumerable.Range(0, 100).Select(static _ => new Ring(4).Random(notThis: 2)).ToHashSet();
        Assert.Equal([0, 1, 3], drawn.Order());
        Assert.Equal(0, new Ring(1).Random(notThis: 0));
        Assert.Equal(0, new Ring(0).Random());
    }

    [Fact]
    public void OneOfSeveralShowsOrTheFirstFew()
    {
        using var stage = new Stage();
        SceneObject[] things = [new("a"), new("b"), new("c")];
        // Too high an index is held at the last thing, so 7 shows the third and Next wraps to 0;
        // -1 further down hides all three.
        var shown = new OneShown(things) { Index = 7 };
        Assert.Equal([false, false, true], things.Select(static thing => thing.Active));
        Assert.Equal(0, shown.Next());
        Assert.Equal([true, false, false], things.Select(static thing => thing.Active));
        shown.UpTo(2);
        Assert.Equal([true, true, false], things.Select(static thing => thing.Active));
        shown.Index = -1;
        Assert.DoesNotContain(things, static thing => thing.Active);
    }
}
