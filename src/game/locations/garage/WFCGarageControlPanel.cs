namespace Wrenfold.Extensions;

/// <summary>Hands the effects of the car in the wash bay to the washer, and takes them back when it leaves.</summary>
public sealed class WFCGarageControlPanel : WFBehaviour
{
    const int FirstEffect = 4;

    public WFCGarageCarWasher? carWasher;

    /// <summary>The button inside the bay.</summary>
    public RComponent rEntranceButton = new();

    WFCGarageEntranceButton? entranceButton;

    protected override void Started() => RefWait.When(this, Join, rEntranceButton);

    void Join()
    {
        if ((entranceButton = rEntranceButton.GetTarget<WFCGarageEntranceButton>()) is not { } exit) return;
        exit.carRecivedEvent += OnCarRecived;
        exit.carLeftEvent += OnCarLeft;
        AtEnd(() =>
        {
            exit.carRecivedEvent -= OnCarRecived;
            exit.carLeftEvent -= OnCarLeft;
        });
        // One that stood there overnight has not come through the gate.
        if (exit.roomSpawner.Live() is { Transform.Children: { Count: > 0 } cars }) Hand(cars[0].Object);
    }

    public void OnCarRecived()
    {
        if (entranceButton!.currentCar.Live() is { } car) Hand(car);
    }

    void Hand(SceneObject car)
    {
        if (carWasher.Live() is { } washer) (washer.wet, washer.spark, washer.bubble) = EffectsOf(car);
    }

    public void OnCarLeft()
    {
        if (carWasher.Live() is { } washer) (washer.wet, washer.spark, washer.bubble) = (null, null, null);
    }

    /// <summary>Water, sparks and bubbles hang on each car, in this order.</summary>
    internal static (WFEInstantiateParticleSystem? Wet, WFEInstantiateParticleSystem? Spark, WFEInstantiateParticleSystem? Bubble) EffectsOf(SceneObject car)
    {
        return (Effect(0), Effect(1), Effect(2));

        WFEInstantiateParticleSystem? Effect(int index) =>
            car.Transform.Children is var parts && parts.Count > FirstEffect + index ? parts[FirstEffect + index].Object.First<WFEInstantiateParticleSystem>() : null;
    }
}
