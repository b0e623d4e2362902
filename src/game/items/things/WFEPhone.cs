namespace Wrenfold.Extensions;

/// <summary>Somebody talks in it as long as it is held to an ear.</summary>
public sealed class WFEPhone : WFInteractive
{
    public enum PhoneTypes { ModernPhone, OldPhone, WallmountedPhone }

    /// <summary>The handset of a wall phone is drawn as it lies on its fork.</summary>
    const float FromEarToMouth = -105;

    public PhoneTypes type;

    /// <summary>The kind of place at which it talks: a head.</summary>
    public WFSocketTag sock = new();

    /// <summary>How far an old receiver is tilted at an ear.</summary>
    public float rotatePos;
    public SoundClip? phoneSound;
    [Unsaved] public bool isNotMuted;

    /// <summary>How a modern one looks when it lies, and when it is picked up.</summary>
    public Sprite? inPlace, atMousePosition;

    /// <summary>On these chargers it lies dark, too.</summary>
    public WFSocketTag phonePlaceSocket = new(), phoneSocket = new();

    /// <summary>One on a wall is mirrored to the other side.</summary>
    public bool flipIt;

    OwnedSound? ac;
    SpriteDisplay? picture;
    Vector3 defaultRot, defaultScale;

    protected override void Started()
    {
        ac = new(this, phoneSound, loop: true);
        if (FillFromCildren(out picture)) (defaultRot, defaultScale) = (picture.Transform.LocalAngles, picture.Transform.LocalScale);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (type == PhoneTypes.ModernPhone) Show(atMousePosition);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        Talk(false);
        if (picture.Live() is not { } shown) return;
        if (Object.FirstAbove<WFSocket>() == null) PutDown();
        shown.Transform.LocalScale = defaultScale;
    }

    void PutDown()
    {
        if (type == PhoneTypes.ModernPhone) Show(inPlace);
        else picture!.Transform.LocalAngles = defaultRot;
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (type == PhoneTypes.ModernPhone && (socket.HasTag(phonePlaceSocket.socketTag) || socket.HasTag(phoneSocket.socketTag))) Show(inPlace);
    }

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (!socket.HasTag(sock.socketTag)) return;
        Talk(true);
        var isRight = WorldPositionX > socket.WorldPositionX;
        var hungOnWall = type == PhoneTypes.WallmountedPhone;
        if (hungOnWall) Scale = new(isRight != flipIt ? 1 : -1, 1);
        if (picture.Live() is not { } shown) return;
        if (type == PhoneTypes.ModernPhone) shown.Transform.LocalScale = defaultScale * new Vector3(-1, isRight ? 1 : -1, -1);
        else shown.Transform.LocalAngles = new(0, 0, hungOnWall ? FromEarToMouth : isRight ? -rotatePos : rotatePos);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (!socket.HasTag(sock.socketTag)) return;
        Talk(false);
        if (type != PhoneTypes.ModernPhone && picture.Live() is { } shown) shown.Transform.LocalAngles = defaultRot;
    }

    /// <summary>Whoever is on the line goes on where they stopped.</summary>
    void Talk(bool on)
    {
        if (isNotMuted == on) return;
        isNotMuted = on;
        if (ac?.Controller?.Source is not { } voice) return;
        if (!on) voice.Pause();
        else voice.JoinIn();
    }

    void Show(Sprite? sprite)
    {
        if (picture.Live() is { } shown && sprite != null) shown.Sprite = sprite;
    }
}
