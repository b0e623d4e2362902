namespace Wrenfold.Custom.Cinema;

/// <summary>Lightning and thunder while it is held.</summary>
public sealed class WFCCinemaLightningSpellbook : Spellbook
{
    public SoundClip? thunder;

    /// <summary>All effects below it are the lightning.</summary>
    public RObject lightningSpell = new();

    /// <summary>Works like the page itself.</summary>
    public WFClickableObject? otherClick;

    protected override SoundClip? Sound => thunder;

    protected override void Started()
    {
        base.Started();
        Touches.Hear(this, otherClick, down: Press, up: LetGo);
    }

    void Press(object sender, Vector2 position) => Begin(position);

    void LetGo(object sender, Vector2 position) => EndSoon();

    protected override void Work(bool works) => SetParticles(works);

    public void SetParticles(bool start)
    {
        if (lightningSpell.Target is not { } lightning) return;
        foreach (var holder in lightning.AllBelow<WFEInstantiateParticleSystem>()) Set(holder.particleSys, start);
    }
}
