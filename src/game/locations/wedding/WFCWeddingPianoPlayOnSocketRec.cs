namespace Wrenfold.Custom.Wedding;

/// <summary>
/// Whoever sits down at the piano plays a piece, and so does who sits there when the child comes in. Meanwhile the music of the
/// room is silent.
/// </summary>
public sealed class WFCWeddingPianoPlayOnSocketRec : WFBehaviour
{
    public SoundClip? sound;

    readonly OneRun playing;
    OwnedSound? piece;
    WhileHeld? pianist;
    InRoom? audience;

    public WFCWeddingPianoPlayOnSocketRec() => playing = new(this);

    protected override void Started()
    {
        piece = new(this, sound);
        pianist = WhileHeld.In(this, Object.First<WFSocket>(), _ => Play(), _ => playing.Stop());
        if (Object.FirstAbove<WFRoom>()?.RoomTag.RoomName is { } room) audience = new(this, name => name == room, _ => Play());
        // The game with the cats is played in silence.
        RoomMuteBehaviour.Claims.CountChanged += Hush;
        AtEnd(() => RoomMuteBehaviour.Claims.CountChanged -= Hush);
    }

    void Hush(RefCounter counter, uint count) => playing.Stop();

    void Play()
    {
        playing.Stop();
        if (audience is { Shows: true } && pianist?.Thing.Live() != null && sound.Live() != null) playing.Start(Perform());
    }

    Steps Perform()
    {
        var room = Object.FirstAbove<WFRoom>();
        try
        {
            room?.MusicVolume = 0;
            piece!.Play();
            yield return sound!.Seconds;
        }
        finally
        {
            piece!.Stop();
            room.Live()?.MusicVolume = 1;
        }
    }
}
