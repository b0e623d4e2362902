namespace Wrenfold.Custom;

/// <summary>The traffic light that calls the school bus and sends it off. Red burns while it drives, green while it waits at the stop.</summary>
public sealed class WFCPreschoolBusLights : TapReaction
{
    /// <summary>Red dark and lit, green dark and lit.</summary>
    public Sprite[] lightStates = [];

    [Unsaved] public bool waiting, busIsOnScreen;
    SpriteDisplay? sprRed, sprGreen;

    protected override void Started()
    {
        sprRed = Transform.Children[0].Object.First<SpriteDisplay>();
        sprGreen = Transform.Children[1].Object.First<SpriteDisplay>();
        busIsOnScreen = WFCPreschoolBusController.Instance is { isAtStop: true };
        Show(isDriving: false);
    }

    protected override void Tapped(Vector2 position)
    {
        if (!waiting && WFCPreschoolBusController.Instance is { } bus) Run(CallBus(bus));
    }

    Steps CallBus(WFCPreschoolBusController bus)
    {
        waiting = true;
        Show(isDriving: true);
        yield return Wait.Inner(busIsOnScreen ? bus.Go() : bus.Come());
        busIsOnScreen = !busIsOnScreen;
        Show(isDriving: false);
        yield return Wait.Frame;
        waiting = false;
    }

    void Show(bool isDriving)
    {
        sprRed!.Sprite = lightStates[isDriving ? 1 : 0];
        sprGreen!.Sprite = lightStates[busIsOnScreen && !isDriving ? 3 : 2];
    }
}
