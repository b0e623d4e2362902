namespace Wrenfold.Extensions;

/// <summary>Something to wear that only fits while other slots are free.</summary>
public sealed class WFECharacterReceiveLimiter : WFBehaviour
{
    /// <summary>The slots that have to be free.</summary>
    public List<WFTagsDefinitions.SensitiveType> checkSocketTags = [];
    public WFTagsDefinitions.SensitiveType targetSocketTag = new();
    WFDraggableObject? draggable;

    protected override void Created()
    {
        if (!Fill(out draggable)) return;
        Things.Hear(this, draggable, come: Discard);
        draggable.socketIgnoreInterogations += Ignore;
        AtEnd(() => draggable.socketIgnoreInterogations -= Ignore);
    }

    public bool Ignore(WFSocket socket)
    {
        if (Wearer.Of(socket).Object is not { } wearer) return true;
        return socket.socketTag == targetSocketTag && wearer.AllBelow<WFSocket>().Exists(slot => checkSocketTags.Contains(slot.socketTag) && slot.Count > 0);
    }

    /// <summary>In any other slot it pushes the things out that it does not go with.</summary>
    void Discard(object sender, WFSocket socket)
    {
        if (Wearer.Holding(socket).Character is not { } wearer) return;
        foreach (var slot in wearer.Object.AllBelow<WFSocket>())
            if (checkSocketTags.Contains(slot.socketTag)) slot.DiscardAll();
    }
}
