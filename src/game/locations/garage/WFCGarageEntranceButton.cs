namespace Wrenfold.Extensions;

/// <summary>
/// A button beside the gate of a bay. It lights up for a car in front of it, and lets that through: from the street onto the spot
/// in the bay, or out again. Two of them belong together, one on each side.
/// </summary>
public sealed class WFCGarageEntranceButton : WFBehaviour
{
#pragma warning disable CS8981 // Saves and content know it by this name.
    public enum room { Garage, CarWash }
#pragma warning restore CS8981

    const float DriveIn = 12, DriveTime = 0.75f;
    const int BeforeTheHouses = 30000;

    /// <summary>The next tap moves it.</summary>
    [Unsaved] public SceneObject? currentCar;
    [Unsaved] public bool buttonIsActive;
    [Unsaved] public List<SceneObject> carsAtGarage = [];

    /// <summary>What shows that it is dark.</summary>
    public SceneObject? ButtonOff;

    /// <summary>The spots on this side of the gate and on the other.</summary>
    public SceneObject? roomSpawner;
    public RObject targetSpawner = new();
    public WFEObjectAnimation? arrowAnim;
    public RComponent outsideDoor = new(), insideDoor = new();

    /// <summary>It stands on the street.</summary>
    public bool isEntrance;
    public room selectedRoom;
    public bool hasAnimation;
    public RObject targetRoomButtonObject = new();

    /// <summary>A car has come to this side, or leaves it.</summary>
    public event Action? carRecivedEvent, carLeftEvent;

    WFClickableObject? clickable;
    BoxCollider? collider;

    public WFCGarageEntranceButton? targetRoomButton => targetRoomButtonObject.Target?.First<WFCGarageEntranceButton>();

    /// <summary>There is a car on the spot behind the gate.</summary>
    public bool IsSpawnerOccupied() => targetSpawner.Target is { Transform.Children.Count: > 0 };

    /// <summary>A lift that is up may put it out again.</summary>
    protected override int Rank => 3;

    protected override void Started()
    {
        arrowAnim.Live()?.PlayTheAnimation();
        collider = Object.First<BoxCollider>();
        if (!Fill(out clickable)) return;
        Touches.Hear(this, clickable, down: Press);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        if (!isEntrance && roomSpawner.Live() is { Transform.Children: { Count: > 0 } cars }) ActivateButton(cars[0].Object);
        else Light(buttonIsActive);
    }

    public void CarDetected(SceneObject car)
    {
        if (!buttonIsActive) ActivateButton(car);
        if (!carsAtGarage.Contains(car)) carsAtGarage.Add(car);
    }

    public void CarLeft(SceneObject car)
    {
        if (!buttonIsActive || !carsAtGarage.Remove(car)) return;
        if (carsAtGarage.Count == 0) DeactivateButton();
        else currentCar = carsAtGarage[^1];
    }

    public void ActivateButton(SceneObject? car)
    {
        WFCDebugLogDisplayer.OwnPrinter("Activate Button " + Name, this);
        currentCar = car;
        TurnButtonOn();
    }

    public void DeactivateButton()
    {
        WFCDebugLogDisplayer.OwnPrinter("Deactivate Button", this);
        currentCar = null;
        TurnButtonOff();
    }

    /// <summary>It keeps its car.</summary>
    public void TurnButtonOn() => Light(true);

    public void TurnButtonOff() => Light(false);

    void Light(bool isLit)
    {
        buttonIsActive = isLit;
        ButtonOff.Live()?.Active = !isLit;
        AnimationSetActive(isLit);
        if (collider.Live() is { } touched) touched.Enabled = isLit;
    }

    public void AnimationSetActive(bool value) => arrowAnim.Live()?.Object.Active = value;

    void Press(object sender, Vector2 position)
    {
        if (currentCar.Live() is not { } car) return;
        Open(outsideDoor);
        Open(insideDoor);
        if (isEntrance && IsSpawnerOccupied())
        {
            ChangePlaces();
            return;
        }
        // Whoever drives it just now brings it elsewhere, or here.
        if (car.First<WFClickableObject>() is { Works: false }) return;
        carLeftEvent?.Invoke();
        TurnButtonOff();
        car.First<WFCGarageCarRepairTool>()?.DroppAllRepairTools();
        if (hasAnimation) Glide.Place(this, car, car.Transform.Position.Flat() - new Vector2(DriveIn, 0), DriveTime, Ease.Linear, Buffer);
        else Buffer();
    }

    /// <summary>Whatever stands in the bay comes out first, unless somebody still works on it.</summary>
    void ChangePlaces()
    {
        if (targetRoomButton is { buttonIsActive: true } exit) exit.Press(this, exit.WorldPosition);
    }

    /// <summary>Whoever waits before the gate drives in: the car that came out would hide it, and who sits in it.</summary>
    void LetNextIn(SceneObject? leaver)
    {
        if (targetRoomButton is { buttonIsActive: true } gate && gate.currentCar.Live() is { } next && next != leaver) gate.Press(this, gate.WorldPosition);
    }

    /// <summary>Its car leaves the bay by another way than through the gate.</summary>
    internal void Forget(SceneObject car)
    {
        if (roomSpawner.Live() is not { } spot || car.Parent != spot) return;
        carLeftEvent?.Invoke();
        car.First<WFCGarageCarRepairTool>()?.DroppAllRepairTools();
        DeactivateButton();
    }

    void Buffer()
    {
        var leaver = currentCar;
        MoveCarAndSetPreview(leaver);
        if (!isEntrance) LetNextIn(leaver);
    }

    /// <summary>A gate that is open stays so.</summary>
    internal static void Open(RComponent door)
    {
        if (door.GetTarget<WFEClickObjectAnimation>() is { } gate && gate.index != gate.objects.Length - 1) gate.PlayAnimation(true);
    }

    public void MoveCarAndSetPreview(SceneObject? moved)
    {
        if (moved.Live() is not { } car || targetSpawner.Target is not { } spot || isEntrance && IsSpawnerOccupied()) return;
        WFUtilities.SetParent(car, isEntrance ? spot : spot.Parent!);
        car.Transform.Position = spot.Transform.Position;
        car.Transform.LocalScale = new(-1, 1, 1);
        if (!isEntrance && car.First<SortGroup>() is { } group) group.SortingOrder = BeforeTheHouses;
        car.First<WFCGarageCarRepairTool>()?.DeactivatePreviews();
        car.First<WFCGarageCarTire>()?.ShowBays();
        if (targetRoomButton is { } other)
        {
            if (isEntrance) other.ActivateButton(car);
            other.carRecivedEvent?.Invoke();
        }
        carsAtGarage.Remove(car);
        // The next one may wait already.
        if (carsAtGarage.Count > 0) ActivateButton(carsAtGarage[^1]);
        else DeactivateButton();
        if (!isEntrance) car.First<WFCGarageCarDetectGate>()?.Tell();
    }
}
