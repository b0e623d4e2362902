namespace Wrenfold.Extensions;

/// <summary>Is worn before the belly, and plays as long as its wearer has sticks in a hand.</summary>
public sealed class WFEDrum : WFInteractive
{
    public SoundClip? loopSound;
    [Unsaved] public bool isPlaying;

    /// <summary>Who plays it, even while they wait in the tray.</summary>
    [Unsaved] public WFECharacterController? tempChar;

    OwnedSound? ac;
    TrayWatch? tray;

    /// <summary>They are taken out and put back with the look of the drum.</summary>
    ParticleEffect? Notes => Object.FirstBelow<ParticleEffect>(inactiveToo: true);

    protected override void Created()
    {
        base.Created();
        ac = new(this, loopSound, loop: true);
        tray = new(HandleVisible);
    }

    /// <summary>Whoever has worn it since yesterday begins to play when they are brought into the room.</summary>
    protected override void Started()
    {
        // Its place has taken it in by now, as if it were put on anew.
        Sound(false);
        if (Player is { } player) Follow(player);
    }

    protected override void Removed()
    {
        base.Removed();
        StopMusic();
    }

    /// <summary>Whoever wears it, if they have sticks.</summary>
    WFECharacterController? Player =>
        Object.FirstAbove<WFECharacterController>() is { } wearer && Of(wearer) == this && WFEDrumSticks.In(wearer) > 0 ? wearer : null;

    /// <summary>The drum that somebody wears.</summary>
    internal static WFEDrum? Of(WFECharacterController wearer) => WFECharacterController.CharacterSocketData.Worn<WFEDrum>(wearer.socketData.accesory);

    protected override void OnOverSocketRecieve(object sender, WFSocket socket) => PlayIfWorn();

    protected override void OnPointerDown(object sender, Vector2 position) => StopMusic();

    /// <summary>A tap on it has taken it from nobody.</summary>
    protected override void OnPointerUp(object sender, Vector2 position) => PlayIfWorn();

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => StopMusic();

    void PlayIfWorn()
    {
        if (!isPlaying && Player != null) PlayMusic();
    }

    void Follow(WFECharacterController? player)
    {
        tempChar = player;
        tray?.Follow(player);
    }

    void HandleVisible(bool visible) => Sound(visible && Player != null);

    public void PlayMusic()
    {
        Follow(Object.FirstAbove<WFECharacterController>());
        Sound(tempChar.Live()?.IsInMenu() != true);
    }

    public void StopMusic()
    {
        Sound(false);
        Follow(null);
    }

    void Sound(bool on)
    {
        isPlaying = on;
        if (!on)
        {
            ac?.Stop();
            Notes?.Stop();
            return;
        }
        if (ac?.Controller?.Source is { IsPlaying: false } music) music.JoinIn();
        Notes?.Play();
    }
}
