namespace Wrenfold.Custom.Hospital;

/// <summary>Seats what content has put below its socket, each thing at the angle at which it rests.</summary>
public sealed class WFCPutChildInSocket : WFBehaviour
{
    /// <summary>Kept for saves.</summary>
    public bool rotZero;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        foreach (var child in socket.Transform.Children)
        {
            if (child.Object.First<WFDraggableObject>() is not { } thing || thing.ContainsSocketTag(socket.socketTag) is not { } own) continue;
            var rotation = own.rotate + thing.defaultRotation;
            // A socket takes in by itself what it knows how to hold.
            if (socket.DraggablesList.Contains(thing)) thing.LocalRotation = rotation;
            else socket.Receive(thing, new(socket.socketTag, own.offset, rotation, false));
        }
    }
}
