namespace Wrenfold.Custom.Street;

/// <summary>The button of a machine that gives out numbers: a ticket comes out of the slot.</summary>
public sealed class WFCStreetTicketMachine : WFBehaviour
{
    public WFEObjectAnimation? button, states;
    public WFCStreetTicketMachineSpawner? ticketSpawner;

    protected override void Started() => Taps.Hear(this, Object.First<IInput>(), () =>
    {
        button.Live()?.PlayTheAnimation();
        if (ticketSpawner!.IsOpen) return;
        states.Live()?.PlayTheAnimation();
        ticketSpawner.Open();
    });
}
