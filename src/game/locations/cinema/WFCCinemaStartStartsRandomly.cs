namespace Wrenfold.Custom.Cinema;

/// <summary>A sky whose stars twinkle now and then, and all of them when it is touched.</summary>
public sealed class WFCCinemaStartStartsRandomly : WFInteractive
{
    const float FirstAfter = 2, Pause = 4;

    public List<WFEInstantiateParticleSystem> psInstList = [];
    public SoundClip? sound;

    protected override void Started()
    {
        if (psInstList.Count > 0) Run(TwinkleNowAndThen());
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
        // The star under the finger is the first.
        psInstList.MinBy(star => Vector2.Distance(star.WorldPosition, position)).Live()?.Play();
        foreach (var star in psInstList) Run(Twinkle(star));
    }

    Steps TwinkleNowAndThen()
    {
        yield return FirstAfter;
        while (true)
        {
            Run(Twinkle(Chance.Pick(psInstList)));
            yield return Pause;
        }
    }

    static Steps Twinkle(WFEInstantiateParticleSystem star)
    {
        yield return Chance.Float(0.2f, 1);
        star.Live()?.Play();
    }
}
