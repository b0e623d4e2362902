namespace Wrenfold.Extensions;

/// <summary>
/// What can be used only while something is open, or only while it is shut: the shelf behind a door, the button of a full
/// machine. It holds things back and leaves their own switches alone, so that no save keeps them locked.
/// <code>gate = new StateGate(this).WhenOpen(shelf).WhenShut(buttonCollider).Follow(doorFrames);</code>
/// </summary>
public sealed class StateGate
{
    readonly WFBehaviour owner;
    readonly Hold hold = new();
    readonly List<IHoldable> whenOpen = [], whenShut = [];
    readonly List<WFSocket> behind = [];
    Action<bool>? changed;

    public StateGate(WFBehaviour owner, bool isOpen = false)
    {
        (this.owner, IsOpen) = (owner, isOpen);
        owner.AtEnd(hold.Release);
    }

    public bool IsOpen { get; private set; }

    /// <summary>Usable while it is open. Of a place also all that lies in it, whenever it came there.</summary>
    public StateGate WhenOpen(params ReadOnlySpan<IHoldable?> things)
    {
        foreach (var one in things)
        {
            if (one.Live() is not { } thing) continue;
            whenOpen.Add(thing);
            if (thing is not WFSocket place) continue;
            behind.Add(place);
            foreach (var lying in place.DraggablesList) FollowIntoTray(lying, true);
            Sockets.Hear(owner, place, Come, Leave);
            owner.AtEnd(() =>
            {
                foreach (var lying in place.DraggablesList) FollowIntoTray(lying, false);
            });
        }
        Apply();
        return this;
    }

    /// <summary>Boards behind a door: while it is shut, what is let go before them stays in sight.</summary>
    public StateGate Before(params SceneObject?[] boards)
    {
        owner.Run(Begin());
        return this;

        Steps Begin()
        {
            // What stands there comes to rest first.
            yield return Wait.Frame;
            foreach (var board in boards) WhenOpen(board.Live()?.First<Collider>());
        }
    }

    public StateGate WhenShut(params ReadOnlySpan<IHoldable?> things)
    {
        foreach (var thing in things)
            if (thing.Live() != null) whenShut.Add(thing!);
        Apply();
        return this;
    }

    /// <summary>Whatever else follows from it: pictures, sounds. Told now and at each change.</summary>
    public StateGate Then(Action<bool> step)
    {
        changed += step;
        step(IsOpen);
        return this;
    }

    public void Set(bool open)
    {
        if (open == IsOpen) return;
        IsOpen = open;
        Apply();
        changed?.Invoke(open);
    }

    /// <summary>A door that is drawn in frames: open from its last frame on, shut from its first one on.</summary>
    public StateGate Follow(ObjectFrames? door)
    {
        if (door.Live() is not { } frames) return this;
        FrameEnds.Hear(owner, frames, last: _ => Set(true), first: _ => Set(false));
        // One that moves is still what it was before.
        Set(frames.isPlaying ? frames.inverse : frames.index > 0);
        return this;
    }

    /// <summary>A place counts as open while it holds something that counts.</summary>
    public StateGate Follow(WFSocket? content, Predicate<WFDraggableObject>? test = null)
    {
        WhileHeld.In(owner, content, _ => Set(true), _ => Set(false), test);
        return this;
    }

    void Come(object sender, WFDraggableObject thing)
    {
        FollowIntoTray(thing, true);
        Apply();
    }

    void Leave(object sender, WFDraggableObject thing)
    {
        FollowIntoTray(thing, false);
        Apply();
    }

    /// <summary>Whoever is shut in while the view is elsewhere waits in the tray, and can be taken from there.</summary>
    void FollowIntoTray(WFDraggableObject thing, bool follow)
    {
        if (thing.Live()?.Object.First<Creature>() is not { } guest) return;
        guest.OnBecameInvisible -= GuestMoved;
        guest.OnBecameVisible -= GuestMoved;
        if (!follow) return;
        guest.OnBecameInvisible += GuestMoved;
        guest.OnBecameVisible += GuestMoved;
    }

    void GuestMoved(object sender) => Apply();

    /// <summary>Also what lies on it, such as the food on a plate, and the places there.</summary>
    void Shut(WFDraggableObject thing)
    {
        foreach (var part in thing.Object.AllBelow<Collider>(inactiveToo: true))
            if (part.IsTrigger) hold.Take(part);
    }

    void Apply()
    {
        hold.Release();
        foreach (var thing in IsOpen ? whenShut : whenOpen)
            if (thing.Live() != null) hold.Take(thing);
        if (IsOpen) return;
        foreach (var place in behind)
            if (place.Live() != null)
                foreach (var thing in place.DraggablesList)
                    if (thing.Live()?.Object.First<Creature>()?.IsInMenu() != true) Shut(thing);
    }
}
