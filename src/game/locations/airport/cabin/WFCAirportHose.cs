namespace Wrenfold.Custom.Airport;

/// <summary>The rope of a mask.</summary>
public sealed class WFCAirportHose : WFEHose
{
    /// <summary>It begins in the opening of the ceiling, and nobody sees what is above that.</summary>
    public override void MoveRope(Vector2 endpos)
    {
        base.MoveRope(endpos);
        if (endpos.Y < 0) return;
        backLine.Live()?.Enabled = false;
        frontLine.Live()?.Enabled = false;
    }
}
