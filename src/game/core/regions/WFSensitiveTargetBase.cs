namespace Wrenfold.Core;

/// <summary>Narrows where, and for which things, the region above it counts. A bench has one for each seat.</summary>
public abstract class WFSensitiveTargetBase : WFBehaviour
{
    [Flags]
    public enum SensitiveTarget : byte { Socket = 1, Hover = 2 }

    [EnumFlags] public SensitiveTarget targets = SensitiveTarget.Socket;
    public bool animate = true;
    public float yOffset;

    /// <summary>How far from its point a thing may be; 0 = anywhere.</summary>
    public float radius = 0.5f;

    public List<WFDraggableObject> DraggablesList => Object.AllBelow<WFDraggableObject>();

    protected override void Created()
    {
        if (Object.FirstAbove<ISensitive>() == null) WFCDebugLogDisplayer.OwnPrinter(this + " needs a sensitive in parent!", this);
    }

    public abstract bool ValidateDraggable(WFDraggableObject draggable, Vector2 pointerPosition);

    public bool IsComppatibleWith(SensitiveTarget t) => (targets & t) == t;

    public bool ShouldValidate(ISensitive region) =>
        region.GetType() == typeof(WFSocket) && IsComppatibleWith(SensitiveTarget.Socket)
        || region.GetType() == typeof(WFHovering) && IsComppatibleWith(SensitiveTarget.Hover);

    protected bool IsDraggableInRadius(WFDraggableObject draggable, Vector2 pointerPosition)
    {
        if (!Enabled || !Object.IsShown) return false;
        if (radius == 0) return true;
        var centre = WorldPosition + new Vector2(0, yOffset);
        var physics = draggable.Physics;
        return physics.sweepType switch
        {
            WFPhysics.SweepType.PhysicsCast => physics.DraggableCollider is { Works: true } touched && Probe.Touches(touched, centre, radius),
            WFPhysics.SweepType.RaycastFromPivot => Vector2.Distance(draggable.WorldPosition, centre) < radius,
            WFPhysics.SweepType.RaycastFromMouse => Vector2.Distance(pointerPosition, centre) < radius,
            WFPhysics.SweepType.UseCustom => Intersects(centre, physics.boxSize, draggable.WorldPosition + physics.boxOffset),
            _ => throw new InvalidOperationException("This should not happen!!!"),
        };
    }

    bool Intersects(Vector2 circlePos, Vector2 boxSize, Vector2 boxPos)
    {
        var away = Vector2.Abs(circlePos - boxPos) - boxSize / 2;
        if (away.X > radius || away.Y > radius) return false;
        return away.X <= 0 || away.Y <= 0 || away.LengthSquared() <= radius * radius;
    }
}

/// <summary>Takes one certain thing.</summary>
public sealed class WFSimpleSensitiveTarget : WFSensitiveTargetBase
{
    public WFIdentifierHolder ID = new();

    public override bool ValidateDraggable(WFDraggableObject draggable, Vector2 pointerPosition) =>
        WFUtilities.GetIdentifier(draggable) is { } identity && identity.ID == ID.ID && IsDraggableInRadius(draggable, pointerPosition);
}

/// <summary>Takes things with a tag, and can push out what already lies there.</summary>
public sealed class WFTaggedSensitiveTarget : WFSensitiveTargetBase
{
    public WFTagsDefinitions.SensitiveType tagName = new();
    public bool discardLast;
    WFSocket? parentSocket;

    protected override void Created()
    {
        base.Created();
        if (Object.FirstAbove<WFSocket>() is not { } above) return;
        parentSocket = above;
        above.OnBeforeReceivedObject += OnReceivedObject;
    }

    protected override void Removed()
    {
        if (parentSocket.Live() is { } socket) socket.OnBeforeReceivedObject -= OnReceivedObject;
    }

    public override bool ValidateDraggable(WFDraggableObject draggable, Vector2 pointerPosition)
    {
        var isCarried = IsComppatibleWith(SensitiveTarget.Hover) && draggable.ContainsHoverTag(tagName) != null
            || IsComppatibleWith(SensitiveTarget.Socket) && draggable.ContainsSocketTag(tagName) != null;
        return isCarried && IsDraggableInRadius(draggable, pointerPosition);
    }

    void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (!discardLast || parentSocket.Live() is not { } socket || socket.GetHoverData(draggable)?.activeTarget != this) return;
        foreach (var lying in DraggablesList)
            if (lying != draggable && (lying.CurrentSocketParent == socket || !lying.HaveASocketParent())) socket.Discard(lying);
    }
}

/// <summary>Limits the socket beside it to certain things.</summary>
public sealed class WFObjectsSocket : WFBehaviour
{
    public List<WFIdentifierHolder> IDList = [];
    WFSocket? socket;

    protected override void Created()
    {
        if (Fill(out socket)) socket.draggableIgnoreInterogations += ShouldIgnore;
    }

    protected override void Removed()
    {
        if (socket.Live() is { } beside) beside.draggableIgnoreInterogations -= ShouldIgnore;
    }

    bool ShouldIgnore(WFDraggableObject draggable, Vector2 position)
    {
        if (!WFUtilities.GetIdentifier(draggable, out var identity)) return true;
        foreach (var accepted in IDList)
            if (accepted.ID == identity.ID) return false;
        return true;
    }
}
