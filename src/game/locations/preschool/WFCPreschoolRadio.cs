namespace Wrenfold.Custom;

/// <summary>A radio with a dial. Its first position is silence, the next one the first song. Every day begins as content says.</summary>
public sealed class WFCPreschoolRadio : WFBehaviour
{
    const float Near = 7, Far = 25;

    /// <summary>The dial in each position. Where there is none, nothing shows and the music goes on.</summary>
    public Sprite?[] sprites = [];
    [Unsaved] public int currentSprite;
    public SpriteDisplay? spriteRenderer;
    public SoundClip[] songs = [];
    Stations? aud;

    protected override void Started()
    {
        aud = new(this, songs, loop: true, Near, Far, SoundFalloff.Linear);
        PlayMusic(currentSprite);
        if (spriteRenderer.Live() is not { } dial || sprites.Length == 0) return;
        dial.Sprite = sprites[currentSprite];
        Taps.Hear(this, Object.First<IInput>(), HandlePointerDown);
    }

    void HandlePointerDown()
    {
        currentSprite = new Ring(sprites.Length).Next(currentSprite);
        if (spriteRenderer.Live() is { } dial) dial.Sprite = sprites[currentSprite];
        if (sprites[currentSprite].Live() != null) PlayMusic(currentSprite);
    }

    public void PlayMusic(int id) => aud!.Hear(id - 1, 1);

    public void StopMusic() => PlayMusic(0);
}
