using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using Vector2 = System.Numerics.Vector2;

namespace Wrenfold.Engine;

/// <summary>What bodies run into of one collider, as the library that moves them knows it.</summary>
sealed class Solid(Collider collider)
{
    /// <summary>The library keeps solid things this far apart.</summary>
    internal const float Skin = 0.02f;

    /// <summary>Smaller changes of a corner come from rounding, or from the breath of whoever wears the thing.</summary>
    const float Rounding = 5e-3f;

    static readonly List<Collider> stale = [];
    static List<Vector2> outline = [];

    readonly List<Fixture> fixtures = [];
    List<Vector2> known = [];
    Body? host;
    bool isOwnHost;

    internal static void Stale(Collider collider)
    {
        if (collider.WaitsForSolid || collider.IsTrigger && collider.Solid == null) return;
        collider.WaitsForSolid = true;
        stale.Add(collider);
    }

    internal static void TakeNews()
    {
        foreach (var collider in stale)
        {
            collider.WaitsForSolid = false;
            (collider.Solid ??= new(collider)).Read();
        }
        stale.Clear();
    }

    internal static void Reset()
    {
        foreach (var collider in stale) collider.WaitsForSolid = false;
        stale.Clear();
    }

    internal void WakeNeighbours()
    {
        if (host == null) return;
        if (host.BodyType == BodyType.Dynamic) host.Awake = true;
        Mover.WakeNeighbours(host);
    }

    void Read()
    {
        if (collider.IsRemoved || collider.IsTrigger || !collider.IsFound)
        {
            Drop();
            return;
        }
        var mover = collider.Body?.Mover;
        if (host == null || (mover == null ? !isOwnHost : host != mover.Body))
        {
            Drop();
            isOwnHost = mover == null;
            if (mover == null) Mover.World.Add(host = new());
            else host = mover.Body;
        }
        if (isOwnHost) Place(host);

        WriteDown(host);
        if (IsKnown()) return;
        (known, outline) = (outline, known);
        WakeNeighbours();
        foreach (var fixture in fixtures) host.Remove(fixture);
        Forget();
        Build(host);
        mover?.Weigh();
    }

    /// <summary>A collider without a body stands on one of its own, which goes where its object goes.</summary>
    void Place(Body own)
    {
        var place = collider.Transform.Position.Flat().ToLibrary();
        var angle = collider.Transform.Angles.Z * Maths.ToRadians;
        if (own.Position == place && own.Rotation == angle) return;
        Mover.WakeNeighbours(own);
        own.SetTransform(place, angle);
        Mover.WakeNeighbours(own);
    }

    /// <summary>Writes down how rough it is, then each piece as it lies on the host: corner count and radius, then the corners.</summary>
    void WriteDown(Body on)
    {
        outline.Clear();
        var surface = collider.Surface ?? collider.Body?.Surface;
        outline.Add(surface == null ? new(0.4f, 0) : new(surface.Friction, surface.Bounciness));
        foreach (var piece in collider.Pieces)
        {
            outline.Add(new(piece.Corners.Length, piece.Radius));
            foreach (var corner in piece.Corners) outline.Add(on.GetLocalPoint(corner.ToLibrary()).ToNumerics());
        }
    }

    bool IsKnown()
    {
        if (known.Count != outline.Count) return false;
        for (var i = 0; i < known.Count; i++)
            if (Vector2.DistanceSquared(known[i], outline[i]) > Rounding * Rounding) return false;
        return true;
    }

    void Build(Body on)
    {
        for (var i = 1; i < known.Count;)
        {
            var (count, radius) = ((int)known[i].X, known[i].Y);
            var corners = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(known).Slice(i + 1, count);
            i += count + 1;
            if (count == 1) AddCircle(on, corners[0], radius);
            else if (radius > 0) AddRound(on, corners, radius);
            else if (count == 2) AddLine(on, i - 3, corners);
            else AddPolygon(on, corners);
        }
    }

    void AddCircle(Body on, Vector2 centre, float radius)
    {
        if (radius > ConvexShape.Touch) Add(on, new CircleShape(radius, 1) { Position = centre.ToLibrary() });
    }

    /// <summary>
    /// The library takes the neighbours of a line into account, so that nothing trips over the joints of a floor. They
    /// stand right before and after it: a count, then two ends.
    /// </summary>
    void AddLine(Body on, int at, ReadOnlySpan<Vector2> ends)
    {
        var line = new EdgeShape(ends[0].ToLibrary(), ends[1].ToLibrary());
        if (at > 3 && known[at - 1] == ends[0])
        {
            line.HasVertex0 = true;
            line.Vertex0 = known[at - 2].ToLibrary();
        }
        if (at + 5 < known.Count && known[at + 4] == ends[1])
        {
            line.HasVertex3 = true;
            line.Vertex3 = known[at + 5].ToLibrary();
        }
        Add(on, line);
    }

    /// <summary>A capsule gets its two round ends; the corners of a rounded box are cut off instead.</summary>
    void AddRound(Body on, ReadOnlySpan<Vector2> corners, float radius)
    {
        Span<Vector2> grown = stackalloc Vector2[corners.Length * 2];
        for (var i = 0; i < corners.Length; i++)
        {
            Vector2 a = corners[i], b = corners[(i + 1) % corners.Length];
            var outwards = Maths.Direction(new Vector2(b.Y - a.Y, a.X - b.X)) * radius;
            (grown[i * 2], grown[i * 2 + 1]) = (a + outwards, b + outwards);
        }
        AddPolygon(on, grown);
        if (corners.Length > 2) return;
        foreach (var end in corners) AddCircle(on, end, radius);
    }

    void AddPolygon(Body on, ReadOnlySpan<Vector2> corners)
    {
        var outline = new Vertices(corners.Length);
        foreach (var corner in corners) outline.Add(corner.ToLibrary());
        if (Math.Abs(outline.GetSignedArea()) > 1e-5f) Add(on, new PolygonShape(outline, 1));
    }

    void Add(Body on, Shape shape)
    {
        var fixture = on.CreateFixture(shape);
        (fixture.Friction, fixture.Restitution, fixture.Tag) = (known[0].X, known[0].Y, collider);
        fixtures.Add(fixture);
    }

    void Drop()
    {
        if (host == null) return;
        WakeNeighbours();
        if (host.World != null)
        {
            if (isOwnHost) host.World.Remove(host);
            else
            {
                foreach (var fixture in fixtures) host.Remove(fixture);
                ((Mover)host.Tag).Weigh();
            }
        }
        Forget();
        known.Clear();
        host = null;
    }

    /// <summary>The library keeps some of what was removed: it must not hold on to the collider, and with it to a whole room.</summary>
    void Forget()
    {
        foreach (var fixture in fixtures) fixture.Tag = null;
        fixtures.Clear();
    }
}
