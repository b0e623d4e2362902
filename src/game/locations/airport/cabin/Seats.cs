namespace Wrenfold.Custom.Airport;

/// <summary>Two places of one seat, for sitting and for lying.</summary>
static class Seats
{
    /// <summary>Whoever is in one place is in the other at once.</summary>
    public static void Move(WFSocket? from, WFSocket? to)
    {
        if (from.Live()?.FirstChild is not { } guest || to.Live() == null) return;
        // The button may be in view when the guest is not any more, and waits in the tray.
        if (guest.Object.First<Creature>() is { IsAway: true } away) away.PullOutFromMenu();
        from!.Discard(guest);
        to!.Receive(guest, guest.ContainsSocketTag(to.socketTag), false, null, true);
    }
}
