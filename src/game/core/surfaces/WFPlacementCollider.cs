namespace Wrenfold.Core;

/// <summary>
/// Where things come to rest. A flat area (a trigger) orders them by height, a line (solid) by their place among its
/// children. What lands on it becomes its child.
/// </summary>
public class WFPlacementCollider : WFBehaviour
{
    public static readonly List<WFPlacementCollider> placements = [];

    public event DelegateCollision? OnCollision;
    public event DelegateDraggable? OnCollisionAddToSocket;
    public event Action? OnLayerUpdate;

    /// <summary>Takes in what falls onto the surface; what does not fit it falls through.</summary>
    public WFSocket? onCollisionGo;
    public bool forceAddToSocket;
    public bool dynamicOrder;

    /// <summary>Whoever stands below looks out of it, as out of water.</summary>
    public bool letsHeadsThrough;

    /// <summary>Whoever is taller has no place between it and what hangs above, and stands before it.</summary>
    public float roomAbove = float.MaxValue;

    Collider? eventCollider;
    SortGroup? sortingGroup;

    // Where the last look for a surface met this one.
    [Stored, Unsaved] public Vector2 RayOriginPoint { get; set; }
    [Stored, Unsaved] public Vector2 RayHitPoint { get; set; }
    public Collider? RayColliderHit { get; set; }

    /// <summary>How high things stand there.</summary>
    internal float Top => RayHitPoint.Y + WFPhysics.EdgeRadiusOf(Collider);

    public Collider Collider => eventCollider.Live() ?? (eventCollider = Object.First<Collider>()!);
    public SortGroup? SortingGroup { get => sortingGroup.Live() ?? (sortingGroup = Object.First<SortGroup>()); set => sortingGroup = value; }

    internal bool OrdersByPlace => !Collider.IsTrigger && !dynamicOrder;

    public int Order
    {
        get => OrdersByPlace ? SortingGroup?.SortingOrder ?? 0 : 0;
        set
        {
            if (OrdersByPlace && SortingGroup is { } group) group.SortingOrder = value;
        }
    }

    /// <summary>Whether a thing let go there stays where it is, instead of falling onto the surface.</summary>
    public bool IsRayOriginPointOverlapedCollHit =>
        RayColliderHit.Live() is { } hit and not EdgeCollider && RayOriginPoint.Y >= 0 && hit.Contains(RayOriginPoint);

    protected override void Created()
    {
        if (Collider is PolygonCollider area) area.IsTrigger = true;
        if (dynamicOrder && SortingGroup is { } group) group.Enabled = false;
        placements.Add(this);
    }

    protected override void Removed() => placements.Remove(this);

    /// <summary>Puts the things on it in order, after one came or went.</summary>
    public void UpdateOrdering()
    {
        var children = Transform.Children;
        var isArea = Collider.IsTrigger;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Object.FirstBelow<WFDraggableObject>() is not { } draggable) continue;
            var physics = draggable.Object.First<WFPhysics>();
            if (isArea)
            {
                if (physics != null) draggable.StandAt(draggable.IgnoreDropOverDragables ? draggable.ExpectedHeight : physics.SupportBottom);
                draggable.SortingLayerID = IRequireOrderAndLayerUpdate.SortingLayerIdentifiers[(int)SpriteLayer.S_INTERACTIVE];
                draggable.LocalPositionZ = -0.01f * i;
                continue;
            }
            if (dynamicOrder && physics != null) draggable.StandAt(draggable.IsFalling ? FootOfFalling(draggable) : physics.SupportBottom);
            else draggable.SortingOrder = i + 1;
            // What lies on a line without a group must not stay before all furniture, where a finger held it.
            draggable.SortingLayerID = (int)(SortingGroup?.SortingLayer ?? SortingLayer.S_INTERACTIVE);
        }
        OnLayerUpdate?.Invoke();
    }

    /// <summary>
    /// About where it will stand, or it would pass behind the furniture before which it was let go. A little lower, so that it
    /// takes its place among the others once it is there.
    /// </summary>
    float FootOfFalling(WFDraggableObject thing) => (thing.IgnoreDropOverDragables ? thing.ExpectedHeight : Collider.Bounds.Top) - 0.03f;

    protected override void ContactBegan(Contact collision)
    {
        if (onCollisionGo.Live() is { } socket && collision.Other.Object.First<WFDraggableObject>() is { } draggable)
        {
            var tag = draggable.ContainsSocketTag(socket.socketTag);
            if (tag == null && forceAddToSocket) tag = new(socket.socketTag, Vector2.Zero, 0, false);
            if (tag != null && socket.IsFitting(draggable.Physics) && !socket.IsRefused(draggable) && socket.Receive(draggable, tag, true, null, false))
                OnCollisionAddToSocket?.Invoke(this, draggable);
        }
        OnCollision?.Invoke(this, collision);
    }

    /// <summary>What stands and lies on it, without what that carries.</summary>
    internal List<WFDraggableObject> Lying
    {
        get
        {
            var lying = new List<WFDraggableObject>();
            foreach (var child in Transform.Children) child.Object.All(lying);
            return lying;
        }
    }

    /// <summary>Takes the surface away: what lies on it drops.</summary>
    public void DisableCollider()
    {
        Creature.CallBackTo(Transform);
        Collider.Enabled = false;
        foreach (var draggable in Lying) draggable.BeginDrop();
    }

    public void EnableCollider() => Collider.Enabled = true;

    public void SetUsable(bool isThere)
    {
        if (isThere) EnableCollider();
        else DisableCollider();
    }
}
