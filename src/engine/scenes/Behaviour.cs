namespace Wrenfold.Engine;

/// <summary>A component that can be switched off and has steps of its own in each frame.</summary>
public abstract class Behaviour : Component
{
    bool enabled = true;

    [Stored, Unsaved]
    public virtual bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            LifeCycle.SwitchChanged(this);
        }
    }

    /// <summary>Switched on, on an object that shows.</summary>
    public bool IsOn => (Life & Life.On) != 0;

    /// <summary>Each time it becomes active and enabled; the first time before <see cref="Started"/>.</summary>
    protected internal virtual void SwitchedOn() { }

    /// <summary>Each time it stops being active and enabled, also before removal.</summary>
    protected internal virtual void SwitchedOff() { }

    /// <summary>Once, at the beginning of a later frame, when content and callers have set its fields.</summary>
    protected internal virtual void Started() { }

    protected internal virtual void Frame() { }

    protected internal virtual void LateFrame() { }

    protected internal virtual void PhysicsStep() { }

    /// <summary>Something solid has run into a collider of this object or of its body.</summary>
    protected internal virtual void ContactBegan(Contact contact) { }

    /// <summary>In each physics step after that, also while both rest.</summary>
    protected internal virtual void ContactLasts(Contact contact) { }

    protected internal virtual void ContactEnded(Contact contact) { }

    /// <summary>
    /// The layers whose colliders the next three tell of. In a crowded room each thing touches hundreds of others: one that
    /// minds only some says so here, once for its class.
    /// </summary>
    protected internal virtual LayerBits TriggerLayersHeard => LayerBits.All;

    /// <summary>Another collider has come into touch with one of this object or of its body, and one of the two is a trigger.</summary>
    protected internal virtual void TriggerBegan(Collider other) { }

    /// <summary>In each physics step after that.</summary>
    protected internal virtual void TriggerLasts(Collider other) { }

    protected internal virtual void TriggerEnded(Collider other) { }

    /// <summary>The app went to the background, or came back.</summary>
    protected internal virtual void AppPaused(bool paused) { }

    protected internal virtual void AppFocused(bool focused) { }

    /// <summary>The system asks the app to end.</summary>
    protected internal virtual void QuitRequested() { }
}
