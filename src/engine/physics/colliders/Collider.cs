namespace Wrenfold.Engine;

/// <summary>
/// The shape of a thing for fingers, probes and contacts. It follows its object at once. A trigger notices what
/// touches it; anything else is solid.
/// </summary>
public abstract class Collider : Behaviour, IHoldable, IFollowTransform
{
    readonly PieceList pieces = new();
    Vector2 offset;
    PhysicsSurface? surface;
    bool isTrigger, usedByEffector, follows, isStale = true;
    int holds, bodyVersion = -1;
    PhysicsBody? body;

    /// <summary>Its place in the row that probes look through, or -1 while it is off.</summary>
    internal int Slot = -1;

    [Stored]
    public PhysicsSurface? Surface
    {
        get => surface;
        set
        {
            surface = value;
            Changed();
        }
    }

    [Stored]
    public bool IsTrigger
    {
        get => isTrigger;
        set
        {
            isTrigger = value;
            Changed();
        }
    }

    /// <summary>An effector on the same object has a say in its contacts.</summary>
    [Stored]
    public bool UsedByEffector
    {
        get => usedByEffector;
        set
        {
            usedByEffector = value;
            Changed();
        }
    }

    [Stored]
    public Vector2 Offset
    {
        get => offset;
        set
        {
            offset = value;
            Changed();
        }
    }

    public int Holds
    {
        get => holds;
        set
        {
            holds = value;
            Changed();
        }
    }

    public bool Works => Enabled && holds == 0;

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
            if (bodyVersion == PhysicsBody.Version) return body;
            bodyVersion = PhysicsBody.Version;
            return body = Object.FirstAbove<PhysicsBody>();
        }
    }

    /// <summary>Whether probes and contacts find it: it and its body work, on an object that shows.</summary>
    public bool IsFound => IsOn && holds == 0 && Body is null or { Works: true };

    /// <summary>An edge has none.</summary>
    private protected virtual bool HasInside => true;

    internal Vector2 Min { get; private set; }
    internal Vector2 Max { get; private set; }

    internal ReadOnlySpan<Piece> Pieces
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

    internal bool Overlaps(Piece other, float touch = Piece.Touch)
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

    protected internal override void SwitchedOn()
    {
        ColliderRow.Add(this);
        Changed();
    }

    protected internal override void SwitchedOff() => ColliderRow.Remove(this);

    protected internal override void Removed() => Transform.Unfollow(this);

    void IFollowTransform.TransformMoved() => Changed();

    /// <summary>Says that its shape or its place is another one now. The work is done when someone asks.</summary>
    private protected void Changed()
    {
        isStale = true;
        if (Slot >= 0) ColliderRow.Stale(this);
    }

    internal void Refresh()
    {
        if (!isStale) return;
        isStale = false;
        if (!follows) Transform.Follow(this);
        follows = true;

        pieces.Clear();
        Shape(new(Transform.Matrix, offset), pieces);
        Min = new(float.PositiveInfinity);
        Max = new(float.NegativeInfinity);
        foreach (var piece in pieces.All)
        {
            Min = Vector2.Min(Min, piece.Min);
            Max = Vector2.Max(Max, piece.Max);
        }
        if (pieces.Count == 0) Min = Max = Transform.Position.Flat();
        if (Slot >= 0) ColliderRow.Put(this);
    }

    /// <summary>Fills in the pieces as they lie in the world.</summary>
    private protected abstract void Shape(in Placement placement, PieceList pieces);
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
