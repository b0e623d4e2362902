namespace Wrenfold.Custom;

/// <summary>The hook of a climbing frame. Only while a piece hangs there can anybody climb on it.</summary>
public sealed class WFCBridgeControler : WFBehaviour
{
    const string Slide = "BridgeGreenSlide";
    const float Slope = -43.2f;

    /// <summary>Where one climbs.</summary>
    public WFSocket? socket2;

    /// <summary>Where the piece goes that the next one replaces.</summary>
    public WFSocket[] spare = [];

    protected override void Started()
    {
        if (Object.First<WFSocket>() is not { } socket) return;
        SocketPose.In(this, socket, static piece => piece.Name == Slide ? null : new(Angle: Slope));
        new StateGate(this).WhenOpen(socket2).Follow(socket).Then(hasPiece =>
        {
            if (!hasPiece) socket2.Live()?.DiscardAll();
        });
        Sockets.Hear(this, socket, before: PutBackOthers);
    }

    void PutBackOthers(object sender, WFDraggableObject piece)
    {
        var hook = (WFSocket)sender;
        foreach (var other in hook.DraggablesList.ToArray())
        {
            if (other == piece) continue;
            hook.Discard(other);
            if (!Array.Exists(spare, place => place.Live() is { Count: 0 } && place.Receive(other))) other.RollAside();
        }
    }
}
