namespace Wrenfold.Custom;

/// <summary>Where the funnel for petrol sits on a car.</summary>
public sealed class WFCGarageGassFunellSocket : WFBehaviour
{
    /// <summary>Shows that a funnel belongs here, until one comes.</summary>
    public SceneObject? col;
    public WFCGarageGasFillUp? fill;

    protected override void Started() => Sockets.Hear(this, Object.First<WFSocket>(), Clear);

    void Clear(object sender, WFDraggableObject funnel) => col.Live()?.First<SpriteDisplay>()?.Sprite = null;
}
