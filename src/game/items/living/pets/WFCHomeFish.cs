namespace Wrenfold.Custom;

/// <summary>A fish that can be taken out of its tank. Let go anywhere but in a hand, it jumps back.</summary>
public sealed class WFCHomeFish : WFInteractive
{
    /// <summary>From how slow to how fast, in units a frame.</summary>
    public Vector2 speedIntervall;
    public RObject? aquariumSocket;

    const float BurstTime = 4;
    const int TopMost = 32767;

    bool isMoving;
    float speed, restedAt;
    bool restedToRight;
    SpriteDisplay? spriteRenderer;
    WFDraggableObject? draggable;
    WFESpriteAnimation? spriteAnimation;
    WFGiftItem? giftItem;

    /// <summary>Asked anew each time: a fish that was away comes back to it.</summary>
    WFSocket? Tank => aquariumSocket?.Target?.First<WFSocket>();
    BoxCollider? Water => Tank?.Object.First<BoxCollider>();
    Box Body => draggable!.Physics.DraggableCollider!.Bounds;

    protected override void Started()
    {
        draggable = GetObject<WFDraggableObject>();
        spriteRenderer = Object.FirstBelow<SpriteDisplay>();
        spriteAnimation = Object.FirstBelow<WFESpriteAnimation>();
        speed = Chance.Float(speedIntervall.X, speedIntervall.Y);
        SaveCare.Of(this).Settle(Rest).Resume(SwimOn);
        // In the morning nobody puts it into the tank.
        if (IsHome) StartMove();
        if (Fill(out giftItem))
        {
            giftItem.onGiftAllocated += GiftAllocated;
            AtEnd(() => giftItem.onGiftAllocated -= GiftAllocated);
        }
        else JumpBack();
    }

    /// <summary>It sleeps where it lived first, and not wherever it happened to swim.</summary>
    void Rest()
    {
        if (!isMoving || draggable.Live() is not { } fish || Water is not { Bounds: var water } || spriteRenderer.Live() is not { } picture) return;
        (restedAt, restedToRight) = (WorldPositionX, picture.MirrorX);
        picture.MirrorX = false;
        spriteAnimation.Live()?.ResetAnimation();
        WorldPositionX = fish.startXPos;
        StayIn(water);
    }

    void SwimOn()
    {
        if (!isMoving || spriteRenderer.Live() is not { } picture) return;
        (WorldPositionX, picture.MirrorX) = (restedAt, restedToRight);
    }

    /// <summary>Won with hearts, it comes into the tank, and everybody looks.</summary>
    void GiftAllocated(object sender)
    {
        var gift = giftItem!;
        gift.onGiftAllocated -= GiftAllocated;
        WFCameraManager.Instance?.GoToRoom(gift.RoomTag.RoomName, -0.1f, 0);
        // Whoever holds it already may keep it.
        if (draggable.Live() is { } fish && (IsHome || !fish.HaveASocketParent()) && Water is { Bounds: var water })
        {
            var room = RoomIn(water);
            Activate();
            WorldPosition = water.Centre.Flat() + new Vector2(Chance.Float(-room.X, room.X), Chance.Float(-room.Y, room.Y));
            WorldPositionZ = 0;
        }
        if (gift.particleSystemTemplate.Live() is { } burst) PassingCopy.Sort(PassingCopy.Show(burst, WorldPosition3, life: BurstTime), SortingLayer.S_DRAGGABLE, TopMost);
    }

    protected override void SwitchedOff() => StopMove();

    public void Activate()
    {
        if (this.Live() == null || !Object.IsShown || draggable.Live() is not { } fish) return;
        if (spriteAnimation.Live() is { IsPlaying: false } tail) tail.PlayAnimation();
        if (IsHome) StartMove();
        else if (Tank.Live() is { } tank) HandOver.Move(fish, tank);
    }

    public void Deactivate()
    {
        if (this.Live() == null || !Object.IsShown || spriteAnimation.Live() is not { } tail) return;
        tail.StopAnimation();
        StopMove();
    }

    public void StartMove() => isMoving = true;

    public void StopMove() => isMoving = false;

    bool IsHome => draggable.Live() is { } fish && fish.HaveASocketParent() && fish.CurrentSocketParent == Tank;

    protected override void OnPointerDown(object sender, Vector2 position) => StopMove();

    protected override void OnPointerUp(object sender, Vector2 position) => JumpBack();

    protected override void OnGroundDroped(object sender, Contact collision) => LeaveGround();

    protected override void OnGroundPlaced(object sender, Collider collider) => LeaveGround();

    /// <summary>Whoever held it has let it fall, to hold on to a swing. One that was thrown away lies there unseen, and comes back by itself.</summary>
    void LeaveGround()
    {
        if (draggable.Live() is { Physics.DraggableCollider.Works: true }) JumpBack();
    }

    void JumpBack()
    {
        if (draggable.Live() is { } fish && !fish.HaveASocketParent()) Tank?.Receive(fish);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket != Tank || draggable.Live() == null || Water is not { Bounds: var water }) return;
        StayIn(water);
        StartMove();
    }

    /// <summary>Moves it under water, however far from the tank it was let go.</summary>
    void StayIn(Box water)
    {
        var (place, room) = (Body.Centre.Flat(), RoomIn(water));
        WorldPosition += Vector2.Clamp(place, water.Centre.Flat() - room, water.Centre.Flat() + room) - place;
    }

    /// <summary>How far from the middle of the water it gets, to each side.</summary>
    Vector2 RoomIn(Box water) => Vector2.Max(Vector2.Zero, (water.Size - Body.Size).Flat() / 2);

    protected override void Frame()
    {
        if (!isMoving || Water is not { } water || spriteRenderer.Live() is not { } picture) return;
        var toRight = picture.MirrorX;
        var ahead = new Vector2(toRight ? Body.Right : Body.Left, WorldPositionY);
        if (water.Contains(ahead)) WorldPositionX += toRight ? speed : -speed;
        else picture.MirrorX = !toRight;
    }
}
