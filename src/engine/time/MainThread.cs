using System.Collections.Concurrent;

namespace Wrenfold.Engine;

/// <summary>Work that other threads hand over. Awaited tasks of the game go on here too, at the beginning of a frame.</summary>
public static class MainThread
{
    sealed class Context : SynchronizationContext
    {
        public override void Post(SendOrPostCallback work, object? state) => MainThread.Post(() => work(state));
        public override SynchronizationContext CreateCopy() => this;
    }

    static readonly Context context = new();
    static readonly ConcurrentQueue<Action> queue = [];

    /// <summary>Makes the calling thread the one that runs the game.</summary>
    public static void Claim() => SynchronizationContext.SetSynchronizationContext(context);

    /// <summary>May be called from any thread.</summary>
    public static void Post(Action work) => queue.Enqueue(work);

    /// <summary>For tasks of the game: ends at the beginning of the next frame.</summary>
    public static Task NextFrame()
    {
        var frame = new TaskCompletionSource();
        Post(frame.SetResult);
        return frame.Task;
    }

    internal static void Run()
    {
        // Work that queues more work leaves that for the next frame.
        for (var left = queue.Count; left > 0 && queue.TryDequeue(out var work); left--)
        {
            try
            {
                work();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    internal static void Reset() => queue.Clear();
}
