namespace Wrenfold.Extensions;

/// <summary>Has a particle effect of its own, copied from a template. No save keeps the copy.</summary>
public sealed class WFEInstantiateParticleSystem : WFBehaviour
{
    public SceneObject? particleTemplate;
    public float particleScale = 1;
    public bool playOnAwake, zeroRotation;

    /// <summary>Whether it is switched on, for those who switch it.</summary>
    public bool isPlaying;

    /// <summary>The effects below the first one take colours too.</summary>
    public bool applyToChildren;
    public Color[] childrenColors = [];

    /// <summary>Fully transparent black leaves the template's colours.</summary>
    public Color color;
    [Unsaved] public ParticleEffect? particleSys;

    protected override void Created()
    {
        if (particleTemplate.Live() is not { } template) return;
        var copy = template.Copy(Object);
        copy.NeverSaved = true;
        copy.Transform.LocalPosition = Vector3.Zero;
        if (zeroRotation) copy.Transform.LocalAngles = Vector3.Zero;
        copy.First<ParticleScaler>()?.Scale(particleScale);
        particleSys = copy.First<ParticleEffect>();
        if (color != Color.Clear) Tint();
        if (playOnAwake) Play();
        copy.FirstOrAdd<WFIdentifier>();
    }

    public void Play() => particleSys.Live()?.Play();

    public void Stop() => particleSys.Live()?.Stop();

    public void Set(bool on)
    {
        if (on) Play();
        else Stop();
    }

    void Tint()
    {
        var effects = Object.AllBelow<ParticleEffect>(inactiveToo: true);
        for (var i = 0; i < (applyToChildren ? effects.Count : Math.Min(1, effects.Count)); i++)
            effects[i].StartColor = i > 0 && i <= childrenColors.Length && childrenColors[i - 1] != Color.Clear ? childrenColors[i - 1] : color;
    }
}
