namespace Wrenfold.Custom.FireStation;

/// <summary>A windmill. On the roof there is always wind.</summary>
public sealed class WFCFireStationWindGen : WFBehaviour
{
    const float Round = 1.3f;

    /// <summary>Its sails.</summary>
    public Transform? windgen;

    protected override void Started() => new Spin(this, windgen, -360 / Round).Set(true);
}
