namespace Wrenfold.Extensions;

/// <summary>
/// Fills the empty box in a machine with popcorn, a handful each second. A save finds it full.
/// <code>popping = new(this, place, on => humming.Set(on));
/// Taps.Hear(this, button, () => popping.Start(WFEPopcornBox.whatPopCornIsSelected.red, redHeap));</code>
/// </summary>
public sealed class PopcornRun
{
    const float Seconds = 5;
    const int Full = 5;

    readonly RComponent place;
    readonly WorkLock held;
    readonly WorkRun run;

    /// <param name="show">Sound, light and effects of a machine that works, or of one at rest.</param>
    public PopcornRun(WFBehaviour owner, RComponent place, Action<bool> show)
    {
        (this.place, held) = (place, new(owner));
        run = new(owner, Seconds, show, () =>
        {
            held.Release();
            Box = null;
        });
        for (var second = 0; second < Full; second++) run.At(second / Seconds, AddHandful);
        if (place.GetTarget<WFSocket>() is not { } socket) return;
        // In the machine it is sorted with that.
        Sockets.Hear(owner, socket, (_, box) => box.SortingGroup.Enabled = false, (_, box) => box.SortingGroup.Enabled = true);
    }

    /// <summary>The one that is being filled.</summary>
    public WFEPopcornBox? Box { get; private set; }

    public bool IsRunning => run.IsRunning;

    /// <summary>Whatever else stays untouchable meanwhile.</summary>
    public PopcornRun Locks(params IHoldable?[] things)
    {
        run.Locks(things);
        return this;
    }

    /// <summary>False, and nothing has changed, while it runs and without an empty box.</summary>
    /// <param name="heap">How popcorn of this colour looks in a box.</param>
    public bool Start(WFEPopcornBox.whatPopCornIsSelected color, Sprite? heap)
    {
        if (IsRunning || place.GetTarget<WFSocket>()?.FirstChild.Live() is not { } thing || thing.Object.First<WFEPopcornBox>() is not { currLevel: 0 } box) return false;
        Box = box;
        box.selectedPopcorn = color;
        if (box.popcorn.Live() is { } picture) picture.Sprite = heap;
        held.Take(thing.Physics.DraggableCollider);
        run.Start();
        return true;
    }

    void AddHandful()
    {
        if (Box.Live() is not { currLevel: < Full } box) return;
        box.popcornState(box.currLevel + 1);
        if (box.currLevel < Full) return;
        held.Release();
        var color = box.selectedPopcorn.ToString();
        foreach (var heap in box.Object.AllBelow<WFClickSpawner>())
            if (heap.Name.Contains(color, StringComparison.OrdinalIgnoreCase)) heap.SetCollider(true);
    }
}
