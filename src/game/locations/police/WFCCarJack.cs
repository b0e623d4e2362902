namespace Wrenfold.Custom.Police;

/// <summary>
/// The jack: put under one side of the patrol car it lifts that side, all at once when it is pressed, or bit by bit when its
/// handle is pumped. The tyre that hangs in the air can be changed. Pulled out, it lets the car down.
/// </summary>
public sealed class WFCCarJack : WFBehaviour
{
    const float Lowered = 360, Raised = 335, Reach = 1.25f, RestingHandle = 60.6f;

    /// <summary>Degrees of the handle for a unit that the finger moves, and for one of the arm.</summary>
    const float HandlePerUnit = 50, HandlePerArm = 3, HeardStroke = 0.7f;

    /// <summary>How far the arm lifts the car, the nearer the less.</summary>
    const float ArmPerTurn = 4.5f;

    static readonly Vector2 level = new(9.81f, 3.04f), leftUp = new(9.81f, 3.022815f), rightUp = new(9.81f, 3.292362f);
    const float LeftTurn = -3.106f, RightTurn = 3.082f;

    public WFClickableObject? dragPoint;
    public WFCPoliceCarController? policeCar;
    public WFSocket? leftTireSocket, rightTireSocket;
    public SoundClip? soundAc;

    /// <summary>The arm that lifts. What lies on its tip rises with it, and the other arm does the same from the other side.</summary>
    public Transform? inside, tip, plate, otherArm;
    public Transform? handle;

    /// <summary>That of the car: it stays on the floor.</summary>
    public Transform? shadow;

    /// <summary>How far the handle goes, in degrees.</summary>
    public float maxY, minY;

    /// <summary>Its places under the left and the right side of the car.</summary>
    public Transform? distLeft, distRight;
    public event Action? OnCarJackSet;

    readonly WorkLock tires, pump;
    OwnedSound? ac;
    Vector2 grip, landing;
    float deltaY = RestingHandle, pumpedFrom;
    bool isPulled;

    public WFCCarJack() => (tires, pump) = (new(this), new(this));

    /// <summary>It stands under the car.</summary>
    public bool IsPlaced => IsIn(distLeft) || IsIn(distRight);

    bool IsUp => inside.Live() is { LocalAngles.Z: Raised };

    bool IsIn(Transform? spot) => spot.Live() != null && Transform.Parent == spot;

    protected override void Started()
    {
        ac = new(this, soundAc);
        Touches.Hear(this, Object.First<WFClickableObject>(), down: Clickable_OnPointerDown, hold: Clickable_OnPointerDrag, up: Clickable_OnPointerUp);
        Touches.Hear(this, dragPoint, down: TakeHandle, hold: DragPoint_OnPointerHold);
        // As it was left yesterday.
        if (!IsPlaced) pump.Take(Grip);
        ShowLift();
        ShowHandle();
        if (IsPlaced && IsUp) FreeTire();
        else LockTires();
    }

    Collider? Grip => dragPoint.Live()?.Object.First<Collider>();

    /// <summary>While the car is away there is nothing to lift.</summary>
    internal void ShowSpots(bool shows)
    {
        distLeft.Live()?.Object.Active = shows;
        distRight.Live()?.Object.Active = shows;
    }

    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        (landing, grip, isPulled) = (position, WorldPosition - position, false);
        if (!IsPlaced || IsUp || policeCar.Live() is not { } car) return;
        (car.LocalPosition, car.LocalRotation) = IsIn(distLeft) ? (leftUp, LeftTurn) : (rightUp, RightTurn);
        SetArm(Raised);
        ac?.Play();
        FreeTire();
    }

    /// <summary>The tip of a finger rolls in a press, and pulls nothing out.</summary>
    void Clickable_OnPointerDrag(object sender, Vector2 position)
    {
        if (!isPulled && Vector2.Distance(position, landing) <= WFClickableObject.Roll) return;
        isPulled = true;
        if (IsPlaced) PullOut();
        var wanted = position + grip;
        if (WFGeneralGameManager.Instance?.RoomNear(WorldPositionX) is { } room) wanted.X = Math.Clamp(wanted.X, room.leftLimit + 1, room.rightLimit - 1);
        // It is heavy, and stays on the floor.
        WorldPosition = wanted with { Y = Math.Clamp(wanted.Y, 0.4f, distLeft.Live()?.Position.Y ?? wanted.Y) };
        Object.First<WFStandsAtHeight>()?.Stand();
    }

    void PullOut()
    {
        Transform.Put(distLeft!.Parent?.Parent);
        pump.Take(Grip);
        if (policeCar.Live() is { } car) (car.LocalPosition, car.LocalRotation) = (level, 0);
        SetArm(0);
        deltaY = RestingHandle;
        ShowHandle();
        LockTires();
    }

    void Clickable_OnPointerUp(object sender, Vector2 position)
    {
        foreach (var (place, side) in (ReadOnlySpan<(Transform?, float)>)[(distLeft, 1), (distRight, -1)])
        {
            if (place.Live() is not { Object.IsShown: true } spot || IsIn(spot) || Vector2.Distance(spot.Position.Flat(), WorldPosition) >= Reach) continue;
            Transform.Put(spot);
            Scale = new(side, 1);
            WorldPosition = spot.Position.Flat();
            Object.First<WFStandsAtHeight>()?.Stand();
            pump.Release();
            OnCarJackSet?.Invoke();
            return;
        }
    }

    void TakeHandle(object sender, Vector2 position) => pumpedFrom = position.Y;

    void DragPoint_OnPointerHold(object sender, Vector2 position)
    {
        if (policeCar.Live() is not { } car || !IsPlaced) return;
        var before = deltaY;
        deltaY = Math.Clamp(deltaY + (position.Y - pumpedFrom) * HandlePerUnit, minY, maxY);
        pumpedFrom = position.Y;
        ShowHandle();
        // Only the way down lifts.
        var stroke = before - deltaY;
        if (stroke <= 0 || IsUp) return;
        if (stroke >= HeardStroke && ac is { Playing: false }) ac.Play();
        var arm = inside!.LocalAngles.Z is 0 ? Lowered : inside.LocalAngles.Z;
        var lift = MathF.Min(stroke / HandlePerArm, arm - Raised);
        var isLeft = IsIn(distLeft);
        if ((isLeft ? car.rightPivot : car.leftPivot).Live() is { } pivot)
        {
            var turn = lift * HandlePerArm / (MathF.Abs(pivot.Position.X - inside.Position.X) * ArmPerTurn);
            car.Transform.TurnAbout(pivot.Position, isLeft ? -turn : turn);
        }
        SetArm(arm - lift);
        if (IsUp) FreeTire();
    }

    void SetArm(float angle)
    {
        if (inside.Live() is { } arm) arm.LocalAngles = arm.LocalAngles with { Z = angle };
        ShowLift();
    }

    void ShowLift()
    {
        ShowShadow();
        if (inside.Live() is not { } arm) return;
        if (otherArm.Live() is { } other) other.LocalAngles = other.LocalAngles with { Z = -arm.LocalAngles.Z };
        if (plate.Live() is { } lying && tip.Live() is { } end) lying.Position = lying.Position with { Y = end.Position.Y };
    }

    void ShowShadow()
    {
        if (shadow.Live() is not { Parent: { } frame } below || policeCar.Live()?.Transform is not { Parent: { } bay } car) return;
        below.Position = bay.ToWorld(new Vector3(level, 0) + frame.LocalPosition);
        below.LocalAngles = -car.LocalAngles;
    }

    void ShowHandle()
    {
        if (handle.Live() is { } lever) lever.LocalAngles = lever.LocalAngles with { Z = -deltaY };
    }

    void FreeTire()
    {
        if (IsIn(distLeft)) TiresLeftSide();
        else TiresRightSide();
    }

    void TiresLeftSide() => LockOnly(rightTireSocket);

    void TiresRightSide() => LockOnly(leftTireSocket);

    void LockTires() => LockOnly(leftTireSocket, rightTireSocket);

    /// <summary>On the ground no tyre comes off, and none goes on.</summary>
    void LockOnly(params ReadOnlySpan<WFSocket?> places)
    {
        tires.Release();
        foreach (var place in places) tires.Take(place, place.Live()?.FirstChild);
    }
}
