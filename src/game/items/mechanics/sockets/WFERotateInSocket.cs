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
    WFSocket? socket;
    SocketFilter? filter;

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        socket.OnReceivedObject += Turn;
        if (onlyAcceptList)
        {
            var words = new NameWords([.. rotateList.Select(static one => one.containName)]);
            filter = SocketFilter.Refuse(this, socket, thing => !words.FindIn(thing.Name));
        }
        // The socket has just put them straight.
        foreach (var held in socket.DraggablesList) Turn(socket, held);
    }

    protected override void Removed()
    {
        filter?.Withdraw();
        if (socket.Live() is { } place) place.OnReceivedObject -= Turn;
    }

    void Turn(object sender, WFDraggableObject thing)
    {
        foreach (var one in rotateList)
        {
            if (!thing.Name.Contains(one.containName, StringComparison.OrdinalIgnoreCase)) continue;
            thing.LocalRotation = one.rotate;
            return;
        }
    }
}
