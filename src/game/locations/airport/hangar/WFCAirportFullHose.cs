namespace Wrenfold.Custom.Airport;

/// <summary>The nozzle of the hose: it sprays while a finger holds it, goes only so far, and comes back when it is let go.</summary>
public sealed class WFCAirportFullHose : WFInteractive
{
    const float BackTime = 0.5f, Sag = 0.25f;

    /// <summary>The corners of the box that it stays in.</summary>
    public Transform? minPoints, maxPoints;
    public WFEInstantiateParticleSystem? ps;

    /// <summary>From where it hangs.</summary>
    public Transform? mouth;
    public LineDisplay? hose;

    SaggingLine? line;

    protected override void Started()
    {
        line = new(hose, mouth, Transform) { Least = 0, Most = 1, Sag = Sag };
        DragLimits.On(this, Object.First<IInput>(), DragLimits.Between(minPoints!, maxPoints!));
        SaveCare.Of(this).Settle(() => Transform.Position = mouth!.Position);
    }

    protected override void LateFrame() => line?.Follow();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        Glide.Stop(this);
        ps.Live()?.Set(true);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        ps.Live()?.Set(false);
        Glide.LocalPlace(this, Object, mouth!.LocalPosition.Flat(), BackTime);
    }
}
