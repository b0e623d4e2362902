using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>
/// Sends out particles and moves them. Its settings may change while it runs: those of the start count for new
/// particles only. The <see cref="ParticleDisplay"/> beside it shows them.
/// </summary>
public sealed class ParticleEffect : Behaviour
{
    /// <summary>How long one round of it lasts.</summary>
    public float Duration = 5;
    public bool Loops = true;
    public bool PlaysWhenShown = true;

    /// <summary>Particles a second.</summary>
    public float Rate = 10;

    /// <summary>How many come at once at the beginning of each round.</summary>
    public int Burst;

    /// <summary>How many live at most.</summary>
    public int Most = 1000;

    public float Lifetime = 5;

    /// <summary>Each begins with a colour between the two, if there are two.</summary>
    public Color StartColor = Color.White;
    public Color? StartColor2;

    /// <summary>Sizes, speeds and turns lie between two bounds.</summary>
    public Vector2 StartSize = Vector2.One;
    public Vector2 StartSpeed = Vector2.One;

    /// <summary>In radians.</summary>
    public Vector2 StartTurn;
    public Vector2 TurningSpeed;

    /// <summary>As a share of the usual gravity.</summary>
    public float Gravity;

    /// <summary>Added to the velocity, over the life of a particle.</summary>
    public Vector2 Velocity;
    public Curve? VelocityOverLife;
    public Curve? SizeOverLife;
    public Curve? AlphaOverLife;
    public ParticleShape Shape = new();

    /// <summary>Moves with the object instead of staying where it was sent out.</summary>
    public bool MovesAlong;

    /// <summary>Sends out one of its own where a particle ends.</summary>
    public ParticleEffect? AtDeath;

    /// <summary>Some keep other numbers in <see cref="Most"/>: however large they are, the frame stays short.</summary>
    const int MostEver = 10_000;

    readonly List<Particle> particles = [];
    Vector2 lastPlace;
    float owed;
    bool isPaused;

    /// <summary>Seconds since it began, in this round.</summary>
    public float Time { get; set; }

    public bool IsEmitting { get; private set; }

    /// <summary>Sending out, or still showing what it has sent out.</summary>
    public bool IsPlaying => !isPaused && (IsEmitting || particles.Count > 0);

    public int Count => particles.Count;

    bool HasRoom => particles.Count < Math.Min(Most, MostEver);

    /// <summary>The living ones, to read or to change.</summary>
    public Span<Particle> Living => CollectionsMarshal.AsSpan(particles);

    /// <summary>How large it is at its age.</summary>
    public float SizeOf(in Particle particle) => particle.Size * (SizeOverLife?.At(particle.Age) ?? 1);

    /// <summary>Begins, or goes on after a pause; with those below it unless told otherwise.</summary>
    public void Play(bool withChildren = true)
    {
        if (!IsEmitting)
        {
            Time = owed = 0;
            IsEmitting = true;
            Emit(Burst);
        }
        isPaused = false;
        Particles.Add(this);
        if (withChildren) ForThoseBelow(static effect => effect.Play(false));
    }

    /// <summary>Sends out no more. What lives lives on.</summary>
    public void Stop(bool withChildren = true)
    {
        IsEmitting = isPaused = false;
        if (withChildren) ForThoseBelow(static effect => effect.Stop(false));
    }

    public void Pause(bool withChildren = true)
    {
        isPaused = true;
        if (withChildren) ForThoseBelow(static effect => effect.Pause(false));
    }

    /// <summary>Takes away what lives.</summary>
    public void Clear(bool withChildren = true)
    {
        particles.Clear();
        if (withChildren) ForThoseBelow(static effect => effect.Clear(false));
    }

    /// <summary>Only these live on. The others leave nothing behind.</summary>
    public void Keep(ReadOnlySpan<Particle> kept)
    {
        particles.Clear();
        particles.AddRange(kept);
    }

    /// <summary>Sends out some at once, whether it plays or not.</summary>
    public void Emit(int count)
    {
        TakeAlong();
        for (var i = 0; i < count && HasRoom; i++)
        {
            var (place, way) = Shape.Next();
            SendOut(Transform.ToWorld((Shape.Middle + place).At(0)).Flat(), Direction(way));
        }
        Particles.Add(this);
    }

    Vector2 Direction(Vector2 way) => Maths.Direction(Vector3.TransformNormal(way.At(0), Transform.Matrix).Flat());

    void SendOut(Vector2 place, Vector2 way) => particles.Add(new()
    {
        Place = place,
        Velocity = way * Between(StartSpeed),
        Turn = Between(StartTurn) * Maths.ToDegrees,
        Turning = Between(TurningSpeed) * Maths.ToDegrees,
        Size = Between(StartSize),
        Left = Lifetime,
        Lifetime = Lifetime,
        Color = StartColor2 is { } other ? Maths.Blend(StartColor, other, Chance.Value) : StartColor,
    });

    static float Between(Vector2 bounds) => Chance.Float(bounds.X, bounds.Y);

    void ForThoseBelow(Action<ParticleEffect> step)
    {
        foreach (var effect in Object.AllBelow<ParticleEffect>())
            if (effect != this) step(effect);
    }

    protected internal override void SwitchedOn()
    {
        if (PlaysWhenShown) Play(withChildren: false);
    }

    protected internal override void SwitchedOff()
    {
        IsEmitting = isPaused = false;
        particles.Clear();
    }

    /// <summary>False when there is nothing left to do.</summary>
    internal bool Step(float seconds)
    {
        if (isPaused || seconds == 0) return true;
        TakeAlong();
        if (IsEmitting) SendOutWhatIsDue(seconds);

        var pull = new Vector2(0, -Physics.Gravity * Gravity * seconds);
        var drift = Transform.WorldScale.X < 0 ? Velocity with { X = -Velocity.X } : Velocity;
        var kept = 0;
        var living = Living;
        for (var i = 0; i < living.Length; i++)
        {
            ref var particle = ref living[i];
            particle.Left -= seconds;
            if (particle.Left <= 0)
            {
                if (AtDeath.Live() is { } next && next != this && next.HasRoom) next.EmitAt(particle.Place);
                continue;
            }
            particle.Velocity += pull;
            var share = VelocityOverLife?.At(particle.Age) ?? 1;
            particle.Place += (particle.Velocity * share + drift) * seconds;
            particle.Turn += particle.Turning * seconds;
            living[kept++] = particle;
        }
        particles.RemoveRange(kept, living.Length - kept);
        return IsEmitting || particles.Count > 0;
    }

    /// <summary>To be called before new ones come, which begin where it is now.</summary>
    void TakeAlong()
    {
        var moved = Transform.Position.Flat() - lastPlace;
        lastPlace += moved;
        if (MovesAlong) foreach (ref var particle in Living) particle.Place += moved;
    }

    void EmitAt(Vector2 place)
    {
        TakeAlong();
        SendOut(place, Direction(Shape.Next().Way));
        Particles.Add(this);
    }

    void SendOutWhatIsDue(float seconds)
    {
        Time += seconds;
        owed += Rate * seconds;
        var due = (int)owed;
        owed -= due;
        Emit(due);
        if (Time < Duration) return;
        if (!Loops) IsEmitting = false;
        else
        {
            Time = 0;
            Emit(Burst);
        }
    }
}
