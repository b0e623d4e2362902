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

    internal bool CanBeAccepted(WFDraggableObject draggable) => Array.Exists(cassette, one => one.Target == draggable.Object);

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

    /// <summary>One that came out again leaves the music of the one inside alone.</summary>
    void HandleRemoved(object sender, WFDraggableObject draggable)
    {
        WFCDebugLogDisplayer.OwnPrinter("remove", this);
        if (sock!.Count == 0) cassPlayerSprites.Live()?.StopSpeaker();
    }
}
