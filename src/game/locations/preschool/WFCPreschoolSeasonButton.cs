namespace Wrenfold.Custom;

/// <summary>A season on the dial. Its place among the children of the dial is the number of the season.</summary>
public sealed class WFCPreschoolSeasonButton : TapReaction
{
    /// <summary>Of the arrow that points here.</summary>
    public float angleFromArrow;
    WFCPreschoolSeasonSelector? seasonSelector;

    protected override void Started() => seasonSelector = Transform.Parent!.Object.First<WFCPreschoolSeasonSelector>();

    protected override void Tapped(Vector2 position)
    {
        if (seasonSelector.Live() is { inProgress: false } dial) dial.SelectSeason(Transform.SiblingIndex, angleFromArrow);
    }
}
