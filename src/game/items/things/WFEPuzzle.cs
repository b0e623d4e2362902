namespace Wrenfold.Extensions;

/// <summary>A piece of a puzzle: it snaps in close to its own place only, and else goes back into its box.</summary>
public sealed class WFEPuzzle : WFInteractive
{
    const float Reach = 1;

    public RObject puzzleBoxSocket = new();

    /// <summary>How it lies in the box.</summary>
    public WFSocketTag puzzleBoxSocketTag = new();

    WFDraggableObject Draggable => GetObject<WFDraggableObject>()!;

    protected override void Created()
    {
        base.Created();
        Draggable.socketIgnoreInterogations += DistanceIsBiggerThanOne;
        AtEnd(() => Draggable.socketIgnoreInterogations -= DistanceIsBiggerThanOne);
    }

    /// <summary>Whether the socket has a place for this piece, and it is too far away.</summary>
    public bool DistanceIsBiggerThanOne(WFSocket socket) =>
        socket.Object.First<WFEPositionInSocket>()?.PlaceOf(Draggable) is { } place && Vector2.Distance(place.Position.Flat(), WorldPosition) > Reach;

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (Object.FirstAbove<WFSocket>() == null) puzzleBoxSocket.Target?.First<WFSocket>()?.Receive(Draggable, puzzleBoxSocketTag, true, null, false);
    }
}
