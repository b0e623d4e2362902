namespace Wrenfold.Custom.Street;

/// <summary>A disk in the socket beside it plays the music that it carries, again and again.</summary>
public sealed class WFCStreetMuicPlayer : WFBehaviour
{
    OwnedSound? music;

    protected override void Started()
    {
        var notes = Object.First<WFEInstantiateParticleSystem>();
        WhileHeld.In(this, Object.First<WFSocket>(), disk =>
        {
            if (disk.Object.First<SoundSource>()?.Clip.Live() is not { } clip) return;
            music ??= new(this, clip, loop: true);
            if (music.Controller?.Source is { } source) source.Clip = clip;
            music.Play();
            notes?.Play();
        }, _ =>
        {
            music?.Stop();
            notes?.Stop();
        });
    }
}
