namespace Wrenfold.Custom.BeautyContest;

/// <summary>Plays one note after the other and sparkles. At every seventh tap all stars do.</summary>
public sealed class WFCBeautyContestClickableStar : TapReaction
{
    const int Round = 7;

    public SoundClip[] sounds = [];

    int clickCounter;
    WFEInstantiateParticleSystem? psInst;

    public event Delegate? OnCounterReached;

    protected override void Started() => psInst = Object.FirstBelow<WFEInstantiateParticleSystem>();

    protected override void Tapped(Vector2 position)
    {
        if (++clickCounter < Round)
        {
            PlayParticleSystem();
            return;
        }
        clickCounter = 0;
        PlaySound();
        OnCounterReached?.Invoke(this);
    }

    public void PlayParticleSystem()
    {
        if (psInst.Live() is not { } effect) return;
        PlaySound();
        effect.Play();
    }

    /// <summary>The last one before the first tap.</summary>
    void PlaySound()
    {
        if (sounds.Length > 0) WFSoundManager.Instance?.Play(sounds[clickCounter > 0 ? Math.Min(clickCounter, sounds.Length) - 1 : ^1]);
    }
}
