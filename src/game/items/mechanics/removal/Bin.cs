namespace Wrenfold.Extensions;

/// <summary>
/// Takes out of play what a socket receives: at the end of the frame, or later if it still lies there.
/// <code>Bin.In(this, mouth, thing => thing.Object.Has&lt;WFEFoodItem>(), 0.5f);</code>
/// </summary>
public static class Bin
{
    /// <param name="test">Which things; all without one.</param>
    /// <param name="gone">Told when one has left.</param>
    public static void In(WFBehaviour owner, WFSocket? socket, Predicate<WFDraggableObject>? test = null, float delay = 0, Action<WFDraggableObject>? gone = null)
    {
        if (socket.Live() is not { } bin) return;
        WFBehaviour.DelegateDraggable take = (_, thing) =>
        {
            if (test?.Invoke(thing) != false) WFGameManager.Instance?.Run(TakeAway(thing));
        };
        Sockets.Hear(owner, bin, take);
        // Whatever a save has kept in it.
        foreach (var thing in bin.DraggablesList) take(bin, thing);

        Steps TakeAway(WFDraggableObject thing)
        {
            if (delay > 0) yield return delay;
            else yield return Wait.EndOfFrame;
            if (thing.Live() == null || !bin.Remove(thing)) yield break;
            thing.DestroyMe();
            gone?.Invoke(thing);
        }
    }
}
