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

    /// <summary>It begins in the opening of the ceiling, and nobody sees what is above that.</summary>
    public override void MoveRope(Vector2 endpos)
    {
        base.MoveRope(endpos);
        if (endpos.Y < 0) return;
        backLine.Live()?.Enabled = false;
        frontLine.Live()?.Enabled = false;
    }
}
