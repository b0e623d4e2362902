namespace Wrenfold.Custom.BeautyContest;

/// <summary>Gives what a socket receives, or holds already, a depth of its own.</summary>
public sealed class WFCBeautyContestSetZOnReceive : WFBehaviour
{
    public float zToSet;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        DelegateDraggable receive = (_, thing) => thing.Transform.LocalPosition = thing.Transform.LocalPosition with { Z = zToSet };
        Sockets.Hear(this, socket, receive);
        if (socket.FirstChild.Live() is { } held) receive(this, held);
    }
}
