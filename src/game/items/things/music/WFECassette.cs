using System.Diagnostics.CodeAnalysis;

namespace Wrenfold.Extensions;

/// <summary>Music in a case: it plays as long as it is in a cassette player, whose door opens when it comes near.</summary>
public sealed class WFECassette : WFInteractive
{
    const float LeastDistance = 1, GreatestDistance = 15;

    /// <summary>The slot whose door opens for it.</summary>
    public RObject cassettePlayer = new();

    /// <summary>The kind of slot in which it plays.</summary>
    public WFSocketTag sock = new();
    public SoundClip? openCasetteSound, closeCassetteSound;

    /// <summary>How it looks in a player.</summary>
    public Sprite? inCassettePlayer;
    public SoundClip? music;

    /// <summary>How it looks elsewhere.</summary>
    [Stored] Sprite? defaultSprite;
    SpriteDisplay? picture;
    OwnedSound? musicAc;
    bool cassetteOpened;

    protected override void Started()
    {
        musicAc = new(this, music, loop: true);
        if (musicAc.Controller is { } speaker) (speaker.Distance, speaker.MaxDistance, speaker.Rolloff) = (LeastDistance, GreatestDistance, 2);
        if (!FillFromCildren(out picture)) return;
        defaultSprite = defaultSprite.Live() ?? picture.Sprite;
        if (GetObject<WFDraggableObject>() is not { } thing) return;
        // A player that throws it out again goes on with its own.
        thing.PassesThrough = socket => socket.Object.First<WFECassettePlayerSocket>()?.CanBeAccepted(thing) == false;
        // Nobody took it out since yesterday.
        if (thing.CurrentSocketParent is { } socket && socket.HasTag(sock.socketTag)) Insert(socket);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => musicAc?.Stop();

    /// <summary>A tap has not taken it out.</summary>
    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (Object.FirstAbove<WFSocket>() is not { } socket) Show(defaultSprite);
        else if (socket.HasTag(sock.socketTag)) musicAc?.Set(true);
    }

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (!Opens(socket, out var player)) return;
        Show(inCassettePlayer, socket);
        if (cassetteOpened) return;
        cassetteOpened = true;
        player.OpenDoor();
        WFSoundManager.Instance?.Play(openCasetteSound);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (!cassetteOpened || !Opens(socket, out var player)) return;
        cassetteOpened = false;
        Show(defaultSprite);
        player.CloseDoor();
        WFSoundManager.Instance?.Play(closeCassetteSound);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!socket.HasTag(sock.socketTag)) return;
        Insert(socket);
        WFCDebugLogDisplayer.OwnPrinter(musicAc?.Controller, musicAc?.Controller);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (!socket.HasTag(sock.socketTag)) return;
        musicAc?.Stop();
        Show(defaultSprite);
    }

    void Insert(WFSocket slot)
    {
        cassetteOpened = false;
        Show(inCassettePlayer, slot);
        musicAc?.Play();
    }

    bool Opens(WFSocket socket, [NotNullWhen(true)] out WFEGrandparentsCassettePlayerSprites? player)
    {
        player = socket.Object.First<WFECassettePlayerSocket>()?.cassPlayerSprites;
        return player != null && socket.HasTag(sock.socketTag) && cassettePlayer.Target == socket.Object && socket.CanRecieve(this!);
    }

    /// <summary>A small player has a small door.</summary>
    void Show(Sprite? sprite, WFSocket? slot = null)
    {
        if (picture.Live() is not { } shown || sprite == null) return;
        shown.Sprite = sprite;
        shown.Transform.LocalScale = slot.Live()?.Transform.WorldScale ?? Vector3.One;
    }
}
