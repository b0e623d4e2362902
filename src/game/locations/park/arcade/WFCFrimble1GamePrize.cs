namespace Wrenfold.Custom;

/// <summary>Turns the points of a turn into a ticket: the more steps of <see cref="scoreLevels"/> they reach, the more it is worth.</summary>
public sealed class WFCFrimble1GamePrize : WFBehaviour
{
    public WFCFrimble1GamePrizeAnimation? animat;
    public WFCFrimble1GamePrizeGiveAway? giveaway;

    /// <summary>The lowest one first.</summary>
    public int[] scoreLevels = [];

    /// <summary>The ticket that looks out of the machine.</summary>
    public SpriteDisplay? waitingTicket;
    [Stored] int ticketCount;

    /// <summary>Won, and not pulled out yet.</summary>
    [Stored] bool isWaiting;

    public int TicketCount => ticketCount;
    public WFCFrimble1GamePrizeGiveAway? GiveAway => giveaway.Live() ?? (giveaway = Object.FirstBelow<WFCFrimble1GamePrizeGiveAway>(inactiveToo: true));

    protected override void Started() => ShowWaiting();

    void ShowWaiting()
    {
        if (waitingTicket.Live() is { } ticket) ticket.Object.Active = isWaiting;
    }

    public void PlayAnimation(int score)
    {
        if (animat.Live() is not { } display) return;
        UpdatePrizeTicketCount(score);
        isWaiting = true;
        ShowWaiting();
        GiveAway?.ClearOutput();
        if (waitingTicket.Live() is { } ticket && WFCFrimble1GameTicket.TryGetSprite(ticketCount, out var look, out _)) ticket.Sprite = look;
        display.PlayPrizeAnimation(ticketCount);
    }

    public void UpdatePrizeTicketCount(int score) => ticketCount = GetPrizeTicketCount(score);

    public int GetPrizeTicketCount(int score) => Array.FindLastIndex(scoreLevels, level => score >= level) + 1;

    public WFDraggableObject? GivePrize()
    {
        isWaiting = false;
        ShowWaiting();
        return GiveAway?.GivePrize(ticketCount);
    }

    /// <summary>Nobody loses a ticket who plays on: it comes out by itself.</summary>
    public void GiveWaiting()
    {
        if (isWaiting) GivePrize();
    }
}
