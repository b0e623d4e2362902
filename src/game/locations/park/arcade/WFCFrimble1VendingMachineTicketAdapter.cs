/*
 * Credits a ticket by its worth and gives back what the machine cannot hold. Init finds the
 * machine, socket and move and binds two handlers: Split divides the value before the socket takes
 * the ticket, and Credit uses the two parts afterwards. The parts pass through fields, so Split
 * has to run first for each ticket.
 */
namespace Wrenfold.Custom;

/// <summary>The slot of a ticket machine. A ticket that is worth more than still fits comes back as its own change.</summary>
public sealed class WFCFrimble1VendingMachineTicketAdapter : WFBehaviour
{
    public RComponent? rVendingMachine, rSocket, rReceiveMove;
    WFCFrimble1VendingMachine? vendingMachine;
    WFSocket? socket;
    WFCFrimble1ReceiveMove? receiveMove;
    int receiveTicketCount, discardTicketCount;

    protected override void Started() => SaveCare.Of(this).Refresh(_ => Init());

    protected override void Removed() => Unbind();

    void Init()
    {
        vendingMachine = vendingMachine.Live() ?? rVendingMachine?.GetTarget<WFCFrimble1VendingMachine>();
        socket = socket.Live() ?? rSocket?.GetTarget<WFSocket>();
        receiveMove = receiveMove.Live() ?? rReceiveMove?.GetTarget<WFCFrimble1ReceiveMove>();
        // Keeps a repeated Init from binding twice, which would credit a ticket twice.
        Unbind();
        if (socket.Live() is not { } slot || vendingMachine.Live() == null) return;
        slot.OnBeforeReceivedObject += Split;
        slot.OnReceivedObject += Credit;
    }

    void Unbind()
    {
        if (socket.Live() is not { } slot) return;
        slot.OnBeforeReceivedObject -= Split;
        slot.OnReceivedObject -= Credit;
    }

    void Split(object sender, WFDraggableObject draggable)
    {
        var value = WFCFrimble1GameTicket.GetTicketValue(draggable);
        // With 8 of 10 held, a ticket of 5 gives 8 + 5 - 10 = 3 back and leaves 2 to credit.
        discardTicketCount = vendingMachine!.GetReturning(value);
        receiveTicketCount = value - discardTicketCount;
    }

    void Credit(object sender, WFDraggableObject draggable)
    {
        // No credit for a ticket that cannot be changed.
        if (receiveTicketCount <= 0 || discardTicketCount > 0 && !WFCFrimble1GameTicket.TrySetTicketValue(draggable, discardTicketCount))
        {
            SetDestroy(false);
            return;
        }
        vendingMachine!.Receive(draggable, receiveTicketCount);
        // With change left the ticket itself goes back, already rewritten to that value.
        SetDestroy(discardTicketCount < 1);
    }

    void SetDestroy(bool value)
    {
        if (receiveMove.Live() is { } move) (move.destroyItem, move.discardItem) = (value, !value);
    }
}
