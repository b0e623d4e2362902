namespace Wrenfold.Custom.Street;

/// <summary>Whoever sits there is larger, or smaller.</summary>
public sealed class WFCStreetWaitingRoomStairSit : WFBehaviour, IRiderSize
{
    public float scale = 1;

    float? IRiderSize.RiderSize => scale;

    protected override void Started() => SocketPose.In(this, Object.First<WFSocket>(), _ => new(Scale: new(scale)));
}
