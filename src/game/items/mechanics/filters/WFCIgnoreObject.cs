namespace Wrenfold.Custom;

/// <summary>Keeps things with certain numbers out of the socket beside it, or lets in nothing else.</summary>
public sealed class WFCIgnoreObject : Behaviour
{
    public List<int> ignoreList = [];

    /// <summary>The numbers are those that may come in.</summary>
    public bool acceptOnlyList;
    WFSocket? socket;

    protected override void Started()
    {
        socket = Object.First<WFSocket>();
        if (socket.Live() is { } beside)
        {
            beside.draggableIgnoreInterogations += IsRefused;
            AtEnd(() => beside.draggableIgnoreInterogations -= IsRefused);
        }
    }

    bool IsRefused(WFDraggableObject thing, Vector2 position) =>
        thing.Object.First<WFEDataHolder>() is { } noted ? ignoreList.Contains(noted.ints) != acceptOnlyList : acceptOnlyList;
}
