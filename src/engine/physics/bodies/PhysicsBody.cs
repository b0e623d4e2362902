namespace Wrenfold.Engine;

/// <summary>Dynamic bodies fall and are pushed; kinematic ones are moved by their transform alone; static ones stay.</summary>
public enum BodyKind : byte { Dynamic, Kinematic, Static }

public enum CollisionDetection : byte { Discrete, Continuous }

public enum SleepMode : byte { NeverSleep, StartAwake, StartAsleep }

public enum Interpolation : byte { None, Interpolate, Extrapolate }

[Flags]
public enum FrozenAxes : byte { None = 0, X = 1, Y = 2, Rotation = 4 }

/// <summary>
/// Lets its object fall and be pushed, with all colliders on it and below it. What code does to the transform counts at
/// once; what physics does to the body is written back after each step: x, y and the angle, never the depth.
/// </summary>
public sealed class PhysicsBody : Behaviour, IHoldable, IFollowTransform
{
    /// <summary>Bodies are switched on and off all the time.</summary>
    static readonly List<Collider> changed = [];

    BodyKind kind;
    float mass = 1;
    Vector2 velocity;
    float turningSpeed;
    int holds;

    static PhysicsBody() => SceneObject.Rearranged += _ => Version++;

    /// <summary>Grows whenever the body that a collider belongs to may be another one.</summary>
    internal static int Version { get; private set; }

    /// <summary>What carries out the movement, from the first time that it is switched on.</summary>
    internal Mover? Mover { get; private set; }

    /// <summary>Forces for the next physics step.</summary>
    internal Vector2 Pushed;

    [Stored]
    public BodyKind Kind
    {
        get => kind;
        set
        {
            kind = value;
            if (kind != BodyKind.Dynamic) Stop();
            Changed();
        }
    }

    /// <summary>For all its colliders that have none of their own.</summary>
    [Stored] public PhysicsSurface? Surface { get; set { field = value; CollidersChanged(); } }

    /// <summary>Whether it takes part at all. When off, neither probes nor contacts find its colliders. The same switch as <see cref="Behaviour.Enabled"/>.</summary>
    public bool Simulated
    {
        get => Enabled;
        set => Enabled = value;
    }

    public int Holds
    {
        get => holds;
        set
        {
            holds = value;
            Changed();
            CollidersChanged();
        }
    }

    public bool Works => Enabled && holds == 0;

    /// <summary>Takes the mass from the size of its colliders.</summary>
    [Stored] public bool AutoMass { get; set { field = value; Changed(); } }

    [Stored]
    public float Mass
    {
        get => AutoMass && Mover != null ? Mover.Mass : mass;
        set
        {
            mass = value;
            Changed();
        }
    }

    [Stored] public float Drag { get; set { field = value; Changed(); } }
    [Stored] public float TurningDrag { get; set { field = value; Changed(); } } = 0.05f;

    /// <summary>Below 0 it rises.</summary>
    [Stored]
    public float GravityScale
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Wake();
        }
    } = 1;
    [Stored] public CollisionDetection Detection { get; set { field = value; Changed(); } }
    [Stored] public SleepMode SleepMode { get; set { field = value; Changed(); } } = SleepMode.StartAwake;

    /// <summary>Kept for saves: frames are as long as physics steps are regular, so there is nothing to smooth.</summary>
    [Stored] public Interpolation Interpolation { get; set; }
    [Stored] public FrozenAxes Frozen { get; set { field = value; Changed(); } }

    public Vector2 Velocity
    {
        get => velocity;
        set
        {
            if (kind == BodyKind.Static || !float.IsFinite(value.X + value.Y)) return;
            velocity = value;
            Wake();
        }
    }

    /// <summary>In degrees a second, counter-clockwise.</summary>
    public float TurningSpeed
    {
        get => turningSpeed;
        set
        {
            if (kind == BodyKind.Static || !float.IsFinite(value)) return;
            turningSpeed = value;
            Wake();
        }
    }

    public bool IsAwake => Mover is { IsAwake: true };

    /// <summary>How fast it was before the last physics step: what it hit may have stopped it since.</summary>
    internal Vector2 VelocityBefore;

    /// <summary>A force for one physics step.</summary>
    public void Push(Vector2 force)
    {
        if (kind != BodyKind.Dynamic || !float.IsFinite(force.X + force.Y)) return;
        Pushed += force;
        Wake();
    }

    /// <summary>Changes the velocity at once, the less the heavier it is.</summary>
    public void Kick(Vector2 impulse)
    {
        if (kind == BodyKind.Dynamic) Velocity += impulse / Math.Max(Mass, Mover.LeastMass);
    }

    public void KickTurn(float impulse)
    {
        if (kind == BodyKind.Dynamic && Mover != null) TurningSpeed += impulse / Mover.Inertia * Maths.ToDegrees;
    }

    public void Wake()
    {
        if (Mover == null) return;
        Mover.IsWoken = true;
        Mover.Stale();
    }

    /// <summary>What the last physics step made of it.</summary>
    internal void Moved(Vector2 speed, float turning) => (velocity, turningSpeed) = (speed, turning);

    void Stop()
    {
        velocity = Pushed = default;
        turningSpeed = 0;
    }

    void Changed() => Mover?.Stale();

    void CollidersChanged()
    {
        if (Mover == null) return;
        Object.AllBelow(false, changed);
        foreach (var collider in changed) collider.Changed();
        changed.Clear();
    }

    protected internal override void Created()
    {
        Version++;
        Mover = new(this);
        Transform.Follow(this);
    }

    protected internal override void SwitchedOn()
    {
        Changed();
        CollidersChanged();
    }

    protected internal override void SwitchedOff()
    {
        Stop();
        Changed();
        CollidersChanged();
    }

    protected internal override void Removed()
    {
        Version++;
        CollidersChanged();
        Transform.Unfollow(this);
        Mover!.Remove();
        Mover = null;
    }

    void IFollowTransform.TransformMoved()
    {
        if (Mover.Writing != this) Mover!.Stale();
    }
}
