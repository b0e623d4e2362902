namespace Wrenfold.Extensions;

/// <summary>What a knight wears and holds. A lance stands upright beside whoever stands, and a rider tilts it.</summary>
public sealed class WFEArmory : WFInteractive
{
    public enum ArmoryType { armor, shield, lance }

    const float Upright = 90;

    public ArmoryType itemType;

    /// <summary>How a rider holds it in each hand.</summary>
    public WFSocketTag leftHand = new(), rightHand = new();

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (itemType == ArmoryType.lance && GetObject<WFDraggableObject>()!.ContainsSocketTag(socket.socketTag) is { } hand && IsHand(socket)) hand.rotate = AngleIn(socket);
    }

    /// <summary>Whoever holds it has mounted a horse, or got off.</summary>
    public void ChangeRotation(WFSocket socket, bool rides)
    {
        if (itemType != ArmoryType.lance || !IsHand(socket)) return;
        LocalRotation = rides ? Tilt(socket) : Upright;
        // A load puts it into the hand anew.
        if (GetObject<WFDraggableObject>()!.ContainsSocketTag(socket.socketTag) is { } hand) hand.rotate = LocalRotation;
    }

    bool IsHand(WFSocket socket) => socket.HasTag(leftHand.socketTag) || socket.HasTag(rightHand.socketTag);

    float Tilt(WFSocket socket) => (socket.HasTag(leftHand.socketTag) ? leftHand : rightHand).rotate;

    float AngleIn(WFSocket socket) => socket.Object.FirstAbove<WFECharacterController>() is { charState: CharState.Sitting } ? Tilt(socket) : Upright;
}
