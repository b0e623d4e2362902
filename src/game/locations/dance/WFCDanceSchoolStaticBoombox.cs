namespace Wrenfold.Custom;

/// <summary>Plays another song at each press, and dances to it.</summary>
public sealed class WFCDanceSchoolStaticBoombox : WFBehaviour
{
    const float Morning = 2;

    public WFClickableObject? playClick, stopClick;
    public SoundClip[] sounds = [];

    /// <summary>Shows as long as it does not dance.</summary>
    public SceneObject? still;

    /// <summary>It begins by itself.</summary>
    public bool isOn;

    WFEObjectAnimation? objAnim;
    OwnedSound[] songs = [];
    int playing = -1;

    protected override void Started()
    {
        objAnim = Object.FirstBelow<WFEObjectAnimation>(inactiveToo: true);
        songs = Array.ConvertAll(sounds, song => new OwnedSound(this, song, loop: true));
        Stop();
        Taps.Hear(this, playClick, Play);
        Taps.Hear(this, stopClick, Stop);
        SaveCare.Of(this).Refresh(_ => DoLoad(), Morning);
    }

    void DoLoad()
    {
        if (!isOn) return;
        Dance(true);
        ChangeSong();
    }

    void Play()
    {
        Dance(true);
        foreach (var effect in Object.AllBelow<WFEInstantiateParticleSystem>(inactiveToo: true)) effect.Play();
        ChangeSong();
    }

    void Stop()
    {
        Dance(false);
        foreach (var effect in Object.AllBelow<WFEInstantiateParticleSystem>(inactiveToo: true)) effect.Set(false);
        foreach (var song in songs) song.Stop();
    }

    void Dance(bool on)
    {
        if (still.Live() is { } calm) calm.Active = !on;
        if (objAnim.Live() is not { } figure) return;
        figure.Active = on;
        if (on) figure.PlayTheAnimation();
        else figure.StopAnimation(true);
    }

    void ChangeSong()
    {
        if (songs.Length == 0) return;
        if (playing >= 0) songs[playing].Stop();
        playing = new Ring(songs.Length).Random(notThis: playing);
        songs[playing].Play();
    }
}
