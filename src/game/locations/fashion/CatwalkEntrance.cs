namespace Wrenfold.Custom;

/// <summary>
/// How models come onto the stage: one waits on a plate behind it, a button there sends them down on the platform beside this, and
/// they step onto the catwalk. Whoever does so makes its lamps blink.
/// </summary>
public sealed class CatwalkEntrance : WFBehaviour
{
    /// <summary>In the other room: where a model waits, and what is pressed.</summary>
    public RComponent plate = new(), button = new();
    public WFSocket? catwalk;
    public WFCFashionShowTurnOnRandomLights? lamps;

    protected override void Started()
    {
        if (!Fill<WFCStagePlatform>(out var platform) || Object.FirstOwn<WFSocket>() is not { } ride || catwalk.Live() is not { } walk) return;
        DelegateDraggable arrive = (_, model) => walk.Receive(model), appear = (_, _) => lamps.Live()?.Model();
        Sockets.Hear(this, ride, discard: arrive);
        Sockets.Hear(this, walk, appear);
        RefWait.When(this, () => Taps.Hear(this, button.GetTarget<WFClickableObject>(), () => Bring(plate.GetTarget<WFSocket>())), plate, button);

        void Bring(WFSocket? from)
        {
            if (from?.FirstChild.Live() is not { } model || ride.Count > 0) return;
            from.Remove(model);
            if (ride.Receive(model)) platform!.LowerPlatform(ride);
            else from.Receive(model);
        }
    }
}
