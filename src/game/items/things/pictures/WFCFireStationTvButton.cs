namespace Wrenfold.Custom.FireStation;

/// <summary>A button of the television.</summary>
public sealed class WFCFireStationTvButton : FilmButton
{
    protected override FilmScreen? Screen => WFCFirestationVideoScreen.Instance;
}
