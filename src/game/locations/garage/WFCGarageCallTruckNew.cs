namespace Wrenfold.Custom;

/// <summary>The button that lights up for a car in front of it. A tap has that towed to the gate, and in if there is room.</summary>
public sealed class WFCGarageCallTruckNew : WFBehaviour
{
    public SceneObject? activeButton;
    public WFCGarageTowTruck? truck;
    public WFCGarageEntranceButton? entranceButton;
    public RComponent outsideDoor = new(), insideDoor = new();

    readonly List<SceneObject> carsAtButton = [];
    readonly WorkLock rest;
    SceneObject? currentCar;
    bool buttonIsActive;

    public WFCGarageCallTruckNew() => rest = new(this);

    protected override void Started()
    {
        if (!Fill<WFClickableObject>(out var clickable)) return;
        Touches.Hear(this, clickable, down: Press);
        if (truck.Live() is { } helper)
        {
            helper.Delivered += CarLeft;
            AtEnd(() => helper.Delivered -= CarLeft);
        }
        Light(buttonIsActive);
    }

    public void CarDetected(SceneObject car)
    {
        if (truck.Live() is { IsBusy: true }) return;
        if (!buttonIsActive) ActivateButton(car);
        if (!carsAtButton.Contains(car)) carsAtButton.Add(car);
    }

    public void CarLeft(SceneObject car)
    {
        if (!carsAtButton.Remove(car)) return;
        if (carsAtButton.Count == 0) DeactivateButton();
        else ActivateButton(carsAtButton[^1]);
    }

    public void ActivateButton(SceneObject car)
    {
        currentCar = car;
        Light(true);
    }

    public void DeactivateButton()
    {
        currentCar = null;
        Light(false);
    }

    void Light(bool isLit)
    {
        buttonIsActive = isLit;
        activeButton.Live()?.Active = isLit;
        rest.Release();
        if (!isLit) rest.Take(Object.First<BoxCollider>());
    }

    void Press(object sender, Vector2 position)
    {
        if (currentCar.Live() is { } car && truck.Live() is { } helper && helper.Tow(car, () => Deliver(car), () => CarDetected(car))) Light(false);
    }

    /// <summary>While the bay is taken, it stays before the gate.</summary>
    bool Deliver(SceneObject car)
    {
        WFCGarageEntranceButton.Open(outsideDoor);
        WFCGarageEntranceButton.Open(insideDoor);
        entranceButton.Live()?.MoveCarAndSetPreview(car);
        return true;
    }
}
