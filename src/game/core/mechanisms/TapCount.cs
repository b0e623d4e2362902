namespace Wrenfold.Core;

/// <summary>
/// Something happens at every so many taps. The owner may keep the count in a field that is saved.
/// <code>_ = new TapCount(this, keyboard, 3, () => screen = pictures.Next());</code>
/// </summary>
public sealed class TapCount
{
    readonly int needed;
    readonly float within;
    readonly Action reached;
    readonly Action<int>? counted;
    double last = double.PositiveInfinity;

    /// <param name="within">Seconds from one tap to the next; after a longer pause it counts anew.</param>
    /// <param name="count">Those of last evening.</param>
    /// <param name="counted">Told after each tap how many there are: 0 when they are complete.</param>
    public TapCount(WFBehaviour owner, IInput? input, int needed, Action reached, float within = float.PositiveInfinity, int count = 0, Action<int>? counted = null, TapMoment moment = TapMoment.Press)
    {
        (this.needed, this.reached, this.within, this.counted, Count) = (needed, reached, within, counted, count);
        Taps.Hear(owner, input, Add, moment);
    }

    public int Count { get; private set; }

    public void Reset() => Count = 0;

    public void Add()
    {
        if (Clock.Now - last > within) Count = 0;
        last = Clock.Now;
        var isReached = ++Count >= needed;
        if (isReached) Count = 0;
        counted?.Invoke(Count);
        if (isReached) reached();
    }
}
