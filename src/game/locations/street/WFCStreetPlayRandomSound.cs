namespace Wrenfold.Custom.Street;

/// <summary>Answers each press with one of some sounds.</summary>
public sealed class WFCStreetPlayRandomSound : WFBehaviour
{
    public List<SoundClip> soundsToPlay = [];

    protected override void Started()
    {
        var clips = new RandomClips(this, soundsToPlay);
        Taps.Hear(this, Object.First<WFClickableObject>(), clips.Once);
    }
}
