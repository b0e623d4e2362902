namespace Wrenfold.Custom.Airport;

/// <summary>Brings a thing back into the socket beside it whenever a finger lets go of it, and before each save.</summary>
public sealed class WFCAirportBindToSocket : WFBehaviour
{
    public WFDraggableObject? bindedItem;

    protected override void Started()
    {
        if (bindedItem.Live() is not { } item) return;
        Touches.Hear(this, item, up: (_, _) => BringHome(isSeen: true));
        SaveCare.Of(this).Settle(() => BringHome(isSeen: false));
    }

    void BringHome(bool isSeen)
    {
        if (bindedItem.Live() is not { } item || !Fill<WFSocket>(out var home) || home.DraggablesList.Contains(item)) return;
        if (item.HaveASocketParent()) item.CurrentSocketParent!.Discard(item);
        home.Receive(item, item.ContainsSocketTag(home.socketTag), isSeen, null, !isSeen);
    }
}
