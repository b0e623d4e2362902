namespace Wrenfold.Extensions;

/// <summary>
/// A fire made of particle effects, whose size is its strength. It burns from <see cref="FireUp"/> on until the
/// extinguisher or <see cref="StopFire"/> has put it out. After a load it waits to be lit again.
/// </summary>
public sealed class WFEFire : WFBehaviour
{
    const float GrowTime = 0.1f, DieTime = 0.2f, Regrowth = 0.1f, Full = 0.99f;

    public event Delegate? OnFireStart, OnFireEnd;

    /// <summary>From 0, when it is out, to 1.</summary>
    public float fireHealth = 1;

    /// <summary>What each of its effects loses in one step of the extinguisher.</summary>
    public float extinguishSpeed = 0.01f;

    /// <summary>It grows back when nobody sprays at it for a while.</summary>
    public bool resetFire;
    public float fireresetDelay;
    public SoundClip? sound;

    readonly OneRun course;
    Flames[] particles = [];
    List<SceneLight> lights = [];
    OwnedSound? aud;
    bool burns;

    public WFEFire() => course = new(this);

    /// <summary>The fire from which it has spread.</summary>
    [Unsaved] public WFEFire? Parent { get; private set; }

    public void SetFireParent(WFEFire fire) => Parent = fire;

    protected override void Started()
    {
        aud = new(this, sound, loop: true);
        particles = [.. Object.AllBelow<ParticleEffect>().Select(effect => new Flames(effect, effect.StartSpeed, effect.Shape.Middle))];
        lights = Object.AllBelow<SceneLight>();
        foreach (var (effect, _, _) in particles) effect.StartSize = Vector2.Zero;
        foreach (var light in lights) light.Strength = 0;
        BurnOn();
    }

    protected override void SwitchedOn() => BurnOn();

    /// <summary>Somebody lit it before it could burn, or it was hidden meanwhile.</summary>
    void BurnOn()
    {
        if (burns) FireUp();
    }

    protected override void SwitchedOff() => aud?.Stop();

    public void FireUp()
    {
        burns = true;
        if (Object.IsShown) course.Start(YFireUp());
    }

    /// <summary>Lets it die down, by this much for each of its effects in every step.</summary>
    public void StopFire(float speed)
    {
        if (Object.IsShown) course.Start(YStopFire(speed));
        else GoOut();
    }

    /// <summary>One step of the extinguisher.</summary>
    public void Extinguish()
    {
        Lower(extinguishSpeed);
        CancelCalls(nameof(RestartFire));
        if (resetFire) CallLater(nameof(RestartFire), fireresetDelay);
    }

    /// <summary>What has gone out stays out.</summary>
    public void RestartFire()
    {
        if (Object.IsShown) course.Start(YRestartFire(), WhileRunning.Ignore);
    }

    Steps YFireUp()
    {
        foreach (var (effect, _, _) in particles) effect.Play(withChildren: false);
        aud?.Set(true);
        for (var growth = 0f; growth < 1;)
        {
            growth += Math.Clamp(growth + Clock.FrameTime, 0, 1);
            foreach (var flames in particles) Burn(flames, Maths.Blend(flames.Effect.StartSize.X, 1, growth));
            yield return GrowTime;
        }
        SetCollider(true);
        OnFireStart?.Invoke(this);
    }

    Steps YStopFire(float speed)
    {
        while (fireHealth > 0)
        {
            Lower(speed);
            yield return DieTime;
        }
    }

    Steps YRestartFire()
    {
        while (fireHealth is > 0 and < 1)
        {
            var isFull = false;
            foreach (var flames in particles)
            {
                isFull = fireHealth >= Full;
                Burn(flames, isFull ? 1 : fireHealth + Regrowth);
            }
            if (isFull) OnFireStart?.Invoke(this);
            yield return GrowTime;
        }
    }

    void Lower(float speed)
    {
        foreach (var flames in particles)
        {
            if (fireHealth <= MathF.Max(speed, extinguishSpeed))
            {
                GoOut();
                return;
            }
            Burn(flames, fireHealth - speed);
        }
    }

    void Burn(Flames flames, float health)
    {
        fireHealth = health;
        // A small one stays low, or scraps of flame would fly where the tall ones were.
        var (effect, speed, middle) = flames;
        (effect.StartSize, effect.StartSpeed, effect.Shape.Middle) = (new(health), speed * health, middle * health);
        foreach (var light in lights) light.Strength = health;
    }

    void GoOut()
    {
        burns = false;
        course.Stop();
        foreach (var flames in particles)
        {
            Burn(flames, 0);
            flames.Effect.Stop(withChildren: false);
        }
        SetCollider(false);
        aud?.Stop();
        OnFireEnd?.Invoke(this);
    }

    /// <summary>How fast an effect rises, and from where, when it burns fully.</summary>
    readonly record struct Flames(ParticleEffect Effect, Vector2 Speed, Vector2 Middle);
}
