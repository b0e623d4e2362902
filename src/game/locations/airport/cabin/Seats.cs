namespace Wrenfold.Custom.Airport;

/// <summary>Two places of one seat, for sitting and for lying.</summary>
static class Seats
{
    /// <summary>Whoever is in one place is in the other at once.</summary>
    public static void Move(WFSocket? from, WFSocket? to)
    {
        if (from.Live()?.FirstChild is not { } guest || to.Live() == null) return;
        from!.Discard(guest);
        to!.Receive(guest, guest.ContainsSocketTag(to.socketTag), false, null, true);
    }
}
