namespace Wrenfold.Custom.Cinema;

/// <summary>A button of the big screen.</summary>
public sealed class WFCCinemaTvButton : FilmButton
{
    protected override FilmScreen? Screen => WFCCinemaVideoScreenController.Instance;
}
