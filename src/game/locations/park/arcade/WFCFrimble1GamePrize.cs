namespace Wrenfold.Custom;

/// <summary>Turns the points of a turn into a ticket: the more steps of <see cref="scoreLevels"/> they reach, the more it is worth.</summary>
public sealed class WFCFrimble1GamePrize : WFBehaviour
{
    public WFCFrimble1GamePrizeAnimation? animat;
    public WFCFrimble1GamePrizeGiveAway? giveaway;

    /// <summary>The lowest one first.</summary>
    public int[] scoreLevels = [];
    int ticketCount;

    public int TicketCount => ticketCount;
    public WFCFrimble1GamePrizeGiveAway? GiveAway => giveaway.Live() ?? (giveaway = Object.FirstBelow<WFCFrimble1GamePrizeGiveAway>(inactiveToo: true));

    public void PlayAnimation(int score)
    {
        if (animat.Live() is not { } display) return;
        UpdatePrizeTicketCount(score);
        display.PlayPrizeAnimation(ticketCount);
    }

    public void UpdatePrizeTicketCount(int score) => ticketCount = GetPrizeTicketCount(score);

    public int GetPrizeTicketCount(int score) => Array.FindLastIndex(scoreLevels, level => score >= level) + 1;

    public void GivePrize() => GiveAway?.GivePrize(ticketCount);
}
