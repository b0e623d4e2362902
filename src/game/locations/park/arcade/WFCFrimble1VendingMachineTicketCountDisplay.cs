/*
 * Keeps a text equal to the machines' shared ticket count, which it reads at a refresh and then
 * takes from OnTransaction, raised both when tickets come in and when they are spent.
 */
using System.Globalization;

namespace Wrenfold.Custom;

/// <summary>Shows how many tickets a machine has eaten.</summary>
public sealed class WFCFrimble1VendingMachineTicketCountDisplay : WFBehaviour
{
    public WorldText? textComponent;

    protected override void Started()
    {
        WFCFrimble1VendingMachine.OnTransaction += OnTransaction;
        AtEnd(() => WFCFrimble1VendingMachine.OnTransaction -= OnTransaction);
        SaveCare.Of(this).Refresh(_ => SetDisplay(WFCFrimble1VendingMachine.ticketCount));
    }

    void OnTransaction(int remaintTicketCount) => SetDisplay(remaintTicketCount);

    void SetDisplay(int value)
    {
        if (textComponent.Live() is { } shown) shown.Text = value.ToString(CultureInfo.InvariantCulture);
    }
}
