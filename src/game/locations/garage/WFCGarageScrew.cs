namespace Wrenfold.Custom;

/// <summary>A screwdriver or a saw: to the side and back.</summary>
public sealed class WFCGarageScrew : GarageHandTool
{
    const float Way = 0.1f, Time = 0.1f;

    protected override Steps InUse()
    {
        Move(0, new(Way, 0), Time);
        yield return Time;
        Move(0, Vector2.Zero, Time);
        yield return Time;
    }
}
