namespace Wrenfold.Custom.Airport;

/// <summary>
/// A mask on its rope, for whoever sits below. It comes off when they get up or leave the view, and is on again when they
/// are seen in the same seat, also tomorrow. Held up to the ceiling it goes back there.
/// </summary>
public sealed class WFCAirportOxygenDraggable : WFInteractive, ITethered
{
    const float Rope = 1.8f, Reach = 1.2f, Shortest = 0.25f, Longest = 1, Front = 1.6f, SwingTime = 0.5f;

    /// <summary>Where it waits above the ceiling.</summary>
    public WFSocket? ownerSocket;

    /// <summary>Let go above this it goes back.</summary>
    public Transform? maxPoints;
    public LineDisplay? backline;

    /// <summary>Of the rope while nobody wears the mask.</summary>
    public int lineSortingOrder = 8;
    [Unsaved] public WFECharacterController? lastWearer;

    /// <summary>The same, for saves: people live elsewhere in them.</summary>
    [Stored] RComponent wearer = new();

    readonly WorkLock onItsWay;
    readonly OneRun way;

    public WFCAirportOxygenDraggable() => (onItsWay, way) = (new(this), new(this));

    WFDraggableObject Mask => GetObject<WFDraggableObject>()!;

    protected override void Started()
    {
        if (ownerSocket.Live() is not { } home) return;
        if (home.Object.First<WFCAirportOxygenMask>() is { } set) set.mask = this;
        DragLimits.On(this, Mask, DragLimits.Around(home.Transform, new(Rope)));
        SocketFilter.Refuse(this, Mask, socket => !IsNear(socket) || !IsOnSomebodySeated(socket));
        SaveCare.Of(this).Settle(TakeOff).Resume(Remember).Refresh(_ => Remember());
        Hang();
        AtEnd(() => Watch(null));
    }

    bool IsNear(Component place) => ownerSocket.Live() is { } home && MathF.Abs(place.Transform.Position.X - home.WorldPositionX) <= Reach;

    static bool IsOnSomebodySeated(WFSocket socket) => WearerOf(socket)?.DraggableObject.HaveASocketParent() == true;

    static WFECharacterController? WearerOf(WFSocket socket) => socket.Object.FirstAbove<WFECharacterController>();

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket == ownerSocket) return;
        if (socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharMask) && IsOnSomebodySeated(socket))
        {
            Watch(WearerOf(socket));
            SortRope(OrderOf(socket) - 1);
        }
        else socket.Discard(Mask);
    }

    /// <summary>By a finger, or since somebody got up.</summary>
    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        SortRope(lineSortingOrder);
        Watch(null);
    }

    /// <summary>It falls no further than its rope reaches, and swings to where it hangs before whoever sits below.</summary>
    protected override void OnAir(object sender)
    {
        if (ownerSocket.Live() is { } home && WorldPositionY <= home.WorldPositionY - Rope && Settle() is { } below) Glide.Place(this, Object, below, SwingTime, Ease.OutSine);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Glide.Stop(this, Object);

    /// <summary>At rest, unless somebody or something holds it.</summary>
    internal void Hang()
    {
        if (Settle() is { } below) WorldPosition = below;
    }

    /// <summary>It falls no more. Straight below its panel is its place.</summary>
    Vector2? Settle()
    {
        if (Mask.HaveASocketParent() || Mask.IsMoving || ownerSocket.Live() is not { } home) return null;
        Glide.Stop(this, Object);
        Mask.Physics.Kinematic = true;
        // The ground would put it behind the seat, among what lies there.
        if (maxPoints.Live()?.Object.Parent is { } ceiling) WFUtilities.SetParent(Object, ceiling);
        Mask.SortingOrder = WFUtilities.GetOrderByY(Front);
        return new(home.WorldPositionX, home.WorldPositionY - Rope);
    }

    /// <summary>At the ceiling at once, if it is on its way there.</summary>
    internal void Arrive() => way.Stop();

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (!Mask.HaveASocketParent() && maxPoints.Live() is { } top && WorldPositionY >= top.Position.Y) way.Start(PrepareMaskForStorage());
    }

    Steps PrepareMaskForStorage()
    {
        if (ownerSocket.Live() is not { } home || maxPoints.Live() is not { } top) yield break;
        onItsWay.Take(Mask.Physics.DraggableCollider);
        Mask.Physics.Kinematic = true;
        var (start, end) = (WorldPosition, new Vector2(home.WorldPositionX, top.Position.Y));
        var time = Math.Clamp(MathF.Abs(start.X - end.X) / Rope, Shortest, Longest);
        try
        {
            for (var passed = 0f; passed < time; passed += Clock.FrameTime)
            {
                WorldPosition = Vector2.Lerp(start, end, passed / time);
                yield return Wait.Frame;
            }
        }
        finally
        {
            onItsWay.Release();
            home.Receive(Mask);
        }
    }

    void Watch(WFECharacterController? person)
    {
        if (lastWearer.Live() is { } before)
        {
            before.OnBecameInvisible -= CurrentWearerIsOffScreen;
            before.OnBecameVisible -= CurrentWearerIsOnScreen;
        }
        lastWearer = person;
        wearer = new();
        if (person == null) return;
        wearer = person;
        person.OnBecameInvisible += CurrentWearerIsOffScreen;
        person.OnBecameVisible += CurrentWearerIsOnScreen;
    }

    void CurrentWearerIsOffScreen(object character) => TakeOff();

    void CurrentWearerIsOnScreen(object character) => PutOnAgain();

    /// <summary>It lies under its panel, and waits for whoever had it on.</summary>
    void TakeOff()
    {
        if (lastWearer.Live() is not { } person || Mask.CurrentSocketParent is not { } face) return;
        face.Discard(Mask);
        Hang();
        Watch(person);
    }

    void PutOnAgain()
    {
        if (lastWearer.Live() is { } person && IsNear(person) && person.DraggableObject.HaveASocketParent() && !Mask.HaveASocketParent()) person.socketData.mask.Live()?.Receive(Mask);
        else Watch(null);
    }

    /// <summary>Whoever wore it before the save, on this day or the day before.</summary>
    void Remember()
    {
        if (Mask.HaveASocketParent() || (lastWearer.Live() ?? wearer.GetTarget<WFECharacterController>()) is not { } person) return;
        Watch(person);
        if (!person.IsInMenu()) PutOnAgain();
    }

    void SortRope(int order)
    {
        if (backline.Live()?.Object.FirstAbove<SortGroup>() is { } rope) rope.SortingOrder = order;
    }

    /// <summary>Among the things of the room.</summary>
    static int OrderOf(Component part)
    {
        var order = 0;
        WFUtilities.IterateParents(part.Transform, above => order = above.Object.First<SortGroup>()?.SortingOrder ?? order);
        return order;
    }
}
