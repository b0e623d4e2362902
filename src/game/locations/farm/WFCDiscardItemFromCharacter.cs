/*
 * Keeps one Hold for each guest in the socket, over all of that guest's hands. Come empties the
 * hands and takes them, Leave gives them back, and in between the guest's visibility events open
 * and close the same Hold.
 */
namespace Wrenfold.Custom.FarmHouse;

/// <summary>Whoever sits in its socket lets go of everything, and has no hand free until they leave or wait in the tray.</summary>
public sealed class WFCDiscardItemFromCharacter : WFResponse
{
    readonly Dictionary<WFECharacterController, Hold> guests = [];

    protected override void Started()
    {
        AtEnd(() =>
        {
            // Walks a copy of the keys, since Leave removes from the dictionary.
            foreach (var guest in guests.Keys.ToArray()) Leave(guest);
        });
        // Whoever sat there last evening.
        foreach (var held in GetObject<WFSocket>()?.DraggablesList ?? []) Come(held);
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable) => Come(draggable);

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFECharacterController>() is { } guest && guests.ContainsKey(guest)) Leave(guest);
    }

    void Come(WFDraggableObject draggable)
    {
        // TryAdd turns away a guest who is already in, so the events are not subscribed twice.
        if (draggable.Object.First<WFECharacterController>() is not { } guest || !guests.TryAdd(guest, new())) return;
        foreach (var hand in guest.socketData.Hands) hand.DiscardAll();
        guest.OnBecameInvisible += Open;
        guest.OnBecameVisible += Close;
        Close(guest);
    }

    void Leave(WFECharacterController guest)
    {
        guests.Remove(guest, out var hands);
        hands!.Release();
        guest.OnBecameInvisible -= Open;
        guest.OnBecameVisible -= Close;
    }

    /// <summary>
    /// The lookup relies on the guest being listed: Come adds the entry before it subscribes.
    /// </summary>
    void Open(object sender) => guests[(WFECharacterController)sender].Release();

    void Close(object sender)
    {
        var guest = (WFECharacterController)sender;
        var hands = guests[guest];
        // Hands already held are not taken a second time.
        if (hands.IsOn) return;
        foreach (var hand in guest.socketData.Hands) hands.Take(hand);
    }
}
