namespace Wrenfold.Custom;

/// <summary>A socket with several places, such as a rack or a shelf: each thing goes to the nearest one that has room, and falls when all are full.</summary>
public class WFCHomeDetectSocketPositions : WFResponse
{
    [Record]
    public sealed class Position
    {
        public Transform? transformObject;

        /// <summary>How much further back, or in front, it lies there.</summary>
        public float zIncrement;
        public int maxObjects = 1;
        public bool flipX;
    }

    public Position[] positions = [];

    /// <summary>Things stand there, instead of hanging from their middle.</summary>
    public bool calculateFromBase;

    /// <summary>Before its things look for a surface to stand on.</summary>
    protected override int Rank => 3;

    protected override void Started() => SaveCare.Of(this).Refresh(_ => MyInit());

    /// <summary>A socket knows only what hangs right below it, not what lies in its places.</summary>
    void MyInit()
    {
        if (GetObject<WFSocket>() is not { } socket) return;
        foreach (var position in positions)
        {
            if (position.transformObject.Live() is not { } place) continue;
            for (var i = place.Children.Count - 1; i >= 0; i--)
                if (place.Children[i].Object.First<WFDraggableObject>() is { } thing && !socket.DraggablesList.Contains(thing)) socket.Receive(thing, thing.ContainsSocketTag(socket.socketTag), false, null, true);
        }
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (positions.Length == 0) return;
        var socket = (WFSocket)sender;
        if (NearestFree(draggable) is not { } position)
        {
            socket.Discard(draggable);
            return;
        }
        draggable.Transform.Put(position.transformObject);
        var offset = draggable.ContainsSocketTag(socket.socketTag)?.offset ?? Vector2.Zero;
        draggable.Transform.LocalPosition = offset.At(0);
        draggable.WorldPositionZ += position.zIncrement;
        if (position.flipX) (draggable.LocalRotation, draggable.Scale) = (-draggable.LocalRotation, draggable.Scale with { X = -draggable.Scale.X });
        if (calculateFromBase) draggable.LocalPositionY += draggable.WorldPositionY - FootOf(draggable);
    }

    /// <summary>Where it is larger to the touch than to the eye, it would hover.</summary>
    static float FootOf(WFDraggableObject thing) => thing.Physics.SeenBounds.Bottom;

    Position? NearestFree(WFDraggableObject thing)
    {
        var from = new Vector2(thing.WorldPositionX, calculateFromBase ? FootOf(thing) : thing.WorldPositionY);
        var (nearest, least) = (default(Position), float.PositiveInfinity);
        foreach (var position in positions)
        {
            if (position.transformObject.Live() is not { } place || Others(place, thing) >= position.maxObjects) continue;
            var distance = Vector2.Distance(place.Position.Flat(), from);
            if (distance < least) (nearest, least) = (position, distance);
        }
        return nearest;
    }

    /// <summary>What is there already may stay.</summary>
    static int Others(Transform place, WFDraggableObject thing) => place.Children.Count - (thing.Transform.Parent == place ? 1 : 0);
}
