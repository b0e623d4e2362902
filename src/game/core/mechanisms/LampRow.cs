namespace Wrenfold.Core;

/// <summary>
/// Lamps that blink, run or take turns, one rhythm at a time, until they are stopped or their owner ends.
/// <code>lamps = new(this, bulbs);
/// lamps.Chase(0.3f);</code>
/// </summary>
public sealed class LampRow
{
    readonly WFBehaviour owner;
    readonly int count;
    readonly Action<int, bool> light;
    Routine? rhythm;

    public LampRow(WFBehaviour owner, IReadOnlyList<SceneObject?> lamps) : this(owner, lamps.Count, Switching.Each(lamps)) { }

    public LampRow(WFBehaviour owner, IReadOnlyList<Behaviour?> lamps) : this(owner, lamps.Count, Switching.Each(lamps)) { }

    /// <param name="light">Lights or darkens the one with this index, by a colour or otherwise.</param>
    public LampRow(WFBehaviour owner, int count, Action<int, bool> light)
    {
        (this.owner, this.count, this.light) = (owner, count, light);
        owner.AtEnd(() => rhythm?.Stop());
    }

    public bool IsRunning => rhythm is { HasEnded: false };

    /// <summary>All of them, on and off.</summary>
    public void Blink(float on, float off) => Begin(Blinking(on, off));

    /// <summary>Every other one, then the rest.</summary>
    public void Alternate(float step) => Begin(Alternating(step));

    /// <summary>One after the other.</summary>
    /// <param name="gap">Seconds of darkness after each lamp.</param>
    /// <param name="pause">Seconds of darkness after the last one.</param>
    public void Chase(float step, float gap = 0, float pause = 0) => Begin(Chasing(step, gap, pause));

    /// <summary>They come on one by one until all are lit, and go out in the same order.</summary>
    /// <param name="full">Seconds that all of them stay lit beyond the last step.</param>
    /// <param name="empty">Seconds that all of them stay dark.</param>
    public void Fill(float step, float full = 0, float empty = 0) => Begin(Filling(step, full, empty));

    /// <summary>They flicker and stay lit, one after the other, as tubes do.</summary>
    public void Flicker(Action? then = null) => Begin(Flickering(then));

    /// <summary>Ends the rhythm; the lamps stay as they are.</summary>
    public void Stop() => rhythm?.Stop();

    /// <summary>Ends the rhythm with all of them lit or dark.</summary>
    public void Set(bool lit)
    {
        Stop();
        for (var i = 0; i < count; i++) light(i, lit);
    }

    /// <summary>On the game manager, since a row that was hidden for a while goes on.</summary>
    void Begin(Steps steps)
    {
        Set(false);
        if (count > 0 && owner.Live() != null) rhythm = WFGameManager.Instance?.Run(steps);
    }

    Steps Blinking(float on, float off)
    {
        while (true)
        {
            for (var i = 0; i < count; i++) light(i, true);
            yield return on;
            for (var i = 0; i < count; i++) light(i, false);
            yield return off;
        }
    }

    Steps Alternating(float step)
    {
        for (var lit = 0; ; lit = 1 - lit)
        {
            for (var i = 0; i < count; i++) light(i, i % 2 == lit);
            yield return step;
        }
    }

    Steps Chasing(float step, float gap, float pause)
    {
        while (true)
        {
            for (var i = 0; i < count; i++)
            {
                light(i, true);
                yield return step;
                light(i, false);
                if (gap > 0) yield return gap;
            }
            if (pause > 0) yield return pause;
        }
    }

    Steps Filling(float step, float full, float empty)
    {
        for (var lit = true; ; lit = !lit)
        {
            for (var i = 0; i < count; i++)
            {
                light(i, lit);
                yield return step;
            }
            if ((lit ? full : empty) is > 0 and var pause) yield return pause;
        }
    }

    Steps Flickering(Action? then)
    {
        const float Flash = 0.05f;
        for (var i = 0; i < count; i++)
        {
            for (var left = Chance.Int(1, 3); left > 0; left--)
            {
                light(i, true);
                yield return Flash;
                light(i, false);
                yield return Flash;
            }
            light(i, true);
        }
        then?.Invoke();
    }
}
