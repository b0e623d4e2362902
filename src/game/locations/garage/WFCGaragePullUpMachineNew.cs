namespace Wrenfold.Custom;

/// <summary>
/// The lift of the garage. Its lever raises whatever car stands there; up there wheels can be changed, and only with both of them
/// on it comes down again. Out of the gate it can go only from below.
/// </summary>
public sealed class WFCGaragePullUpMachineNew : WFBehaviour
{
    const float Rise = 0.5f, Time = 0.3f, Ground = 0.5f, SpringTime = 0.2f;

    /// <summary>The lever.</summary>
    public RObject clickableObject = new();

    /// <summary>The spot for a car.</summary>
    public SceneObject? carSpawner;
    public RObject rPlatform = new();

    /// <summary>Lets the car out.</summary>
    public WFCGarageEntranceButton? button;
    public bool isUp;

    readonly WorkLock leverLock;
    WFEClickObjectAnimation? lever;
    bool isMoving;

    public WFCGaragePullUpMachineNew() => leverLock = new(this);

    SceneObject? Car => carSpawner.Live()?.Transform.Children is { Count: > 0 } cars ? cars[0].Object : null;

    WFCGarageCarTiresNew? Tires => Car?.First<WFCGarageCarTiresNew>();

    protected override void Started()
    {
        RefWait.When(this, Join, clickableObject, rPlatform);
        SaveCare.Of(this).Settle(() =>
        {
            Glide.Finish(this);
            if (HasCalls(nameof(SpringBack))) SpringBack();
        });
    }

    void Join()
    {
        if (clickableObject.Target?.First<WFEClickObjectAnimation>() is not { } pulled) return;
        lever = pulled;
        if (!isUp && carSpawner.Live() is { } spot) spot.Transform.Position = spot.Transform.Position with { Y = Ground };
        FrameEnds.Hear(this, pulled, last: Raise, first: Lower);
        if (button.Live() is { } exit)
        {
            exit.carRecivedEvent += TurnOnLever;
            exit.carLeftEvent += TurnOffLever;
            AtEnd(() =>
            {
                exit.carRecivedEvent -= TurnOnLever;
                exit.carLeftEvent -= TurnOffLever;
            });
        }
        if (Car != null) TurnOnLever();
    }

    /// <summary>A car has come by another way than through the gate.</summary>
    public void Take(SceneObject car)
    {
        button.Live()?.ActivateButton(car);
        TurnOnLever();
    }

    public void TurnOnLever()
    {
        if (Tires is { } tires)
        {
            tires.tireReceivedEvent -= ShowLever;
            tires.tireRemovedEvent -= ShowLever;
            tires.tireReceivedEvent += ShowLever;
            tires.tireRemovedEvent += ShowLever;
        }
        Free(isUp);
        ShowLever();
    }

    public void TurnOffLever()
    {
        leverLock.Release();
        if (Tires is not { } tires) return;
        tires.tireReceivedEvent -= ShowLever;
        tires.tireRemovedEvent -= ShowLever;
        tires.SetTireBlock(true);
    }

    /// <summary>Nothing comes down onto a missing wheel.</summary>
    void ShowLever()
    {
        leverLock.Release();
        if (isMoving || isUp && Tires is { HasBoth: false }) leverLock.Take(lever.Live()?.GetObject<WFClickableObject>());
    }

    void Raise(object sender)
    {
        if (Car == null)
        {
            leverLock.For(SpringTime, lever.Live()?.GetObject<WFClickableObject>());
            CallLater(nameof(SpringBack), SpringTime);
            return;
        }
        if (!isUp) Move(true);
    }

    /// <summary>It rises only with a car.</summary>
    void SpringBack()
    {
        CancelCalls(nameof(SpringBack));
        lever.Live()?.Rewind();
    }

    void Lower(object sender)
    {
        if (isUp) Move(false);
    }

    void Move(bool up)
    {
        (isUp, isMoving) = (up, true);
        if (up) Free(true);
        ShowLever();
        var way = new Vector2(0, up ? Rise : -Rise);
        if (rPlatform.Target is { } platform) Glide.Place(this, platform, platform.Transform.Position.Flat() + way, Time, Ease.Linear);
        Car?.First<WFCGarageCarTire>()?.CastShadow(this, up ? Rise : 0, Time);
        Glide.Place(this, carSpawner!, carSpawner!.Transform.Position.Flat() + way, Time, Ease.Linear, Arrive);
    }

    void Arrive()
    {
        isMoving = false;
        Free(isUp);
        ShowLever();
    }

    /// <summary>Up there its wheels are free, and the gate is shut to it.</summary>
    void Free(bool isFree)
    {
        Tires?.SetTireBlock(!isFree);
        if (isFree || Car == null) button.Live()?.DeactivateButton();
        else button.Live()?.ActivateButton(Car);
    }
}
