namespace Wrenfold.Custom.FireStation;

/// <summary>A treadmill. It runs as long as somebody is on it.</summary>
public sealed class WFCFireStationThreadMill : WFBehaviour
{
    const float Bob = 0.05f, BobTime = 0.18f, Speed = 1.4f, MarkDistance = 0.4125f;

    /// <summary>Lit while it runs, and the dust below the belt.</summary>
    public RComponent IconOn = new(), Particle = new();
    public SoundClip? sound;

    /// <summary>The marks on the belt.</summary>
    public Transform? belt;

    protected override void Started()
    {
        var (bobbing, ac) = (new OneRun(this), new OwnedSound(this, sound, loop: true));
        Show(false);
        WhileHeld.In(this, Object.First<WFSocket>(), _ =>
        {
            ac.Play();
            Show(true);
            bobbing.Start(Run());
        }, _ =>
        {
            ac.Stop();
            Show(false);
            bobbing.Stop();
            Rise(0);
        });
        SaveCare.Of(this).Settle(() =>
        {
            Rise(0);
            RollTo(0);
        });
    }

    void Show(bool runs)
    {
        if (IconOn.GetTarget<SpriteDisplay>() is { } lamp) lamp.Enabled = runs;
        if (Particle.GetTarget<WFEInstantiateParticleSystem>() is { } dust) dust.Set(runs);
    }

    /// <summary>Whoever runs bobs up and down with the place where they stand.</summary>
    Steps Run()
    {
        for (var time = 0f; ; time += Clock.FrameTime)
        {
            Rise(Bob * (1 - MathF.Abs(time / BobTime % 2 - 1)));
            RollTo(-Speed * time % MarkDistance);
            yield return Wait.Frame;
        }
    }

    void Rise(float height) => Transform.LocalPosition = new Vector2(0, height).At(Transform.LocalPosition.Z);

    void RollTo(float x)
    {
        if (belt.Live() is { } marks) marks.LocalPosition = marks.LocalPosition with { X = x };
    }
}
