/*
 * Gives SocketPose the same angle for whatever the socket holds, and no place.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>What hangs here leans.</summary>
public sealed class WFCBeautyContestSocketRotation : WFBehaviour
{
    public float rotationInSocket;

    protected override void Started() => SocketPose.In(this, Object.First<WFSocket>(), _ => new(Angle: rotationInSocket));
}
