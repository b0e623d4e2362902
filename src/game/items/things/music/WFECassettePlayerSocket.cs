namespace Wrenfold.Extensions;

/// <summary>The slot of a cassette player. What is none of its cassettes comes out again.</summary>
public sealed class WFECassettePlayerSocket : WFBehaviour
{
    public RComponent cassettePlayerSprites = new();
    public RObject[] cassette = [];
    public WFEGrandparentsCassettePlayerSprites? cassPlayerSprites;

    WFSocket? sock;

    protected override void Started()
    {
        cassPlayerSprites = cassPlayerSprites.Live() ?? cassettePlayerSprites.GetTarget<WFEGrandparentsCassettePlayerSprites>();
        if (!Fill(out sock)) return;
        Sockets.Hear(this, sock, HandleReceived, HandleRemoved);
        if (sock.FirstChild != null) cassPlayerSprites.Live()?.MoveSpeaker();
    }

    bool CanBeAccepted(WFDraggableObject draggable) => Array.Exists(cassette, one => one.Target == draggable.Object);

    void HandleReceived(object sender, WFDraggableObject draggable)
    {
        if (!CanBeAccepted(draggable))
        {
            sock!.Discard(draggable);
            return;
        }
        cassPlayerSprites.Live()?.CloseDoor();
        cassPlayerSprites.Live()?.PlaySpeaker();
    }

    void HandleRemoved(object sender, WFDraggableObject draggable) => cassPlayerSprites.Live()?.StopSpeaker();
}
