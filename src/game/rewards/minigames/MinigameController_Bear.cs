namespace Wrenfold.Core;

/// <summary>A toy bear is washed, dried and brushed.</summary>
public sealed class MinigameController_Bear : MinigameController
{
    public SceneObject? startScreen;

    public override void StartGame()
    {
        if (startScreen.Live() is { } screen) ShowScreen(screen);
    }
}
