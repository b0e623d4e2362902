namespace Wrenfold.Engine;

/// <summary>Runs along with one state of the animator on the same object.</summary>
public abstract class StateStep : Component
{
    /// <summary>The name of the state.</summary>
    public string State = "";

    protected internal virtual void Entered(AnimatorComponent animator) { }

    protected internal virtual void Updated(AnimatorComponent animator) { }

    protected internal virtual void Left(AnimatorComponent animator) { }
}
