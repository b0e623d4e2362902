namespace Wrenfold.Custom.Airport;

/// <summary>The radar table. A press opens its game.</summary>
public sealed class WFCAirportMiniGameStarter : WFInteractive
{
    /// <summary>Lies outside of what is saved.</summary>
    public RComponent miniGame = new();

    protected override void OnPointerDown(object sender, Vector2 position) => miniGame.GetTarget<WCFAirportControlRoomMiniGame>()?.StartGame();
}
