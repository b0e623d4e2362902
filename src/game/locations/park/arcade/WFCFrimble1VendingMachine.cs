namespace Wrenfold.Custom;

/// <summary>
/// Eats tickets and sells prizes for them. It holds as many as its dearest prize costs; all such machines of the app share
/// them.
/// </summary>
public sealed class WFCFrimble1VendingMachine : WFBehaviour
{
    public delegate void OnReceiveTicketEvent(int ticketCount);

    /// <summary>Tickets came in; and the count changed, either way.</summary>
    public static OnReceiveTicketEvent? OnReceiveTicket, OnTransaction;
    public static int ticketCount, ticketLimit = 10;

    /// <summary>Counts each ticket as one, whatever it is worth.</summary>
    public WFSocket? ticketInput;
    public WFSocket? itemOutput;
    public WFESpriteAnimation? door;
    public WFCFrimble1VendingMachineItem[] items = [];

    /// <summary>What was eaten and not spent when the day ended.</summary>
    [Stored] int ticketsLeft;

    public static WFSocket? ItemOutput { get; private set; }
    public static WFESpriteAnimation? Door { get; private set; }

    readonly OneRun flap;

    public WFCFrimble1VendingMachine() => flap = new(this);

    protected override void Started()
    {
        if (ticketCount == 0) ticketCount = ticketsLeft;
        SaveCare.Of(this).Settle(() => ticketsLeft = ticketCount).Refresh(_ => AfterLoad());
        Sockets.Hear(this, ticketInput, CountOne, before: RefuseWhenFull);
    }

    void AfterLoad()
    {
        if (ItemOutput.Live() == null && itemOutput.Live() is { } tray)
        {
            ItemOutput = tray;
            // A discard is told as a removal too.
            Sockets.Hear(this, tray, (_, _) => flap.Start(FitFlap(tray)), TrayLeft);
        }
        if (Door.Live() == null) Door = door;
        if (ItemOutput.Live() is { } output) flap.Start(FitFlap(output));
        ticketLimit = GetMaxItemPrice();
    }

    static void TrayLeft(object sender, WFDraggableObject draggable) => UseDoor();

    /// <summary>A prize that is put back finds the flap shut, and would lie before it.</summary>
    static Steps FitFlap(WFSocket tray)
    {
        do yield return Wait.Frame;
        while (Door.Live() is { IsPlaying: true });
        if (Door.Live() is not { spriteRenderer: { } picture, sprites: [.., var open] }) yield break;
        if (picture.Sprite == open != tray.Count > 0) UseDoor();
    }

    public int GetMaxItemPrice()
    {
        var most = 0;
        foreach (var item in items)
            if (item.Live() is { } prize) most = Math.Max(most, prize.Price);
        return most;
    }

    public static bool IsFull() => ticketCount >= ticketLimit;

    public void Receive(WFDraggableObject draggable, int value)
    {
        ticketCount = Math.Min(ticketCount + value, ticketLimit);
        OnReceiveTicket?.Invoke(ticketCount);
        OnTransaction?.Invoke(ticketCount);
    }

    /// <summary>What comes back of a ticket, since the rest would not fit.</summary>
    public int GetReturning(int value) => Math.Clamp(ticketCount + value - ticketLimit, 0, Math.Max(0, value));

    public static void DecreaseTicketCount(int value)
    {
        ticketCount = Math.Max(0, ticketCount - value);
        OnTransaction?.Invoke(ticketCount);
    }

    public static void UseDoor() => Door.Live()?.PlayAnimation();

    void RefuseWhenFull(object sender, WFDraggableObject draggable)
    {
        if (IsFull()) ticketInput!.Discard(draggable);
    }

    void CountOne(object sender, WFDraggableObject draggable)
    {
        if (!IsFull()) Receive(draggable, 1);
    }
}
