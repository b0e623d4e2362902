/*
 * Plays with the water in the flat's living room: the fish in its tank, the kitchen sink that runs
 * over and the glass under its tap. The tests compare positions and scales before and after a tap.
 * Opening the room again stands for the next morning.
 */
using Wrenfold.Custom.Street;

namespace Wrenfold.Tests;

public sealed class FlatWaterTests() : InPlace("street")
{
    [Fact]
    public void FishStayBetweenTheWallsAndFleeFromAKnock()
    {
        Open("FlatLiving", 0);
        var water = The<BoxCollider>("tank/walls").Bounds;
        var fish = The<WFCStreetFishInTank>("tank/orange");
        for (var knock = 0; knock < 20; knock++)
        {
            var before = fish.WorldPosition;
            var side = knock % 2 == 0 ? 0.3f : -0.3f;
            finger.Tap(before + new Vector2(side, 0)).Rest(0.2f);
            // The product is negative when the fish went away from the knock: tapped 0.3 to its
            // right and moved 0.2 to the left gives -0.06. With less than 0.6 to a wall it has no
            // room to flee, so the direction is not checked there.
            if (before.X - 0.6f > water.Left && before.X + 0.6f < water.Right) Assert.True((fish.WorldPositionX - before.X) * side < 0);
            stage.Wait(1);
            Assert.InRange(fish.WorldPositionX, water.Left, water.Right);
        }
    }

    [Fact]
    public void WaterThatNoGlassCatchesRunsOverAndDriesAgain()
    {
        Open("FlatLiving", 1);
        for (var day = 0; day < 2; day++)
        {
            var (pool, stream) = (The<Transform>("kitchen-sink/pool"), The<Transform>("kitchen-sink/overflow"));
            // In the second round this checks the night before, when the room was left with the
            // water running.
            Assert.Equal(0, pool.LocalScale.X);
            finger.Tap(The<WFCStreetAnotherPuddle>("kitchen-sink").button!.WorldPosition).Rest(4);
            // Scale stands for the amount of water: 1 is a full pool and a stream down its whole
            // length, 0 is dry.
            Assert.Equal((1, 1), (pool.LocalScale.X, stream.LocalScale.Y));
            finger.Tap(The<WFCStreetAnotherPuddle>("kitchen-sink").button!.WorldPosition).Rest(4);
            Assert.Equal((0, 0), (pool.LocalScale.X, stream.LocalScale.Y));
            // Left running over night, the floor is dry in the morning.
            finger.Tap(The<WFCStreetAnotherPuddle>("kitchen-sink").button!.WorldPosition).Rest(2);
            Open("FlatLiving", 1);
        }
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.8f)]
    public void AGlassUnderTheTapIsTakenWhereverAFingerFindsIt(float height)
    {
        Open("FlatLiving", 1);
        var glass = Thing("glass");
        Carry(glass, At("FlatLiving/things/kitchen-sink/place") + new Vector2(0, 0.4f));
        Assert.NotNull(glass.CurrentSocketParent);
        var seen = glass.Physics.DraggableCollider!.Bounds;
        // The height is a share of the glass from its bottom up: with a bottom at 1 and a size of
        // 0.5, 0.8 grasps it at 1.4.
        finger.Drag(new Vector2(seen.Centre.X, seen.Bottom + height * seen.Size.Y), new(seen.Centre.X - 1.5f, 1.2f));
        Assert.Null(glass.CurrentSocketParent);
    }
}
