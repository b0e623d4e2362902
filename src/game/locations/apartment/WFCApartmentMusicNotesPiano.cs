namespace Wrenfold.Custom.Apartment;

/// <summary>Rises and sings as long as a finger holds it, each time in another colour, and sinks back.</summary>
public sealed class WFCApartmentMusicNotesPiano : WFInteractive
{
    public SoundClip? noteToPlay;

    /// <summary>How high it rises, beside its parent.</summary>
    public float moveToY;

    /// <summary>Seconds for the way up, and for the way back.</summary>
    public float timeToMove = 0.5f;
    public List<Color> noteColors = [];

    OwnedSound? aud;
    SpriteDisplay? sr;
    Vector2 startPos;
    Color startColor;

    protected override void Started()
    {
        aud = new(this, noteToPlay);
        if (Fill(out sr)) startColor = sr.Color;
        startPos = LocalPosition;
        SaveCare.Of(this).Settle(Rest);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        aud!.Stop();
        Sing();
    }

    protected override void OnPointerHold(object sender, Vector2 position) => Sing();

    void Sing()
    {
        if (aud!.Playing) return;
        aud.Play();
        if (noteColors.Count > 0 && sr.Live() is { } look) look.Color = noteColors[Chance.Int(0, noteColors.Count)];
        Glide.LocalPlace(this, Object, startPos with { Y = moveToY }, timeToMove);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        Glide.LocalPlace(this, Object, startPos, timeToMove);
        // So that a short touch is heard, too.
        aud!.FadeTo(false, timeToMove);
    }

    void Rest()
    {
        Glide.Stop(this);
        LocalPosition = startPos;
        if (sr.Live() is { } look) look.Color = startColor;
        aud!.Stop();
    }
}
