/*
 * Checks the front garden: two hoses, planting and cutting a bush, the lawn mower and the door
 * into the house. Water, growth and mowing take time, so the tests wait or call Grow themselves
 * before they look. Loops over two days set things up on the first pass only; the second has to
 * find them as they were left. Components are looked up again after each Open instead of being
 * kept from the day before.
 */
using Wrenfold.Custom.Grandparents;

namespace Wrenfold.Tests;

public sealed class OldGardenTests() : InPlace("grandparents")
{
    static WFESeedHole Bed(string path) => The<WFESeedHole>(path + "/earth");

    [Fact]
    public void TheSnakeIsLedOverTheBedAndSnapsBack()
    {
        for (var day = 0; day < 2; day++)
        {
            Open("FrontGarden", 0);
            var hose = The<WFCGrandparentNewHose>("snakehose");
            var hook = At("snakehose/hook");
            stage.Wait(5);
            // The tap is opened on the first day only, so on the second the water must already
            // run. The hose itself cannot be moved until it is taken hold of.
            Assert.Equal((day == 1, false, hose.segments), (hose.isOn, hose.canMove, hose.lineParent!.Children.Count));
            if (day == 0) TapOn("snakehose/tap", 0.5f);
            var target = new Vector2(67, 3.2f);
            finger.Down(hook + new Vector2(0.2f, 0.1f)).Rest(0.2f).Move(target, 0.8f).Rest(1);
            // The finger took the hose a little beside the hook, but the end must come to the
            // finger itself, without keeping that distance.
            Assert.True(Vector2.Distance(target, hose.hoseDrag!.WorldPosition) < 0.01f);
            var joints = hose._lineConnections;
            // Neighbouring joints must stay 0.3 to 0.55 apart, so the line neither tears nor
            // bunches up when it is stretched.
            for (var i = 1; i < joints.Count; i++)
                Assert.InRange(Vector2.Distance(joints[i].Transform.Position.Flat(), joints[i - 1].Transform.Position.Flat()), 0.3f, 0.55f);
            finger.Move(target + new Vector2(30, 30), 0.5f);
            // The finger goes 30 too far in both directions, and the end stops exactly at the
            // corner marker.
            Assert.Equal(At("snakehose/upper-right"), hose.hoseDrag.WorldPosition);
            finger.Up();
            // Nothing is waited for after Up: the end is back on the hook at once, while canMove
            // is given 4.2 s to become false.
            Assert.Equal(hook, hose.hoseDrag.WorldPosition);
            stage.Wait(4.2f);
            Assert.False(hose.canMove);
        }
    }

    [Fact]
    public void TheFrontDoorLeadsIntoTheHouse()
    {
        Open("FrontGarden");
        finger.Tap(At("oldhouse/door") + new Vector2(0.7f, 0)).Rest(1);
        Assert.Equal("Parlour", Cameras.currentRoom?.RoomName);
    }

    [Fact]
    public void TheHoseIsHeardOnlyInItsGarden()
    {
        Open("FrontGarden", 0);
        TapOn("snakehose/tap", 0.5f);
        Assert.NotNull(Heard("pour"));
        Go("Parlour");
        Assert.Null(Heard("pour"));
        // The tap is not touched again, so the hose went on running unheard while the parlour was
        // in view.
        Go("FrontGarden", 0);
        Assert.NotNull(Heard("pour"));
    }

    [Fact]
    public void ASeedlingGrowsUnderTheHoseAndIsCut()
    {
        Open("FrontGarden", 0.65f);
        TapOn("bush-bed/seedling", 0.5f);
        var bed = Bed("bush-bed/bed");
        Assert.True(bed.hasPlant);
        var region = The<WFSocket>("bush-bed/to-cut");
        // There is nothing to cut on a seedling yet, so the scissors' region is off.
        Assert.False(region.Collider!.Works);
        bed.Grow();
        Open("FrontGarden", 0.65f);
        bed = Bed("bush-bed/bed");
        Assert.True(bed.hasPlant);
        // Nothing rustles where the seedling stood.
        Assert.False(The<WFClickableObject>("bush-bed/seedling").EventCollider!.Works);
        // Grow is called by hand once a frame in place of the hose. The limit of 400 keeps a plant
        // that never ripens from running the test forever.
        for (var i = 0; i < 400 && !bed.isGrown; i++)
        {
            bed.Grow();
            stage.Frames(1);
        }
        Open("FrontGarden", 0.65f);
        stage.Wait(10);
        var bush = The<WFCGrandparentsBushSeedling>("bush-bed/seedling");
        var scissors = Thing("scissors");
        // The scissors cut while they are held over the region for 1.5 s, and afterwards they must
        // not stick in its socket.
        finger.Down(MiddleOf(scissors)).Rest(0.3f).Move(At("bush-bed/to-cut"), 0.6f).Rest(1.5f).Up();
        Assert.True(bush.wasTrimmed);
        Assert.Contains(Bed("bush-bed/bed").plant!.Sprite, bush.cutSprites);
        Assert.Null(scissors.CurrentSocketParent);
        Open("FrontGarden", 0.65f);
        stage.Wait(10);
        Assert.Contains(Bed("bush-bed/bed").plant!.Sprite, The<WFCGrandparentsBushSeedling>("bush-bed/seedling").cutSprites);
        Assert.False(Bed("bush-bed/bed").isDead);
    }

    [Fact]
    public void TheSnailUnrollsWatersAndRollsUpAlsoTheNextDay()
    {
        Open("FrontGarden", 0.2f);
        Assert.False(The<Transform>("snailhose/laid").Object.Active);
        Carry(Thing("snail-coil"), At("snailhose/place"));
        for (var day = 0; day < 2; day++)
        {
            Assert.True(The<Transform>("snailhose/laid").Object.Active);
            Assert.False(The<WFDraggableObject>("snail-coil").Object.Active);
            var nozzle = The<WFDraggableObject>("snail-nozzle");
            var hose = The<WFCGrandparentsFullHose>("snail-nozzle");
            Assert.Equal(day == 1, hose.hasWater);
            if (day == 0) TapOn("laid/handle", 0.5f);
            var bed = Bed("seed-bed 2");
            // The bed gets a plant without any planting: three growth sprites, all the picture of
            // its own earth, are enough for it to grow. On the second day this is left out, so the
            // growth must have been kept.
            if (day == 0) (bed.hasPlant, bed.growBySprites, bed.localGrowSprites) = (true, true, [bed.dirt!.Sprite!, bed.dirt.Sprite!, bed.dirt.Sprite!]);
            finger.Down(MiddleOf(nozzle)).Rest(0.3f).Move(bed.WorldPosition + new Vector2(-1.9f, 1.2f), 0.8f).Rest(2.5f);
            Assert.True(bed.isGrown);
            finger.Move(bed.WorldPosition + new Vector2(30, 30), 0.5f);
            // However far the finger pulls, the last point of the hose has to stay at the nozzle;
            // let go, the nozzle returns to its peg.
            Assert.True(Vector2.Distance(nozzle.WorldPosition, The<WFCGrandparentsHose>("laid/hose").Points[^1].Flat()) < 0.01f);
            finger.Up().Rest(1);
            Assert.Equal("peg", nozzle.CurrentSocketParent?.Name);
            Open("FrontGarden", 0.2f);
        }
        finger.Down(The<WFClickableObject>("snailhose/reel")).Rest(0.2f).Move(new(67, 0.8f), 0.6f).Up().Rest(1);
        Assert.False(The<Transform>("snailhose/laid").Object.Active);
        Assert.True(The<WFDraggableObject>("snail-coil").Object.Active);
        Carry(Thing("snail-coil"), At("snailhose/place"));
        Assert.True(The<Transform>("snailhose/laid").Object.Active);
        var spout = The<WFCGrandparentsFullHose>("snail-nozzle");
        // The water was never turned off, so it must flow again as soon as the rolled-up snail is
        // laid out once more.
        Assert.Equal((true, true), (spout.hasWater, spout.ps!.particleSys!.IsEmitting));
    }

    [Fact]
    public void ATapOnItsStarRollsTheSnailUp()
    {
        Open("FrontGarden", 0.2f);
        Carry(Thing("snail-coil"), At("snailhose/place"));
        finger.Tap(The<WFClickableObject>("snailhose/reel")).Rest(1.5f);
        Assert.Equal((false, true), (The<Transform>("snailhose/laid").Object.Active, The<WFDraggableObject>("snail-coil").Object.IsShown));
        Carry(Thing("snail-coil"), At("snailhose/place"));
        Assert.True(The<Transform>("snailhose/laid").Object.Active);
    }

    [Fact]
    public void TheMowerEatsTheGrassAndStopsAtTheEndOfTheLawn()
    {
        for (var day = 0; day < 2; day++)
        {
            Open("FrontGarden", 0.85f);
            var mower = The<WFCGrandparentsLawnMower>("rabbitmower");
            // The mower was left at the far end the day before, so it is pulled back before it can
            // mow again.
            if (day == 1) finger.Drag(mower.WorldPosition + new Vector2(-0.15f, 0.5f), new(93.4f, 1.9f)).Rest(1);
            TapOn("rabbitmower/button", 1);
            Assert.True(mower.switcherIsOn);
            // Not as loud in the house as out here.
            Assert.Equal(1, Heard("motor-run")!.Placed);
            // Nobody switches the mower off: within these 7 s it has to reach the end, stop by
            // itself and have cut every patch on its way.
            stage.Wait(7);
            Assert.False(mower.switcherIsOn);
            Assert.All(mower.grasses, static patch => Assert.True(patch.hasBeenCut));
        }
        // After another 21 s all the grass has to be grown again.
        stage.Wait(21);
        Assert.All(The<WFCGrandparentsLawnMower>("rabbitmower").grasses, static patch => Assert.False(patch.hasBeenCut));
    }
}
