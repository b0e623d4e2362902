namespace Wrenfold.Engine;

/// <summary>
/// The shape of a thing for fingers, probes and contacts. It follows its object at once. A trigger notices what
/// touches it; anything else is solid.
/// </summary>
public abstract class Collider : Behaviour, IHoldable, IFollowTransform
{
    readonly ConvexShapeList pieces = new();
    bool follows, isStale = true;
    int bodyVersion = -1;
    PhysicsBody? body, carrier;
    HashSet<Collider>? ignored;

    /// <summary>Passes through all others of which the same is said, and stops nothing that moves while it is held itself.</summary>
    public bool PassesItsLike { get; set; }

    /// <summary>Passes through all others of which this is not said: what lies behind glass.</summary>
    public bool MeetsItsLikeAlone { get; set; }

    /// <summary>Its place in the row that probes look through, or -1 while it is off.</summary>
    internal int Slot = -1;

    /// <summary>What of it bodies run into, once it has been solid.</summary>
    internal Solid? Solid;

    /// <summary>Where its news wait to be taken in.</summary>
    internal bool WaitsForSolid, WaitsForContacts, WaitsForRow;

    /// <summary>It has moved by its transform, so that a trigger may notice it even without a body.</summary>
    internal bool HasMoved { get; private set; }

    [Stored] public PhysicsSurface? Surface { get; set { field = value; Changed(); } }
    [Stored] public bool IsTrigger { get; set { field = value; Changed(); } }

    /// <summary>An effector on the same object has a say in its contacts.</summary>
    [Stored] public bool UsedByEffector { get; set { field = value; Changed(); } }
    [Stored] public Vector2 Offset { get; set { field = value; Changed(); } }

    public int Holds { get; set { field = value; Changed(); } }

    public bool Works => Enabled && Holds == 0;

    /// <summary>Exact also while it is switched off. Its depth is that of the object.</summary>
    public Box Bounds
    {
        get
        {
            Refresh();
            var depth = Transform.Position.Z;
            return new(Min.At(depth), Max.At(depth));
        }
    }

    /// <summary>The nearest body on its object or above; without one it never moves by itself.</summary>
    public PhysicsBody? Body
    {
        get
        {
            if (bodyVersion != PhysicsBody.Version) FindBody();
            return body;
        }
    }

    /// <summary>The body that takes its own one along, as a person does a scarf: the highest above it.</summary>
    internal PhysicsBody? Carrier
    {
        get
        {
            if (bodyVersion != PhysicsBody.Version) FindBody();
            return carrier;
        }
    }

    /// <summary>Whether probes and contacts find it: it and its body work, on an object that shows.</summary>
    public bool IsFound => IsOn && Holds == 0 && Body is null or { Works: true };

    /// <summary>Of what its object, and that of its body, are told when a trigger is touched.</summary>
    internal int LayersHeard => Object.TriggerLayers | (Body?.Object.TriggerLayers ?? 0);

    /// <summary>An edge has none.</summary>
    private protected virtual bool HasInside => true;

    internal Vector2 Min { get; private set; }
    internal Vector2 Max { get; private set; }

    internal ReadOnlySpan<ConvexShape> Pieces
    {
        get
        {
            Refresh();
            return pieces.All;
        }
    }

    public bool Contains(Vector2 point)
    {
        if (!HasInside) return false;
        foreach (var piece in Pieces)
            if (piece.Contains(point)) return true;
        return false;
    }

    /// <summary>Whether the two touch or overlap, switched on or not.</summary>
    public bool Overlaps(Collider other)
    {
        foreach (var piece in Pieces)
            if (other.Overlaps(piece)) return true;
        return false;
    }

    internal bool Overlaps(ConvexShape other, float touch = ConvexShape.Touch)
    {
        foreach (var piece in Pieces)
            if (piece.Overlaps(other, touch)) return true;
        return false;
    }

    /// <summary>How far this is from another one, or how deep they are in each other.</summary>
    public Gap GapTo(Collider other)
    {
        var least = new Gap(float.PositiveInfinity, default, default, default);
        foreach (var piece in Pieces)
            foreach (var otherPiece in other.Pieces)
                if (piece.GapTo(otherPiece) is var gap && gap.Distance < least.Distance) least = gap;
        return least;
    }

    /// <summary>Whether it touches anything of these layers now, apart from its own body and what it ignores.</summary>
    public bool Touches(LayerBits layers, bool triggers = false)
    {
        if (!IsFound) return false;
        // Solid things come to rest a hair's breadth apart.
        var skin = new Vector2(Solid.Skin);
        Refresh();
        foreach (var other in ColliderRow.Near(Min - skin, Max + skin, layers.Mask))
        {
            if (other.IsTrigger && !triggers || !MayMeet(other)) continue;
            foreach (var piece in pieces.All)
                if (other.Overlaps(piece, Solid.Skin)) return true;
        }
        return false;
    }

    /// <summary>Lets the two pass through each other unnoticed, until undone or until one of them goes.</summary>
    public void Ignore(Collider other, bool ignore = true)
    {
        if (ignore ? !(ignored ??= []).Add(other) : ignored == null || !ignored.Remove(other)) return;
        if (ignore) (other.ignored ??= []).Add(this);
        else other.ignored?.Remove(this);
        Solid?.WakeNeighbours();
        other.Solid?.WakeNeighbours();
        Contacts.Stale(this);
    }

    public bool Ignores(Collider other) =>
        MeetsItsLikeAlone != other.MeetsItsLikeAlone || PassesItsLike && other.PassesItsLike || GivesWayTo(other) || other.GivesWayTo(this) || ignored != null && ignored.Contains(other);

    /// <summary>Whatever carries a surface of its own would else stay hanging by that in its fall, as on the hat of somebody below.</summary>
    bool GivesWayTo(Collider other) => PassesItsLike && !other.IsTrigger && Body is { Kind: BodyKind.Kinematic } && other.Body is { Kind: BodyKind.Dynamic };

    /// <summary>Whether there can be contacts between the two: both work, and belong to different things.</summary>
    internal bool MayMeet(Collider other) =>
        other != this && other.IsFound && (Body == null ? other.Object != Object : other.Body != Body) && !Ignores(other);

    void FindBody()
    {
        bodyVersion = PhysicsBody.Version;
        carrier = body = Object.FirstAbove<PhysicsBody>();
        while (carrier?.Object.Parent?.FirstAbove<PhysicsBody>() is { } above) carrier = above;
    }

    protected internal override void SwitchedOn()
    {
        HasMoved = false;
        ColliderRow.Add(this);
        Changed();
    }

    protected internal override void SwitchedOff()
    {
        Changed();
        ColliderRow.Remove(this);
    }

    protected internal override void Removed()
    {
        Transform.Unfollow(this);
        if (ignored == null) return;
        foreach (var other in ignored) other.ignored!.Remove(this);
        ignored = null;
    }

    void IFollowTransform.TransformMoved()
    {
        HasMoved = true;
        // What its own body moves stays where it is on that body.
        Changed(Mover.Writing == null || Mover.Writing != Body);
    }

    /// <summary>Says that its shape or its place is another one now. The work is done when someone asks.</summary>
    internal void Changed(bool onItsBody = true)
    {
        isStale = true;
        if (Slot < 0) return;
        ColliderRow.Stale(this);
        Contacts.Stale(this);
        if (onItsBody) Solid.Stale(this);
    }

    internal void Refresh()
    {
        if (!isStale) return;
        isStale = false;
        if (!follows) Transform.Follow(this);
        follows = true;

        pieces.Clear();
        try
        {
            Shape(new(Transform.Matrix, Offset), pieces);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
        Min = new(float.PositiveInfinity);
        Max = new(float.NegativeInfinity);
        foreach (var piece in pieces.All)
        {
            Min = Vector2.Min(Min, piece.Min);
            Max = Vector2.Max(Max, piece.Max);
        }
        if (pieces.Count == 0) Min = Max = Transform.Position.Flat();
        ColliderRow.Put(this);
    }

    /// <summary>Fills in the pieces as they lie in the world.</summary>
    private protected abstract void Shape(in Placement placement, ConvexShapeList pieces);
}

/// <summary>Puts the points of a collider into the world.</summary>
readonly struct Placement(in Matrix4x4 matrix, Vector2 offset)
{
    readonly Vector2 x = new(matrix.M11, matrix.M12);
    readonly Vector2 y = new(matrix.M21, matrix.M22);
    readonly Vector2 origin = new(matrix.M41 + offset.X * matrix.M11 + offset.Y * matrix.M21, matrix.M42 + offset.X * matrix.M12 + offset.Y * matrix.M22);

    internal Vector2 Centre => origin;
    internal Vector2 Right => x;
    internal Vector2 Up => y;

    /// <summary>Round things stay round: the larger scale counts.</summary>
    internal float Scale => Math.Max(x.Length(), y.Length());

    internal Vector2 Point(Vector2 local) => origin + x * local.X + y * local.Y;
}
