namespace Wrenfold.Engine;

/// <summary>
/// Takes components through their lives. In one batch (a scene, a copy, a tree that is shown) all are created before
/// the first is switched on, and all are switched on before the first starts.
/// </summary>
static class LifeCycle
{
    static readonly Stack<List<Component>> spareLists = [];
    static readonly StepList<FrameStep> frames = new();
    static readonly StepList<LateFrameStep> lateFrames = new();
    static readonly StepList<PhysicsStep> physicsSteps = new();
    static List<Behaviour> waiting = [];
    static List<Behaviour> starting = [];
    static int lastOrder;

    /// <summary>Brings an object and all below it in line with the switches at and above it.</summary>
    internal static void Refresh(SceneObject root)
    {
        if (root.IsRemoved) return;
        var shown = root.Active && root.Scene != null && (root.Parent?.IsShown ?? true);
        if (shown == root.IsShown) return;
        if (shown) Show(root);
        else Hide(root);
    }

    /// <summary>Shows the top objects of a new scene as one batch.</summary>
    internal static void ShowAll(List<Transform> tops)
    {
        var batch = Borrow();
        foreach (var top in tops)
            if (top.Object.Active) Gather(top.Object, batch);
        WakeUp(batch);
    }

    /// <summary>Ends a scene: the manager is switched off first and told there, while all others are still around.</summary>
    internal static void EndAll(List<Transform> tops)
    {
        var batch = Borrow();
        foreach (var top in tops) GatherAll(top.Object, batch);
        foreach (var part in batch)
            if (part is Behaviour { Rank: 0, IsOn: true } manager) SwitchOff(manager);
        GiveBack(batch);
        while (tops.Count > 0) tops[^1].Object.RemoveNow();
    }

    static void Show(SceneObject root)
    {
        var batch = Borrow();
        Gather(root, batch);
        WakeUp(batch);
    }

    /// <summary>Wakes what was added to an object that shows, and nothing else on it: that may still wait for the rest of its batch.</summary>
    internal static void WakeAdded(SceneObject thing, int first)
    {
        var batch = Borrow();
        for (var i = first; i < thing.PartCount; i++)
        {
            batch.Add(thing.Part(i));
            if ((thing.Part(i).Hears & StepKinds.Triggers) != 0) Contacts.ListenerCame(thing);
        }
        WakeUp(batch);
    }

    static void WakeUp(List<Component> batch)
    {
        // The manager of a scene comes first: all others join its lists in their own creation.
        for (var i = 0; i < batch.Count; i++)
            if (batch[i].Rank == 0) Create(batch[i]);
        for (var i = 0; i < batch.Count; i++) Create(batch[i]);
        for (var i = 0; i < batch.Count; i++)
            if (batch[i] is Behaviour behaviour) SwitchChanged(behaviour);
        GiveBack(batch);
    }

    static void Gather(SceneObject thing, List<Component> batch)
    {
        thing.IsShown = true;
        batch.AddRange(thing.Parts);
        foreach (var child in thing.Transform.Children)
            if (child.Object.Active) Gather(child.Object, batch);
    }

    static void Create(Component part)
    {
        if ((part.Life & Life.Created) != 0 || part.IsRemoved) return;
        part.Life |= Life.Created;
        part.Order = ++lastOrder;
        try
        {
            part.Created();
        }
        catch (Exception error)
        {
            Log.Exception(error, part);
        }
    }

    static void Hide(SceneObject root)
    {
        var batch = Borrow();
        GatherShown(root, batch);
        for (var i = 0; i < batch.Count; i++)
        {
            if (batch[i].Running > 0) Routines.StopAll(batch[i]);
            if (batch[i] is Behaviour behaviour) SwitchChanged(behaviour);
        }
        GiveBack(batch);
    }

    static void GatherShown(SceneObject thing, List<Component> batch)
    {
        if (!thing.IsShown) return;
        thing.IsShown = false;
        batch.AddRange(thing.Parts);
        foreach (var child in thing.Transform.Children) GatherShown(child.Object, batch);
    }

    /// <summary>Compares what a behaviour is with what it should be, and calls its step if that differs.</summary>
    internal static void SwitchChanged(Behaviour behaviour)
    {
        if ((behaviour.Life & Life.Created) == 0 || behaviour.IsRemoved) return;
        var on = behaviour.Enabled && behaviour.Object.IsShown;
        if (on == behaviour.IsOn) return;
        if (!on)
        {
            SwitchOff(behaviour);
            return;
        }
        behaviour.Life |= Life.On;
        try
        {
            behaviour.SwitchedOn();
        }
        catch (Exception error)
        {
            Log.Exception(error, behaviour);
        }
        if (!behaviour.IsOn) return;
        if ((behaviour.Life & Life.Started) != 0) JoinFrames(behaviour);
        else if ((behaviour.Life & Life.WaitsToStart) == 0)
        {
            behaviour.Life |= Life.WaitsToStart;
            waiting.Add(behaviour);
        }
    }

    /// <summary>Starts what waits, by rank. What comes up meanwhile starts in the next frame.</summary>
    internal static void RunStarts()
    {
        if (waiting.Count == 0) return;
        (waiting, starting) = (starting, waiting);
        starting.Sort(static (a, b) => a.Rank != b.Rank ? a.Rank - b.Rank : a.Order - b.Order);
        foreach (var behaviour in starting)
        {
            behaviour.Life &= ~Life.WaitsToStart;
            if (!behaviour.IsOn || behaviour.IsRemoved) continue;
            behaviour.Life |= Life.Started;
            try
            {
                behaviour.Started();
            }
            catch (Exception error)
            {
                Log.Exception(error, behaviour);
            }
            JoinFrames(behaviour);
        }
        starting.Clear();
    }

    static void JoinFrames(Behaviour behaviour)
    {
        var steps = ClassTable.Of(behaviour.GetType()).Steps;
        if ((steps & StepKinds.Frame) != 0) frames.Join(behaviour, Life.InFrames);
        if ((steps & StepKinds.LateFrame) != 0) lateFrames.Join(behaviour, Life.InLateFrames);
        if ((steps & StepKinds.PhysicsStep) != 0) physicsSteps.Join(behaviour, Life.InPhysicsSteps);
    }

    internal static void RunFrames() => frames.Run(Life.InFrames);

    internal static void RunLateFrames() => lateFrames.Run(Life.InLateFrames);

    internal static void RunPhysicsSteps() => physicsSteps.Run(Life.InPhysicsSteps);

    internal static void RemoveObject(SceneObject root)
    {
        Hide(root);
        var batch = Borrow();
        GatherAll(root, batch);
        for (var i = 0; i < batch.Count; i++) CallRemoved(batch[i]);
        var parent = root.Parent;
        foreach (var part in batch)
        {
            part.IsRemoved = part.Object.IsRemoved = true;
            // Besides the top this is what has moved elsewhere on the way.
            if (part is Transform { Parent: not { IsRemoved: true } } top) top.Detach();
        }
        GiveBack(batch);
        parent?.HierarchyChanged();
    }

    static void GatherAll(SceneObject thing, List<Component> batch)
    {
        batch.AddRange(thing.Parts);
        foreach (var child in thing.Transform.Children) GatherAll(child.Object, batch);
    }

    internal static void RemoveComponent(Component part)
    {
        if (part is Transform) throw new InvalidOperationException($"{part.Object.Path} cannot lose its transform.");
        CallRemoved(part);
        part.IsRemoved = true;
        part.Object.Parts.Remove(part);
    }

    static void SwitchOff(Behaviour behaviour)
    {
        behaviour.Life &= ~Life.On;
        try
        {
            behaviour.SwitchedOff();
        }
        catch (Exception error)
        {
            Log.Exception(error, behaviour);
        }
    }

    /// <summary>Switches it off first, also when a step of another one has just shown it again.</summary>
    static void CallRemoved(Component part)
    {
        if (part.IsRemoved) return;
        if (part.Running > 0) Routines.StopAll(part);
        if (part is Behaviour { IsOn: true } behaviour) SwitchOff(behaviour);
        if ((part.Life & Life.Created) == 0) return;
        part.Life = Life.None;
        try
        {
            part.Removed();
        }
        catch (Exception error)
        {
            Log.Exception(error, part);
        }
        part.End();
    }

    internal static void Reset()
    {
        frames.Clear();
        lateFrames.Clear();
        physicsSteps.Clear();
        waiting.Clear();
    }

    // Batches nest, since creation steps show and copy further trees.
    static List<Component> Borrow() => spareLists.TryPop(out var list) ? list : [];

    static void GiveBack(List<Component> list)
    {
        list.Clear();
        spareLists.Push(list);
    }
}
