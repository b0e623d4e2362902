/*
 * Runs the drives of two vehicles, of which at most one stands at the plane. The arrows only
 * change the screen, and the green button turns the choice on it into a drive: whatever stands at
 * the plane leaves first, then the chosen one comes, unless it was the one that left.
 * currentCarIndex takes the new state before anything moves, and Park places everything by it,
 * after a drive as well as on a refresh. During a drive the button and the vehicles' own controls
 * are locked.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>Calls the belt loader or the fuel truck to the plane. Whoever is called again drives away.</summary>
public sealed class WFCAirportCarChanger : WFBehaviour
{
    /// <summary>
    /// None is also the default of currentCarIndex, and all three serve as places in motors, so
    /// their values have to stay 0, 1 and 2.
    /// </summary>
    const int None = 0, Loader = 1, Truck = 2;
    const float DriveTime = 3;

    public RObject rCar1 = new(), rCar2 = new();

    /// <summary>What moves along with each of them.</summary>
    public RObject rCar1Dynamic = new(), rCar2Dynamic = new();
    public SceneObject? carScreen1, carScreen2;
    public WFClickableObject? greenButton, leftArrow, rightArrow;

    /// <summary>At the plane, and out of view.</summary>
    public Vector3 carGoToHere, carGoToThere;

    /// <summary>The open hold, as long as the loader reaches up to it.</summary>
    public RObject rAirplaneInside = new();
    public RComponent rFuelTruckScript = new(), rConveyorCarScript = new();
    public SoundClip? conveyorCarConnectToPlaneSound, carLoopSound, carStopSound;

    /// <summary>What the screen offers, and what stands at the plane.</summary>
    public int currentScreenIndex = Loader, currentCarIndex;

    readonly OneRun driving;
    readonly WorkLock busy;
    /// <summary>
    /// Empty until Motor is first asked.
    /// </summary>
    OwnedSound?[] motors = [];

    public WFCAirportCarChanger() => (driving, busy) = (new(this), new(this));

    WFCAirportConveyorCar? Belt => rConveyorCarScript.GetTarget<WFCAirportConveyorCar>();

    WFCAirportFuelTruck? Fuel => rFuelTruckScript.GetTarget<WFCAirportFuelTruck>();

    protected override void Started()
    {
        ChangeCar(currentScreenIndex);
        Taps.Hear(this, leftArrow, () => ChangeCar(Other(currentScreenIndex)));
        Taps.Hear(this, rightArrow, () => ChangeCar(Other(currentScreenIndex)));
        Taps.Hear(this, greenButton, ClickedGreenButton);
        SaveCare.Of(this).Settle(driving.Stop).Refresh(_ => Park());
    }

    /// <summary>
    /// With two vehicles, a step either way lands on the same one, so both arrows share this.
    /// </summary>
    static int Other(int index) => index == Loader ? Truck : Loader;

    void ChangeCar(int index)
    {
        currentScreenIndex = index;
        (carScreen1!.Active, carScreen2!.Active) = (index == Loader, index == Truck);
    }

    void ClickedGreenButton()
    {
        if (driving.IsRunning) return;
        // With the truck (2) at the plane, a screen on 1 gives leaving 2 and coming 1, while a
        // screen on 2 gives leaving 2 and coming 0: it only drives away.
        var (leaving, coming) = (currentCarIndex, currentScreenIndex == currentCarIndex ? None : currentScreenIndex);
        currentCarIndex = coming;
        driving.Start(Drive(leaving, coming));
    }

    Steps Drive(int leaving, int coming)
    {
        // Luggage that came onto a belt on its way out would be gone with it.
        busy.Take(greenButton.Live()?.EventCollider, Belt?.socket, Belt?.arrowL.Live()?.EventCollider, Belt?.arrowR.Live()?.EventCollider, Fuel?.lever.Live()?.EventCollider);
        try
        {
            if (leaving != None) yield return Wait.Inner(CarLeave(leaving));
            if (coming != None) yield return Wait.Inner(CarCome(coming));
        }
        finally
        {
            busy.Release();
            Park();
        }
    }

    Steps CarLeave(int index)
    {
        // Halt stops the belt and moves its luggage into the hold, so it has to come before the
        // loader sets off.
        if (index == Loader) Belt?.Halt();
        else
        {
            Fuel?.HoseGoIn();
            yield return 1;
        }
        Go(index, carGoToThere, Ease.InSine);
        // This wait and the last one make 3.1 seconds, just over DriveTime, so the glide is over
        // before the next vehicle starts or Park cuts it off.
        yield return 2.1f;
        if (index == Loader)
        {
            ShowInside(false);
            SoundAtPlane();
        }
        yield return 1;
    }

    Steps CarCome(int index)
    {
        // Sets timesFilled back to 0 too, so the first pull at the lever after this arrival pumps
        // again.
        if (index == Truck) Fuel?.ResetGauge();
        Go(index, carGoToHere, Ease.OutSine);
        yield return 2.3f;
        if (index == Loader) ShowInside(true);
        yield return 0.2f;
        if (index == Loader) SoundAtPlane();
        yield return 0.5f;
        // 2.3 + 0.2 + 0.5 seconds have passed, which is DriveTime: the sound falls on the moment
        // of standing still.
        WFSoundManager.Instance?.Play(carStopSound, is3D: true, target: index == Loader ? Belt?.Transform : Fuel?.Transform);
        yield return 0.1f;
    }

    void ShowInside(bool shown)
    {
        if (rAirplaneInside.Target is { } inside) inside.Active = shown;
    }

    void SoundAtPlane() => WFSoundManager.Instance?.Play(conveyorCarConnectToPlaneSound, is3D: true, target: Belt?.Transform);

    void Go(int index, Vector3 place, Ease ease)
    {
        Motor(index)?.Play();
        foreach (var part in PartsOf(index))
            if (part.Target is { } moved) Glide.Place(this, moved, place.Flat(), DriveTime, ease, () => Motor(index)?.Stop());
    }

    /// <summary>Each has its own, which drives along.</summary>
    OwnedSound? Motor(int index)
    {
        // The leading null stands for None, so that a vehicle's index finds its own motor.
        if (motors.Length == 0) motors = [null, Belt is { } belt ? new(belt, carLoopSound, loop: true) : null, Fuel is { } truck ? new(truck, carLoopSound, loop: true) : null];
        return motors[index];
    }

    RObject[] PartsOf(int index) => index == Loader ? [rCar1, rCar1Dynamic] : [rCar2, rCar2Dynamic];

    /// <summary>Each where it belongs, however its drive ended.</summary>
    void Park()
    {
        // Glides go first, or they would pull the parts away from where they are put below.
        Glide.Stop(this);
        for (var index = Loader; index <= Truck; index++)
        {
            Motor(index)?.Stop();
            var place = index == currentCarIndex ? carGoToHere : carGoToThere;
            foreach (var part in PartsOf(index))
                if (part.Target is { } parked) parked.Transform.Position = place.Flat().At(parked.Transform.Position.Z);
        }
        ShowInside(currentCarIndex == Loader);
    }
}
