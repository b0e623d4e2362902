namespace Wrenfold.Engine;

/// <summary>Something that a content machine on the same object does while it is in a certain state.</summary>
public abstract class MachineAction : Component
{
    /// <summary>The state in which it acts.</summary>
    public string State = "";

    /// <summary>The name of its machine, where an object has several.</summary>
    public string Of = "";

    public ContentMachine Machine { get; internal set; }

    /// <summary>When all actions of a state have finished, the machine gets the event "Finished".</summary>
    public bool IsFinished { get; internal set; }

    /// <summary>Once, before the machine enters its first state.</summary>
    protected internal virtual void SetUp() { }

    protected internal virtual void Entered() { }

    /// <summary>In each frame, until it has finished.</summary>
    protected internal virtual void Updated() { }

    protected internal virtual void Left() { }

    protected void Finish() => IsFinished = true;

    /// <summary>The machine's variable that this value stands for, or the value itself when it has no name.</summary>
    protected T? Linked<T>(T? value) where T : Variable => value is { Name.Length: > 0 } ? Machine.Find<T>(value.Name) ?? value : value;
}
