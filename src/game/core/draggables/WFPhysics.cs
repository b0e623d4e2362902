namespace Wrenfold.Core;

/// <summary>
/// The physics part of a draggable. Its first trigger collider is what fingers and probes see, its first solid one
/// stands on surfaces. It answers what lies under the thing and what lies below it.
/// </summary>
public sealed class WFPhysics : WFBehaviour
{
    public enum SweepType : byte
    {
        /// <summary>A box as large as the thing.</summary>
        PhysicsCast,
        RaycastFromPivot,
        RaycastFromMouse,
        /// <summary>The box that content gives.</summary>
        UseCustom,
    }

    const float InputRadius = 0.02f;

    public LayerBits placementLayers = new(PhysicsLayer.SurfaceMask);
    public bool dropToSuportCollider;
    public SweepType sweepType;
    public Vector2 boxSize, boxOffset;
    public SpriteDisplay? customBounds;

    /// <summary>How much larger than its pictures it is to a finger.</summary>
    Vector2 touchGrowth = Vector2.One;

    PhysicsBody? body;
    Collider? draggableCollider, supportCollider;
    float lastBottomPoint;
    readonly List<Collider> refusedSurfaces = [];

    // Probes run for every held thing in every frame, one after the other, and so share their lists.
    static readonly List<Hit> hits = [];
    static readonly List<Hit> surfaces = [];
    static readonly List<ISensitive> regions = [];
    static readonly List<IRequireOrderAndLayerUpdate> inputs = [];

    public PhysicsBody Body => body.Live() ?? (body = Object.First<PhysicsBody>()!);

    public static implicit operator PhysicsBody(WFPhysics physics) => physics.Body;

    public Collider? DraggableCollider { get => draggableCollider.Live() ?? (draggableCollider = FirstCollider(trigger: true)); set => draggableCollider = value; }

    /// <summary>Surfaces hold it up. Feet pass each other: none stands on another, or is pressed through a floor by it.</summary>
    public Collider? SupportCollider
    {
        get => supportCollider.Live() ?? (SupportCollider = FirstCollider(trigger: false));
        set
        {
            supportCollider = value;
            if (value != null) value.PassesItsLike = true;
        }
    }

    public bool Kinematic
    {
        get => Body.Kind == BodyKind.Kinematic;
        set
        {
            Body.Velocity = Vector2.Zero;
            Body.Kind = value ? BodyKind.Kinematic : BodyKind.Dynamic;
        }
    }

    public bool Simulated { get => Body.Simulated; set => Body.Simulated = value; }
    public Vector2 Velocity { get => Body.Velocity; set => Body.Velocity = value; }
    public bool IsOnGround => SupportCollider is { } support && support.Touches(placementLayers);

    internal float SupportBottom => SupportCollider!.Bounds.Bottom;
    internal float SupportHeight => SupportCollider!.Bounds.Size.Y;

    Collider? FirstCollider(bool trigger)
    {
        for (var i = 0; i < Object.PartCount; i++)
            if (Object.Part(i) is Collider collider && collider.IsTrigger == trigger) return collider;
        return null;
    }

    protected override void Created()
    {
        _ = SupportCollider;
        Body.Frozen = FrozenAxes.Rotation;
        Body.Detection = CollisionDetection.Continuous;
        ResetDefaultValues();
    }

    protected override void Started()
    {
        // One that was made for a hand is held already, and one in a pile lies still.
        if (Fill<WFDraggableObject>(out var thing) && (thing.IsMoving || thing.IsCarried)) return;
        Simulated = true;
        if (Body.Kind == BodyKind.Dynamic) IgnoreColliders();
    }

    public void ResetDefaultValues()
    {
        Body.Drag = 0.1f;
        Body.GravityScale = 3.5f;
    }

    public void AddForce(Vector2 force, ForceMode mode)
    {
        if (mode == ForceMode.Kick) Body.Kick(force);
        else Body.Push(force);
    }

    /// <summary>Falls through surfaces of layers on which it does not stand.</summary>
    public void IgnoreColliders()
    {
        if (SupportCollider is not { Enabled: true } support) return;
        foreach (var surface in WFPlacementCollider.placements)
            if (!placementLayers.Contains(surface.Object.Layer)) support.Ignore(surface.Collider, true);
    }

    internal void Ignore(Collider surface, bool ignored)
    {
        if (SupportCollider is { } support) support.Ignore(surface, ignored);
        if (DraggableCollider is { } touched) touched.Ignore(surface, ignored);
    }

    /// <summary>Whether fingers find it, and surfaces hold it.</summary>
    public void SetTouchable(bool on)
    {
        if (DraggableCollider is { } touched) touched.Enabled = on;
        if (SupportCollider is { } support) support.Enabled = on;
    }

    /// <summary>How far the surface of a line or a box lies above its shape.</summary>
    internal static float EdgeRadiusOf(Collider collider) => collider switch
    {
        EdgeCollider edge => edge.EdgeRadius,
        BoxCollider box => box.EdgeRadius,
        _ => 0,
    };

    /// <summary>The input object that a collider belongs to: on its own object, else, if that is no region, on that of its body.</summary>
    internal static IRequireOrderAndLayerUpdate? InputOf(Collider collider)
    {
        var holder = collider.Object.Has<IRequireOrderAndLayerUpdate>() ? collider.Object : collider.Body.Live()?.Object;
        return holder?.First<IInput>() as IRequireOrderAndLayerUpdate;
    }

    public List<ISensitive> GetSensitivesUnderMe(Vector2 position, bool forceRaycastFromPosition, float radius)
    {
        Cast(forceRaycastFromPosition ? SweepType.RaycastFromMouse : sweepType, position, radius);
        regions.Clear();
        foreach (var hit in hits)
            if (hit.Collider is { } under && !IsOwn(under) && under.Object.First<ISensitive>() is { } region) regions.Add(region);
        return regions;
    }

    public ISensitive? GetSensitiveUnderMe(object caller, Vector2 position, bool forceRaycastFromPosition, float radius) =>
        ISensitive.GetSensitive(caller, position, GetSensitivesUnderMe(position, forceRaycastFromPosition, radius));

    /// <summary>The other input objects under this one, the front-most first; equal ones stay as found.</summary>
    public List<IRequireOrderAndLayerUpdate> IsOverIInputs(Vector2 position) => IsOverIInputs(position, sweepType);

    List<IRequireOrderAndLayerUpdate> IsOverIInputs(Vector2 position, SweepType sweep)
    {
        Cast(sweep, position, InputRadius);
        inputs.Clear();
        foreach (var hit in hits)
        {
            if (hit.Collider is not { IsTrigger: true } under || IsOwn(under)) continue;
            if (InputOf(under) is not { } input || input.Object == Object) continue;
            var at = inputs.Count;
            while (at > 0 && WFUtilities.IsAInFront(input.SortingGroup, inputs[at - 1].SortingGroup)) at--;
            inputs.Insert(at, input);
        }
        return inputs;
    }

    public IInput? IsOverIInput(Vector2 position) => IsOverIInput(position, sweepType);

    public IInput? IsOverIInput(Vector2 position, SweepType sweepType) => IsOverIInputs(position, sweepType) is [var first, ..] ? (IInput)first : null;

    bool IsOwn(Collider collider) => collider.Transform.IsWithin(Transform);

    void Cast(SweepType sweep, Vector2 position, float radius)
    {
        hits.Clear();
        var layers = WFCameraManager.Instance!.interactiveLayer;
        switch (sweep)
        {
            case SweepType.PhysicsCast:
                var bounds = DraggableCollider!.Bounds;
                Probe.Box(hits, bounds.Centre.Flat(), bounds.Size.Flat(), layers: layers);
                break;
            case SweepType.RaycastFromPivot:
                Probe.Circle(hits, WorldPosition, radius, layers: layers);
                break;
            case SweepType.RaycastFromMouse:
                Probe.Circle(hits, position, radius, layers: layers);
                break;
            case SweepType.UseCustom:
                Probe.Box(hits, WorldPosition + boxOffset, boxSize, layers: layers);
                break;
        }
    }

    /// <summary>
    /// The surface below, measured from the bottom of the thing plus an offset. It has to lie under both lower corners.
    /// </summary>
    public WFPlacementCollider? PlacementHit(float offset, List<Collider>? ignore = null, bool triggersToo = true)
    {
        IgnoreColliders();
        lastBottomPoint = 0;
        if (SupportCollider is not { } support) return null;
        var bounds = support.Bounds;
        var left = new Vector2(bounds.Left, bounds.Bottom + offset);
        var right = new Vector2(bounds.Right, bounds.Bottom + offset);
        var (leftHit, rightHit) = (Down(left, ignore, triggersToo), Down(right, ignore, triggersToo));
        if (leftHit.Collider == null || rightHit.Collider == null) return null;

        var isLeft = leftHit.Distance < rightHit.Distance;
        var hit = isLeft ? leftHit : rightHit;
        lastBottomPoint = hit.Point.Y;
        if (hit.Object!.First<WFPlacementCollider>() is not { } surface) return null;
        PassThroughIfRefused(surface, ignore, triggersToo);
        surface.RayOriginPoint = isLeft ? left : right;
        surface.RayHitPoint = hit.Point;
        surface.RayColliderHit = hit.Collider;
        lastBottomPoint = hit.Point.Y;
        return surface;
    }

    public WFPlacementCollider? PlacementHit(float offset, out float end, List<Collider>? ignore = null, bool triggersToo = true)
    {
        var surface = PlacementHit(offset, ignore, triggersToo);
        end = lastBottomPoint;
        return surface;
    }

    /// <summary>Just above a low cart something stands on that, and does not hover behind it on the floor.</summary>
    Hit Down(Vector2 from, List<Collider>? ignore, bool triggersToo)
    {
        const float near = 0.2f;
        var hit = First(from, ignore, triggersToo);
        if (hit.Collider is not { IsTrigger: true }) return hit;
        var board = First(from, ignore, triggersToo: false);
        return board.Object?.Layer == PhysicsLayer.L_SHELF() && board.Distance - hit.Distance < near ? board : hit;
    }

    Hit First(Vector2 from, List<Collider>? ignore, bool triggersToo)
    {
        if (ignore is not { Count: > 0 }) return Probe.Ray(from, -Vector2.UnitY, layers: placementLayers, triggers: triggersToo);
        Probe.Ray(surfaces, from, -Vector2.UnitY, layers: placementLayers, triggers: triggersToo);
        foreach (var hit in surfaces)
            if (!ignore.Contains(hit.Collider!)) return hit;
        return default;
    }

    /// <summary>A surface with a socket lets through what that does not take, and so do those below it.</summary>
    void PassThroughIfRefused(WFPlacementCollider surface, List<Collider>? ignore, bool triggersToo)
    {
        if (surface.onCollisionGo.Live() is not { } socket || refusedSurfaces.Contains(surface.Collider)) return;
        if (socket.IsFitting(this) && Object.First<WFDraggableObject>() is { } thing && !socket.IsRefused(thing)) return;
        SupportCollider!.Ignore(surface.Collider, true);
        refusedSurfaces.Add(surface.Collider);
        PlacementHit(surface.WorldPositionY - SupportCollider!.Bounds.Centre.Y, ignore, triggersToo);
    }

    /// <summary>A surface that refused it once may take it the next time.</summary>
    internal void RestoreRefusedSurfaces()
    {
        foreach (var surface in refusedSurfaces)
            if (surface.Live() != null && SupportCollider is { } support) support.Ignore(surface, false);
        refusedSurfaces.Clear();
    }

    /// <summary>To be called after a change of the pictures: the colliders follow.</summary>
    /// <param name="growth">How much larger than the pictures the touched box becomes, to be found more easily.</param>
    public void Refit(bool width = true, bool height = true, bool support = true, Vector2? growth = null)
    {
        UpdateDragCollider(width, height);
        Grow(growth ?? Vector2.One);
        if (support) UpdateSupportCollider();
    }

    void Grow(Vector2 factor)
    {
        touchGrowth = factor;
        if (DraggableCollider is BoxCollider box) box.Size *= factor;
    }

    /// <summary>Fits all colliders to a thing that is new, without whoever sits in it already. It stays as much larger to a finger as it was.</summary>
    internal void FitAll()
    {
        FitTouched(true, true, guestsToo: false);
        if (SupportCollider is BoxCollider support && DraggableCollider is { } touched) support.Size = support.Size with { X = touched.Bounds.Size.X * 0.7f };
        Grow(touchGrowth);
        FitSupport(guestsToo: false);
    }

    /// <summary>Whether the two meet as a child sees them. Where one is only larger to the touch, it neither carries nor is carried.</summary>
    internal bool MeetsInSight(WFPhysics other) => SeenBounds.Overlaps2D(other.SeenBounds);

    /// <summary>What is touched, without what fingers get in addition. A thing without a shape is a mere point.</summary>
    internal Box SeenBounds => DraggableCollider is { Bounds: var touched } ? Box.Around(touched.Centre, touched.Size / new Vector3(touchGrowth, 1)) : Box.Around(WorldPosition3, default);

    /// <summary>Fits the touched box to the pictures, as they are without any turn.</summary>
    public void UpdateDragCollider(bool updateWidth, bool updateHeight) => FitTouched(updateWidth, updateHeight, guestsToo: true);

    void FitTouched(bool updateWidth, bool updateHeight, bool guestsToo)
    {
        if (!updateWidth && !updateHeight || DraggableCollider is not BoxCollider box) return;
        var turn = WorldRotation;
        WorldRotation = 0;
        var measured = Measure(customBounds, guestsToo);
        WorldRotation = turn;
        if (!float.IsFinite(measured.width) || !float.IsFinite(measured.height)) return;
        // Without any picture just now it keeps its size, or no finger would find it again.
        if (measured is { width: 0, height: 0 }) return;

        var centre = measured.center - WorldPosition;
        box.Size = new(updateWidth ? measured.width : box.Size.X, updateHeight ? measured.height : box.Size.Y);
        box.Offset = new(updateWidth ? centre.X : box.Offset.X, updateHeight ? centre.Y : box.Offset.Y);
    }

    /// <summary>Lets the solid collider end where the pictures end.</summary>
    public void UpdateSupportCollider() => FitSupport(guestsToo: true);

    void FitSupport(bool guestsToo)
    {
        if (WFSharing.isLoading || SupportCollider is not { } support) return;
        var (turn, scale) = (WorldRotation, Transform.LocalScale);
        WorldRotation = 0;
        Transform.LocalScale = Vector3.One;
        var measured = Measure(null, guestsToo);
        if (float.IsFinite(measured.x) && float.IsFinite(measured.y) && measured.width > 0)
            support.Offset = new(measured.x - WorldPositionX, measured.yMin - WorldPositionY + support.Bounds.Size.Y / 2);
        WorldRotation = turn;
        Transform.LocalScale = scale;
    }

    Rectangle Measure(SpriteDisplay? custom, bool guestsToo) =>
        guestsToo ? WFUtilities.CalculateBoundsFromRenderers(Object, custom) : WFUtilities.BoundsWithoutGuests(Object, custom);

    /// <summary>A little above its foot: what decides its order among others.</summary>
    public Vector3 getLowestPoint() => SupportCollider is { } support
        ? support.Transform.Position + new Vector3(support.Offset.X, support.Offset.Y + 0.05f, 0)
        : WorldPosition3;
}
