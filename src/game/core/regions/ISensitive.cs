namespace Wrenfold.Core;

/// <summary>A region that reacts to things carried over it: a socket takes them in, a hover region only reports.</summary>
public abstract class ISensitive : IRequireOrderAndLayerUpdate
{
    /// <summary>What a region knows of one thing that is held over it.</summary>
    public sealed class HoveringData
    {
        public WFSensitiveTargetBase? activeTarget;
        public float hoverTime;
        public Vector2 pointerPosition;
    }

    /// <summary>Things pass over many regions on their way, so that records are used again.</summary>
    static readonly Stack<HoveringData> spareRecords = [];

    protected readonly Dictionary<WFDraggableObject, HoveringData> sensedObjects = new(1);
    protected readonly List<WFSensitiveTargetBase> sensitiveTargets = [];
    [Unsaved] public ObjectInterogation<WFDraggableObject, Vector2> draggableIgnoreInterogations = new();
    [Unsaved] protected Collider? eventCollider;

    protected override void Created()
    {
        Object.AllBelow(false, sensitiveTargets);
        // Those of a region inside this one belong to it alone.
        sensitiveTargets.RemoveAll(target => target.Object.FirstAbove<ISensitive>() != this);
        draggableIgnoreInterogations += ShouldIgnoreDraggable;
    }

    public HoveringData? GetHoverData(WFDraggableObject draggable) => sensedObjects.GetValueOrDefault(draggable);

    public float GetHoverTime(WFDraggableObject draggable) => GetHoverData(draggable)?.hoverTime ?? 0;

    public Dictionary<WFDraggableObject, HoveringData> GetSensedObjects() => sensedObjects;

    /// <summary>The first target that takes the thing if it were dropped right there.</summary>
    public WFSensitiveTargetBase? GetTarget(WFDraggableObject draggable)
    {
        foreach (var target in sensitiveTargets)
            if (Accepts(target, draggable, target.WorldPosition + new Vector2(0, target.yOffset))) return target;
        return null;
    }

    bool Accepts(WFSensitiveTargetBase target, WFDraggableObject draggable, Vector2 position) =>
        target.Live() != null && target.ShouldValidate(this) && target.ValidateDraggable(draggable, position);

    /// <summary>A region with targets takes only what one of them accepts.</summary>
    protected bool ShouldIgnoreDraggable(WFDraggableObject draggable, Vector2 position)
    {
        foreach (var target in sensitiveTargets)
        {
            if (!Accepts(target, draggable, position)) continue;
            if (GetHoverData(draggable) is { } data) data.activeTarget = target;
            return false;
        }
        return sensitiveTargets.Count > 0;
    }

    public virtual void DragOverRegion(object sender, WFDraggableObject draggable, Vector2 position) { }

    public virtual void HoldOverRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (GetHoverData(draggable) is not { } data) return;
        data.hoverTime += Clock.FrameTime;
        data.pointerPosition = position;
    }

    public virtual void DropOverRegion(object sender, WFDraggableObject draggable, Vector2 position) { }

    public virtual void EnterRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (!sensedObjects.TryGetValue(draggable, out var data)) sensedObjects[draggable] = data = spareRecords.TryPop(out var spare) ? spare : new();
        (data.activeTarget, data.hoverTime, data.pointerPosition) = (null, 0, Vector2.Zero);
        foreach (var target in sensitiveTargets)
            if (Accepts(target, draggable, position)) data.activeTarget = target;
    }

    public virtual void LeaveRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (sensedObjects.Remove(draggable, out var data)) spareRecords.Push(data);
    }

    /// <summary>The region that counts among several at one place, or none.</summary>
    public static ISensitive? GetSensitive(object caller, Vector2 position, List<ISensitive> regions)
    {
        // Only a plain draggable is asked what it ignores; subclasses decide for themselves.
        var strict = caller.GetType() == typeof(WFDraggableObject) ? (WFDraggableObject)caller : null;
        ISensitive? pick = null;
        foreach (var region in regions)
        {
            if (!region.Works) continue;
            if (strict != null && region is WFSocket socket && strict.socketIgnoreInterogations.Invoke(socket)) continue;
            if (strict != null && region.draggableIgnoreInterogations.Invoke(strict, position)) continue;
            if (FrontFirst(caller, pick, region)) pick = region;
        }
        return pick;
    }

    /// <summary>
    /// Whether a region takes the place of the present pick. One that the thing fits goes before one that it does not, so
    /// that nobody's hat or gloves keep others off the seat beside. Then a mouth goes before the plate that reaches up to it at a
    /// low table. In a row of like slots the nearest wins, and a free seat before the hand of whoever sits beside it, else the front-most.
    /// </summary>
    public static bool FrontFirst(object caller, ISensitive? current, ISensitive test)
    {
        if (current == null) return true;
        var isRelated = current.Object.Parent == test.Object.Parent && test.Object.Parent != null || current.Object.Parent == test.Object;
        if (caller is not WFDraggableObject draggable) return !isRelated && WFUtilities.IsAInFront(test.SortingGroup, current.SortingGroup);
        var fits = test.IsCarriedBy(draggable);
        if (fits != current.IsCarriedBy(draggable)) return fits;
        if (fits && Mouth.Eats(test, draggable) is var isFed && isFed != Mouth.Eats(current, draggable)) return isFed;
        if (fits && test is WFSocket slot && current is WFSocket known)
        {
            if (slot.IsLike(known)) return slot.DistanceTo(draggable) < known.DistanceTo(draggable);
            if (slot.IsMeantBeside(known, draggable)) return true;
            if (known.IsMeantBeside(slot, draggable)) return false;
        }
        return WFUtilities.IsAInFront(test.SortingGroup, current.SortingGroup);
    }

    /// <summary>Whether the thing has the tag of this region.</summary>
    protected virtual bool IsCarriedBy(WFDraggableObject draggable) => false;
}
