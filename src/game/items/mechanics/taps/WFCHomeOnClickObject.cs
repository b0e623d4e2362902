namespace Wrenfold.Custom;

/// <summary>Each tap turns all of its things on or off, their effects and sounds as well.</summary>
public sealed class WFCHomeOnClickObject : TapReaction
{
    public enum Mode { SetActive, SetCollider }

    public SceneObject?[] objects = [];

    /// <summary>A sound that changes with every tap.</summary>
    public WFCHomeSoundController? soundController;
    public bool isActive;

    /// <summary>Whether things without an effect are shown and hidden, or only become touchable.</summary>
    public Mode mode;

    OwnedSound? humming;

    protected override void Started()
    {
        humming = new(this, Object.First<SoundSource>()?.Clip, loop: true);
        if (isActive) humming.Play();
        foreach (var thing in objects)
        {
            if (thing.Live() == null) continue;
            if (thing!.First<WFEInstantiateParticleSystem>() is not { } effect) Set(thing);
            else if (effect.isPlaying) Set(effect);
        }
    }

    protected override void Tapped(Vector2 position) => PointerDown();

    public void PointerDown()
    {
        isActive = !isActive;
        humming?.Set(isActive);
        if (soundController.Live() is { } sound) sound.HandleSound(!sound.isPlaying);
        foreach (var thing in objects)
        {
            if (thing.Live() == null) continue;
            if (thing!.First<WFEInstantiateParticleSystem>() is { } effect) Set(effect);
            else Set(thing);
        }
    }

    void Set(WFEInstantiateParticleSystem owner)
    {
        owner.isPlaying = isActive;
        if (owner.particleSys.Live() is not { } main) return;
        foreach (var effect in main.Object.AllBelow<ParticleEffect>())
        {
            if (isActive) effect.Play(withChildren: false);
            else effect.Stop(withChildren: false);
            if (effect.Object.First<WFCHomeOnClickParticle>() is not { } bursting) continue;
            // What still flies can be burst until it is gone.
            if (isActive) bursting.EnableListener(0);
            else bursting.DisableListener(effect.Duration);
        }
    }

    void Set(SceneObject thing)
    {
        if (mode == Mode.SetActive) thing.Active = isActive;
        else
            foreach (var collider in thing.AllBelow<Collider>(inactiveToo: true))
                if (collider.Object != Object) collider.Enabled = isActive;
    }
}
