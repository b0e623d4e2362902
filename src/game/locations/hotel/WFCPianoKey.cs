/*
 * Press switches the highlight and the particles together, on for pointer down and off for pointer
 * up. The sound is started by the press alone, and letting go does not stop it.
 */
namespace Wrenfold.Custom.Hotel;

/// <summary>A key that sounds, lights up and sends out notes for as long as it is pressed.</summary>
public sealed class WFCPianoKey : WFInteractive
{
    public WFEInstantiateParticleSystem? ps;
    public Transform? highlight;
    public SoundClip? sound;
    public ParticleEffect? particle;

    protected override void Started()
    {
        // Notes from ps, when it is there, replace whatever particle was set to.
        if (ps.Live() is { } notes) particle = notes.particleSys;
        SaveCare.Of(this).Settle(() => Press(false));
        Press(false);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        Press(true);
        WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Press(false);

    protected override void Removed()
    {
        base.Removed();
        // A key removed while held gets no pointer up through which its light and notes would end.
        Press(false);
    }

    void Press(bool pressed)
    {
        if (highlight.Live() is { } light) light.Object.Active = pressed;
        if (particle.Live() is not { } notes) return;
        if (pressed) notes.Play();
        else notes.Stop();
    }
}
