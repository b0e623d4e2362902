namespace Wrenfold.Core;

/// <summary>
/// Keeps something untouchable while any of some places holds a thing: steps on which somebody stands are not carried away.
/// <code>LockWhileTaken.Of(this, steps, low, high);</code>
/// </summary>
public static class LockWhileTaken
{
    public static void Of(WFBehaviour owner, IHoldable? thing, params WFSocket?[] places)
    {
        if (thing.Live() is not { } locked) return;
        var hold = new Hold();
        foreach (var one in places) Sockets.Hear(owner, one, Look, Look);
        owner.AtEnd(hold.Release);
        Look(owner, null!);

        void Look(object sender, WFDraggableObject guest)
        {
            var isTaken = Array.Exists(places, static place => place.Live() is { Count: > 0 });
            if (isTaken == hold.IsOn) return;
            if (isTaken) hold.Take(locked);
            else hold.Release();
        }
    }
}
