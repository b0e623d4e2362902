namespace Wrenfold.Custom;

/// <summary>A spray can. The longer it is held on a car, the faster that takes its colour.</summary>
public sealed class WFCGaragePaint : WFBehaviour
{
    const float Step = 0.001f;

    public Color color = Color.White;

    /// <summary>Where the paint comes out.</summary>
    public SceneObject? point;
    public WFEInstantiateParticleSystem? ps;

    float t;

    protected override void Started()
    {
        if (!Fill<WFDraggableObject>(out var can)) return;
        Touches.Hear(this, can, down: (_, _) => t = 0);
        CarTool.OnBody<WFCGarageCarColor>(this, point).Enter(_ => ps.Live()?.Set(true)).Hold(Paint).Leave(_ => ps.Live()?.Set(false));
    }

    void Paint(WFCGarageCarColor car)
    {
        car.color = car.color + (color - car.color) * MathF.Min(1, t);
        car.UpdateColor();
        t += Step;
    }
}
