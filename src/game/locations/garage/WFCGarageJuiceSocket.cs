namespace Wrenfold.Custom;

/// <summary>A holder in which drinks lean.</summary>
public sealed class WFCGarageJuiceSocket : WFBehaviour
{
    const float Angle = 40;

    protected override void Started() => SocketPose.In(this, Object.First<WFSocket>(), static _ => new(Angle: Angle));
}
