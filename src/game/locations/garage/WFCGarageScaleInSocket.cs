namespace Wrenfold.Custom;

/// <summary>Shows what it holds in a size of its own.</summary>
public sealed class WFCGarageScaleInSocket : WFBehaviour
{
    public Vector3 scale = Vector3.One;

    protected override void Started() => SocketPose.In(this, Object.First<WFSocket>(), _ => new(Scale: scale.Flat()));
}
