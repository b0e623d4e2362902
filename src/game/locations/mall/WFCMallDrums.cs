/*
 * Prepare runs once the stool can be reached, and listens for who sits down and who leaves.
 * Sitting down places the sticks, closes three sockets of the player and turns the kit on; leaving
 * undoes the last two. In between, view holds SetDrums as its callback, so the kit can also be
 * switched while somebody sits.
 */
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

    /// <summary>Nobody drums from the tray.</summary>
    public WFCMallDrums() => view = new(SetDrums);

    protected override void Started() => RefWait.When(this, Prepare, socket);

    protected override void Removed()
    {
        // The closed sockets are the player's, not the kit's, so they have to be opened when the
        // kit goes.
        view.Follow(null);
        hands.Open();
    }

    void Prepare()
    {
        // Needed before Received, which reads it: an X of 0.3 becomes -0.3, while Y and Z stay.
        leftStickPosition = rightStickPosition with { X = -rightStickPosition.X };
        var stool = socket.GetTarget<WFSocket>()!;
        Sockets.Hear(this, stool, Received, Left);
        SetDrums(false);
        // Comes after the switching off, or somebody already seated would be left with a silent
        // kit.
        if (stool.FirstChild is { } sitter) Received(stool, sitter);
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
        // The offset is added in world space and only at this moment; the stick isn't hung on the
        // hand.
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
