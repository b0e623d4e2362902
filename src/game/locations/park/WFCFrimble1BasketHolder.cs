namespace Wrenfold.Custom;

/// <summary>A basket: what lands in it takes its lowest free place, and a marker rises with what it holds.</summary>
public sealed class WFCFrimble1BasketHolder : WFBehaviour
{
    public Transform? moveTarget;
    public WFPlacementCollider? placement;

    /// <summary>The lowest one first.</summary>
    public WFSocket[] sockets = [];

    /// <summary>Places of the marker in the world, that of an empty basket first.</summary>
    public Vector2[] targetLevels = [];
    bool isClosingGap;

    protected override void Started()
    {
        // A discard is told as a removal too.
        foreach (var socket in sockets) Sockets.Hear(this, socket, LevelUp, Leave);
        ShowLevel();
        if (placement.Live() is not { } surface) return;
        surface.OnCollision += Land;
        AtEnd(() => surface.OnCollision -= Land);
    }

    void Land(object sender, Contact collision)
    {
        if (collision.Object.First<WFDraggableObject>() is { } item) Land(item);
    }

    void Land(WFDraggableObject item) => Array.Find(sockets, socket => socket.Live() != null && socket.CanRecieve(item))?.Receive(item);

    void LevelUp(object sender, WFDraggableObject item) => ShowLevel();

    void ShowLevel()
    {
        var level = Math.Min(sockets.Sum(static socket => socket.Live()?.Count ?? 0), targetLevels.Length - 1);
        if (moveTarget.Live() is { } marker && level >= 0) marker.Position = targetLevels[level].At(0);
    }

    void Leave(object sender, WFDraggableObject item)
    {
        ((WFSocket)sender).DraggablesList.Remove(item);
        // What moves down leaves its place as well.
        if (isClosingGap) return;
        isClosingGap = true;
        Compact(Array.FindIndex(sockets, static socket => socket.Live() != null));
        isClosingGap = false;
        ShowLevel();
    }

    /// <summary>What lies above a gap moves down.</summary>
    void Compact(int from)
    {
        if (from < 0 || from >= sockets.Length - 2) return;
        for (var i = from + 1; i < sockets.Length; i++)
        {
            if (sockets[i].Live()?.FirstChild is not { } item) continue;
            sockets[i].RemoveAll();
            Land(item);
        }
    }
}
