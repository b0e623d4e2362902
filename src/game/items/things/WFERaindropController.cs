/*
 * Repeats one cycle for as long as its calls run: each DropRain lets one drop fall, and the turn
 * after the last one gathers them all here again, hidden. Begin first waits until the list's first
 * reference is assigned, then collects the drops and starts the timer.
 */
namespace Wrenfold.Extensions;

/// <summary>Lets its drops fall from the ceiling, one after the other, and gathers them when all have fallen.</summary>
public sealed class WFERaindropController : WFBehaviour
{
    const int ShortestPause = 2, LongestPause = 4, Order = 500;

    public List<RObject> rainRCompList = [];

    readonly List<WFERainDrop> rainDrops = [];
    int current;

    protected override void Started()
    {
        SaveCare.Of(this).Settle(() => Gather(shown: true)).Resume(() => Gather(shown: false));
        Run(Begin());
    }

    Steps Begin()
    {
        while (!rainRCompList[0].IsAssigned()) yield return Wait.Frame;
        foreach (var one in rainRCompList)
            if (one.Target?.First<WFERainDrop>() is { } drop) rainDrops.Add(drop);
        Gather(shown: false);
        NextLater();
    }

    /// <summary>
    /// The upper bound is exclusive, so the added 1 makes the pause 2, 3 or 4.
    /// </summary>
    void NextLater() => CallLater(nameof(DropRain), Chance.Int(ShortestPause, LongestPause + 1));

    public void DropRain()
    {
        // With three drops, three calls let one fall each and the fourth gathers them. A drop that
        // no longer lives still uses up its turn.
        if (current < rainDrops.Count)
        {
            if (rainDrops[current].Live() is { } drop) drop.Fall();
            current++;
        }
        else
        {
            current = 0;
            Gather(shown: false);
        }
        NextLater();
    }

    void Gather(bool shown)
    {
        foreach (var drop in rainDrops)
        {
            if (drop.Live()?.GetObject<WFDraggableObject>() is not { } thing) continue;
            thing.Physics.Kinematic = true;
            thing.Transform.Put(Transform);
            thing.LocalPosition = Vector2.Zero;
            thing.Active = shown;
            thing.UpdateSorting(Order, SpriteLayer.S_INTERACTIVE);
            if (thing.Physics.DraggableCollider is { } touched) touched.Enabled = false;
        }
    }
}
