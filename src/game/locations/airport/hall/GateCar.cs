namespace Wrenfold.Custom.Airport;

/// <summary>
/// A car that drives through a gate by itself: out when it is inside, in when it is outside. Somebody has to sit in it, its
/// door has to be shut and the gate open; the last press starts it, or one on the car itself.
/// </summary>
public abstract class GateCar : WFBehaviour
{
    /// <summary>The gate of the apron, which all cars use.</summary>
    const string OutsideGate = "Gatefindthisplease";

    /// <summary>Far off in the gate it is smaller.</summary>
    const float Far = 0.75f;

    readonly OneRun check;
    Shuttle? drive;
    WFSocket? seat;
    WFEClickObjectAnimation? door, inside, outside;

    protected GateCar() => check = new(this);

    /// <summary>One way: to the gate, out of the other one, and where it stops.</summary>
    private protected readonly record struct Trip(Vector3 ToGate, Vector3 FromGate, Vector3 Park, float Away, float Along);

    private protected abstract bool IsOutside { get; set; }

    private protected abstract Trip Next { get; }

    /// <summary>The doors of the rooms, which nobody opens while it drives.</summary>
    private protected abstract IEnumerable<WFClickableObject?> Arrows { get; }

    /// <param name="joined">A press on either gate moves both.</param>
    private protected void Begin(WFSocket? driver, WFEClickObjectAnimation? carDoor, WFEClickObjectAnimation? gate, SoundClip? motor, bool joined = false)
    {
        (seat, door, inside) = (driver, carDoor, gate);
        outside = Scenes.ByName(OutsideGate)?.First<WFEClickObjectAnimation>();
        drive = new(this, Transform, motor);
        foreach (var pressed in new[] { Clickable(door), Clickable(inside), Clickable(outside), Object.First<WFClickableObject>() })
            Taps.Hear(this, pressed, () => check.Start(Check()));
        if (!joined) return;
        Taps.Hear(this, Clickable(inside), () => Follow(inside, outside));
        Taps.Hear(this, Clickable(outside), () => Follow(outside, inside));
    }

    static WFClickableObject? Clickable(WFEClickObjectAnimation? part) => part.Live()?.Object.First<WFClickableObject>();

    static bool IsShut(WFEClickObjectAnimation? part) => part.Live() is not { objects: [var first, ..] } || first.Active;

    static bool IsOpen(WFEClickObjectAnimation? part) => part.Live() is { objects: [.., var last] } && last.Active;

    /// <summary>One of them may have been opened alone, for another car.</summary>
    static void Follow(WFEClickObjectAnimation? pressed, WFEClickObjectAnimation? other)
    {
        if (pressed.Live() is { isPlaying: true } gate && other.Live() is { isPlaying: false } follower && IsOpen(follower) == gate.inverse) follower.PlayAnimation(true);
    }

    /// <summary>Whatever was pressed moves first.</summary>
    Steps Check()
    {
        do yield return Wait.Frame;
        while (door.Live() is { isPlaying: true } || inside.Live() is { isPlaying: true } || outside.Live() is { isPlaying: true });
        yield return Wait.Frame;
        if (seat.Live() is { Count: > 0 } && IsShut(door) && IsOpen(IsOutside ? outside : inside)) Go();
    }

    void Go()
    {
        var trip = Next;
        var (size, other) = (Transform.LocalScale.Flat(), IsOutside ? inside : outside);
        drive!.Locks([Object.First<WFClickableObject>()?.EventCollider, Clickable(door)?.EventCollider, Clickable(inside)?.EventCollider, Clickable(outside)?.EventCollider, seat!.FirstChild?.Physics.DraggableCollider, .. Arrows.Select(static arrow => arrow.Live()?.EventCollider)]);
        // Outside it stands lower than the edge of the floor, which would hold up what lies loose on its trailer.
        foreach (var load in Object.AllBelow<WFDraggableObject>())
            if (load.Object.Parent?.First<WFPlacementCollider>() is { } board) load.RestOn(board);
        drive.Go(Arrive, new(trip.ToGate.Flat(), trip.Away, Ease.InSine) { Scale = size * Far, Then = Through }, new(trip.Park.Flat(), trip.Along, Ease.OutSine) { Scale = size });

        void Through()
        {
            if (IsShut(other)) other.Live()?.PlayAnimation(true);
            // It comes out before the gate, and passes before all that stands farther off than where it stops.
            RoomHop.To(Object, trip.Park.Flat(), withCamera: false);
            Transform.Position = trip.FromGate.Flat().At(Transform.Position.Z);
            // Whoever has gone elsewhere meanwhile is not fetched.
            if (WFGeneralGameManager.Instance is not { } game || WFCameraManager.Instance is not { } cameras || game.RoomNear(trip.Park.X) is not { } room) return;
            if (cameras.currentRoom != room && cameras.currentRoom != game.RoomNear(trip.ToGate.X)) return;
            // The gate is seen, and where it stops.
            cameras.GoToRoom(room, room.ShareOf((trip.FromGate.X + trip.Park.X) / 2), 0);
        }

        // A save may have cut the way short.
        void Arrive()
        {
            IsOutside = !IsOutside;
            RoomHop.To(Object, trip.Park.Flat(), withCamera: false);
        }
    }
}
