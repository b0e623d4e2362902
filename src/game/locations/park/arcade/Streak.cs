namespace Wrenfold.Custom;

/// <summary>Counts what succeeds in quick succession.</summary>
sealed class Streak(WFBehaviour owner)
{
    readonly OneRun timer = new(owner);

    public int Count { get; private set; }

    /// <param name="seconds">So long the streak waits for the next one.</param>
    public void Add(float seconds)
    {
        Count++;
        if (owner.Object.IsShown) timer.Start(End(seconds));
    }

    Steps End(float seconds)
    {
        yield return seconds;
        Count = 0;
    }
}
