namespace Wrenfold.Extensions;

/// <summary>Whoever holds it speaks through it, each time with other words. A tap brings the next ones.</summary>
public sealed class WFEVoiceAmp : WFInteractive
{
    public List<SoundClip> maleVoices = [], femaleVoices = [];
    public bool loopSound, is3D;
    public WFEInstantiateParticleSystem? instPart;

    WFECharacterController? character;
    WFAudioController? voice;
    int spoken;

    /// <summary>The next words, whoever speaks.</summary>
    int soundCount;

    protected override void Started() => SaveCare.Of(this).Settle(Silence);

    protected override void SwitchedOff() => Silence();

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        character = socket.Object.FirstAbove<WFECharacterController>();
        // What a load puts into a hand is silent.
        if (character.Live() != null && !WFSharing.isLoading) Speak();
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        character = null;
        Silence();
    }

    protected override void OnTapped(object sender, Vector2 position)
    {
        character = Object.FirstAbove<WFECharacterController>();
        Speak();
    }

    void Speak()
    {
        var voices = character.Live()?.gender == CharacterGender.Male ? maleVoices : femaleVoices;
        if (voices.Count == 0) return;
        Silence();
        instPart.Live()?.Play();
        voice = WFSoundManager.Instance?.Play(voices[soundCount % voices.Count], loop: loopSound, is3D: is3D, target: Transform);
        spoken = voice.Live()?.PlayID ?? 0;
        soundCount = new Ring(Math.Max(maleVoices.Count, femaleVoices.Count)).Next(soundCount);
    }

    void Silence()
    {
        // Its controller may play for somebody else by now.
        if (voice.Live() is { IsPlaying: true } known && known.PlayID == spoken) known.Stop();
        voice = null;
        instPart.Live()?.Set(false);
    }
}
