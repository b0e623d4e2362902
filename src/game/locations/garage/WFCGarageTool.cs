namespace Wrenfold.Custom;

/// <summary>A spanner or a hammer: it turns, and comes back faster.</summary>
public sealed class WFCGarageTool : GarageHandTool
{
    const float Angle = 36, Time = 0.5f, BackTime = 0.25f;

    protected override Steps InUse()
    {
        Turn(0, Angle, Time);
        yield return Time;
        Turn(0, 0, BackTime);
        yield return Time;
    }
}
