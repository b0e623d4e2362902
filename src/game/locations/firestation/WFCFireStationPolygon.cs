namespace Wrenfold.Custom.FireStation;

/// <summary>The washable outline of an engine. Rubbed for long enough it sparkles, and its mud is gone.</summary>
public sealed class WFCFireStationPolygon() : WashableThing(bubbles: 2)
{
    WFCFireStationFireAmbulanceTruck? truck => Object.FirstAbove<WFCFireStationFireAmbulanceTruck>();

    public override bool MoveWashParticle(Vector2 point)
    {
        if (!IsInArea(point)) return false;
        base.MoveWashParticle(point);
        return truck is { } vehicle && vehicle.HasMud();
    }

    public override void ShowCleanParticle()
    {
        base.ShowCleanParticle();
        truck?.HideMud();
    }
}
