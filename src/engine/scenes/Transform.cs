using System.Runtime.CompilerServices;

namespace Wrenfold.Engine;

/// <summary>What of an object's placement stays when it gets another parent.</summary>
public enum Keep { World, Local }

/// <summary>Told once when a transform, or one above it, has moved since the last time its matrix was read.</summary>
public interface IFollowTransform
{
    void TransformMoved();
}

/// <summary>
/// Where an object is: place, angles and scale in relation to its parent. x goes right, y up, a smaller z is nearer.
/// The three angles are kept as they were set, since the game tests for exact ones; they apply about x, then y, then z.
/// </summary>
public class Transform : Component
{
    /// <summary>What most have in place of children.</summary>
    static readonly List<Transform> none = [];

    List<Transform> children = none;
    List<IFollowTransform>? followers;
    Transform? parent;
    Vector3 position, angles, scale = Vector3.One;
    Matrix4x4 matrix;
    bool matrixIsFresh;

    [Stored, Unsaved]
    public Vector3 LocalPosition
    {
        get => position;
        set
        {
            if (position == value || IsEndless(value)) return;
            position = value;
            Moved();
        }
    }

    /// <summary>In degrees, each from 0 up to 360.</summary>
    [Stored, Unsaved]
    public Vector3 LocalAngles
    {
        get => angles;
        set
        {
            if (IsEndless(value)) return;
            value = new(OneTurn(value.X), OneTurn(value.Y), OneTurn(value.Z));
            if (angles == value) return;
            angles = value;
            Moved();
        }
    }

    /// <summary>The local angles as one turn.</summary>
    public Quaternion LocalTurn
    {
        get => Quaternion.CreateFromRotationMatrix(TurnOf(angles));
        set => LocalAngles = AnglesOf(Matrix4x4.CreateFromQuaternion(value));
    }

    [Stored, Unsaved]
    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (scale == value || IsEndless(value)) return;
            scale = value;
            Moved();
        }
    }

    /// <summary>How large it looks, with all below it, against how large it is. Nothing moves by that: whoever breathes takes no collider along.</summary>
    [Stored, Unsaved]
    public Vector2 Swell
    {
        get => Swelling?.Size ?? Vector2.One;
        set
        {
            if (Swelling != null) Swelling.Size = value;
            else if (value != Vector2.One)
            {
                Swelling = new(this) { Size = value };
                Object.HierarchyChanged();
            }
        }
    }

    internal Swelling? Swelling { get; private set; }

    public Vector3 Position
    {
        get => parent == null ? position : Matrix.Translation;
        set => LocalPosition = parent == null ? value : parent.ToLocal(value, position);
    }

    public Vector3 Angles
    {
        get
        {
            if (parent == null) return angles;
            var above = parent.Angles;
            if (!StaysExact(angles, above)) return AnglesOf(TurnOf(angles) * TurnOf(above));
            return new(angles.X, OneTurn(angles.Y + above.Y), OneTurn(parent.TurnsBack(above) ? above.Z - angles.Z : above.Z + angles.Z));
        }
        set
        {
            if (parent == null)
            {
                LocalAngles = value;
                return;
            }
            var above = parent.Angles;
            if (StaysExact(value, above)) LocalAngles = new(value.X, value.Y - above.Y, parent.TurnsBack(above) ? above.Z - value.Z : value.Z - above.Z);
            else if (Matrix4x4.Invert(TurnOf(above), out var back)) LocalAngles = AnglesOf(TurnOf(value) * back);
        }
    }

    /// <summary>The scales of this object and all above it, multiplied.</summary>
    public Vector3 WorldScale
    {
        get => parent == null ? scale : scale * parent.ScaleBelow;
        set => LocalScale = parent == null ? value : Divide(value, parent.ScaleBelow, scale);
    }

    /// <summary>What is taken off somebody who breathes stays as large as it looks.</summary>
    Vector3 ScaleBelow => Swelling == null ? WorldScale : WorldScale * new Vector3(Swelling.Size, 1);

    /// <summary>Whether it shows the other way round, by its own scale or one above.</summary>
    public bool IsMirrored => scale.X * scale.Y < 0 != (parent != null && parent.IsMirrored);

    /// <summary>Whether what turns one way below it turns the other way in the world.</summary>
    bool TurnsBack(Vector3 worldAngles) => IsMirrored != (worldAngles.Y == 180);

    /// <summary>From local to world; fresh inside the call that moved anything.</summary>
    public ref readonly Matrix4x4 Matrix
    {
        get
        {
            if (!matrixIsFresh) Refresh();
            return ref matrix;
        }
    }

    public Vector2 Right
    {
        get
        {
            var axis = Vector3.TransformNormal(Vector3.UnitX, Matrix);
            return Direction(new(axis.X, axis.Y));
        }
        // The opposite direction mirrors the object instead of standing it on its head.
        set
        {
            if (value == Vector2.Zero) return;
            var mirrored = value.X < 0 && value.Y == 0;
            Angles = mirrored ? new(0, 180, 0) : new(0, 0, Maths.AngleOf(value));
        }
    }

    public Vector2 Up
    {
        get
        {
            var axis = Vector3.TransformNormal(Vector3.UnitY, Matrix);
            return Direction(new(axis.X, axis.Y));
        }
    }

    public Transform? Parent
    {
        get => parent;
        set => Put(value);
    }

    public Transform Root => parent == null ? this : parent.Root;

    public ChildList Children => new(children);

    /// <summary>Whether it is the other one, or below it.</summary>
    public bool IsWithin(Transform other) => this == other || (parent != null && parent.IsWithin(other));

    /// <summary>Its place among its siblings; a number past the end means the last place.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings) return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Object.HierarchyChanged();
        }
    }

    List<Transform>? Siblings => parent?.children ?? Object.Scene?.Roots;

    /// <summary>Hangs it under another parent, or at the top of its scene, and keeps its place there as it is.</summary>
    public void Put(Transform? under, Keep keep = Keep.World)
    {
        if (under == parent) return;
        for (var above = under; above != null; above = above.parent)
            if (above == this) throw new ArgumentException($"{Object.Path} cannot hang under its own child.");

        var (place, turn, size) = (Position, Angles, WorldScale);
        // What comes out of something that was scaled to nothing is as large as it was before.
        size = new(size.X == 0 ? scale.X : size.X, size.Y == 0 ? scale.Y : size.Y, size.Z == 0 ? scale.Z : size.Z);
        Siblings?.Remove(this);
        var scene = under?.Object.Scene ?? Object.Scene;
        parent = under;
        if (under != null) (under.children == none ? under.children = [] : under.children).Add(this);
        else scene?.Roots.Add(this);
        if (keep == Keep.World)
        {
            Position = place;
            Angles = turn;
            WorldScale = size;
        }
        ParentChanged(keep);
        Moved();
        Object.EnterScene(scene);
        Object.HierarchyChanged();
        LifeCycle.Refresh(Object);
    }

    /// <summary>Finds a child by its exact name, or one further down by a path such as "door/knob".</summary>
    public Transform? Child(string path)
    {
        var from = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part);
            Transform? next = null;
            foreach (var child in from.children)
            {
                if (!name.SequenceEqual(child.Name)) continue;
                next = child;
                break;
            }
            if (next == null) return null;
            from = next;
        }
        return from;
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, Matrix);

    /// <summary>From here to an object above, whose own placement does not count.</summary>
    public Matrix4x4 MatrixBelow(Transform above) => this == above || parent == null ? Matrix4x4.Identity : LocalMatrix * parent.MatrixBelow(above);

    /// <summary>A point of the world as seen from here. On an axis scaled to nothing the point is left as it is.</summary>
    public Vector3 ToLocal(Vector3 world) => ToLocal(world, null);

    /// <summary>Moves along its own turned axes.</summary>
    public void MoveAlong(Vector3 way) => Position += Vector3.TransformNormal(way, TurnOf(Angles));

    /// <summary>Swings about a point of the world, turning along.</summary>
    public void TurnAbout(Vector3 point, float degrees)
    {
        var turn = Matrix4x4.CreateRotationZ(degrees * Maths.ToRadians);
        Position = point + Vector3.Transform(Position - point, turn);
        var now = Angles;
        Angles = now with { Z = now.Z + degrees };
    }

    internal void TakePlaceOf(Transform old)
    {
        (parent, position, angles, scale) = (old.parent, old.position, old.angles, old.scale);
        var siblings = Siblings;
        if (siblings?.IndexOf(old) is { } index and >= 0) siblings[index] = this;
        ParentChanged(Keep.Local);
    }

    /// <summary>For kinds of transforms whose place depends on more of the parent than its own.</summary>
    private protected virtual void ParentChanged(Keep keep) { }

    /// <summary>Takes it out of its parent or scene for good.</summary>
    internal void Detach()
    {
        Siblings?.Remove(this);
        parent = null;
    }

    public void Follow(IFollowTransform follower) => (followers ??= new(1)).Add(follower);

    public void Unfollow(IFollowTransform follower) => followers?.Remove(follower);

    /// <summary>Everything below is stale as well once this is, so a second move before anyone looked costs nothing.</summary>
    private protected void Moved()
    {
        if (!matrixIsFresh) return;
        matrixIsFresh = false;
        if (followers != null)
            foreach (var follower in followers) follower.TransformMoved();
        foreach (var child in children) child.Moved();
    }

    void Refresh()
    {
        matrix = parent == null ? LocalMatrix : LocalMatrix * parent.Matrix;
        matrixIsFresh = true;
    }

    Matrix4x4 LocalMatrix
    {
        get
        {
            if (angles.X == 0 && angles.Y == 0)
            {
                var (sin, cos) = angles.Z == 0 ? (0f, 1f) : MathF.SinCos(angles.Z * Maths.ToRadians);
                return new(
                    cos * scale.X, sin * scale.X, 0, 0,
                    -sin * scale.Y, cos * scale.Y, 0, 0,
                    0, 0, scale.Z, 0,
                    position.X, position.Y, position.Z, 1);
            }
            return Matrix4x4.CreateScale(scale) * TurnOf(angles) * Matrix4x4.CreateTranslation(position);
        }
    }

    Vector3 ToLocal(Vector3 world, Vector3? kept)
    {
        var point = parent == null ? world : parent.ToLocal(world, null);
        point -= position;
        if (angles != Vector3.Zero) point = Vector3.TransformNormal(point, Matrix4x4.Transpose(TurnOf(angles)));
        return Divide(point, scale, kept ?? point);
    }

    static Vector3 Divide(Vector3 value, Vector3 by, Vector3 kept) => new(
        by.X == 0 ? kept.X : value.X / by.X,
        by.Y == 0 ? kept.Y : value.Y / by.Y,
        by.Z == 0 ? kept.Z : value.Z / by.Z);

    static Matrix4x4 TurnOf(Vector3 degrees)
    {
        var radians = degrees * Maths.ToRadians;
        if (degrees.X == 0 && degrees.Y is 0 or 180)
        {
            var turn = Matrix4x4.CreateRotationZ(radians.Z);
            if (degrees.Y == 180) (turn.M11, turn.M12, turn.M33) = (-turn.M11, -turn.M12, -1);
            return turn;
        }
        return Matrix4x4.CreateRotationX(radians.X) * Matrix4x4.CreateRotationY(radians.Y) * Matrix4x4.CreateRotationZ(radians.Z);
    }

    /// <summary>Whether angles can be added without rounding: in the plane, seen from the front or from behind.</summary>
    static bool StaysExact(Vector3 below, Vector3 above) =>
        above.X == 0 && (above.Y == 0 || above.Y == 180 && below.X == 0 && below.Y is 0 or 180);

    static Vector3 AnglesOf(Matrix4x4 turn)
    {
        // Straight up or down, turning about x and z is the same: leave all of it to z.
        var sin = Math.Clamp(-turn.M13, -1, 1);
        var (x, z) = MathF.Abs(sin) > 0.99999f
            ? (0f, MathF.Atan2(-turn.M21, turn.M22))
            : (MathF.Atan2(turn.M23, turn.M33), MathF.Atan2(turn.M12, turn.M11));
        return new Vector3(x, MathF.Asin(sin), z) * Maths.ToDegrees;
    }

    static Vector2 Direction(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(way);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float OneTurn(float degrees)
    {
        if (degrees is >= 0 and < 360) return degrees;
        degrees -= 360 * MathF.Floor(degrees / 360);
        return degrees >= 360 ? 0 : degrees;
    }

    /// <summary>No number, or one without end: whatever it came from, it would never get out again.</summary>
    static bool IsEndless(Vector3 value) => !float.IsFinite(value.X + value.Y + value.Z);
}

/// <summary>The children of a transform, in order. Walk it backwards by index when the loop removes some.</summary>
public readonly struct ChildList(List<Transform> children)
{
    public int Count => children.Count;
    public Transform this[int index] => children[index];
    public List<Transform>.Enumerator GetEnumerator() => children.GetEnumerator();
}
