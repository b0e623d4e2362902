/*
 * One use turns the jaws to 9 and -9 and back to 0. Each wait is as long as the turn before it, so
 * closing starts when opening is done, and the whole takes one second.
 */
namespace Wrenfold.Custom;

/// <summary>Pliers open and close their jaws.</summary>
public sealed class WFCGaragePliers : GarageHandTool
{
    const float Angle = 9, Time = 0.5f;

    /// <summary>The jaws.</summary>
    public SceneObject? left, right;

    protected override IEnumerable<SceneObject?> Parts => [left, right];

    protected override Steps InUse()
    {
        Turn(0, Angle, Time);
        Turn(1, -Angle, Time);
        yield return Time;
        Turn(0, 0, Time);
        Turn(1, 0, Time);
        yield return Time;
    }
}
