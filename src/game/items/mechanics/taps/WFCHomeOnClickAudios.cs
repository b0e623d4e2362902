namespace Wrenfold.Custom;

/// <summary>A radio: each tap turns to the next of its stations.</summary>
public sealed class WFCHomeOnClickAudios : TapReaction
{
    public SoundClip?[] audios = [];

    /// <summary>The station that is heard, also on the next day.</summary>
    public int currentSound;
    public bool loop = true;

    /// <summary>Otherwise it is silent until the first tap.</summary>
    public bool playOnStart = true;
    public float volume = 1, minDistance = 1, maxDistance = 500;
    public SoundFalloff volumeRoloff;

    /// <summary>What flies out of it while it plays.</summary>
    public WFEInstantiateParticleSystem? ps;

    Stations? stations;
    bool isOn;

    protected override void Started()
    {
        stations = new(this, audios, loop, minDistance, maxDistance, volumeRoloff);
        // Content may have fewer stations than yesterday.
        if (currentSound < 0 || currentSound >= audios.Length) currentSound = 0;
        if (playOnStart) TurnOn();
    }

    protected override void Tapped(Vector2 position)
    {
        if (isOn) currentSound = new Ring(audios.Length).Next(currentSound);
        TurnOn();
    }

    void TurnOn()
    {
        isOn = true;
        stations!.Hear(currentSound, volume);
        ShowEffect();
    }

    void ShowEffect() => ps.Live()?.Set(!stations!.IsSilent(currentSound));

    protected override void SwitchedOn()
    {
        if (isOn) ShowEffect();
    }
}
