namespace Wrenfold.Custom;

/// <summary>A tap makes an effect that always comes from the same spot, and whose last sparks fade in peace.</summary>
public sealed class WFCMallOnClickStaticParticleSystem : WFEOnClickParticleSystem
{
    public Vector3 psLocalPosition;
    public float scale = 1;

    /// <summary>Seconds after a tap in which others do nothing.</summary>
    public float cooldown;

    /// <summary>Seconds that are left to an effect when it has ended.</summary>
    public float stopDuration;
    [Unsaved] public bool onCooldown;

    /// <summary>Meanwhile fingers reach what lies behind it.</summary>
    public bool setCollider;

    /// <summary>A tap ends the effects of the last ones.</summary>
    public bool destroyOtherParticles;

    readonly WorkLock resting;

    public WFCMallOnClickStaticParticleSystem() => resting = new(this);

    protected override float AfterGlow => stopDuration;

    protected override void Started() => OnCreateParticleSystem += Place;

    protected override void Tapped(Vector2 position)
    {
        if (onCooldown) return;
        if (destroyOtherParticles)
            foreach (var child in Transform.Children)
                if (child.Object.First<ParticleEffect>() is { } effect) DestroyCreatedPs(effect);
        base.Tapped(position);
        if (cooldown > 0) ResetCooldown();
    }

    void DestroyCreatedPs(ParticleEffect effect)
    {
        effect.Stop();
        effect.Object.RemoveAfter(stopDuration);
    }

    public void ResetCooldown()
    {
        onCooldown = true;
        CancelCalls(nameof(Reset));
        CallLater(nameof(Reset), cooldown);
        if (!setCollider) return;
        foreach (var collider in Object.All<Collider>()) resting.For(cooldown, collider);
    }

    void Reset() => onCooldown = false;

    void Place(SceneObject created, Vector2 position)
    {
        created.Transform.LocalPosition = psLocalPosition;
        if (created.First<ParticleEffect>() is not { } effect) return;
        effect.StartSize *= scale;
        effect.Loops = false;
        // What has flown already came from under the finger.
        effect.Clear();
        effect.Play();
    }
}
