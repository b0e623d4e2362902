namespace Wrenfold.Core;

/// <summary>
/// A door, drawer, lid, pane or curtain: one or more leaves that are shut or open, and move from one to the other. Turned
/// back on the way they go back from where they are. A save, and whoever comes back, finds them where they were going.
/// <code>door = new TwoPlaces(this, open, 0.5f, turned: now => open = now).Slide(leaf, shutAt, openAt);
/// Taps.Hear(this, button, door.Toggle);</code>
/// </summary>
public sealed class TwoPlaces
{
    readonly WFBehaviour owner;
    readonly float time, shutTime, shutsAfter;
    readonly Ease ease;
    readonly Action<bool>? turned, reached;
    readonly List<Leaf> leaves = [];
    readonly WorkLock work;
    IHoldable?[] locked = [];
    Routine? run, waiting;
    int turn;

    /// <param name="isOpen">How it was left: a saved field, which <paramref name="turned"/> sets.</param>
    /// <param name="time">Seconds for one way.</param>
    /// <param name="turned">It begins to open or to shut, for whatever reason: the place for its sound.</param>
    /// <param name="reached">It has come to its end.</param>
    /// <param name="shutsAfter">Seconds that it stays open; 0 for as long as nobody shuts it.</param>
    /// <param name="shutTime">Seconds for the way back, if that takes another time.</param>
    public TwoPlaces(WFBehaviour owner, bool isOpen, float time, Ease ease = Ease.Linear, Action<bool>? turned = null, Action<bool>? reached = null, float shutsAfter = 0, float shutTime = 0)
    {
        (this.owner, IsOpen, this.time, this.ease, this.turned, this.reached, this.shutsAfter) = (owner, isOpen, time, ease, turned, reached, shutsAfter);
        this.shutTime = shutTime > 0 ? shutTime : time;
        work = new(owner);
        SaveCare.Of(owner).Settle(Finish);
        owner.AtEnd(() => waiting?.Stop());
        WaitToShut();
    }

    /// <summary>Open, or opening.</summary>
    public bool IsOpen { get; private set; }

    public bool IsMoving => run is { HasEnded: false };

    /// <summary>A leaf that slides, in the measures of its parent; the depth stays.</summary>
    public TwoPlaces Slide(Transform? leaf, Vector2 shut, Vector2 open) => Add(leaf, Kind.Place, shut, open);

    /// <summary>A leaf that slides between two things that mark its places. They do not move with it.</summary>
    public TwoPlaces Slide(Transform? leaf, Transform shut, Transform open)
    {
        if (leaf.Live() is not { } known) return this;
        return Slide(known, Near(shut.Position), Near(open.Position));

        Vector2 Near(Vector3 place) => (known.Parent is { } parent ? parent.ToLocal(place) : place).Flat();
    }

    /// <summary>A leaf that content puts to its place, and that slides so far. Only for a state that is saved: an open one is taken to stand at its end.</summary>
    public TwoPlaces SlideBy(Transform? leaf, Vector2 way)
    {
        if (leaf.Live() is not { } known) return this;
        var shut = known.LocalPosition.Flat() - (IsOpen ? way : Vector2.Zero);
        return Slide(leaf, shut, shut + way);
    }

    /// <summary>A leaf that turns, in degrees, just as far as the numbers say.</summary>
    public TwoPlaces Turn(Transform? leaf, float shut, float open) => Add(leaf, Kind.Angle, new(shut, 0), new(open, 0));

    public TwoPlaces Scale(Transform? leaf, Vector2 shut, Vector2 open) => Add(leaf, Kind.Scale, shut, open);

    /// <summary>Nobody can use these while it moves: its button, the place behind it.</summary>
    public TwoPlaces Locks(params IHoldable?[] things)
    {
        locked = things;
        return this;
    }

    public void Toggle() => Set(!IsOpen);

    public void Open() => Set(true);

    public void Shut() => Set(false);

    public void Set(bool open, bool atOnce = false)
    {
        waiting?.Stop();
        if (open != IsOpen)
        {
            IsOpen = open;
            foreach (var leaf in leaves) leaf.Begin();
            turn++;
            run?.Stop();
            turned?.Invoke(open);
            if (owner.Object.IsShown && !atOnce)
            {
                run = owner.Run(Move(turn));
                if (locked.Length > 0 && IsMoving) work.Until(run, locked);
            }
            else Arrive();
        }
        else if (atOnce) Finish();
        WaitToShut();
    }

    /// <summary>To the end of its way at once.</summary>
    public void Finish() => run?.Stop();

    TwoPlaces Add(Transform? leaf, Kind kind, Vector2 shut, Vector2 open)
    {
        if (leaf.Live() == null) return this;
        var added = new Leaf(leaf!, kind, shut, open);
        added.Put(IsOpen);
        leaves.Add(added);
        return this;
    }

    Steps Move(int mine)
    {
        var seconds = IsOpen ? time : shutTime;
        try
        {
            for (var share = 0f; share < 1;)
            {
                foreach (var leaf in leaves) leaf.Show(IsOpen, ease.At(share));
                yield return Wait.Frame;
                share = seconds > 0 ? MathF.Min(1, share + Clock.FrameTime / seconds) : 1;
            }
        }
        finally
        {
            if (mine == turn) Arrive();
        }
    }

    void Arrive()
    {
        foreach (var leaf in leaves) leaf.Put(IsOpen);
        reached?.Invoke(IsOpen);
    }

    /// <summary>On the game manager, since nobody may be looking when it is time.</summary>
    void WaitToShut()
    {
        if (IsOpen && shutsAfter > 0) waiting = WFGameManager.Instance?.Run(ShutLater());
    }

    Steps ShutLater()
    {
        yield return shutsAfter;
        Shut();
    }

    enum Kind { Place, Angle, Scale }

    sealed class Leaf(Transform thing, Kind kind, Vector2 shut, Vector2 open)
    {
        Vector2 from, value;

        public void Begin() => from = value;

        public void Put(bool isOpen) => Show(isOpen, 1);

        public void Show(bool isOpen, float share)
        {
            var to = isOpen ? open : shut;
            value = share == 1 ? to : Maths.Blend(from, to, share);
            if (thing.Live() == null) return;
            if (kind == Kind.Place) thing.LocalPosition = value.At(thing.LocalPosition.Z);
            else if (kind == Kind.Angle) thing.LocalAngles = thing.LocalAngles with { Z = value.X };
            else thing.LocalScale = value.At(thing.LocalScale.Z);
        }
    }
}
