/*
 * MiniGameUIManager copies this button once for each game and fills it through Initialize. A click
 * hands minigameData to MinigameStarter, which does nothing if that is null or if another game is
 * on or still starting.
 */
namespace Wrenfold.Core;

/// <summary>Starts one close-up game.</summary>
public sealed class MinigameStartButton : Behaviour
{
    public ButtonElement? minigameStarter;
    public PictureElement? miniGameBackground, miniGameIcon;
    [Unsaved] public MinigameData? minigameData { get; set; }

    public void Initialize(MiniGameUIManager.MiniGameSettings settings)
    {
        minigameData = settings.minigameData;
        miniGameBackground!.Sprite = settings.miniGameBackground;
        miniGameIcon!.Sprite = settings.miniGameImage;
    }

    protected override void Started() => minigameStarter!.Clicked += Clicked;

    protected override void Removed()
    {
        if (minigameStarter.Live() is { } button) button.Clicked -= Clicked;
    }

    public void Clicked() => MinigameStarter.Instance.Live()?.StartMinigame(minigameData);
}
