namespace Wrenfold.Custom.Hotel;

/// <summary>Dust that a duster wipes away. After a while it has gathered again.</summary>
public sealed class WFEDust : WFBehaviour
{
    const float Step = 0.1f, Smallest = 0.1f, FirstRespawn = 1;

    /// <summary>Seconds that the place stays clean.</summary>
    public float respawnTimer = 5;

    /// <summary>Nobody gets it away.</summary>
    public bool infinite;

    /// <summary>What is whirled up meanwhile.</summary>
    [Unsaved] public ParticleEffect? dustParticle;

    readonly OneRun changing;
    readonly float speed = 5;
    BoxCollider box;
    SpriteDisplay? sprite;

    public WFEDust() => changing = new(this);

    protected override void Started()
    {
        box = Object.First<BoxCollider>()!;
        sprite = Object.FirstBelow<SpriteDisplay>();
        dustParticle = Object.FirstBelow<WFEInstantiateParticleSystem>()?.particleSys;
        // It was gone when the game was closed.
        if (!box.Enabled) changing.CallLater(nameof(Respawn), FirstRespawn);
    }

    public void Dust()
    {
        changing.Stop();
        if (infinite) return;
        box.Enabled = false;
        changing.Start(YDust());
    }

    public void Respawn() => changing.Start(YRespawn());

    Steps YDust()
    {
        for (var gone = 0f; gone < 1;)
        {
            Advance(ref gone);
            Show(1 - gone);
            yield return Step;
        }
        Show(0);
        changing.CallLater(nameof(Respawn), respawnTimer);
    }

    Steps YRespawn()
    {
        for (var back = 0f; back < 1;)
        {
            Advance(ref back);
            Show(back);
            if (sprite.Live() is { } dust) dust.Transform.LocalScale = new(new Vector2(Maths.Blend(Smallest, 1, back)), 1);
            yield return Step;
        }
        yield return Wait.Frame;
        box.Enabled = true;
    }

    /// <summary>Faster and faster.</summary>
    void Advance(ref float share) => share += Math.Clamp(share + Clock.FrameTime * speed, 0, 1);

    void Show(float alpha)
    {
        if (sprite.Live() is { } dust) dust.Color = dust.Color with { A = Math.Clamp(alpha, 0, 1) };
    }
}
