namespace Wrenfold.Custom;

/// <summary>One house for two editions of the same place: whoever presses it gets the one that is there.</summary>
public sealed class GPSMapGameHandler : WFBehaviour
{
    public WFClickableObject? gameButton;
    public GPSMapGame? paidGame, freeGame;

    protected override void Started() => Touches.Hear(this, gameButton, down: HandleGameButtonOnPointerDown);

    void HandleGameButtonOnPointerDown(object sender, Vector2 position)
    {
        var (free, paid) = (freeGame.Live(), paidGame.Live());
        var (game, label, state, next) = free?.IsGameInstalled() == true ? (free, "FREE GAME: ", "Installed", " - will open")
            : paid?.IsGameInstalled() == true ? (paid, "PAID GAME: ", "Installed", " - will open")
            : free?.IsGameLaunched() == true ? (free, "FREE GAME: ", "Launched", " - open store")
            : (paid, "PAID GAME: ", "", " - open store");
        if (game == null) return;
        if (state != "") Log.Info($"{label}{game.gameName} - is {state}");
        if (game.button.Live() is { } pin)
        {
            pin.SimulatePointerDown(default);
            pin.SimulatePointerUp(default);
        }
        Log.Info(label + game.gameName + next);
    }
}
