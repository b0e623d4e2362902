namespace Wrenfold.Custom;

/// <summary>
/// A car that a child calls into the first room. It takes people along to another place: there the same car drives in, with
/// everybody in their seats.
/// </summary>
public sealed partial class GPSMapCar : WFBehaviour, IHeir
{
    /// <summary>Where a car stands that is not in this place.</summary>
    const float Away = -999;
    const float Near = 0.1f, Start = 0.25f;

    /// <summary>Half of what a door needs.</summary>
    const float DoorRoom = 1;

    /// <summary>Half of a bench.</summary>
    const float SeatRoom = 1.2f;

    /// <summary>Who sat where when the world was saved.</summary>
    public List<SocketData> socketData = [];
    public event Action<bool>? onVisibleChanged;

    /// <summary>The car as the map shows it, and as its button does.</summary>
    public Sprite? mapSprite, uiSprite;
    public float carSpeed = 4;

    /// <summary>The place where it was called last, and where it stands there.</summary>
    public string lastGame = "";
    public float lastGamePosition;

    /// <summary>The place it was sent to; empty once it has been seen there.</summary>
    public string targetFrontGame = "";
    public Transform[] wheels = [];
    public float rollSpeed = 30;

    /// <summary>Doors and the like. They close before it drives.</summary>
    public WFEClickObjectAnimation[] objectAnimations = [];
    public SoundClip? entering, idle, leaving;
    public Material? maskedMaterial;

    [Unsaved] WFSocket[] sockets = [];
    Routine? showing, hiding;
    OwnedSound? enterSound, leaveSound, idleSound;

    WFAudioController? EnterController => (enterSound ??= new(this, entering)).Controller;
    WFAudioController? LeaveController => (leaveSound ??= new(this, leaving)).Controller;
    WFAudioController? IdleController => (idleSound ??= new(this, idle, loop: true)).Controller;

    /// <summary>Whether it stands in the first room, or is on its way there.</summary>
    public bool IsVisible { get; private set; }

    internal bool IsDriving => showing != null || hiding != null;

    [Record]
    public record struct SocketData(int socket, int character)
    {
        public int socket = socket, character = character;
    }

    static WFGeneralGameManager.RoomInformations FirstRoom => WFGeneralGameManager.Instance!.FirstPlayRoom!;

    static string ThisApp => Device.Facts.AppIdentifier;

    Rectangle Outline => WFUtilities.CalculateBoundsFromRenderers(Object);

    protected override void Started() => Run(YStart());

    protected override void Removed() => WFSharing.onBeforeSave -= BeforeSave;

    Steps YStart()
    {
        CheckPosition();
        if (IsVisible)
        {
            IdleController?.Play();
            ShowOnMap();
        }
        if (targetFrontGame == ThisApp) WaitEnter();
        WFSharing.onBeforeSave += BeforeSave;
        yield return Wait.EndOfFrame;
        HearPassengers();
        yield return Wait.Frame;
        yield return Wait.EndOfFrame;
        ReassignCharactersToSockets();
        if (!IsVisible) OfferPassengers();
    }

    void CheckPosition()
    {
        // It stays where it was in the other place.
        if (lastGame != ThisApp) LeaveView();
        else
        {
            WorldPositionX = lastGamePosition;
            IsVisible = IsInFirstRoom();
        }
        sockets = [.. Object.AllBelow<WFSocket>(inactiveToo: true).Where(IsSeat)];
    }

    /// <summary>After the seats themselves: they raise a baby, and what it holds.</summary>
    void HearPassengers()
    {
        foreach (var seat in sockets)
        {
            Sockets.Hear(this, seat, SocketReceivedObject, SocketRemovedObject);
            seat.draggableIgnoreInterogations += ShouldIgnoreDraggable;
            // Pets came with the car.
            foreach (var passenger in seat.DraggablesList) SocketReceivedObject(seat, passenger);
        }
    }

    /// <summary>People and pets that sit in it have sockets too, and so has the rack on its roof.</summary>
    internal static bool IsSeat(WFSocket socket) => socket.IsSeat && socket.Object.FirstAbove<Creature>() == null;

    bool IsInFirstRoom()
    {
        var half = Outline.width / 2;
        return FirstRoom.rightLimit > WorldPositionX - half && FirstRoom.leftLimit < WorldPositionX + half;
    }

    void ParkAway()
    {
        lastGamePosition = Away;
        LeaveView();
        OfferPassengers();
    }

    void LeaveView()
    {
        WorldPositionX = Away;
        onVisibleChanged?.Invoke(false);
        IsVisible = false;
    }

    /// <param name="wait">Cars that have to drive out first.</param>
    public void ShowCar(List<GPSMapCar>? wait)
    {
        if (IsVisible) return;
        foreach (var stop in Scenes.All<CarCall>()) stop.MakeWay();
        targetFrontGame = "";
        lastGame = ThisApp;
        lastGamePosition = (FirstRoom.leftLimit + FirstRoom.rightLimit) / 2;
        IsVisible = true;
        var reposition = true;
        if (hiding != null)
        {
            hiding.Stop();
            hiding = null;
            LeaveController?.Stop();
            var (outline, view) = (Outline, WFCameraBounds.Instance!.Rect);
            reposition = outline.xMax < view.xMin || outline.xMin > view.xMax;
        }
        showing = Run(DriveIn(reposition, wait));
        ShowOnMap();
    }

    /// <summary>The little car of the map looks like the one that waits here.</summary>
    void ShowOnMap()
    {
        if (GPSMap.instance.Live() is { } map && mapSprite.Live() != null) map.SetCarSprite(mapSprite!);
    }

    Steps DriveIn(bool reposition, List<GPSMapCar>? wait)
    {
        CloseUp();
        var target = FreePlace(WFCameraManager.Instance!.CameraTransform!.Position.X);
        if (reposition)
        {
            WorldPositionX = FirstRoom.leftLimit - Outline.width;
            foreach (var other in wait ?? [])
                while (IsVisible && other.Live() is { } there && (there.IsVisible || there.hiding != null)) yield return Wait.Frame;
            if (!IsVisible)
            {
                showing = null;
                yield break;
            }
        }
        lastGamePosition = target;
        LookAt(target);
        if (WorldPositionX < target && entering.Live() != null) EnterController?.Play();
        else IdleController?.Play();
        yield return Start;
        while (MathF.Abs(WorldPositionX - target) > Near)
        {
            yield return Wait.Frame;
            Drive(target);
        }
        IdleController?.Play();
        KeepPassengers();
        showing = null;
        onVisibleChanged?.Invoke(true);
    }

    /// <summary>The whole car shows where it stops.</summary>
    void LookAt(float place)
    {
        var (cameras, half) = (WFCameraManager.Instance!, Outline.width / 2);
        var (view, room) = (WFCameraBounds.Instance!.Rect, FirstRoom);
        if (cameras.CurrentRoom?.RoomName != room.RoomName || place - half >= view.xMin && place + half <= view.xMax) return;
        var seen = view.width / 2;
        cameras.SetCameraXPosition(Math.Clamp(place, room.leftLimit + seen, MathF.Max(room.leftLimit + seen, room.rightLimit - seen)));
    }

    /// <summary>As near as there is room: whoever gets out can go in at once, and neither a bus stop, nor the guests of a taxi, nor anybody who sits there disappear behind it.</summary>
    float FreePlace(float place)
    {
        var half = Outline.width / 2;
        List<(float X, float Reach)> doors = [.. Scenes.All<WFRoomNavigator>().Select(static door => door.EventCollider?.Bounds.Centre.X).OfType<float>().Select(x => (x, half + DoorRoom))];
        List<(float X, float Reach)> taken = [.. Scenes.All<IRoadPlace>().Select(static one => one.Taken).OfType<(float X, float Width)>().Select(one => (one.X, half + one.Width / 2))];
        List<(float X, float Reach)> seated = [.. WFECharacterController.characters.Select(SeatOf).OfType<WFSocket>().Select(seat => (seat.WorldPositionX, half + SeatRoom))];
        var sides = doors.Concat(taken).Concat(seated).SelectMany(static one => (float[])[one.X - one.Reach, one.X + one.Reach])
            .Where(side => side - half >= FirstRoom.leftLimit && side + half <= FirstRoom.rightLimit);
        return sides.Prepend(place).OrderBy(middle => Hidden(taken, middle)).ThenBy(middle => Hidden(doors, middle)).ThenBy(middle => Hidden(seated, middle)).ThenBy(middle => MathF.Abs(middle - place)).First();

        static int Hidden(List<(float X, float Reach)> all, float middle) => all.Count(one => MathF.Abs(one.X - middle) < one.Reach - Near);
    }

    static WFSocket? SeatOf(WFECharacterController person) =>
        person.DraggableObject?.CurrentSocketParent.Live() is { } seat && seat.Object.FirstAbove<Creature>() == null && seat.Object.FirstAbove<GPSMapCar>() == null ? seat : null;

    void Drive(float target)
    {
        var way = target - WorldPositionX;
        WorldPositionX += Math.Clamp(way, -carSpeed * Clock.FrameTime, carSpeed * Clock.FrameTime);
        foreach (var wheel in wheels) wheel.LocalAngles += new Vector3(0, 0, -MathF.Sign(way) * rollSpeed * Clock.FrameTime);
    }

    void CloseUp()
    {
        IdleController?.Stop();
        foreach (var opening in objectAnimations)
            if (opening.objects.Length > 0 && opening.index == opening.objects.Length - 1) opening.PlayAnimation(true);
        Object.FirstBelow<GPSMapCarSlidingDoor>(inactiveToo: true)?.Close();
    }

    public void HideCar()
    {
        if (!IsVisible) return;
        IsVisible = false;
        if (showing != null)
        {
            showing.Stop();
            showing = null;
            EnterController?.Stop();
            onVisibleChanged?.Invoke(true);
        }
        if (IsInFirstRoom()) hiding = Run(DriveOut());
        else ParkAway();
    }

    Steps DriveOut()
    {
        CloseUp();
        onVisibleChanged?.Invoke(false);
        var target = lastGamePosition = Outline.width + FirstRoom.rightLimit + 1;
        LeaveController?.Play();
        while (MathF.Abs(WorldPositionX - target) > Near)
        {
            yield return Wait.Frame;
            Drive(target);
        }
        LeaveController?.Stop();
        hiding = null;
        OfferPassengers();
    }

    /// <summary>As if it had been called and had stopped there.</summary>
    internal void StandAt(float place)
    {
        lastGame = ThisApp;
        WorldPositionX = lastGamePosition = place;
        IsVisible = true;
    }

    public void HideInstantly()
    {
        if (IsVisible) ParkAway();
    }

    /// <summary>It was sent here: it drives in as soon as the first room shows.</summary>
    public void WaitEnter()
    {
        if (WFSaveManager.Instance is { } saves)
        {
            saves.roomInformations.lastRoom = FirstRoom.RoomName;
            saves.Save();
        }
        var cameras = WFCameraManager.Instance!;
        cameras.onRoomChanged -= ShowInFront;
        cameras.onRoomChanged += ShowInFront;
    }

    void ShowInFront(WFGeneralGameManager.RoomInformations info)
    {
        WFCameraManager.Instance!.onRoomChanged -= ShowInFront;
        if (this.Live() == null || info.RoomName != FirstRoom.RoomName) return;
        lastGame = ThisApp;
        Run(ArriveHere());
    }

    Steps ArriveHere()
    {
        yield return Wait.Frame;
        IsVisible = false;
        foreach (var other in Neighbours)
            if (other != this && other.IsVisible) other.HideCar();
        if (Scenes.First<GPSRoomLoadBehavior>() is not { } rooms) Log.Error("Missing GPSRoomLoadBehavior");
        else if (rooms.ShouldLoad())
        {
            Log.Info("======+showcar = True");
            ShowCar(null);
        }
        else Log.Info("GPSRoomLoadBehavior should not load!");
    }

    /// <summary>All cars of the map.</summary>
    internal List<GPSMapCar> Neighbours => Object.Parent?.AllBelow<GPSMapCar>(inactiveToo: true) ?? [];
}
