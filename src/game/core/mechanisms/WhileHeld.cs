namespace Wrenfold.Core;

/// <summary>
/// Runs something as long as a socket holds a thing that counts: once, however many come. What is there already counts at
/// once, also on the next morning.
/// <code>WhileHeld.In(this, seat, sitter => rocking.Start(Rock()), _ => rocking.Stop());</code>
/// </summary>
public sealed class WhileHeld
{
    readonly WFSocket socket;
    readonly Action<WFDraggableObject> start, end;
    readonly Predicate<WFDraggableObject>? test;

    WhileHeld(WFSocket socket, Action<WFDraggableObject> start, Action<WFDraggableObject> end, Predicate<WFDraggableObject>? test) =>
        (this.socket, this.start, this.end, this.test) = (socket, start, end, test);

    /// <summary>The first one of those that count, or none.</summary>
    public WFDraggableObject? Thing { get; private set; }

    /// <param name="start">Called with the first that comes.</param>
    /// <param name="end">Called with the last that leaves, not with one that is only tapped. Not when the owner ends.</param>
    /// <param name="test">Which things count; all without one.</param>
    /// <returns>None without a socket.</returns>
    public static WhileHeld? In(WFBehaviour owner, WFSocket? socket, Action<WFDraggableObject> start, Action<WFDraggableObject> end, Predicate<WFDraggableObject>? test = null)
    {
        if (socket.Live() is not { } place) return null;
        var held = new WhileHeld(place, start, end, test);
        Sockets.Hear(owner, place, held.Come);
        Sockets.HearGone(owner, place, held.Leave);
        if (held.Find() is { } there) held.Come(place, there);
        return held;
    }

    void Come(object sender, WFDraggableObject thing)
    {
        // Somebody who heard of it before may have thrown it out again.
        if (Thing.Live() != null || test?.Invoke(thing) == false || !socket.DraggablesList.Contains(thing)) return;
        Thing = thing;
        start(thing);
    }

    void Leave(WFDraggableObject thing)
    {
        if (thing != Thing) return;
        var next = Find();
        Thing = next;
        if (next == null) end(thing);
    }

    WFDraggableObject? Find()
    {
        foreach (var thing in socket.DraggablesList)
            if (thing.Live() != null && test?.Invoke(thing) != false) return thing;
        return null;
    }
}
