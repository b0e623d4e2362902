namespace Wrenfold.Custom;

/// <summary>
/// The truck that fetches a car from the road and puts it down before the garage. It tows one at a time, whichever button calls it.
/// A save never finds a car on its hook: that stands on the road again, as before the call.
/// </summary>
public sealed class WFCGarageTowTruck : WFBehaviour
{
    const float Home = 120.83f, Reach = 2.68f, Tilt = 20, Gate = 101.81f, Gap = 7, DriveTime = 1.5f;
    static readonly Vector3 rest = new(70.83f, 1.621f, 0);
    static readonly Vector2 onTheRoad = new(78.15f, 0.5f), onTheHook = new(0.6f, 1);

    public SceneObject? craneUp, craneDown;

    /// <summary>A car stands where it has to go.</summary>
    internal event Action<SceneObject>? Delivered;

    readonly WorkLock work;
    readonly OneRun towing;
    SceneObject? towed;
    Action? calledOff;

    public WFCGarageTowTruck() => (work, towing) = (new(this), new(this));

    internal bool IsBusy => towed.Live() != null;

    protected override void Started()
    {
        CraneUp();
        SaveCare.Of(this).Settle(CallOff);
    }

    public void CraneDown() => ShowCrane(false);

    public void CraneUp() => ShowCrane(true);

    void ShowCrane(bool isUp)
    {
        craneUp.Live()?.Active = isUp;
        craneDown.Live()?.Active = !isUp;
    }

    /// <summary>Sets off; false while it tows another car.</summary>
    /// <param name="deliver">Brings the car to its place, and tells whether there was room. Asked until there is.</param>
    /// <param name="undone">A save has put everything back.</param>
    internal bool Tow(SceneObject car, Func<bool> deliver, Action undone)
    {
        if (IsBusy) return false;
        (towed, calledOff) = (car, undone);
        work.Take(car.First<WFClickableObject>());
        towing.Start(Fetch(car, deliver));
        return true;
    }

    Steps Fetch(SceneObject car, Func<bool> deliver)
    {
        Drive(Object, car.Transform.Position.X + Reach, 2);
        yield return 2;
        CraneDown();
        yield return 1;
        Hook(car, 1);
        CraneUp();
        yield return 1;
        MakeRoom(car);
        Drive(car, Gate, DriveTime);
        Drive(Object, 103.9f, DriveTime);
        yield return DriveTime;
        Hook(car, -1);
        CraneDown();
        car.First<WFCGarageCarDetectGate>()?.Tell();
        yield return 1;
        while (!deliver()) yield return Wait.Frame;
        CraneUp();
        work.Release();
        towed = null;
        Delivered?.Invoke(car);
        // Another one may have come to the post meanwhile.
        foreach (var gate in Scenes.All<WFCGarageCarDetectGate>()) gate.Tell();
        Drive(Object, Home, 1);
    }

    void Drive(SceneObject thing, float x, float time, Action? then = null) =>
        Glide.Place(this, thing, thing.Transform.Position.Flat() with { X = x }, time, Ease.Linear, then);

    /// <summary>Whoever stands before the gate would hide the one that comes: they back off, and so do those behind them.</summary>
    void MakeRoom(SceneObject comer)
    {
        var free = Gate - Gap;
        foreach (var other in comer.Parent!.AllBelow<WFCGarageCarDetectGate>().OrderByDescending(static car => car.Transform.Position.X))
        {
            if (other.Object == comer || other.Object.Parent != comer.Parent || other.Transform.Position.X >= Gate + Gap / 2) continue;
            if (other.Transform.Position.X <= free) break;
            work.For(DriveTime, other.Object.First<WFClickableObject>());
            Drive(other.Object, free, DriveTime, other.Tell);
            free -= Gap;
        }
    }

    static void Hook(SceneObject car, int way)
    {
        car.Transform.Position = (car.Transform.Position.Flat() + way * onTheHook).At(0);
        car.Transform.LocalAngles += new Vector3(0, 0, way * Tilt);
    }

    void CallOff()
    {
        towing.Stop();
        Glide.Stop(this);
        Transform.LocalPosition = rest;
        CraneUp();
        work.Release();
        var car = towed.Live();
        towed = null;
        if (car == null) return;
        car.Transform.LocalAngles = default;
        car.Transform.Position = onTheRoad.At(0);
        calledOff?.Invoke();
        car.First<WFCGarageCarDetectGate>()?.Tell();
    }
}
