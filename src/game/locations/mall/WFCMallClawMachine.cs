namespace Wrenfold.Custom;

/// <summary>
/// One press, one grab, always a prize: the claw fetches the topmost ball and lets it fall into the tray. The toy in it comes out
/// of a bag, and goes back there when its ball does, so that the next one is another.
/// </summary>
public sealed class WFCMallClawMachine : WFBehaviour
{
    const float MoveTime = 0.5f, HomeTime = 1;

    [Record]
    public struct Claw
    {
        /// <summary>Runs along the top. All the rest hangs on it.</summary>
        public Transform? body;
        public Vector2 bodyDefaultPosition;

        /// <summary>Goes down to the foot of a ball.</summary>
        public Transform? head;
        public float headDefaultY;
        public Transform? leftHook, rightHook;

        /// <summary>Angles of the left hook, open and closed. The right one mirrors it.</summary>
        public float hookDefaultRotation, hookBiteRotation;

        /// <summary>One unit long, it is stretched as far as the head is away, and by this share more.</summary>
        public Transform? rod;
        public Vector3 rodDefaultScale;
        public float scaleMultiplier;

        /// <summary>Where the body stands above the chute.</summary>
        public Vector2 dropBallPosition;

        internal readonly void Reset()
        {
            body!.Position = bodyDefaultPosition.At(0);
            head!.Position = new(head.Position.X, headDefaultY, 0);
            leftHook!.Angles = new(0, 0, hookDefaultRotation);
            rightHook!.Angles = new(0, 0, -hookDefaultRotation);
            rod!.LocalScale = rodDefaultScale;
        }
    }

    /// <summary>Seconds from the beginning of one step to that of the next.</summary>
    [Record]
    public sealed class Delays
    {
        public float bodyToBall = 0.5f, headToBall = 1, catchBall = 0.5f, headToBody = 1, bodyToGate = 1, throwBall = 0.5f, bodyToDefault = 1, finish = 1;
    }

    [Record]
    public sealed class Sounds
    {
        public Transform? parent;
        public float volume = 1, maxDistance = 5;
        public bool is3D = true;
        public SoundClip? button, drop, movehorizontal, movevertical, pickup;

        internal WFAudioController? Play(SoundClip? clip, bool loop = false)
        {
            if (clip.Live() == null || WFSoundManager.Instance?.Play(clip, volume, 0, loop, is3D, parent) is not { } controller) return null;
            controller.MaxDistance = maxDistance;
            return controller;
        }
    }

    public WFConstantSpawner? spawner;
    public WFClickableObject? clickable;
    public Claw claw;

    /// <summary>Where prizes lie.</summary>
    public Transform? output;

    /// <summary>The balls that can be won. Nobody can touch them.</summary>
    public List<WFDraggableObject> items = [];

    /// <summary>The bag of toys.</summary>
    public List<Sprite> gifts = [];
    public Delays delays = new();
    public Sounds sounds = new();

    /// <summary>The numbers of the balls that somebody has won and kept, the oldest first.</summary>
    public List<int> won = [];

    /// <summary>What the claw is after.</summary>
    WFDraggableObject? currentItem;

    readonly OneRun grab;
    readonly WorkLock falling;

    public WFCMallClawMachine() => (grab, falling) = (new(this), new(this));

    protected override void Created() => HandOut.Of(this, spawner)?.OnOut(Spawner_OnDraggableSpawned).OnBack(Spawner_OnDraggableAdded);

    protected override void Started()
    {
        Touches.Hear(this, clickable, down: Press);
        SaveCare.Of(this).Settle(BeforeSave);
    }

    void Spawner_OnDraggableSpawned(WFDraggableObject ball)
    {
        ball.Object.First<WFEBallWithToy>()?.SetToBall();
        items.Add(ball);
        ball.Physics.SetTouchable(false);
    }

    void Spawner_OnDraggableAdded(WFBehaviour target)
    {
        if (WFUtilities.GetIdentifier(target) is { } identifier) won.Remove(identifier.ID);
        if (!target.Fill<WFDraggableObject>(out var ball) || GetToy(ball) is not { Sprite: { } toy } display) return;
        gifts.Add(toy);
        WFCDebugLogDisplayer.OwnPrinter($"{display.Name} ||| {toy.Name}", this);
    }

    static SpriteDisplay? GetToy(WFDraggableObject ball) =>
        ball.Sprites is { } pictures ? Array.Find(pictures.Renderers, static display => display.Name.Contains("toy")) : null;

    void DrawGift(WFDraggableObject ball)
    {
        if (gifts.Count == 0 || GetToy(ball) is not { } display) return;
        var drawn = Chance.Int(0, gifts.Count);
        display.Sprite = gifts[drawn];
        gifts.RemoveAt(drawn);
    }

    WFDraggableObject? ClosestBall()
    {
        WFDraggableObject? highest = null;
        foreach (var item in items)
            if (item.Live() is { } ball && (highest == null || ball.WorldPositionY > highest.WorldPositionY)) highest = ball;
        return highest;
    }

    void Press(object sender, Vector2 position) => grab.Start(Method(), WhileRunning.Ignore);

    Steps Method()
    {
        sounds.Play(sounds.button);
        if (ClosestBall() is not { } ball) yield break;
        currentItem = ball;
        yield return delays.bodyToBall;

        sounds.Play(sounds.movehorizontal);
        MoveBody(new(ball.WorldPositionX, claw.body!.Position.Y));
        yield return delays.headToBall;

        sounds.Play(sounds.movevertical);
        MoveHead(ball.WorldPosition, (claw.scaleMultiplier + 1) * Vector2.Distance(claw.rod!.Position.Flat(), ball.WorldPosition));
        GoBetweenBalls(ball);
        yield return delays.catchBall;

        sounds.Play(sounds.pickup);
        TurnHooks(claw.hookBiteRotation);
        yield return delays.headToBody;

        sounds.Play(sounds.movevertical);
        WFUtilities.SetParent(ball.Object, claw.head!.Object);
        MoveHead(new(claw.head.Position.X, claw.headDefaultY), claw.rodDefaultScale.Y);
        yield return delays.bodyToGate;

        sounds.Play(sounds.movehorizontal);
        MoveBody(claw.dropBallPosition);
        yield return delays.throwBall;

        sounds.Play(sounds.drop);
        TurnHooks(claw.hookDefaultRotation);
        CleanOutput();
        Give(ball);
        Glide.Place(this, ball.Object, output!.Position.Flat(), MoveTime, Ease.Linear);
        falling.For(MoveTime, ball.Physics.DraggableCollider);
        yield return delays.bodyToDefault;

        sounds.Play(sounds.movehorizontal);
        MoveBody(claw.bodyDefaultPosition, HomeTime);
        yield return delays.finish;
        currentItem = null;
    }

    void MoveBody(Vector2 to, float time = MoveTime) => Glide.Place(this, claw.body!.Object, to, time, Ease.Linear);

    void MoveHead(Vector2 to, float rodLength)
    {
        Glide.Place(this, claw.head!.Object, to, MoveTime, Ease.Linear);
        Glide.Scale(this, claw.rod!.Object, new(claw.rodDefaultScale.X, rodLength), MoveTime, Ease.Linear);
    }

    void TurnHooks(float angle)
    {
        Glide.Angle(this, claw.leftHook!.Object, angle, MoveTime, Ease.Linear);
        Glide.Angle(this, claw.rightHook!.Object, -angle, MoveTime, Ease.Linear);
    }

    /// <summary>Before the balls that lie behind this one, and behind those before it.</summary>
    void GoBetweenBalls(WFDraggableObject ball)
    {
        if (claw.head!.Object.First<SortGroup>() is not { } head) return;
        if (ball.Object.Parent?.First<SortGroup>() is { } place) head.SortingOrder = place.SortingOrder;
        ball.SortingOrder = 0;
    }

    /// <summary>What nobody took falls out.</summary>
    void CleanOutput()
    {
        foreach (var prize in output.Live()?.Object.AllBelow<WFDraggableObject>() ?? [])
        {
            prize.BeginDrop();
            prize.RollAside();
        }
    }

    void Give(WFDraggableObject ball)
    {
        items.Remove(ball);
        if (output.Live() is { } tray) WFUtilities.SetParent(ball.Object, tray.Object);
        ball.Physics.SetTouchable(true);
        DrawGift(ball);
        if (WFUtilities.GetIdentifier(ball) is { } identifier) won.Add(identifier.ID);
        TakeOldestBack();
    }

    /// <summary>It never runs dry: when no ball waits any more, the prize that was won first comes back as a new one.</summary>
    void TakeOldestBack()
    {
        if (spawner.Live() is not { AvailItemsCount: < 1 } || won.Count < 2) return;
        // What went to another place can't come back from here.
        OldestBack.Spare([.. WFPoolManager.Instance!.InPlay([.. won[..^1]])])?.DestroyMe();
    }

    /// <summary>Whoever pressed has won, also when the day ends before the claw is back.</summary>
    void BeforeSave()
    {
        grab.Stop();
        Glide.Finish(this);
        claw.Reset();
        if (currentItem.Live() is { } ball && items.Contains(ball))
        {
            CleanOutput();
            Give(ball);
            ball.LocalPosition = Vector2.Zero;
        }
        currentItem = null;
    }
}
