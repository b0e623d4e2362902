namespace Wrenfold.Custom;

/// <summary>A drum kit. Whoever sits down at it plays, and has no hand free for anything else until they get up.</summary>
public sealed class WFCMallDrums : WFBehaviour
{
    /// <summary>The stool.</summary>
    public RComponent socket = new();
    public WFCMallSoundManager? soundManager;
    public WFEInstantiateParticleSystem? ps;
    public Transform? leftStick, rightStick;

    /// <summary>Where the right stick is held; the left one mirrors it.</summary>
    public Vector3 rightStickPosition;
    [Unsaved] public Vector3 leftStickPosition;

    readonly ClosedSlots hands = new();
    readonly TrayWatch view;
    WFSocket? stool;

    /// <summary>Nobody drums from the tray.</summary>
    public WFCMallDrums() => view = new(SetDrums);

    protected override void Started() => SaveCare.Of(this).Refresh(_ => Prepare());

    protected override void Removed()
    {
        Listen(null);
        view.Follow(null);
        hands.Open();
    }

    /// <summary>A load may have brought another stool, with somebody on it.</summary>
    void Prepare()
    {
        leftStickPosition = rightStickPosition with { X = -rightStickPosition.X };
        Listen(socket.GetTarget<WFSocket>());
        SetDrums(false);
        if (stool.Live() is { FirstChild: { } sitter } seat) Received(seat, sitter);
    }

    void Listen(WFSocket? next)
    {
        if (stool.Live() is { } old)
        {
            old.OnReceivedObject -= Received;
            old.OnRemovedObject -= Left;
        }
        stool = next;
        if (next == null) return;
        next.OnReceivedObject += Received;
        next.OnRemovedObject += Left;
    }

    void Received(object sender, WFDraggableObject draggable)
    {
        if (!draggable.Fill<WFECharacterController>(out var player)) return;
        SetSticksToHands(player);
        hands.Close(player.socketData.leftHand, player.socketData.rightHand, player.socketData.accesory);
        view.Follow(player);
        SetDrums(true);
    }

    void Left(object sender, WFDraggableObject draggable)
    {
        view.Follow(null);
        hands.Open();
        SetDrums(false);
    }

    public void SetSticksToHands(WFECharacterController player)
    {
        Give(leftStick, player.socketData.leftHand, leftStickPosition);
        Give(rightStick, player.socketData.rightHand, rightStickPosition);
    }

    static void Give(Transform? stick, WFSocket? hand, Vector3 offset)
    {
        if (stick.Live() is { } held && hand.Live() is { } holder) held.Position = holder.WorldPosition3 + offset;
    }

    public void SetDrums(bool on)
    {
        if (leftStick.Live() is { } left) left.Object.Active = on;
        if (rightStick.Live() is { } right) right.Object.Active = on;
        if (on) soundManager.Live()?.Play(0);
        else soundManager.Live()?.Stop(0);
        ps.Live()?.Set(on);
    }
}
