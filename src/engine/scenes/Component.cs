using System.Runtime.CompilerServices;

namespace Wrenfold.Engine;

/// <summary>One ability of a scene object.</summary>
public abstract class Component : EngineObject
{
    internal Life Life;

    /// <summary>Its place in the order in which components were created.</summary>
    internal int Order;

    /// <summary>How many routines run on it, so that hiding it needs no search.</summary>
    internal int Running;

    /// <summary>Which notices of contacts its class has something to do with.</summary>
    internal StepKinds Hears;

    /// <summary>The layers whose colliders it hears of when triggers meet.</summary>
    internal int TriggerLayers;

    List<Action>? endings;

    public SceneObject Object { get; internal set; }

    public Transform Transform => Object.Transform;

    public override string Name { get => Object.Name; set => Object.Name = value; }

    /// <summary>
    /// Which components are created and started before others of the same frame: 0 for the manager of a scene,
    /// whose steps come first in every phase, 1 for what gives things their size, 2 for what holds them, 3 for the
    /// reward pass, 4 for the rest.
    /// </summary>
    protected internal virtual int Rank => 4;

    /// <summary>Once, when the object first shows, inside the call that made or showed it.</summary>
    protected internal virtual void Created() { }

    /// <summary>Once, at removal or at the end of the scene; what it stands on is still there.</summary>
    protected internal virtual void Removed() { }

    /// <summary>
    /// At removal, after <see cref="Removed"/>. Whoever joins an event leaves it here, in the next line:
    /// <code>film.Ended += Rewind;
    /// AtEnd(() => film.Ended -= Rewind);</code>
    /// </summary>
    public void AtEnd(Action leave) => (endings ??= []).Add(leave);

    /// <summary>Lets a step join events, and hands back what leaves them again, be it before the end.</summary>
    public Action Joining(Action step)
    {
        var others = endings;
        endings = null;
        List<Action>? joined;
        try
        {
            step();
        }
        finally
        {
            joined = endings;
            endings = others;
        }
        var leave = () => Leave(ref joined);
        AtEnd(leave);
        return leave;
    }

    internal void End() => Leave(ref endings);

    /// <summary>One that fails keeps none of the others from leaving.</summary>
    void Leave(ref List<Action>? steps)
    {
        var leaving = steps;
        steps = null;
        if (leaving == null) return;
        foreach (var leave in leaving)
        {
            try
            {
                leave();
            }
            catch (Exception error)
            {
                Log.Exception(error, this);
            }
        }
    }

    /// <summary>Starts a routine: it runs at once up to its first wait, and ends when this object is hidden.</summary>
    public Routine Run(Steps steps, [CallerArgumentExpression(nameof(steps))] string name = "") => Routines.Start(this, steps, name);

    /// <summary>Stops the routines of this component that were started from the method of this name.</summary>
    public void Stop(string name) => Routines.Stop(this, name);

    public void StopAll() => Routines.StopAll(this);

    /// <summary>Calls a method by name after some seconds, even if the object is hidden by then.</summary>
    public void CallLater(string name, float seconds, params object?[] arguments) => DelayedCalls.Add(this, name, seconds, 0, arguments);

    public void CallEvery(string name, float first, float interval) => DelayedCalls.Add(this, name, first, interval, []);

    public void CancelCalls(string name) => DelayedCalls.Cancel(this, name);

    public void CancelCalls() => DelayedCalls.Cancel(this, null);

    public bool HasCalls(string name) => DelayedCalls.Has(this, name);

    /// <summary>Calls a method of this component by name; a routine is started on it.</summary>
    public object? Call(string name, params ReadOnlySpan<object?> arguments) => NamedCalls.Call(this, name, arguments);

    private protected override void TakeAway() => LifeCycle.RemoveComponent(this);
}

/// <summary>How far a component has come in its life.</summary>
[Flags]
enum Life : byte
{
    None = 0,
    Created = 1,
    On = 2,
    WaitsToStart = 4,
    Started = 8,
    InFrames = 16,
    InLateFrames = 32,
    InPhysicsSteps = 64,
}
