namespace Wrenfold.Custom.Hotel;

/// <summary>
/// One floor's stop of the lift. All stops share one cabin: whoever calls has it come, with all that is in it. A button inside
/// takes it, and the view, to another floor.
/// </summary>
public sealed class WFCHotelElevator : WFBehaviour
{
    const float StaysOpen = 5, Trip = 1.5f, ClosingTime = 2;

    /// <summary>The buttons change places in steps of this length. Those of the floors rest this far beside the middle.</summary>
    const float Step = 1 / 3f, Aside = 0.356f, Small = 0.2f, Large = 1.3f;

    /// <summary>The closed doors. Small children press these as well as the button.</summary>
    public Collider[] colliders = [];

    /// <summary>The place in the cabin, for people and for the vehicle: only behind open doors.</summary>
    public RComponent colliders2 = new();
    public RComponent relevator1 = new(), relevator2 = new();

    /// <summary>Never stands between the doors when they close.</summary>
    public RComponent drivable = new();

    /// <summary>The floor of the cabin, which is the object above it.</summary>
    public RComponent rCollider = new();
    public SoundClip? openSound, closeSound;

    /// <summary>How high the vehicle stands when it is in the way; above that it is in the cabin.</summary>
    public float minPosY, maxPosY;
    public WFGeneralGameManager.RoomInformations? thisRoom;

    /// <summary>Where the cabin hangs on this floor.</summary>
    public SceneObject? location;
    public SceneObject? ElevatorDoor, buttons;
    public WFClickableObject? button;
    public WFRoomNavigator? button1, button2;

    /// <summary>The cabin is saved where content has it, so that no lost room takes it along, and comes back here.</summary>
    [Stored] bool keepsCabin;

    readonly Hold shutOff = new(), resting = new();
    readonly OneRun changing;
    readonly OwnedSound?[] sounds = new OwnedSound?[2];
    WFEDoor[] doors = [];
    WFCHotelElevator? goal;
    bool canPress, isIdle = true;

    public WFCHotelElevator() => changing = new(this);

    public bool isOnFloor => location.Live() is { Transform.Children.Count: > 0 };

    EdgeCollider? elevatorCollider => rCollider.GetTarget<EdgeCollider>();

    SceneObject? rColliderParent => elevatorCollider?.Object.Parent;

    WFCHotelElevator? First => relevator1.GetTarget<WFCHotelElevator>();

    WFCHotelElevator? Second => relevator2.GetTarget<WFCHotelElevator>();

    protected override void Started()
    {
        (sounds[0], sounds[1]) = (new(this, closeSound), new(this, openSound));
        doors = [.. ElevatorDoor.Live()?.AllBelow<WFEDoor>() ?? []];
        Taps.Hear(this, button, () => HandleClick(this, default), TapMoment.Release);
        foreach (var pane in colliders) Taps.Hear(this, pane.Object.First<WFClickableObject>(), () => HandleClick(this, default), TapMoment.Release);
        Taps.Hear(this, button1, () => HandleButtonDown1(this, default));
        Taps.Hear(this, button2, () => HandleButtonDown2(this, default));
        AtEnd(shutOff.Release);
        AtEnd(resting.Release);
        RefWait.When(this, Begin, rCollider, relevator1, relevator2);
        SaveCare.Of(this).Settle(Rest).Resume(FetchBack);
    }

    void Begin()
    {
        FetchBack();
        ResetElevator();
    }

    /// <summary>Brings the cabin here and opens the doors.</summary>
    public void HandleClick(object sender, Vector2 position)
    {
        canPress = true;
        HandlePointerDown(sender, position);
    }

    public void HandlePointerDown(object sender, Vector2 position)
    {
        if (!canPress || rColliderParent == null) return;
        Hang();
        SetCollidersE(false);
        ChangeButtons(false);
        Move(doorsOpen: true);
        CancelCalls(nameof(ResetElevator));
        CallLater(nameof(ResetElevator), StaysOpen);
    }

    public void HandleButtonDown1(object sender, Vector2 position) => Leave(First, nameof(Elevator1Opening));

    public void HandleButtonDown2(object sender, Vector2 position) => Leave(Second, nameof(Elevator2Opening));

    void Leave(WFCHotelElevator? to, string opening)
    {
        if (!canPress) return;
        goal = to;
        ElevatorClose(opening);
    }

    /// <summary>Closes the doors here, and has them open elsewhere a little later.</summary>
    public void ElevatorClose(string scriptname)
    {
        CancelCalls(nameof(ResetElevator));
        canPress = false;
        HoldBack(button, button1, button2);
        PushDrivable();
        Move(doorsOpen: false);
        CallLater(scriptname, Trip);
        CallLater(nameof(ResetElevator), ClosingTime);
    }

    public void Elevator1Opening() => Arrive(First);

    public void Elevator2Opening() => Arrive(Second);

    void Arrive(WFCHotelElevator? stop)
    {
        goal = null;
        stop?.HandlePointerDown(this, default);
    }

    public void ResetElevator()
    {
        canPress = true;
        ChangeButtons(true);
        PushDrivable();
        Move(doorsOpen: false);
        SetCollidersE(true);
    }

    void Move(bool doorsOpen)
    {
        var moved = false;
        foreach (var door in doors)
        {
            if (door.isOpen == doorsOpen) continue;
            moved = true;
            if (doorsOpen) door.Open(true);
            else door.Close(true);
        }
        if (moved) sounds[doorsOpen ? 1 : 0]!.Play();
    }

    void Hang()
    {
        if (rColliderParent is not { } cabin || location.Live() is not { } place) return;
        WFUtilities.SetParent(cabin, place);
        cabin.Transform.LocalPosition = default;
        foreach (var stop in (ReadOnlySpan<WFCHotelElevator?>)[First, Second])
        {
            if (stop == null) continue;
            stop.keepsCabin = false;
            stop.SetCollidersE(stop.isIdle);
        }
    }

    /// <summary>Whoever is on the way has arrived, and all doors are closed.</summary>
    void Rest()
    {
        CancelCalls();
        if (goal.Live() is { } next)
        {
            goal = null;
            next.Hang();
            next.Rest();
        }
        if (!isIdle || !canPress) ResetElevator();
        if (!isOnFloor || First is not { } home || home == this) return;
        home.Hang();
        keepsCabin = true;
    }

    void FetchBack()
    {
        if (keepsCabin) Hang();
    }

    /// <summary>The cabin can be entered only while the doors are open, and these touched only while they are closed.</summary>
    void SetCollidersE(bool idle)
    {
        isIdle = idle;
        shutOff.Release();
        if (!idle)
        {
            foreach (var pane in colliders) shutOff.Take(pane);
            return;
        }
        if (!isOnFloor) return;
        if (colliders2.GetTarget<Collider>() is { } inside) shutOff.Take(inside);
        foreach (var way in rColliderParent?.AllBelow<PolygonCollider>() ?? [])
            if (way.Object.Layer == PhysicsLayer.L_DRIVABLE_ZONE()) shutOff.Take(way);
        // What lies in the cabin would fall through its floor.
        if (elevatorCollider is { Transform.Children.Count: 0 } floor) shutOff.Take(floor);
    }

    void ChangeButtons(bool start) => changing.Start(YChangeButtons(start));

    /// <summary>The call button gives way to those of the floors, or comes back.</summary>
    Steps YChangeButtons(bool start)
    {
        if (button.Live() == null || button1.Live() == null || button2.Live() == null) yield break;
        HoldBack(button, button1, button2);
        if (start)
        {
            ScaleFloors(1, Small);
            yield return Step;
            ShowFloors(false);
            Show(button!, true);
            ScaleCall(Small, 1);
            yield return Step;
            HoldBack(button1, button2);
            yield break;
        }
        ShowFloors(false);
        ScaleCall(1, Large);
        yield return Step;
        ScaleCall(Large, Small);
        yield return Step;
        Show(button!, false);
        ShowFloors(true);
        ScaleFloors(Small, 1);
        yield return Step;
        HoldBack(button);
    }

    void HoldBack(params ReadOnlySpan<WFClickableObject?> unused)
    {
        resting.Release();
        foreach (var one in unused)
            if (one.Live()?.EventCollider is { } touched) resting.Take(touched);
    }

    void ShowFloors(bool shown)
    {
        Show(button1!, shown);
        Show(button2!, shown);
    }

    /// <summary>The picture alone changes: a finger finds the button as large as ever.</summary>
    static SpriteDisplay? Look(WFClickableObject one) => one.Object.FirstBelow<SpriteDisplay>(inactiveToo: true);

    static void Show(WFClickableObject one, bool shown) => Look(one)?.Enabled = shown;

    void ScaleCall(float from, float to) => Glide.Value(this, from, to, size => Resize(button!, size), Step, Ease.Linear);

    /// <summary>They come out of the middle.</summary>
    void ScaleFloors(float from, float to) => Glide.Value(this, from, to, size =>
    {
        var way = (size - Small) / (1 - Small) * Aside;
        Resize(button1!, size);
        Resize(button2!, size);
        button1!.Transform.LocalPosition = button1.Transform.LocalPosition with { X = way };
        button2!.Transform.LocalPosition = button2.Transform.LocalPosition with { X = -way };
    }, Step, Ease.Linear);

    static void Resize(WFClickableObject one, float size) => Look(one)?.Transform.LocalScale = new(size, size, 1);

    /// <summary>The vehicle is pushed out of the doorway, or comes along.</summary>
    void PushDrivable()
    {
        if (drivable.GetTarget<WFEDrivable>() is not { } vehicle || colliders2.GetTarget<Collider>()?.Object.Parent is not { } cabin) return;
        var (room, y) = (vehicle.Object.FirstAbove<WFRoom>()?.RoomTag.RoomName ?? "", vehicle.WorldPositionY);
        WFCDebugLogDisplayer.OwnPrinter($"{room} {thisRoom?.RoomName} y1={y} min={minPosY} max={maxPosY}");
        if (thisRoom == null || !room.Contains(thisRoom.RoomName)) return;
        if (vehicle.Transform.IsWithin(cabin.Transform))
        {
            // Half way in it looks as if it were inside already: it goes all the way.
            if (y < maxPosY) vehicle.Transform.Position = vehicle.Transform.Position with { X = cabin.Transform.Position.X, Y = maxPosY };
        }
        else if (y > maxPosY) WFUtilities.SetParent(vehicle.Object, cabin);
        else if (y >= minPosY) vehicle.Transform.Position = vehicle.Transform.Position with { Y = minPosY - 0.1f };
    }
}
