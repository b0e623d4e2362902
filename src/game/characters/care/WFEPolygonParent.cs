namespace Wrenfold.Extensions;

/// <summary>Leads from the parts of a thing to what can be washed below it.</summary>
public sealed class WFEPolygonParent : Behaviour
{
    public WFEPolygon? _poly;

    public WFEPolygon? Poly => _poly.Live() ?? (_poly = Object.FirstBelow<WFEPolygon>(inactiveToo: true));
}
