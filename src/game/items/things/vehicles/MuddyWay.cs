namespace Wrenfold.Extensions;

/// <summary>Each drive makes a car a little muddier.</summary>
public sealed class MuddyWay : WFBehaviour
{
    /// <summary>What a unit of its way adds, and the longest way of a frame: what goes further is carried.</summary>
    const float PerUnit = 0.03f, Longest = 1;

    WFCGarageCarMud? mud;
    float lastPlace;

    protected override void Created() => mud = Object.First<WFCGarageCarMud>();

    protected override void SwitchedOn() => lastPlace = WorldPositionX;

    protected override void Frame()
    {
        var way = MathF.Abs(WorldPositionX - lastPlace);
        lastPlace = WorldPositionX;
        if (way is 0 or > Longest || mud.Live() is not { IsFading: false } layer) return;
        foreach (var spot in layer.mudSprites) spot.Color = spot.Color with { A = MathF.Min(1, spot.Color.A + PerUnit * way) };
    }
}
