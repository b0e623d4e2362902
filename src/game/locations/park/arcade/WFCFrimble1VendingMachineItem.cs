/*
 * Sells one prize from the shelf for tickets out of the machines' shared count. A tap runs Buy,
 * which moves the prize to the tray, pays, works the door and raises OnTakeItem. That static
 * event, like OnReceiveTicket, makes the listening items choose their button sprites anew.
 */
namespace Wrenfold.Custom;

/// <summary>One prize of a ticket machine, and its button, which is lit while there are tickets enough.</summary>
public sealed class WFCFrimble1VendingMachineItem : WFBehaviour
{
    public delegate void OnTakeItemEvent();

    /// <summary>A prize was sold.</summary>
    public static OnTakeItemEvent? OnTakeItem;

    /// <summary>Keeps the prize in stock; its first place is the shelf.</summary>
    public WFConstantSpawner? spawner;
    public WFClickableObject? buttonClickable;
    public SpriteDisplay? buttonSpriteRenderer;
    public Sprite? available, notAvailable;
    public int price = 1;

    public int Price => price;

    bool IsAvailable => WFCFrimble1VendingMachine.ticketCount >= price;

    protected override void Started()
    {
        Taps.Hear(this, buttonClickable, Buy);
        WFCFrimble1VendingMachine.OnReceiveTicket += HandleOnReceiveTicket;
        OnTakeItem += HandleOnTakeItem;
        // Both delegates are static and outlive this item, so they would go on calling it.
        AtEnd(() =>
        {
            WFCFrimble1VendingMachine.OnReceiveTicket -= HandleOnReceiveTicket;
            OnTakeItem -= HandleOnTakeItem;
        });
        SaveCare.Of(this).Refresh(_ => UpdateAvailability());
    }

    public void UpdateAvailability()
    {
        if (buttonSpriteRenderer.Live() is { } button) button.Sprite = IsAvailable ? available : notAvailable;
    }

    void HandleOnReceiveTicket(int ticketCount) => UpdateAvailability();

    void HandleOnTakeItem() => UpdateAvailability();

    void Buy()
    {
        // OutputItem is asked before payment, so a full tray or an empty shelf costs nothing.
        if (!IsAvailable || !OutputItem()) return;
        WFCFrimble1VendingMachine.DecreaseTicketCount(price);
        WFCFrimble1VendingMachine.UseDoor();
        // Raised after payment, so the buttons go by the new count: 10 tickets less a price of 4
        // leave 6, and a prize for 7 goes dark.
        OnTakeItem?.Invoke();
    }

    /// <summary>
    /// Neither checks nor takes tickets; that is left to Buy.
    /// </summary>
    public bool OutputItem()
    {
        if (WFCFrimble1VendingMachine.ItemOutput.Live() is not { Count: 0 } tray) return false;
        if (spawner.Live()?.spawnTargets is not [var shelf, ..] || shelf.Live()?.Object.FirstBelow<WFDraggableObject>() is not { } prize) return false;
        HandOver.Move(prize, tray);
        return true;
    }
}
