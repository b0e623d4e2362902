namespace Wrenfold.Extensions;

/// <summary>
/// Places of a body that let go of what they hold and take nothing until they are opened again. What they can hold stays
/// as it is, and no save knows that they were closed.
/// <code>hands.Close(guest.socketData.leftHand, guest.socketData.rightHand);</code>
/// </summary>
public sealed class ClosedSlots
{
    readonly Hold hold = new();

    public void Close(params ReadOnlySpan<WFSocket?> slots) => CloseAround(null, slots);

    /// <param name="kept">What one of them may go on holding, alone.</param>
    public void CloseAround(WFDraggableObject? kept, params ReadOnlySpan<WFSocket?> slots)
    {
        foreach (var one in slots)
        {
            if (one.Live() is not { } slot) continue;
            if (kept == null || !slot.DraggablesList.Contains(kept)) slot.DiscardAll();
            else
                foreach (var thing in slot.DraggablesList.ToArray())
                    if (thing != kept) slot.Discard(thing);
            hold.Take(slot);
        }
    }

    public void Open() => hold.Release();
}
