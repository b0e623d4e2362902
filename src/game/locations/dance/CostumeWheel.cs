namespace Wrenfold.Custom;

/// <summary>
/// Three sets of costumes that share one wheel. An open door shuts before the next set comes to the front, and opens again
/// after it. The owner keeps the index in a field that is saved.
/// </summary>
sealed class CostumeWheel
{
    const float Third = 120, Turning = 0.3f, Shutting = 0.3f, Pause = 0.4f, Settling = 0.15f, Morning = 1;

    readonly WFBehaviour owner;
    readonly IReadOnlyList<Transform?>[] sets;
    readonly RObject wheel;
    readonly Func<int, WFEDoor?> doorOf;
    readonly IHoldable?[] buttons;
    readonly WorkLock work;
    readonly OneRun run;
    int index;

    /// <param name="sets">Each list has one entry for each set; what belongs to a set comes and goes together.</param>
    /// <param name="doorOf">What hides this set while it changes.</param>
    public CostumeWheel(WFBehaviour owner, int index, RObject wheel, Func<int, WFEDoor?> doorOf, IHoldable?[] buttons, params IReadOnlyList<Transform?>[] sets)
    {
        (this.owner, this.index, this.wheel, this.doorOf, this.buttons, this.sets, work, run) = (owner, index, wheel, doorOf, buttons, sets, new(owner), new(owner));
        SaveCare.Of(owner).Settle(run.Stop);
        SaveCare.Of(owner).Refresh(_ => Show(), Morning);
        Turn(index, 0);
    }

    public bool IsChanging => run.IsRunning;

    public void Change(int from, int to)
    {
        index = to;
        work.For(Settling + Pause, buttons);
        Turn(to, Turning);
        run.Start(Changing(from, to));
    }

    Steps Changing(int from, int to)
    {
        var shut = doorOf(from) is { StandsOpen: true } open ? open : null;
        try
        {
            // What a finger has just let go comes to lie on its board.
            yield return Settling;
            if (shut != null)
            {
                work.For(Shutting + Pause, buttons);
                shut.Turn(false);
                yield return Shutting;
            }
            Show();
            if (shut != null) doorOf(to)?.Turn(true);
            shut = null;
            yield return Pause;
        }
        finally
        {
            // A save does not wait. The next set comes to the front afterwards.
            if (shut.Live() is { } shared && shared == doorOf(to)) shared.Turn(true, atOnce: true);
        }
    }

    void Show()
    {
        foreach (var parts in sets)
            for (var i = 0; i < parts.Count; i++)
                if (parts[i].Live() is { } part) part.Object.Active = i == index;
    }

    void Turn(int index, float seconds)
    {
        if (wheel.Target is { } turned) Glide.Angle(owner, turned, -Third * index, seconds, Ease.Linear);
    }
}
