using nkast.Aether.Physics2D.Dynamics;
using LibraryWorld = nkast.Aether.Physics2D.Dynamics.World;

namespace Wrenfold.Engine;

/// <summary>
/// Carries a body through the library that moves things. News from the game wait until the next step, so that nothing
/// is changed while the library is at work.
/// </summary>
sealed class Mover(PhysicsBody owner)
{
    /// <summary>A way through turned and scaled parents and back changes places by less than this.</summary>
    const float Rounding = 1e-4f;

    internal const float LeastMass = 1e-4f;

    static readonly List<Mover> all = [];
    static readonly List<Mover> stale = [];

    readonly Body body = new();
    Vector2 place;
    float angle;
    bool isStale;

    /// <summary>All that moves, moves in here.</summary>
    internal static LibraryWorld World { get; private set; } = MakeWorld();

    /// <summary>What is tied to the world is tied to this.</summary>
    internal static Body Ground { get; private set; }

    /// <summary>The body whose new place is being written to its transform.</summary>
    internal static PhysicsBody? Writing { get; private set; }

    internal Body Body => body;

    /// <summary>Whether the library knows it, from the first time that it was switched on.</summary>
    internal bool IsIn { get; private set; }

    internal bool IsWoken;
    internal bool IsAwake => IsIn && body.Enabled && body.Awake;
    internal float Inertia => Math.Max(body.Inertia, 1e-6f);

    internal float Mass
    {
        get
        {
            TakeNews();
            return body.Mass;
        }
    }

    bool IsFree => owner.Kind == BodyKind.Dynamic;

    internal void Stale()
    {
        if (isStale) return;
        isStale = true;
        stale.Add(this);
    }

    internal static void Step()
    {
        TakeNews();
        foreach (var mover in all) mover.Prepare();
        World.Step(Physics.StepTime);
        foreach (var mover in all) mover.TakeResult();
        // A body below another one has been carried along by that one's new place, but moves by itself. What has never been on has no place yet.
        for (var i = 0; i < stale.Count; i++)
            if (stale[i].IsFree && stale[i].IsIn && stale[i].body.Enabled) stale[i].Write(true, true);
        Joint.BreakThoseTorn();
    }

    internal static void Reset()
    {
        all.Clear();
        stale.Clear();
        World = MakeWorld();
    }

    internal void Remove()
    {
        all.Remove(this);
        stale.Remove(this);
        Joint.Forget(owner);
        if (IsIn)
        {
            WakeNeighbours(body);
            World.Remove(body);
            // The library keeps some of what was removed.
            body.Tag = null;
        }
        IsIn = false;
    }

    /// <summary>Hands all that the game has changed since the last step over to the library.</summary>
    static void TakeNews()
    {
        foreach (var mover in stale) mover.Read();
        Solid.TakeNews();
        foreach (var mover in stale) mover.Weigh();
        stale.Clear();
        Joint.TakeNews();
    }

    void Read()
    {
        isStale = false;
        var works = owner.IsOn && owner.Works;
        if (!IsIn)
        {
            if (!works) return;
            IsIn = true;
            body.Tag = this;
            World.Add(body);
            all.Add(this);
            IsWoken = owner.SleepMode != SleepMode.StartAsleep;
            body.Awake = IsWoken;
        }
        if (body.Enabled != works)
        {
            // What lay on it falls.
            WakeNeighbours(body);
            body.Enabled = works;
        }
        var type = owner.Kind switch { BodyKind.Dynamic => BodyType.Dynamic, BodyKind.Kinematic => BodyType.Kinematic, _ => BodyType.Static };
        if (body.BodyType != type) body.BodyType = type;
        body.LinearDamping = owner.Drag;
        body.AngularDamping = owner.TurningDrag;
        body.IsBullet = owner.Detection == CollisionDetection.Continuous;
        body.SleepingAllowed = owner.SleepMode != SleepMode.NeverSleep;
        var isTurnFrozen = (owner.Frozen & FrozenAxes.Rotation) != 0;
        if (body.FixedRotation != isTurnFrozen) body.FixedRotation = isTurnFrozen;

        var (newPlace, newAngle) = (owner.Transform.Position.Flat(), owner.Transform.Angles.Z);
        // Reading the matrix asks to be told of the next move.
        _ = owner.Transform.Matrix;
        var turn = Maths.AngleBetween(angle, newAngle);
        if (Vector2.DistanceSquared(newPlace, place) > Rounding * Rounding || Math.Abs(turn) > Rounding)
        {
            WakeNeighbours(body);
            // Full turns are kept, since joints count them.
            (place, angle) = (newPlace, angle + turn);
            body.SetTransform(place.ToLibrary(), angle * Maths.ToRadians);
            WakeNeighbours(body);
        }
        if (IsWoken) body.Awake = true;
        IsWoken = false;
        body.LinearVelocity = owner.Velocity.ToLibrary();
        body.AngularVelocity = owner.TurningSpeed * Maths.ToRadians;
    }

    /// <summary>The library weighs a body by its colliders; a mass that was given makes all of it heavier or lighter.</summary>
    internal void Weigh()
    {
        if (!IsIn || !IsFree) return;
        body.ResetMassData();
        if (owner.AutoMass) return;
        var (weighed, inertia) = (body.Mass, body.Inertia);
        var mass = Math.Max(owner.Mass, LeastMass);
        body.Mass = mass;
        if (body.FixedRotation) return;
        // Without colliders it turns like a small disc, or a chain of such bodies could not bend.
        body.Inertia = inertia > 0 ? inertia * mass / weighed : mass / 8;
    }

    void Prepare()
    {
        if (!IsFree || !body.Enabled || !body.Awake)
        {
            owner.VelocityBefore = default;
            return;
        }
        owner.VelocityBefore = owner.Velocity;
        body.ApplyForce((owner.Pushed - new Vector2(0, Physics.Gravity * owner.GravityScale * body.Mass)).ToLibrary());
        owner.Pushed = default;
    }

    void TakeResult()
    {
        if (!body.Enabled || owner.Kind == BodyKind.Static) return;
        if (!body.Awake)
        {
            if (owner.Velocity != default || owner.TurningSpeed != 0) owner.Moved(default, 0);
            return;
        }
        var velocity = body.LinearVelocity.ToNumerics();
        var newPlace = body.Position.ToNumerics();
        if ((owner.Frozen & (FrozenAxes.X | FrozenAxes.Y)) != 0)
        {
            if ((owner.Frozen & FrozenAxes.X) != 0) (newPlace.X, velocity.X) = (place.X, 0);
            if ((owner.Frozen & FrozenAxes.Y) != 0) (newPlace.Y, velocity.Y) = (place.Y, 0);
            var held = newPlace.ToLibrary();
            body.SetTransformIgnoreContacts(ref held, body.Rotation);
            body.LinearVelocity = velocity.ToLibrary();
        }
        owner.Moved(velocity, body.AngularVelocity * Maths.ToDegrees);

        var newAngle = body.Rotation * Maths.ToDegrees;
        var (hasMoved, hasTurned) = (newPlace != place, Math.Abs(newAngle - angle) > Rounding);
        place = newPlace;
        if (hasTurned) angle = newAngle;
        if (hasMoved || hasTurned) Write(hasMoved, hasTurned);
    }

    /// <summary>Moves the object to where its body is, and leaves its depth alone.</summary>
    void Write(bool hasMoved, bool hasTurned)
    {
        Writing = owner;
        var transform = owner.Transform;
        if (hasMoved)
        {
            var local = transform.Parent == null ? place.At(0) : transform.Parent.ToLocal(place.At(transform.Position.Z));
            transform.LocalPosition = local with { Z = transform.LocalPosition.Z };
        }
        if (hasTurned) transform.Angles = transform.Angles with { Z = angle };
        // Reading the matrix asks to be told of the next move.
        _ = transform.Matrix;
        Writing = null;
    }

    /// <summary>What lies on a body that goes away must notice it.</summary>
    internal static void WakeNeighbours(Body body)
    {
        for (var edge = body.ContactList; edge != null; edge = edge.Next)
            if (edge.Other.BodyType == BodyType.Dynamic) edge.Other.Awake = true;
    }

    static LibraryWorld MakeWorld()
    {
        // Gravity is given to each body by its own scale. On several threads results would not repeat.
        var world = new LibraryWorld(default(Vector2).ToLibrary());
        world.ContactManager.VelocityConstraintsMultithreadThreshold = int.MaxValue;
        world.ContactManager.PositionConstraintsMultithreadThreshold = int.MaxValue;
        world.ContactManager.CollideMultithreadThreshold = int.MaxValue;
        world.ContactManager.PreSolve = Contacts.Judge;
        world.Add(Ground = new());
        return world;
    }
}

static class LibraryVectors
{
    internal static nkast.Aether.Physics2D.Common.Vector2 ToLibrary(this Vector2 vector) => new(vector.X, vector.Y);

    internal static Vector2 ToNumerics(this nkast.Aether.Physics2D.Common.Vector2 vector) => new(vector.X, vector.Y);
}
