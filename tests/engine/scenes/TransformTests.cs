/*
 * Checks that positions, angles and scales stay right when things change parents or when something
 * above them moves. Most comparisons go through Near, which allows for rounding; the tests of
 * angles read back and of a carried thing demand exact values. Transforms are read straight after
 * each change, with no frame in between, so a stale value would be caught.
 */
namespace Wrenfold.Engine.Tests;

public sealed class TransformTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// A NaN in either vector fails too, since NaN is not below any number.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 0.001f, $"{actual} instead of {expected}");

    /// <summary>
    /// Mirrored, turned and unevenly scaled parents are tried. A corner is compared rather than the
    /// origin, so that a wrong turn or scale shows as well.
    /// </summary>
    [Theory]
    [InlineData(30, 1, 1)]
    [InlineData(200, -1, 1)]
    [InlineData(0, 2, 0.5f)]
    [InlineData(90, -1, -1)]
    public void AnotherParentLeavesAThingWhereItIs(float turn, float scaleX, float scaleY)
    {
        var parent = new SceneObject("parent").Transform;
        parent.LocalPosition = new(3, -1, 0);
        parent.LocalAngles = new(0, 0, turn);
        parent.LocalScale = new(scaleX, scaleY, 1);
        var thing = new SceneObject("thing").Transform;
        thing.LocalPosition = new(5, 2, -0.5f);
        // Under uneven scale a turned child would be sheared, which position, angles and scale
        // cannot express, so that case leaves the child unturned.
        thing.LocalAngles = new(0, 0, turn == 0 ? 0 : 40);
        var corner = thing.ToWorld(new(1, 1, 0));

        thing.Put(parent);
        Near(corner, thing.ToWorld(new(1, 1, 0)));
        thing.Put(null);
        Near(corner, thing.ToWorld(new(1, 1, 0)));
        Near(new(5, 2, -0.5f), thing.LocalPosition);
    }

    /// <summary>
    /// Angles read back between 0 and 360, so -90 becomes 270, while 335 must return exactly,
    /// without rounding from a conversion.
    /// </summary>
    [Fact]
    public void AnglesReadBackAsTheyWereSet()
    {
        var thing = new SceneObject("thing").Transform;
        thing.LocalAngles = new(0, 0, 335);
        Assert.Equal(335, thing.LocalAngles.Z);
        thing.LocalAngles = new(0, 0, -90);
        Assert.Equal(270, thing.LocalAngles.Z);
        thing.Angles = new(0, 180, 0);
        Near(new(-1, 2, 0), thing.ToWorld(new(1, 2, 0)));
    }

    /// <summary>
    /// Bringing Z into the space of a parent with no depth would divide 3 by 0; the thing keeps its
    /// own value instead. A position with NaN in it is ignored.
    /// </summary>
    [Fact]
    public void AParentWithoutDepthDividesByNothing()
    {
        var parent = new SceneObject("flat").Transform;
        parent.LocalScale = new(1, 1, 0);
        var thing = new SceneObject("thing").Transform;
        thing.LocalPosition = new(1, 2, 3);
        thing.Put(parent);
        Near(new(1, 2, 3), thing.LocalPosition);
        thing.Position = new(float.NaN, 0, 0);
        Near(new(1, 2, 3), thing.LocalPosition);
    }

    /// <summary>
    /// Equality is exact here, so values that went through the hand's turn and back would fail by
    /// rounding. With scale 0 there is no way back by calculation at all.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(180, 30, 1)]
    [InlineData(180, 30, -1)]
    [InlineData(0, 0, 0)]
    public void AThingThatWasCarriedIsExactlyAsBefore(float around, float turn, float scale)
    {
        var hand = new SceneObject("hand").Transform;
        hand.LocalAngles = new(0, around, turn);
        hand.LocalScale = new(scale, MathF.Abs(scale), 1);
        var thing = new SceneObject("thing").Transform;
        thing.LocalPosition = new(0, 0, -0.3f);
        thing.LocalAngles = new(0, 0, 335);
        thing.LocalScale = new(1.001f, 1, 1);
        thing.Put(hand);
        thing.Put(null);
        Assert.Equal((new(0, 0, -0.3f), new(0, 0, 335), new(1.001f, 1, 1)), (thing.LocalPosition, thing.LocalAngles, thing.LocalScale));
    }

    [Fact]
    public void AMoveAboveIsSeenAtOnceBelow()
    {
        var parent = new SceneObject("parent").Transform;
        var child = new SceneObject("child", parent.Object).Transform;
        child.LocalPosition = new(1, 0, 0);
        // Reading the position before the parent turns gives a remembered value the chance to go
        // stale.
        Near(new(1, 0, 0), child.Position);
        parent.LocalAngles = new(0, 0, 90);
        Near(new(0, 1, 0), child.Position);
        // The child stands on the pivot, so it stays put while the parent swings round it.
        parent.TurnAbout(new(0, 1, 0), 90);
        Near(new(0, 1, 0), child.Position);
    }
}
