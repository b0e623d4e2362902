namespace Wrenfold.Extensions;

/// <summary>Washes the bones that are dropped into it. Some things have another size in there.</summary>
public sealed class WFEBucketForDinos : WFBehaviour
{
    [Record]
    public sealed class ExceptionScaling
    {
        public Vector3 scaling = Vector3.One;
        public WFIdentifierHolder exceptionItem = new();
    }

    public List<ExceptionScaling> exceptions = [];
    WFSocket? bucket;

    protected override void Started()
    {
        if (!Fill(out bucket)) return;
        Sockets.Hear(this, bucket, HandleReceive, HandleRemoved);
        Object.FirstBelow<WFEDinoBones>()?.StartWashing();
    }

    void HandleReceive(object sender, WFDraggableObject thing)
    {
        if (WFUtilities.GetIdentifier(thing) is { } identity && exceptions.Find(one => one.exceptionItem.ObjectID == identity.ID) is { } size) thing.Transform.LocalScale = size.scaling;
        thing.Object.First<WFEDinoBones>()?.StartWashing();
    }

    /// <summary>Its own size it has again already: no socket keeps that.</summary>
    void HandleRemoved(object sender, WFDraggableObject thing) => thing.Object.First<WFEDinoBones>()?.StopWashing();
}
