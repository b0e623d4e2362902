using System.Collections.Concurrent;

namespace Wrenfold.Core;

/// <summary>Runs in a frame of the main thread what any thread hands over, in that order.</summary>
public sealed class ActionQueueRunner : Behaviour
{
    static readonly ConcurrentQueue<Action> actions = [];
    static ActionQueueRunner? instance;

    static ActionQueueRunner() => World.Ended += actions.Clear;

    /// <summary>Makes the runner, which survives every change of scene, unless there is one.</summary>
    public static void CheckInstance()
    {
        if (instance.Live() != null) return;
        var holder = new SceneObject(nameof(ActionQueueRunner));
        Scenes.KeepAlive(holder);
        instance = holder.Add<ActionQueueRunner>();
    }

    public static void Add(Action action) => actions.Enqueue(action);

    /// <summary>What an action adds still runs in this frame. One that fails leaves the rest for the next.</summary>
    protected override void Frame()
    {
        while (actions.TryDequeue(out var action)) action();
    }
}
