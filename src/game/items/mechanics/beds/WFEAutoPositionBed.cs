namespace Wrenfold.Extensions;

/// <summary>Covers whoever is laid on it with a blanket, pets too: above, or below, as the finger came.</summary>
public sealed class WFEAutoPositionBed : WFBehaviour
{
    public SceneObject? firstBlanket, secondBlanket;

    WFSocket? _sleepSocket, _firstSocket, _secondSocket;
    bool _addToBottomBlanket;

    protected override void Started()
    {
        if (Object.FirstOwn<WFSocket>() is not { } bed)
        {
            WFCDebugLogDisplayer.OwnPrinter("[WFEAutoPositionBed] Requires socket to work!", this);
            return;
        }
        _sleepSocket = bed;
        Sockets.Hear(this, bed, Cover, before: RefuseThird);
        // Whoever is lifted from the floor comes in from below, and hangs down from the finger that puts their head on a pillow.
        Sockets.HearOver(this, bed, enter: NoteHeight, hold: NoteFinger);
        if (firstBlanket.Live() == null) WFCDebugLogDisplayer.OwnPrinter("[WFEAutoPositionedBed]Top blanked not set. Component won't work!", this);
        _firstSocket = SocketOf(firstBlanket);
        _secondSocket = SocketOf(secondBlanket);
        bed.maxAcceptedItems = (_firstSocket.Live() == null ? 0 : 1) + (_secondSocket.Live() == null ? 0 : 1);
    }

    /// <summary>An empty bed hides its blankets, and with them their sockets.</summary>
    WFSocket? SocketOf(SceneObject? cover)
    {
        if (cover.Live() is not { } blanket || blanket.FirstBelow<WFSocket>(inactiveToo: true) is not { } place) return null;
        // Whoever is only tapped comes back to the place itself, and not to the bed.
        Sockets.Hear(this, place, before: (_, sleeper) => TuckIn(blanket, sleeper), leave: Uncover);
        // Whoever slept here tonight lies in the bed too.
        foreach (var sleeper in place.DraggablesList) TuckIn(blanket, sleeper);
        // Somebody else may have left from the tray to another place, or still be hidden by a tap on an earlier day.
        if (place.Count == 0) blanket.Active = place.Object.FirstBelow<Creature>(inactiveToo: true) != null;
        return place;
    }

    static bool IsFree(WFSocket? place) => place.Live() is { Count: 0 };

    void NoteHeight(object sender, WFDraggableObject thing, Vector2 position) => _addToBottomBlanket = thing.WorldPositionY <= _sleepSocket!.WorldPositionY;

    void NoteFinger(object sender, WFDraggableObject thing, Vector2 position) => _addToBottomBlanket = position.Y <= _sleepSocket!.WorldPositionY;

    void RefuseThird(object sender, WFDraggableObject thing)
    {
        if (_firstSocket.Live() is { Count: 1 } && _secondSocket.Live() is { Count: 1 }) _sleepSocket!.Discard(thing);
    }

    void Cover(object sender, WFDraggableObject thing)
    {
        var (wanted, other) = _addToBottomBlanket ? (_firstSocket, _secondSocket) : (_secondSocket, _firstSocket);
        var place = IsFree(wanted) ? wanted : IsFree(other) ? other : null;
        place?.Receive(thing);
    }

    void TuckIn(SceneObject blanket, WFDraggableObject sleeper)
    {
        blanket.Active = true;
        if (!_sleepSocket!.DraggablesList.Contains(sleeper)) _sleepSocket.DraggablesList.Add(sleeper);
    }

    void Uncover(object sender, WFDraggableObject thing)
    {
        BlanketOf((WFSocket)sender).Active = false;
        _sleepSocket!.Remove(thing);
    }

    SceneObject BlanketOf(WFSocket place) => (place == _firstSocket ? firstBlanket : secondBlanket)!;
}
