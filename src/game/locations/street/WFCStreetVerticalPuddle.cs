namespace Wrenfold.Custom.Street;

/// <summary>Water that runs down a wall.</summary>
public sealed class WFCStreetVerticalPuddle : TapPuddle
{
    /// <summary>How long it is, when it runs.</summary>
    public float yScale;

    protected override Steps Fill(Transform water) => Spread(water, new(water.LocalScale.X, yScale), fillTime);

    protected override Steps Drain(Transform water) => Spread(water, new(water.LocalScale.X, 0), decayTime);

    protected override void Dry(Transform water) => water.LocalScale = water.LocalScale with { Y = 0 };
}
