namespace Wrenfold.Extensions;

/// <summary>
/// What goes with the things of a spawner: how they look when they come out, what shows how many are left, the button that
/// asks for one.
/// <code>tickets = HandOut.Of(this, spawner)?.OnOut(ticket => ticket.LocalRotation = 90).WhenEmpty(empty => sign.Active = empty);</code>
/// </summary>
public sealed class HandOut
{
    readonly WFBehaviour owner;
    readonly WFSpawnerBase spawner;
    WFDraggableObject? last;

    HandOut(WFBehaviour owner, WFSpawnerBase spawner)
    {
        (this.owner, this.spawner) = (owner, spawner);
        OnOut(item => last = item);
    }

    /// <summary>None without a spawner.</summary>
    public static HandOut? Of(WFBehaviour owner, WFSpawnerBase? spawner) => spawner.Live() is { } known ? new(owner, known) : null;

    /// <summary>For each thing that comes out, when it is in its place. After a change of its picture call its <c>Physics.Refit()</c>.</summary>
    public HandOut OnOut(Action<WFDraggableObject> step)
    {
        WFBehaviour.DelegateDraggable hear = (_, item) => step(item);
        spawner.OnDraggableSpawned += hear;
        owner.AtEnd(() => spawner.OnDraggableSpawned -= hear);
        return this;
    }

    /// <summary>For each one that is back and waits again. Only who joins in <c>Created</c> hears of those that come home from other places.</summary>
    public HandOut OnBack(Action<WFBehaviour> step)
    {
        WFBehaviour.DelegateObject hear = (_, item) => step(item);
        spawner.OnDraggableAdded += hear;
        owner.AtEnd(() => spawner.OnDraggableAdded -= hear);
        return this;
    }

    /// <summary>Told now, when the last one has come out, and when there is one again.</summary>
    public HandOut WhenEmpty(Action<bool> step)
    {
        WFBehaviour.Delegate empty = _ => step(true), again = _ => step(false);
        spawner.OnRanOutOfItems += empty;
        spawner.OnHaveItemsAgain += again;
        owner.AtEnd(() =>
        {
            spawner.OnRanOutOfItems -= empty;
            spawner.OnHaveItemsAgain -= again;
        });
        step(spawner.AvailItemsCount == 0);
        return this;
    }

    /// <summary>One thing without a tap on the spawner. None, and nothing has changed, when none is left or there is no room.</summary>
    public WFDraggableObject? Ask() => spawner.Live()?.GenerateNewItem() == true ? last : null;
}
