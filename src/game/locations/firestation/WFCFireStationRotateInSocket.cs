namespace Wrenfold.Custom.FireStation;

/// <summary>Some things stand or hang here differently from how they lie about: their names tell how.</summary>
public sealed class WFCFireStationRotateInSocket : WFBehaviour
{
    /// <summary>A word of a name, and how far such a thing is turned.</summary>
    [Record]
    public sealed class DraggRotate
    {
        public string containName = "";
        public float rotate;
    }

    public List<DraggRotate> rotateList = [];

    /// <summary>Nothing else is taken.</summary>
    public bool onlyAcceptList;

    protected override void Started()
    {
        if (Object.First<WFSocket>() is not { } place) return;
        if (onlyAcceptList) SocketFilter.Refuse(this, place, thing => !rotateList.Exists(one => thing.Name.Contains(one.containName)));
        Sockets.Hear(this, place, HandleRecieve, (_, thing) => thing.Physics.Refit());
        foreach (var thing in place.DraggablesList) HandleRecieve(place, thing);
    }

    void HandleRecieve(object sender, WFDraggableObject thing)
    {
        if (rotateList.Find(one => thing.Name.Contains(one.containName, StringComparison.OrdinalIgnoreCase)) is not { } found || thing.Sprites.Live() is not { } picture) return;
        picture.LocalRotation = found.rotate;
        thing.Physics.Refit();
    }
}
