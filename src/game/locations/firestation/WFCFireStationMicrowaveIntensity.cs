namespace Wrenfold.Custom.FireStation;

/// <summary>How hot an oven is to be: low, middle, high, and low again.</summary>
public sealed class WFCFireStationMicrowaveIntensity : WFBehaviour
{
    public int counter;

    /// <summary>One for each heat; the chosen one shows.</summary>
    public SceneObject[] lamps = [];

    protected override void Started()
    {
        Show();
        Taps.Hear(this, Object.First<WFClickableObject>(), HandleOnPointerUp, TapMoment.Release);
    }

    void HandleOnPointerUp()
    {
        WFCDebugLogDisplayer.OwnPrinter($"{counter}");
        counter = new Ring(3).Next(counter);
        Show();
    }

    void Show()
    {
        for (var i = 0; i < lamps.Length; i++)
            if (lamps[i].Live() is { } lamp) lamp.Active = i == counter;
    }
}
