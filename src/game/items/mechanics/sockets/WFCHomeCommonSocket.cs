namespace Wrenfold.Custom;

/// <summary>One of several sockets of which only one is in use: whoever comes into it makes all others get up.</summary>
public sealed class WFCHomeCommonSocket : WFBehaviour
{
    static readonly List<WFCHomeCommonSocket> members = [];

    /// <summary>Only those of the same group exclude each other.</summary>
    public string group = "";

    /// <summary>Otherwise it only makes way for the others.</summary>
    public bool discardAll;

    WFSocket? socket;

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        members.Add(this);
        Sockets.Hear(this, socket, Socket_OnReceivedObject);
    }

    protected override void Removed() => members.Remove(this);

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (!discardAll || !Fill<WFIdentifier>(out var own)) return;
        foreach (var member in members.ToArray())
            if (member.group == group && member.socket.Live() is { } other && WFUtilities.GetIdentifier(other)?.ID != own.ID) Empty(other);
    }

    /// <summary>A <see cref="WFOffset"/> beside the socket says how far from it they stand then.</summary>
    static void Empty(WFSocket socket)
    {
        var aside = socket.Object.First<WFOffset>()?.offset ?? default;
        foreach (var held in socket.DraggablesList)
        {
            var guest = held.Object.First<Creature>();
            guest?.PullOutFromMenu();
            guest?.ChangeToStanding();
            held.Transform.Position += aside;
        }
        socket.DiscardAll();
    }
}
