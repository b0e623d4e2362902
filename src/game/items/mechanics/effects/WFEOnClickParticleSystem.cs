namespace Wrenfold.Extensions;

/// <summary>A tap makes a short effect where the finger is.</summary>
public class WFEOnClickParticleSystem : TapReaction
{
    public delegate void DelegateEffect(SceneObject effect, Vector2 position);

    public event DelegateEffect? OnCreateParticleSystem;
    public event Delegate? OnPlayParticleSystem;

    public SoundClip? sound;

    /// <summary>The template of the effect.</summary>
    public SceneObject? ps;

    /// <summary>The effect stands upright, however its template is turned.</summary>
    public bool setRotationZero = true;

    /// <summary>Seconds that an effect has left when it sends out no more.</summary>
    protected virtual float AfterGlow => 0;

    protected override void Tapped(Vector2 position) => PlayParticleSystem(true, position.X, position.Y);

    public void PlayParticleSystem(bool callEvent, float posX, float posY)
    {
        if (callEvent) OnPlayParticleSystem?.Invoke(this);
        WFSoundManager.Instance?.Play(sound);
        if (ps.Live() is not { } template) return;
        float? life = template.First<ParticleEffect>() is { } sparks ? sparks.Duration + MathF.Max(AfterGlow, sparks.Lifetime) : null;
        var effect = PassingCopy.Show(template, new(posX, posY, 0), Object, setRotationZero ? default : template.Transform.LocalAngles, life);
        if (Object.First<SortGroup>() is { } group) PassingCopy.Sort(effect, group.SortingLayer, group.SortingOrder + 1);
        OnCreateParticleSystem?.Invoke(effect, new(posX, posY));
    }
}
