namespace Wrenfold.Custom;

/// <summary>A crossing of the town's roads, or the kerb before a house.</summary>
public sealed class GPSPathPoint : Behaviour
{
    /// <summary>Where its roads lead. One end of a road is enough.</summary>
    public List<GPSPathPoint> Conections = [];
}
