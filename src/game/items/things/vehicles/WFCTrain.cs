namespace Wrenfold.Custom;

/// <summary>
/// A toy railway. Its cars stand in a socket that goes round the line: over the rail from tunnel to tunnel, and back below the
/// floor. The lever starts it, or lets it end its lap. Every night it is taken apart.
/// </summary>
public sealed class WFCTrain : Behaviour
{
    const string Locomotive = "train_1";
    const float LeverTime = 0.1f, Resting = 60, Working = -60;

    /// <summary>Degrees for each unit of the way.</summary>
    const float WheelTurn = 330;

    // Where the line lies in the world: a room with a train begins at x 263.
    const float Left = 270.85f, Right = 282.45f, Length = Right - Left, Rail = 1.35f;

    /// <summary>So far below the floor that a passenger's hat does not show either.</summary>
    const float Drop = 4;

    /// <summary>Loose cars stand on the floor, a little below the rail.</summary>
    const float Floor = Rail - 0.03f;
    static readonly Vector2 station = new(276.75f, Rail), locomotivePlace = new(277.35f, Rail);

    /// <summary>Where wagons stand in the world, the first one behind the locomotive.</summary>
    public Vector2[] listOfPos = [];

    /// <summary>In the order in which they came.</summary>
    [Unsaved] public List<WFDraggableObject> listOfVagons = [];
    [Unsaved] public WFClickableObject? clickable;
    public RComponent rSocket = new();

    /// <summary>The lever.</summary>
    public SceneObject? swich;
    public SoundClip? sound;
    [Unsaved] public WFEObjectAnimation? barierAnim1, barierAnim2, lightAnim1, lightAnim2;
    [Unsaved] public WFSocket? socket;

    readonly List<Transform> wheels = [];
    readonly OneRun departure;
    readonly WorkLock closed;
    WFDraggableObject? locomotive, arriving;
    OwnedSound? soundContr;
    bool isOn, isGoing, isCoupling;

    public WFCTrain() => (departure, closed) = (new(this), new(this));

    bool LocomotiveIn => locomotive.Live() != null;

    protected override void Started() => Run(Begin());

    Steps Begin()
    {
        barierAnim1 = Frames("BarierControlerRight");
        barierAnim2 = Frames("BarierControlerLeft");
        lightAnim1 = Frames("LampControlerRight");
        lightAnim2 = Frames("LampControlerLeft");
        clickable = Object.First<WFClickableObject>()!;
        Touches.Hear(this, clickable, down: Clickable_OnPointerDown);
        while (!rSocket.IsAssigned()) yield return Wait.Frame;
        SaveCare.Of(this).Settle(HandleBeforeSave);
        soundContr = new(this, sound, loop: true);
        socket = rSocket.GetTarget<WFSocket>()!;
        socket.OvverideDraggableLocalPosition = _ => PlaceOf(arriving!) - station;
        Sockets.Hear(this, socket, Socket_OnReceivedObject, Socket_OnRemovedObject, before: Socket_OnBeforeReceivedObject);
    }

    WFEObjectAnimation Frames(string child) => Transform.Child(child)!.Object.First<WFEObjectAnimation>()!;

    void Socket_OnBeforeReceivedObject(object sender, WFDraggableObject draggable)
    {
        CoupleWhatStandsOnTheRail();
        arriving = draggable;
    }

    /// <summary>To which it glides.</summary>
    Vector2 PlaceOf(WFDraggableObject car) => Leads(car) ? locomotivePlace : listOfPos[Math.Min(listOfVagons.Count, listOfPos.Length - 1)];

    /// <summary>A second one, from another place, is pulled along like a wagon.</summary>
    bool Leads(WFDraggableObject car) => car.Name == Locomotive && !LocomotiveIn;

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (Leads(draggable)) locomotive = draggable;
        else if (listOfVagons.Count < listOfPos.Length) listOfVagons.Add(draggable);
        else
        {
            socket!.Discard(draggable);
            return;
        }
        // It was let go just before the train left.
        if (isGoing) closed.Take(draggable.Physics.DraggableCollider);
        PlaceCars();
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable == locomotive) locomotive = listOfVagons.Find(static car => car.Name == Locomotive);
        listOfVagons.RemoveAll(car => car == draggable || car == locomotive);
        PlaceCars();
    }

    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        if (!isGoing) CoupleWhatStandsOnTheRail();
        if (!LocomotiveIn) return;
        isOn = !isOn;
        Tweens.RotateTo(swich!, new() { Z = isOn ? Working : Resting, Time = LeverTime, Ease = Ease.Linear, Local = true });
        if (!isOn) return;
        soundContr!.Stop();
        if (isGoing) return;
        isGoing = true;
        // From now on: nobody takes the locomotive out of a train that leaves. Passengers get off when they like, also out of the tray.
        foreach (var draggable in socket!.Object.AllBelow<WFDraggableObject>())
            if (!draggable.IsCreature) closed.Take(draggable.Physics.DraggableCollider);
        closed.Take(socket.Collider);
        wheels.Clear();
        foreach (var part in socket.Object.AllBelow<SpriteDisplay>())
            if (part.Name.StartsWith("wheel")) wheels.Add(part.Transform);
        departure.CallLater(nameof(Next0), LeverTime);
    }

    /// <summary>As after each night: it looks like a train, so it is one, the locomotive and then the nearest wagon first.</summary>
    void CoupleWhatStandsOnTheRail()
    {
        if (isCoupling || socket.Live() is not { Collider: { } rail } track) return;
        isCoupling = true;
        var cars = WFDraggableObject.all.FindAll(car => car.IsLoose && car.ContainsTagType(track.socketTag.name) != null && rail.Contains(car.Physics.SeenBounds.Centre.Flat()));
        foreach (var car in cars.OrderBy(static car => car.Name != Locomotive).ThenByDescending(static car => car.WorldPositionX))
            track.Receive(car, car.ContainsSocketTag(track.socketTag), false, null, true);
        isCoupling = false;
    }

    void Next0()
    {
        barierAnim1!.PlayTheAnimation();
        lightAnim1!.PlayTheAnimation();
        soundContr!.Play();
        Drive(Right, 2.5f, Next1);
    }

    void Next1()
    {
        barierAnim1!.PlayTheAnimation();
        lightAnim1!.StandStill();
        socket!.WorldPositionY -= Drop;
        Drive(Left, 5, Next2);
    }

    void Next2()
    {
        barierAnim2!.PlayTheAnimation();
        lightAnim2!.PlayTheAnimation();
        socket!.WorldPositionY += Drop;
        Drive(station.X, 2.5f, HelpNext);
    }

    void HelpNext()
    {
        barierAnim2!.PlayTheAnimation();
        lightAnim2!.StandStill();
        Next3();
    }

    void Next3()
    {
        soundContr!.Stop();
        if (isOn)
        {
            Next0();
            return;
        }
        isGoing = false;
        wheels.Clear();
        closed.Release();
    }

    void Drive(float x, float seconds, Action then)
    {
        PlaceCars();
        Tweens.MoveTo(socket!.Object, new() { X = x, Time = seconds, Ease = Ease.Linear, Owner = this, Stepped = PlaceCars, Then = then });
    }

    /// <summary>Each car goes the whole way over the rail, so that the last one, too, is in the tunnel before it goes below.</summary>
    void PlaceCars()
    {
        var place = socket!.WorldPosition;
        var way = place.Y > Rail - Drop / 2 ? place.X - Left : Length + Right - place.X;
        foreach (var wheel in wheels) wheel.LocalAngles = new(0, 0, -way * WheelTurn);
        if (LocomotiveIn) locomotive!.WorldPosition = OnLine(way + locomotivePlace.X - station.X);
        for (var i = 0; i < listOfVagons.Count; i++) listOfVagons[i].WorldPosition = OnLine(way + listOfPos[i].X - station.X);
    }

    static Vector2 OnLine(float way)
    {
        way = Maths.Wrap(way, 2 * Length);
        return way < Length ? new(Left + way, Rail) : new(Right + Length - way, Rail - Drop);
    }

    void HandleBeforeSave()
    {
        departure.Stop();
        Tweens.Stop(socket!.Object);
        Tweens.Stop(swich!);
        swich!.Transform.LocalAngles = new(0, 0, Resting);
        socket.WorldPosition = station;
        PlaceCars();
        isOn = false;
        Next3();
        listOfVagons.Clear();
        locomotive = null;
        var cars = socket.DraggablesList.ToArray();
        socket.DiscardAll();
        // In the morning they stand on the rail, and do not fall anew.
        foreach (var car in cars)
        {
            car.DropSilently();
            // What was put before the train stays there.
            car.SortingOrder = WFUtilities.GetOrderByY(Floor);
        }
        lightAnim1!.StandStill();
        lightAnim2!.StandStill();
        barierAnim1!.StandStill();
        barierAnim2!.StandStill();
    }
}
