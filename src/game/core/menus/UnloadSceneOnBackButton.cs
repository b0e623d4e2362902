namespace Wrenfold.Core;

/// <summary>Lets the back key close a scene.</summary>
public sealed class UnloadSceneOnBackButton : OnBackButton
{
    [Stored] SupervisorSceneLoader? _sceneLoader;
    public string sceneName = "";

    public override void HandleBackButton() => _sceneLoader.Live()?.StopScene(sceneName);
}
