namespace Wrenfold.Custom;

/// <summary>The red button: it calls a car in that needs everything mended, and sends the one away that is out.</summary>
public sealed class WFCGarageCallCar : WFBehaviour
{
    const float Stops = 94.36f, Leaves = 122;
    static readonly Vector2 comes = new(73, 0.8f);

    /// <summary>Beyond the end of the street: below it somebody in the car would be in view, unseen and in no tray.</summary>
    static readonly Vector2 Away = new(46, -6);

    public RObject[] cars = [];

    /// <summary>Shows that all of them are in the bays.</summary>
    public SceneObject? redButton;

    /// <summary>One is out on the street, and which.</summary>
    public bool carIsUp;
    public int carNum;

    readonly WorkLock work;

    public WFCGarageCallCar() => work = new(this);

    protected override void Started()
    {
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        Touches.Hear(this, Object.First<WFClickableObject>(), down: Press);
        RefWait.When(this, Join, cars);
    }

    void Join()
    {
        for (var i = 0; i < cars.Length; i++)
        {
            if (cars[i].Target?.First<WFClickableObject>() is not { } car) continue;
            var number = i;
            Touches.Hear(this, car, up: (_, _) => Notice(number));
        }
    }

    /// <summary>One with a flat wheel waits for the tow truck.</summary>
    bool IsReady(int number) =>
        cars[number].Target is { } car && !IsInBay(car) && car.First<WFClickableObject>() is { Works: true } && (IsAway(number) || car.First<WFCGarageCarTire>() is { CanDrive: true });

    bool IsAway(int number) => cars[number].Target!.Transform.Position.Y < 0;

    static bool IsInBay(SceneObject? car) => car.Live()?.First<WFCGarageCarTire>() is { inGarage: true } or { inCarWash: true };

    void Notice(int number)
    {
        if (IsInBay(cars[number].Target)) return;
        redButton.Live()?.Active = false;
        (carIsUp, carNum) = (true, number);
    }

    void Press(object sender, Vector2 position)
    {
        if (work.Busy) return;
        if (carIsUp && IsReady(carNum))
        {
            var leaving = carNum;
            Drive(cars[leaving].Target!, Leaves, 1.2f, () => Next0(leaving));
            return;
        }
        carIsUp = false;
        // First those that were sent away, in turn: else one of them might never be seen again.
        var next = Enumerable.Range(carNum + 1, cars.Length).Select(number => number % cars.Length).Where(IsReady).OrderByDescending(IsAway).FirstOrDefault(-1);
        redButton.Live()?.Active = next < 0;
        if (next < 0) return;
        (carNum, carIsUp) = (next, true);
        var called = cars[next].Target!;
        RoomHop.To(called, comes, withCamera: false);
        Drive(called, GarageStreet.FreeStop(called, Stops), 1);
        called.First<WFCGarageCarTire>()?.SetCarForRepair();
    }

    void Drive(SceneObject car, float to, float time, Action? then = null)
    {
        car.Transform.LocalScale = new(-1, 1, 1);
        work.For(time, car.First<WFClickableObject>());
        Glide.Place(this, car, new(to, car.Transform.Position.Y), time, Ease.Linear, () =>
        {
            then?.Invoke();
            car.First<WFCGarageCarDetectGate>()?.Tell();
        });
    }

    /// <summary>Meanwhile a finger may have moved another one, which is out from then on.</summary>
    void Next0(int number)
    {
        cars[number].Target?.Transform.Position = Away.At(0);
        if (carNum == number) carIsUp = false;
    }
}
