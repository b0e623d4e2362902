namespace Wrenfold.Extensions;

/// <summary>
/// The place for food on a plate. One meal keeps all others off, soup comes from a ladle and leaves by the spoon, and
/// held over a bin the plate is emptied.
/// </summary>
public sealed class WFEPlate : WFBehaviour
{
    const float ThrowDelay = 1.5f, ThrowInterval = 0.5f;

    /// <summary>Cutlery that takes from it, and that puts on it what it carries.</summary>
    public List<WFESilverware.CulteryType> canTakeWith = [], canPutWith = [];

    /// <summary>How far below its middle soup lies.</summary>
    public float soupYOffset = 0.075f;

    /// <summary>How many spoonfuls a plate of soup is, and how many are gone.</summary>
    public int soupPortions = 5;
    public int _consumedPortions;

    [Stored] Vector3 _soupScale = new(0.8f, 0.7f, 0);
    WFSocket? plateSocket;
    WFDraggableObject? wfo;

    [Unsaved] public SceneObject? soupInstance { get; set; }
    [Unsaved] public bool hasSoup { get; set; }
    public WFSocket? PlateSocket => plateSocket.Live();

    string ThrowTag => "platethrow" + GetHashCode();

    protected override void Started()
    {
        if (!Fill(out plateSocket)) return;
        Sockets.Hear(this, plateSocket, HandleRecieve);
        SocketFilter.Refuse(this, plateSocket, IgnoreDraggable);
        wfo = Object.Parent?.Parent?.First<WFDraggableObject>();
        Things.Hear(this, wfo, hold: HandleHold, gone: Draggable_OnDestroyEvent);
        SaveCare.Of(this).Refresh(_ => CheckSoup());
    }

    protected override void Removed() => TaggedRoutines.Stop(ThrowTag);

    public bool CheckType(WFESilverware.CulteryType type, bool take) => (take ? canTakeWith : canPutWith).Contains(type);

    bool IgnoreDraggable(WFDraggableObject draggable)
    {
        if (draggable.Object.Has<WFESilverware>()) return false;
        if (hasSoup) return !draggable.Object.Has<WFESoupLaddle>();
        return plateSocket!.FirstChild?.Object.First<WFEFoodItem>() is { isOnlyFood: true };
    }

    void HandleRecieve(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.FirstAbove<WFESoupLaddle>() is not { } ladle) return;
        if (!ladle.isEmpty && ladle.soupSprite.Live() is { } soup)
        {
            RemoveSoup();
            soupInstance = soup.Copy(Object);
            soupInstance.Transform.Position = new(WorldPosition - new Vector2(0, soupYOffset), 0);
            soupInstance.Transform.Angles = Vector3.Zero;
            soupInstance.Transform.LocalScale = _soupScale;
            hasSoup = true;
        }
        plateSocket!.Remove(draggable);
        draggable.Object.Remove();
    }

    /// <summary>Soup is gone by the next day.</summary>
    void CheckSoup()
    {
        if (hasSoup) return;
        foreach (var child in Transform.Children)
        {
            if (!child.Object.Name.Contains("soup", StringComparison.OrdinalIgnoreCase)) continue;
            soupInstance = child.Object;
            RemoveSoup();
            return;
        }
    }

    internal void RemoveSoup()
    {
        soupInstance.Live()?.Remove();
        soupInstance = null;
        _consumedPortions = 0;
        hasSoup = false;
    }

    void Draggable_OnDestroyEvent(object sender) => RemoveSoup();

    /// <summary>One spoonful is taken.</summary>
    public void scaleSoup()
    {
        if (soupInstance.Live() is not { } soup) return;
        if (++_consumedPortions < soupPortions) soup.Transform.LocalScale -= soup.Transform.LocalScale / soupPortions;
        else RemoveSoup();
    }

    void HandleHold(object sender, WFSocket socket)
    {
        if (wfo!.TimeHoverSocket <= ThrowDelay || socket.socketTag.name != WFDraggableObject.TrashCan || plateSocket!.Count == 0) return;
        wfo.ResetHoverTime();
        TaggedRoutines.Stop(ThrowTag);
        TaggedRoutines.Run(ThrowTag, YThrowFood(socket));
    }

    public Steps YThrowFood(WFSocket socket)
    {
        while (plateSocket.Live() is { FirstChild: { } food } plate && socket.Live() != null)
        {
            plate.Remove(food);
            socket.Receive(food, new(socket.socketTag, Vector2.Zero, 0, false));
            yield return ThrowInterval;
        }
    }
}
