namespace Wrenfold.Custom;

/// <summary>Whoever sits in the full tub with this house's rod in the right hand catches a fish with each tap on it, one at a time.</summary>
public sealed class WFCHauntedHouseFishingInBathtub : WFBehaviour
{
    const string RodName = "fishing_rod_0";
    const float Full = 0.5f, Casting = 0.5f, Waiting = 1;
    const int Line = 1, Hook = 2;

    /// <summary>The left end of the tub, in the world: its room has to stay where it is.</summary>
    const float Reach = 194.6f;

    /// <summary>The fish that nobody has seen yet.</summary>
    public WFClickSpawner? fishSpawner;
    public SpriteDisplay? water;

    /// <summary>Who of those in the tub has the rod, and that.</summary>
    [Unsaved] public WFECharacterController? charInTub;
    [Unsaved] public WFDraggableObject? fishingRod;

    readonly OneRun fishing;
    readonly WorkLock work;
    WFSocket? socket;

    public WFCHauntedHouseFishingInBathtub() => (fishing, work) = (new(this), new(this));

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        Sockets.Hear(this, socket, Socket_OnReceivedObject, Socket_OnRemovedObject);
        // Whoever sat there in the evening fishes on.
        foreach (var sitter in socket.DraggablesList) Socket_OnReceivedObject(socket, sitter);
        AtEnd(() =>
        {
            foreach (var sitter in socket.DraggablesList) Leave(RightHand(sitter));
            Arm(null);
        });
        SaveCare.Of(this).Settle(fishing.Stop);
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject one)
    {
        if (RightHand(one) is not { } hand) return;
        hand.OnReceivedObject += HandChanged;
        hand.OnRemovedObject += HandChanged;
        LookForRod();
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject one)
    {
        Leave(RightHand(one));
        LookForRod();
    }

    void Leave(WFSocket? hand)
    {
        if (hand == null) return;
        hand.OnReceivedObject -= HandChanged;
        hand.OnRemovedObject -= HandChanged;
    }

    static WFSocket? RightHand(WFDraggableObject? sitter) => sitter.Live()?.Object.First<WFECharacterController>()?.socketData.rightHand.Live();

    void HandChanged(object sender, WFDraggableObject item) => LookForRod();

    /// <summary>Friends who sit beside the one who fishes do not end that.</summary>
    void LookForRod() => Arm(socket!.DraggablesList.Find(static sitter => RodOf(sitter) != null));

    static WFDraggableObject? RodOf(WFDraggableObject? sitter) =>
        RightHand(sitter)?.DraggablesList.Find(static held => held.Name == RodName && held.Object.First<WFShareItem>()?.IsFromThisGame() == true);

    void Arm(WFDraggableObject? sitter)
    {
        var rod = RodOf(sitter);
        if (rod == fishingRod) return;
        fishing.Stop();
        if (fishingRod.Live() is { } last) last.OnTapped -= FishingRod_OnTapped;
        (charInTub, fishingRod) = (sitter?.Object.First<WFECharacterController>(), rod);
        rod?.OnTapped += FishingRod_OnTapped;
    }

    void FishingRod_OnTapped(object sender, Vector2 position)
    {
        if (fishing.IsRunning || water.Live() is not { } bath || bath.Color.A <= Full || bath.Transform.LocalScale.Y <= Full) return;
        if (fishingRod.Live() is not { } rod || HeldAt(rod) <= Reach || PartOf(rod, Line) is not { } line || PartOf(rod, Hook)?.Object.First<WFSocket>() is not { Count: 0 } hook) return;
        fishSpawner.Live()?.ForceUpdateAvailItemsCount();
        if (fishSpawner.Live() is { AvailItemsCount: > 0 } fish) fishing.Start(FishingTheFishes(rod, line, hook, fish));
    }

    /// <summary>Beside a sponge in the same hand it is held further out, and reaches the water all the same.</summary>
    static float HeldAt(WFDraggableObject rod) =>
        rod is { CurrentSocketParent: { } hand, CurrentSocketTag: { } tag } ? hand.Transform.ToWorld(tag.offset.At(0)).X : rod.WorldPositionX;

    static Transform? PartOf(WFDraggableObject rod, int part) =>
        rod.Transform.Children is { Count: > 0 } looks && looks[0].Children is var parts && parts.Count > part ? parts[part] : null;

    /// <summary>However it ends, the line is wound up and both can be picked up again.</summary>
    Steps FishingTheFishes(WFDraggableObject rod, Transform line, WFSocket hook, WFClickSpawner supply)
    {
        work.Take(rod.Physics.DraggableCollider, charInTub.Live()?.DraggableObject.Physics.DraggableCollider);
        try
        {
            Glide.Scale(this, line.Object, Vector2.One, Casting, Ease.Linear);
            yield return Casting + Waiting;
            if (supply.Live() != null && supply.GenerateNewItem() && supply.SpawnedDraggable.Live() is { } fish && !hook.Receive(fish)) fish.BeginDrop();
            Glide.Scale(this, line.Object, new(1, 0), Casting, Ease.Linear);
            yield return Casting;
        }
        finally
        {
            Glide.Stop(this);
            if (line.Live() != null) line.LocalScale = new(1, 0, 1);
            work.Release();
        }
    }
}
