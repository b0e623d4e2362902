namespace Wrenfold.Custom.Airport;

/// <summary>The rope of a mask. It follows wherever that goes, also on somebody's face.</summary>
public sealed class WFCAirportHose : WFEHose
{
    Vector2 drawn = new(float.NaN);

    protected override void LateFrame()
    {
        if (end.Live() is not { } mask || mask.WorldPosition - WorldPosition is var way && way == drawn) return;
        drawn = way;
        MoveRope(way);
    }
}
