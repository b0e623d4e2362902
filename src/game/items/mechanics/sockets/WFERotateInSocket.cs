namespace Wrenfold.Extensions;

/// <summary>Turns what it takes in by the words in its name: an umbrella hangs by its handle.</summary>
public sealed class WFERotateInSocket : WFBehaviour
{
    [Record]
    public struct DraggRotate
    {
        public string containName;
        public float rotate;
    }

    public List<DraggRotate> rotateList = [];

    /// <summary>Takes nothing else.</summary>
    public bool onlyAcceptList;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        SocketPose.In(this, socket, Turned);
        if (!onlyAcceptList) return;
        var words = new NameWords([.. rotateList.Select(static one => one.containName)]);
        SocketFilter.Refuse(this, socket, thing => !words.FindIn(thing.Name));
    }

    SocketPose? Turned(WFDraggableObject thing)
    {
        foreach (var one in rotateList)
            if (thing.Name.Contains(one.containName, StringComparison.OrdinalIgnoreCase)) return new(Angle: one.rotate);
        return null;
    }
}
