namespace Wrenfold.Custom;

/// <summary>Small or big by turns, with a tap and with each thing that comes into its socket.</summary>
public sealed class WFCFrimble1OnClickScale : WFCHomeOnClickScale
{
    /// <summary>Kept for saves.</summary>
    public float cooldown;
    public RComponent additionalRSocket = new();
    public bool socketIsActive = true;
    float unlockTime;

    protected override void Started()
    {
        base.Started();
        SaveCare.Of(this).Refresh(_ => Shrink());
        RefWait.When(this, Bind, additionalRSocket);
    }

    /// <summary>Each day begins small.</summary>
    void Shrink()
    {
        increase = false;
        if (scalable.Live() is { } target) target.LocalScale = new(intervall.X);
    }

    void Bind() => Sockets.Hear(this, additionalRSocket.GetTarget<WFSocket>(), Socket_OnReceivedObject);

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (socketIsActive) Tapped(draggable.WorldPosition);
    }

    protected override void Tapped(Vector2 position) => Scale();

    /// <summary>A tap and an arrival in the same moment count once.</summary>
    public override void Scale()
    {
        if (Clock.Now <= unlockTime) return;
        unlockTime = Clock.Now;
        increase = !increase;
        base.Scale();
    }
}
