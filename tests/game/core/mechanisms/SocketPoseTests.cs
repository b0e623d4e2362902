/*
 * Checks how SocketPose places things inside a socket that holds three of them: by a pose chosen
 * for each thing, or in a row of spots that closes up when one leaves.
 */
namespace Wrenfold.Tests;

public sealed class SocketPoseTests : IDisposable
{
    readonly Location location = new();
    readonly WFSocket place;
    readonly WFDraggableObject[] things;

    public SocketPoseTests()
    {
        place = Location.Socket("place", location.Middle(), static place => place.maxAcceptedItems = 3);
        things = [.. Enumerable.Range(1, 3).Select(i => Location.Thing($"thing{i}", location.Middle() + new Vector2(2 * i + 1, 0)))];
        location.stage.Wait(1);
    }

    public void Dispose() => location.Dispose();

    [Fact]
    public void OnlyWhatIsMeantSitsInItsOwnWayAndIsUprightAfterwards()
    {
        place.Receive(things[0]);
        // The pose is set while the first thing already sits there and before the others come, so
        // it must reach both. Null leaves thing3 as the socket puts it, at height 0 and angle 0.
        SocketPose.In(things[2], place, static thing => thing.Name == "thing3" ? null : new(Offset: new(0, 1), Angle: 40));
        place.Receive(things[1]);
        place.Receive(things[2]);
        Assert.Equal([(1, 40), (1, 40), (0, 0)], things.Select(static thing => (thing.LocalPositionY, MathF.Round(thing.LocalRotation))));
        place.Remove(things[1]);
        Assert.Equal(0, things[1].LocalRotation);
    }

    [Fact]
    public void ARowClosesItsGapOnceTheThingIsGone()
    {
        SocketPose.Row(things[0], place, [new(0, 0), new(2, 0), new(4, 0)]);
        foreach (var thing in things) place.Receive(thing);
        Assert.Equal([0, 2, 4], things.Select(static thing => thing.LocalPositionX));
        // The thing dragged out is also the row's owner; the other two still move up from 2 and 4
        // to 0 and 2.
        location.finger.Drag(things[0], location.Middle() - new Vector2(5, 0));
        location.stage.Wait(0.5f);
        Assert.Equal([0, 2], things[1..].Select(static thing => thing.LocalPositionX));
    }
}
