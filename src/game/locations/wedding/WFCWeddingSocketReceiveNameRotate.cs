namespace Wrenfold.Custom.Wedding;

/// <summary>Takes only things with certain words in their names. What stands right of its middle is turned to the other side.</summary>
public sealed class WFCWeddingSocketReceiveNameRotate : WFBehaviour
{
    static readonly Vector2 turned = new(-1, 1);

    /// <summary>In any letters. Without a word it takes nothing.</summary>
    public List<string> accepts = [];

    protected override void Started()
    {
        if (Object.First<WFSocket>() is not { } sock) return;
        SocketFilter.Refuse(this, sock, thing => !accepts.Exists(word => thing.Name.Contains(word, StringComparison.OrdinalIgnoreCase)));
        Sockets.Hear(this, sock, Sock_OnReceivedObject);
        SaveCare.Of(this).Refresh(_ => sock.DraggablesList.ForEach(Turn), delay: 0.5f);
    }

    void Sock_OnReceivedObject(object sender, WFDraggableObject thing) => Turn(thing);

    void Turn(WFDraggableObject thing)
    {
        if (thing.WorldPositionX > WorldPositionX) thing.Scale = turned;
    }
}
