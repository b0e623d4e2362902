namespace Wrenfold.Extensions;

/// <summary>A socket for certain things alone, each of which has its own place in it.</summary>
public sealed class WFEPositionInSocket : WFBehaviour
{
    [Record]
    public struct RObjectTransformPair()
    {
        public RObject receivedID = new();
        public Transform? receivedTransform;
    }

    public List<RObjectTransformPair> rmgList = [];
    WFSocket? sock;

    protected override void Started()
    {
        if (!Fill(out sock)) return;
        sock.draggableIgnoreInterogations += IsStranger;
        Sockets.Hear(this, sock, PutInPlace);
        AtEnd(() => sock.draggableIgnoreInterogations -= IsStranger);
        Run(PlaceContents());
    }

    Steps PlaceContents()
    {
        while (rmgList.Count > 0 && !rmgList[0].receivedID.IsAssigned()) yield return Wait.Frame;
        foreach (var thing in Object.AllBelow<WFDraggableObject>()) PutInPlace(sock!, thing);
    }

    /// <summary>Where a thing belongs, if it belongs here.</summary>
    public Transform? PlaceOf(WFDraggableObject thing)
    {
        if (!WFUtilities.GetIdentifier(thing, out var identity)) return null;
        foreach (var pair in rmgList)
            if (pair.receivedID.ObjectID == identity.ID) return pair.receivedTransform.Live();
        return null;
    }

    bool IsStranger(WFDraggableObject thing, Vector2 position) => PlaceOf(thing) == null;

    void PutInPlace(object sender, WFDraggableObject thing)
    {
        if (PlaceOf(thing) is not { } place) return;
        thing.Transform.Position = place.Position;
        thing.Transform.LocalAngles = place.LocalAngles;
        thing.Transform.LocalScale = place.LocalScale;
    }
}
