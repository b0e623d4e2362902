namespace Wrenfold.Extensions;

/// <summary>A burning spot: flames as large as its health, a crackle, and a collider that water hits. It does not burn until it is lit.</summary>
public sealed class WFEFire : WFBehaviour
{
    const float LightStep = 0.1f, LowerStep = 0.2f, GrowBack = 0.1f;

    /// <summary>It went out, or burns at full size.</summary>
    public event Delegate? OnFireEnd, OnFireStart;

    /// <summary>From 0, out, to 1; others read and write it too.</summary>
    public float fireHealth = 1;

    /// <summary>What one step of putting it out takes from each flame.</summary>
    public float extinguishSpeed = 0.01f;
    public ParticleEffect? smokeParticle;

    /// <summary>It grows back when nobody has put it out for a while.</summary>
    public bool resetFire;
    public float fireresetDelay;
    public SoundClip? sound;
    [Unsaved] public ParticleEffect[] particles = [];
    [Unsaved] public bool isExtinguishing;

    readonly OneRun lighting;
    WFEFire? parent;
    OwnedSound? aud;

    public WFEFire() => lighting = new(this);

    public WFEFire? Parent => parent.Live();

    public void SetFireParent(WFEFire fire) => parent = fire;

    protected override void Started()
    {
        aud = new(this, sound, loop: true);
        particles = [.. Object.AllBelow<ParticleEffect>()];
        SetSizes(0);
    }

    void SetSizes(float size)
    {
        foreach (var flame in particles) SetSize(flame, size);
    }

    static void SetSize(ParticleEffect flame, float size) => flame.StartSize = new(size);

    public void FireUp() => lighting.Start(YFireUp());

    Steps YFireUp()
    {
        foreach (var flame in particles) flame.Play();
        aud?.Play();
        for (var counter = 0f; counter < 1;)
        {
            counter += Math.Clamp(counter + Clock.FrameTime, 0, 1);
            foreach (var flame in particles) SetSize(flame, fireHealth = Maths.Blend(flame.StartSize.X, 1, counter));
            yield return LightStep;
        }
        SetCollider(true);
        OnFireStart?.Invoke(this);
    }

    /// <summary>One step of whoever puts it out.</summary>
    public void Extinguish()
    {
        if (fireHealth > 0) Lower(extinguishSpeed);
        CancelCalls(nameof(RestartFire));
        if (resetFire) CallLater(nameof(RestartFire), fireresetDelay);
    }

    /// <summary>Lets it die down by itself.</summary>
    public void StopFire(float speed)
    {
        StopAll();
        Run(YStopFire(speed));
    }

    Steps YStopFire(float speed)
    {
        while (fireHealth > 0)
        {
            Lower(speed);
            yield return LowerStep;
        }
    }

    /// <summary>The more flames, the sooner it is out. Then all of it is out, and told once.</summary>
    void Lower(float step)
    {
        isExtinguishing = true;
        foreach (var flame in particles)
        {
            fireHealth = fireHealth > extinguishSpeed ? fireHealth - step : 0;
            if (fireHealth <= 0) break;
            SetSize(flame, fireHealth);
        }
        isExtinguishing = false;
        if (fireHealth <= 0 || particles.Length == 0) GoOut();
    }

    void GoOut()
    {
        lighting.Stop();
        fireHealth = 0;
        SetSizes(0);
        foreach (var flame in particles) flame.Stop();
        SetCollider(false);
        aud?.Stop();
        OnFireEnd?.Invoke(this);
    }

    public void RestartFire()
    {
        if (fireHealth > 0) Run(YRestartFire());
    }

    Steps YRestartFire()
    {
        while (fireHealth is > 0 and < 1)
        {
            fireHealth = MathF.Min(1, fireHealth + GrowBack);
            SetSizes(fireHealth);
            if (fireHealth == 1) OnFireStart?.Invoke(this);
            yield return LightStep;
        }
    }
}
