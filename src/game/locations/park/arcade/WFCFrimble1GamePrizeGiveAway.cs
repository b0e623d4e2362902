namespace Wrenfold.Custom;

/// <summary>Hands out the ticket that waits in a machine, printed with what it is worth.</summary>
public sealed class WFCFrimble1GamePrizeGiveAway : WFBehaviour
{
    public RComponent? rTicketHolder, rTicketOutput;

    public WFDraggableObject? GivePrize(int value)
    {
        if (rTicketHolder?.GetTarget<WFSocket>()?.Object.FirstBelow<WFDraggableObject>(inactiveToo: true) is not { } ticket) return null;
        if (!WFCFrimble1GameTicket.TrySetTicketValue(ticket, value) || rTicketOutput?.GetTarget<WFSocket>() is not { } output) return null;
        HandOver.Move(ticket, output);
        return ticket;
    }

    /// <summary>What nobody took falls aside, or it would hide the next one.</summary>
    public void ClearOutput() => rTicketOutput?.GetTarget<WFSocket>()?.GiveBack();
}
