/*
 * Tests door delays, scrolling at the edge of the view, a tool's sensing tip, and several things
 * in one slot. Each test sets up its own things in a fresh location and moves the finger in
 * simulated time, so the waits are chosen to fall just before or after a deadline.
 */
namespace Wrenfold.Tests;

/// <summary>Doors, the edges of the picture, and what lies together: what a finger relies on without thinking.</summary>
public sealed class EdgeTests : IDisposable
{
    readonly Location location = new();

    Vector2 Middle => location.Middle();
    string Room => location.cameras.currentRoom!.RoomName;

    public void Dispose() => location.Dispose();

    [Fact]
    public void ADoorOpensAfterItsDelayAndTwoPressesCountOnce()
    {
        var door = Location.Clickable<WFRoomNavigator>("door", Middle, door => (door.goToRoom, door.delay) = (new() { RoomName = "Second" }, 1));
        location.finger.Tap(door);
        location.stage.Wait(0.7f);
        // The presses come at 0 and 0.7 seconds and the delay is 1. At 1.1 the room must have
        // changed; if the second press began the delay anew, it would change only at 1.7.
        location.finger.Tap(door);
        Assert.Equal("First", Room);
        location.stage.Wait(0.4f);
        Assert.Equal("Second", Room);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void AtTheEdgeTheRoomMovesOnAndTheHeldThingStaysInThePicture(int side)
    {
        var thing = Location.Thing("toy", Middle);
        location.stage.Wait(1);
        var before = location.cameras.CameraTransform!.Position.X;
        var view = WFCameraBounds.Instance!;
        location.finger.Down(thing).Rest(0.3f).Move(new(side < 0 ? view.Rect.xMin + 0.05f : view.Rect.xMax - 0.05f, 4)).Rest(0.5f);
        // Multiplying by the side makes a movement to the left count as positive too, so one
        // comparison serves both directions.
        Assert.True((location.cameras.CameraTransform.Position.X - before) * side > 0.5f);
        // The view is read after it has moved. The finger is 0.05 from the edge, but the thing is
        // kept at least 0.3 inside.
        Assert.InRange(thing.WorldPositionX, view.Rect.xMin + 0.3f, view.Rect.xMax - 0.3f);
        location.finger.Up();
    }

    [Fact]
    public void AToolTellsWhenItsTipComesToARegionAndWhenItLeaves()
    {
        var mouth = new SceneObject("mouth") { Active = false, Layer = Layers.Number("L_INTERACTIVE") };
        mouth.Transform.Position = (Middle + new Vector2(4, 0)).At(0);
        mouth.Add<BoxCollider>().IsTrigger = true;
        mouth.Add<WFHovering>().hoverTag = new(Location.Tag);
        mouth.Active = true;
        var heard = new List<string>();
        var spoon = Location.Thing("spoon", Middle, thing =>
        {
            thing.hoverTags = [new() { hoverTag = new(Location.Tag) }];
            var tip = thing.Object.Add<WFHoverDetect>();
            (tip.targetPoint, tip.castRadius) = (thing.Transform, 0.1f);
            tip.OnOverHoverEnter += (_, region) => heard.Add($"enters {region.Name}");
            // The exit can come without a region, so it is checked before its name is used.
            tip.OnOverHoverExit += (_, region) => { if (region != null) heard.Add($"leaves {region.Name}"); };
        });
        location.stage.Wait(1);
        location.finger.Down(spoon).Rest(0.3f).Move(Middle + new Vector2(4, 0)).Rest(0.2f).Move(Middle).Rest(0.2f).Up();
        Assert.Equal(["enters mouth", "leaves mouth"], heard);
    }

    [Fact]
    public void ThingsInOneSlotDoNotPushEachOther()
    {
        // Both things must fit, and both get the very same position. If they still collided, the
        // two seconds below would drive them apart.
        var slot = Location.Socket("bucket", Middle, slot => slot.maxAcceptedItems = 2);
        WFDraggableObject[] things = [Location.Thing("duck", Middle + new Vector2(3, 0)), Location.Thing("fish", Middle - new Vector2(3, 0))];
        foreach (var thing in things) slot.Receive(thing);
        location.stage.Wait(2);
        Assert.All(things, thing => Assert.Equal(slot.WorldPosition, thing.WorldPosition));
    }
}
