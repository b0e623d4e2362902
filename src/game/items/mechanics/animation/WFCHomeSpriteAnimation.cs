namespace Wrenfold.Custom;

/// <summary>A tap starts the pictures beside it, with their sound. What runs round is stopped by the next tap.</summary>
public sealed class WFCHomeSpriteAnimation : TapReaction
{
    public SoundClip? sound;
    public float volume = 1;
    public bool is3D = true, loop = true;

    /// <summary>Seconds until the sound begins.</summary>
    public float delay;

    OwnedSound? playing;
    WFESpriteAnimation? pictures;

    protected override void Started()
    {
        playing = new(this, sound, loop, is3D, volume);
        if (Fill(out pictures) && pictures.IsPlaying) StartSound();
    }

    protected override void Tapped(Vector2 position)
    {
        if (pictures.Live() is not { } film) return;
        if (!film.IsPlaying)
        {
            film.PlayAnimation();
            StartSound();
        }
        else if (film.loop)
        {
            film.StopAnimation();
            StopSound();
        }
    }

    void StartSound()
    {
        playing?.Controller?.Play(delay);
        if (!pictures!.loop) CallLater(nameof(StopSound), pictures.frameSpeed * pictures.sprites.Length);
    }

    void StopSound() => playing?.Stop();
}
