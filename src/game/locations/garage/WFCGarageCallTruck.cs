namespace Wrenfold.Custom;

/// <summary>The lamp that blinks when a wheel has gone flat. A tap has the car towed to the lift.</summary>
public sealed class WFCGarageCallTruck : WFBehaviour
{
    /// <summary>The lever of the lift, and the spot on that.</summary>
    public RObject lewer = new(), garage = new();

    /// <summary>The next one to be towed.</summary>
    public SceneObject? car;
    public WFCGarageTowTruck? truck;
    public bool buttonOn;
    public SceneObject? blibker;

    /// <summary>Those that wait, in the order in which they called.</summary>
    public List<SceneObject> cars = [];

    readonly OneRun blinking;
    readonly WorkLock rest;

    public WFCGarageCallTruck() => (blinking, rest) = (new(this), new(this));

    protected override void Started()
    {
        if (!Fill<WFClickableObject>(out var clickable)) return;
        Touches.Hear(this, clickable, down: Press);
        if (truck.Live() is { } helper)
        {
            helper.Delivered += Forget;
            AtEnd(() => helper.Delivered -= Forget);
        }
        Show();
    }

    /// <summary>A car cannot go on.</summary>
    public void Ask(SceneObject broken)
    {
        (buttonOn, car) = (true, broken);
        ActivateButton();
    }

    public void ActivateButton()
    {
        if (car.Live() is { } waiting && !cars.Contains(waiting)) cars.Add(waiting);
        Show();
    }

    void Show()
    {
        rest.Release();
        if (buttonOn) blinking.Start(Blink(), WhileRunning.Ignore);
        else rest.Take(Object.First<BoxCollider>());
    }

    Steps Blink()
    {
        while (buttonOn)
        {
            blibker.Live()?.Active = true;
            yield return 1;
            blibker.Live()?.Active = false;
            yield return 1;
        }
    }

    void Press(object sender, Vector2 position)
    {
        if (car.Live() is { } broken && truck.Live() is { } helper && !helper.Tow(broken, () => Deliver(broken), () => Ask(broken))) return;
        buttonOn = false;
        Show();
    }

    bool Deliver(SceneObject towed)
    {
        if (garage.Target is not { Transform.Children.Count: 0 } spot) return false;
        WFUtilities.SetParent(towed, spot);
        towed.Transform.LocalPosition = default;
        towed.Transform.LocalScale = new(-1, 1, 1);
        var tire = towed.First<WFCGarageCarTire>();
        tire?.ShowBays();
        if (lewer.Target is not { } lever) return true;
        lever.First<WFCGaragePullUpMachine>()?.Take(tire);
        lever.First<WFCGaragePullUpMachineNew>()?.Take(towed);
        return true;
    }

    /// <summary>Whoever called the truck for it, it needs none any more.</summary>
    internal void Forget(SceneObject helped)
    {
        if (cars.RemoveAll(one => one.Live() == null || one == helped) == 0) return;
        car = cars.Count > 0 ? cars[0] : null;
        buttonOn = cars.Count > 0;
        Show();
    }
}
