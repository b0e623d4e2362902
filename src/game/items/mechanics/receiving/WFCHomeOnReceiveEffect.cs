namespace Wrenfold.Custom;

/// <summary>Shows an effect for whatever a socket takes in, before it is there, afterwards, or both times.</summary>
public class WFCHomeOnReceiveEffect : WFBehaviour
{
    public enum Timing { BeforeReceive, AfterReceive, Both }

    public SceneObject? effect;

    /// <summary>It shows where content has it, and not at the thing.</summary>
    public bool useDefaultTransform;

    /// <summary>The thing is used up.</summary>
    public bool destroyMe;
    public Timing timing = Timing.AfterReceive;

    WFSocket? socket;

    protected override void Started()
    {
        if (!FillFromCildren(out socket))
        {
            WFCDebugLogDisplayer.OwnPrinter(Name + " WFCHomeOnReceiveEffect no socket found!", this);
            Enabled = false;
            return;
        }
        if (timing != Timing.AfterReceive) Sockets.Hear(this, socket, before: Socket_OnReceivedObject);
        if (timing != Timing.BeforeReceive) Sockets.Hear(this, socket, Socket_OnReceivedObject);
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (effect.Live() is { } shown) PassingCopy.Show(shown, useDefaultTransform ? Transform.ToWorld(shown.Transform.LocalPosition) : draggable.WorldPosition3, Object);
        if (destroyMe) draggable.DestroyMe();
    }
}
