namespace Wrenfold.Custom;

/// <summary>
/// A radio. All its stations play all the time, and one of them is heard: each tap turns to the next, as with a real one in
/// the middle of a song. A station without a clip is silence.
/// </summary>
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

    OwnedSound[] stations = [];
    bool isOn;

    protected override void Started()
    {
        stations = Array.ConvertAll(audios, Begin);
        if (playOnStart) TurnOn();
    }

    OwnedSound Begin(SoundClip? clip)
    {
        var station = new OwnedSound(this, clip, loop, volume: 0);
        if (station.Controller is not { } controller) return station;
        (controller.Distance, controller.MaxDistance) = (minDistance, maxDistance);
        // Whoever took it away comes back with it, and it plays on.
        (controller.Source!.Falloff, controller.Source.PlaysWhenShown) = (volumeRoloff, true);
        controller.Play();
        return station;
    }

    protected override void Tapped(Vector2 position)
    {
        if (isOn)
        {
            Turn(currentSound, 0);
            currentSound++;
        }
        TurnOn();
    }

    void TurnOn()
    {
        if (stations.Length == 0) return;
        isOn = true;
        // Content may have fewer stations than yesterday.
        if (currentSound < 0 || currentSound >= stations.Length) currentSound = 0;
        Turn(currentSound, volume);
        ShowEffect();
    }

    void ShowEffect()
    {
        if (ps.Live()?.particleSys.Live() is not { } effect) return;
        if (audios[currentSound].Live() != null) effect.Play();
        else effect.Stop();
    }

    protected override void SwitchedOn()
    {
        if (isOn) ShowEffect();
    }

    void Turn(int station, float loudness)
    {
        if (stations[station].Controller is { } controller) controller.Volume = loudness;
    }
}
