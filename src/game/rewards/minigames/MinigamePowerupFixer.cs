/*
 * Hides everything at the start, then shows the bar, the viewport and at last the content with its
 * powerups, in that order and with a wait before each of the three.
 */
namespace Wrenfold.Core;

/// <summary>The bar comes after the game, bit by bit.</summary>
public sealed class MinigamePowerupFixer : Behaviour
{
    public SceneObject? powerupBar, viewport, content;
    public SceneObject[] powerups = [];

    protected override void Started() => Run(Show());

    Steps Show()
    {
        powerupBar!.Active = viewport!.Active = false;
        ShowContent(false);
        yield return 1;
        powerupBar.Active = true;
        yield return 1;
        viewport.Active = true;
        yield return 1;
        ShowContent(true);
    }

    void ShowContent(bool shown)
    {
        content!.Active = shown;
        foreach (var powerup in powerups) powerup.Active = shown;
    }
}
