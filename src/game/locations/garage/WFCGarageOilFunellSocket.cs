namespace Wrenfold.Custom;

/// <summary>The oil of a car, and where the funnel for it sits.</summary>
public sealed class WFCGarageOilFunellSocket : WFBehaviour
{
    public bool oil;
    public WFCGarageCarRepairTool? car;

    protected override void Started()
    {
        car = car.Live() ?? Object.FirstAbove<WFCGarageCarRepairTool>();
        Sockets.Hear(this, Object.First<WFSocket>(), Clear);
    }

    /// <summary>The first child shows that a funnel belongs here.</summary>
    void Clear(object sender, WFDraggableObject funnel) => Transform.Children[0].Object.First<SpriteDisplay>()?.Sprite = null;
}
