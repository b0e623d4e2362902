namespace Wrenfold.Core;

/// <summary>Lets the back key open a scene.</summary>
public sealed class LoadSceneOnBackButton : OnBackButton
{
    [Stored] SupervisorSceneLoader? _sceneLoader;
    public SceneMode sceneMode;
    public string sceneName = "";

    public override void HandleBackButton() => _sceneLoader.Live()?.StartSceneWithMode(sceneName, sceneMode);
}
