using System.Diagnostics;

namespace CrossPromo;

/// <summary>Lets many loads begin one after the other, so many milliseconds apart. Any thread may ask.</summary>
public sealed class TimeSlicer(int milliseconds)
{
    readonly Stopwatch _watch = Stopwatch.StartNew();
    readonly Lock _lock = new();
    long _topStack;

    public long ElapsedMilliseconds => _watch.ElapsedMilliseconds;

    public void Reset()
    {
        lock (_lock) _topStack = 0;
    }

    /// <summary>By a timer, which may be a little late.</summary>
    public async Task WaitDrifting(CancellationToken token = default)
    {
        var delay = Reserve(out var now) - now;
        if (delay >= 1) await Task.Delay((int)delay, token);
        token.ThrowIfCancellationRequested();
    }

    /// <summary>To the frame.</summary>
    public async Task WaitPerfect(CancellationToken token = default)
    {
        var end = Reserve(out _);
        while (ElapsedMilliseconds < end)
        {
            token.ThrowIfCancellationRequested();
            await MainThread.NextFrame();
        }
        token.ThrowIfCancellationRequested();
    }

    long Reserve(out long now)
    {
        lock (_lock)
        {
            now = ElapsedMilliseconds;
            return _topStack = Math.Max(_topStack + milliseconds, now);
        }
    }
}
