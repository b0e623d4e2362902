namespace Wrenfold.Extensions;

/// <summary>A tap makes a short effect where the finger is.</summary>
public sealed class WFEOnClickParticleSystem : WFInteractive
{
    public delegate void DelegateEffect(SceneObject effect, Vector2 position);

    public event DelegateEffect? OnCreateParticleSystem;
    public event Delegate? OnPlayParticleSystem;

    public SoundClip? sound;

    /// <summary>The template of the effect.</summary>
    public SceneObject? ps;

    /// <summary>The effect stands upright, however its template is turned.</summary>
    public bool setRotationZero = true;
    WFDraggableObject? draggable;
    WFClickableObject? clickable;

    protected override void Started()
    {
        draggable = Object.First<WFDraggableObject>();
        clickable = Object.First<WFClickableObject>();
    }

    protected override void OnTapped(object sender, Vector2 position)
    {
        if (draggable.Live() != null) PlayParticleSystem(true, position.X, position.Y);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (clickable.Live() != null) PlayParticleSystem(true, position.X, position.Y);
    }

    public void PlayParticleSystem(bool callEvent, float posX, float posY)
    {
        if (callEvent) OnPlayParticleSystem?.Invoke(this);
        if (sound.Live() != null) WFSoundManager.Instance?.Play(sound, 1);
        if (ps.Live() is not { } template) return;
        var effect = PassingCopy.Show(template, new(posX, posY, 0), Object, setRotationZero ? default : template.Transform.LocalAngles);
        if (Object.First<SortGroup>() is { } group) PassingCopy.Sort(effect, group.SortingLayer, group.SortingOrder + 1);
        OnCreateParticleSystem?.Invoke(effect, new(posX, posY));
    }
}
