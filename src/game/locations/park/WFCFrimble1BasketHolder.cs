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
    int count;

    protected override void Started()
    {
        foreach (var each in sockets)
        {
            if (each.Live() is not { } socket) continue;
            socket.OnReceivedObject += LevelUp;
            // A discard is told as a removal too.
            socket.OnRemovedObject += Leave;
            AtEnd(() =>
            {
                socket.OnReceivedObject -= LevelUp;
                socket.OnRemovedObject -= Leave;
            });
            count += socket.Count;
        }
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

    void LevelUp(object sender, WFDraggableObject item) => SetLevel(count + 1);

    void SetLevel(int level)
    {
        count = Math.Clamp(level, 0, Math.Max(0, targetLevels.Length - 1));
        ShowLevel();
    }

    void ShowLevel()
    {
        if (moveTarget.Live() is { } marker && count < targetLevels.Length) marker.Position = targetLevels[count].At(0);
    }

    void Leave(object sender, WFDraggableObject item)
    {
        SetLevel(count - 1);
        ((WFSocket)sender).DraggablesList.Remove(item);
        Compact(Array.FindIndex(sockets, static socket => socket.Live() != null));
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
