namespace Wrenfold.Extensions;

/// <summary>Tells the buttons along the street which of them a car stands in front of.</summary>
public sealed class WFCGarageCarDetectGate : WFBehaviour
{
    public RObject garageButton = new(), carWashButton = new(), truckButton = new();

    WFCGarageEntranceButton? garageEntranceButton, carWashEntranceButton;
    WFCGarageCallTruckNew? callTruckButton;

    protected override void Started() => RefWait.When(this, Join, garageButton, carWashButton, truckButton);

    void Join()
    {
        garageEntranceButton = garageButton.Target?.First<WFCGarageEntranceButton>();
        carWashEntranceButton = carWashButton.Target?.First<WFCGarageEntranceButton>();
        callTruckButton = truckButton.Target?.First<WFCGarageCallTruckNew>();
        if (!Fill<WFClickableObject>(out var clickable)) return;
        Touches.Hear(this, clickable, hold: Hold);
        // It may stand there since yesterday.
        Tell();
    }

    void Hold(object sender, Vector2 position) => Tell();

    /// <summary>Whoever moves the car without a finger calls this then.</summary>
    internal void Tell()
    {
        var x = WorldPositionX;
        Tell(garageEntranceButton, x is > 100 and < 104);
        Tell(carWashEntranceButton, x is > 112 and < 118);
        if (callTruckButton.Live() is not { } caller) return;
        if (x is > 77 and < 80) caller.CarDetected(Object);
        else caller.CarLeft(Object);
    }

    void Tell(WFCGarageEntranceButton? button, bool isThere)
    {
        if (isThere) button.Live()?.CarDetected(Object);
        else button.Live()?.CarLeft(Object);
    }
}
