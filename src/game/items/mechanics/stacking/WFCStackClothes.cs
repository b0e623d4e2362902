namespace Wrenfold.Custom;

/// <summary>Folded clothes lie neatly on each other in the socket beside it, and close up when one is taken out.</summary>
public sealed class WFCStackClothes : WFResponse
{
    const float Foot = 0.035f;

    /// <summary>So far above the pile a garment still finds it.</summary>
    const float Reach = 0.8f;

    /// <summary>The gap between two of them.</summary>
    public float offsetY = 0.1388f;

    /// <summary>One more than a finger can put there.</summary>
    public int maxNum;

    /// <summary>From below.</summary>
    readonly List<WFDraggableObject> list = [];
    WFDraggableObject? lastTaken;
    int lastPlace;

    bool IsFull => list.Count + 1 >= maxNum;

    protected override void Started()
    {
        if (GetObject<WFSocket>() is not { } socket) return;
        SocketFilter.Refuse(this, socket, thing => IsGarment(thing) && IsFull);
        Run(Collect(socket));
    }

    /// <summary>What lay here last evening has folded itself by then, and is measured as it looks.</summary>
    Steps Collect(WFSocket socket)
    {
        yield return Wait.Frame;
        foreach (var held in socket.DraggablesList)
            if (IsGarment(held) && list.Count < maxNum && !list.Contains(held)) Add(held, list.Count);
        Restack();
    }

    static bool IsGarment(WFDraggableObject thing) => thing.Object.Has<WFEClothing>();

    void Add(WFDraggableObject garment, int place)
    {
        garment.Physics.UpdateDragCollider(true, true);
        garment.Physics.UpdateSupportCollider();
        list.Insert(place, garment);
        LetOthersJoin(garment, false);
    }

    /// <summary>Elsewhere folded clothes make piles of their own.</summary>
    static void LetOthersJoin(WFDraggableObject garment, bool joins)
    {
        if (garment.Object.First<WFEStackable>() is { } stackable) stackable.canStackOnTopOfThis = joins;
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (!IsGarment(draggable) || IsFull || list.Contains(draggable)) return;
        // What was only lifted lies between the others again.
        var isBack = draggable == lastTaken && !draggable.HasMovedOn;
        var place = isBack ? Math.Min(lastPlace, list.Count) : list.Count;
        Add(draggable, place);
        KeepAbove(place);
        Restack();
    }

    /// <summary>The socket draws and stores what it holds in an order of its own: what lies higher comes later there too.</summary>
    void KeepAbove(int place)
    {
        if (GetObject<WFSocket>() is not { DraggablesList: var held }) return;
        for (var i = place + 1; i < list.Count; i++)
        {
            held.Remove(list[i]);
            held.Add(list[i]);
            list[i].Transform.SiblingIndex = int.MaxValue;
        }
    }

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        var place = list.IndexOf(draggable);
        if (place < 0) return;
        list.RemoveAt(place);
        (lastTaken, lastPlace) = (draggable, place);
        LetOthersJoin(draggable, true);
        WFGameManager.Instance?.Run(CloseUpAfter(draggable));
    }

    /// <summary>Under what is only tapped the others would drop, and rise again.</summary>
    Steps CloseUpAfter(WFDraggableObject taken)
    {
        while (taken.Live() is { IsMoving: true, HasMovedOn: false }) yield return Wait.Frame;
        if (this.Live() != null) Restack();
    }

    void Restack()
    {
        if (list.Count >= maxNum) return;
        var floor = Foot;
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].Live()?.Physics is not { DraggableCollider: BoxCollider box } physics) return;
            var (low, high) = (box.Offset.Y - box.Size.Y / 2, box.Offset.Y + box.Size.Y / 2);
            var isOnFoot = i > 0 || GetObject<WFSocket>() is { CalcFromBase: true };
            physics.LocalPosition = new(0, isOnFoot ? floor - low : floor);
            floor = physics.LocalPositionY + high + offsetY;
            list[i].SortingOrder = i - maxNum - 2;
        }
        ReachAbove(floor - offsetY);
    }

    void ReachAbove(float pile)
    {
        if (Object.First<BoxCollider>() is not { } box) return;
        var (bottom, top) = (box.Offset.Y - box.Size.Y / 2, pile + Reach);
        (box.Size, box.Offset) = (box.Size with { Y = top - bottom }, box.Offset with { Y = (top + bottom) / 2 });
    }
}
