/*
 * The screens that MinigameController copies over a game. Subclasses change only what Play and
 * Close do, while the base binds both buttons and the back key. Leaving one screen leads to the
 * next that is set: from start, win or loose screen to the close screen, then to the reward
 * screen, then out of the game.
 */
namespace Wrenfold.Core;

/// <summary>Lies over a close-up game, with a button to play on and one to leave, which the back key presses.</summary>
public abstract class MinigameScreen : Behaviour
{
    public WFClickableObject? playButton, closeButton;

    protected static MinigameController Game => MinigameController.Instance!;

    protected override void Started()
    {
        Touches.Hear(this, playButton, up: PlayReleased);
        Touches.Hear(this, closeButton, up: CloseReleased);
        new BackKey(this, Leave).IsTaken = true;
    }

    void PlayReleased(object sender, Vector2 position) => Play();

    void CloseReleased(object sender, Vector2 position) => Leave();

    void Leave()
    {
        // Hiding comes first because it turns the powerup bar on, and a screen that Close opens
        // turns it off again. The other way round, the bar would lie beside the new screen.
        Game.HideScreen(Object);
        Close();
    }

    protected virtual void Play() => Game.HideScreen(Object);

    protected virtual void Close() => Game.CloseGame();
}

public class MinigameStartScreen : MinigameScreen;

public class MinigameCloseScreen : MinigameScreen
{
    /// <summary>
    /// CloseGame would only open this same screen again.
    /// </summary>
    protected override void Close() => Game.StopGame();
}

public class MinigameWinScreen : MinigameScreen
{
    /// <summary>
    /// Nothing is hidden here, since the restart unloads the game's scene, and this screen is a
    /// child of the controller.
    /// </summary>
    protected override void Play() => Game.RestartGame();
}

public class MinigameLooseScreen : MinigameScreen
{
    protected override void Play() => Game.RestartGame();
}

/// <summary>Shows all that the round has given.</summary>
public class MinigameRewardScreen : MinigameScreen
{
    public WorldText? score;

    protected override void Started()
    {
        base.Started();
        if (score.Live() is { } text) text.Text = $"{Game.rewardsColected}";
    }

    /// <summary>
    /// Goes straight to the starter, because StopGame would show the reward screen once more.
    /// </summary>
    protected override void Close() => MinigameStarter.Instance.Live()?.StopMinigame();
}

// Those of the bear's game.
public sealed class MinigameStartScreen_Bear : MinigameStartScreen;

public sealed class MinigameCloseScreen_Bear : MinigameCloseScreen;

public sealed class MinigameWinScreen_Bear : MinigameWinScreen;

public sealed class MinigameLooseScreen_Bear : MinigameLooseScreen;

public sealed class MinigameRewardScreen_Bear : MinigameRewardScreen;
