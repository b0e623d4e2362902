namespace Wrenfold.Extensions;

/// <summary>Lies folded, hangs open in a hand, and is read with both hands, which hold nothing else meanwhile.</summary>
public sealed class WFENewspaper : WFInteractive
{
    const int HandCapacity = 2;

    public WFSocketTag inHandRightSock = new(), inHandLeftSock = new(), inAccessoriesSock = new();

    /// <summary>Its looks, of which one shows.</summary>
    public SceneObject? lying, inHand, inAccessories;

    WFDraggableObject Paper => GetObject<WFDraggableObject>()!;

    public void SetLying() => Show(lying);

    public void SetInHand() => Show(inHand);

    public void SetInAccesories() => Show(inAccessories);

    void Show(SceneObject? look)
    {
        foreach (var one in (ReadOnlySpan<SceneObject?>)[lying, inHand, inAccessories])
            if (one.Live() is { } picture) picture.Active = picture == look;
        Paper.Physics.Refit();
    }

    bool IsHand(WFSocket socket) => socket.HasTag(inHandRightSock.socketTag) || socket.HasTag(inHandLeftSock.socketTag);

    bool IsReading(WFSocket socket) => socket.HasTag(inAccessoriesSock.socketTag);

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (IsReading(socket)) WFSoundManager.Instance?.Play(inAccessoriesSock.enterClip);
        ShowFor(socket);
    }

    void ShowFor(WFSocket socket)
    {
        if (IsHand(socket)) SetInHand();
        else if (IsReading(socket)) SetInAccesories();
        else SetLying();
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket) => SetLying();

    protected override void OnOverSocketRecieve(object sender, WFSocket socket) => InSocket(socket);

    void InSocket(WFSocket socket)
    {
        if (!IsHand(socket) && !IsReading(socket)) return;
        ShowFor(socket);
        if (IsReading(socket) && Object.FirstAbove<WFECharacterController>() != null) ToggleHands(socket, false);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (!IsHand(socket) && !IsReading(socket)) return;
        SetLying();
        if (Object.FirstAbove<WFECharacterController>() != null) ToggleHands(socket, true);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => CheckIfInSocket();

    void CheckIfInSocket()
    {
        if (Object.FirstAbove<WFSocket>() is not { } socket) SetLying();
        else if (socket.DraggablesList.Contains(Paper)) InSocket(socket);
    }

    /// <summary>The hands of whoever the socket belongs to.</summary>
    static void ToggleHands(WFSocket socket, bool enable)
    {
        if (Wearer.Holding(socket).Character is not { Enabled: true } reader) return;
        foreach (var hand in reader.socketData.Hands)
        {
            if (!enable) hand.DiscardAll();
            hand.maxAcceptedItems = enable ? HandCapacity : 0;
            if (hand.Object.First<BoxCollider>() is { } reach) reach.Enabled = enable;
        }
    }
}
