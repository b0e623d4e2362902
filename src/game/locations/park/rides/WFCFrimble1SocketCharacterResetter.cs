/*
 * Passes a rider between the seat of a ride and the socket on this object. Before a save
 * OnBeforeSave brings the rider here, and MoveCharacters sends whoever waits here back, both
 * through Pass. MoveCharacters runs when SaveCare resumes or refreshes, and 1.5 seconds after Join
 * has found the seat.
 */
namespace Wrenfold.Custom;

/// <summary>A seat for the night: whoever is on a ride when a world is saved waits here, and rides on afterwards.</summary>
public sealed class WFCFrimble1SocketCharacterResetter : WFResponse
{
    /// <summary>The seat of the ride.</summary>
    public RObject saveTarget = new();
    [Unsaved] public List<WFECharacterController> characters = [];
    [Unsaved] public WFSocket? socket;
    [Unsaved] public WFECharacterController? chr;

    /// <summary>
    /// Looked up anew at each use, and null while the target is missing or has no socket, so
    /// callers must test it.
    /// </summary>
    WFSocket? Seat => saveTarget.Target?.First<WFSocket>();

    protected override void Started()
    {
        Fill(out socket);
        RefWait.When(this, Join, saveTarget);
        SaveCare.Of(this).Settle(OnBeforeSave).Resume(MoveCharacters).Refresh(_ => MoveCharacters());
    }

    void Join()
    {
        if (Seat is not { } seat) return;
        Sockets.Hear(this, seat, Socket_OnReceivedObject);
        CallLater(nameof(MoveCharacters), 1.5f);
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        WFCDebugLogDisplayer.OwnPrinter("REMOVED CHARACTER", draggable.Object);
        WFUtilities.SetParent(draggable.Object, saveTarget.Target);
        // Read from the seat after the parent is set, so it is the first one there, not
        // necessarily the one who just came.
        chr = Seat?.FirstChild?.Object.First<WFECharacterController>();
    }

    void OnBeforeSave()
    {
        if (Seat is not { } seat) return;
        WFCDebugLogDisplayer.OwnPrinter("moved character", this);
        chr = seat.FirstChild?.Object.First<WFECharacterController>();
        if (chr.Live() is { } rider) Pass(rider.DraggableObject, seat, socket);
    }

    void MoveCharacters()
    {
        if (socket.Live()?.FirstChild is { } waiting) Pass(waiting, socket, Seat);
    }

    static void Pass(WFDraggableObject rider, WFSocket? from, WFSocket? to)
    {
        // Two at once have no room there, and neither may fall out.
        if (from.Live() is not { } left || to.Live() is not { Count: 0 } taken || rider.ContainsSocketTag(taken.socketTag) is not { } tag) return;
        left.Remove(rider);
        taken.Receive(rider, tag, false, null, true);
    }

    public void AddCharacter(WFDraggableObject draggable)
    {
        // Things that are no characters are passed over. One added twice is listed twice, and
        // RemoveCharacter takes out one entry a call.
        if (draggable.Object.First<WFECharacterController>() is { } rider) characters.Add(rider);
    }

    public void RemoveCharacter(WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFECharacterController>() is { } rider) characters.Remove(rider);
    }
}
