namespace Wrenfold.Core;

public enum SceneMode { Single, Additive }

/// <summary>Opens and closes further scenes by name. The rooms are silent while one opens.</summary>
public sealed class SupervisorSceneLoader : Behaviour
{
    public void StartSceneSingle(string sceneName) => StartSceneWithMode(sceneName, SceneMode.Single);

    public void StartSceneAdditive(string sceneName) => StartSceneWithMode(sceneName, SceneMode.Additive);

    /// <summary>Nothing while another one is on its way: two fingers that leave a button at once would open two screens, each with its present.</summary>
    public void StartSceneWithMode(string sceneName, SceneMode sceneMode)
    {
        if (!Scenes.AreChanging) Run(YLoad(sceneName, sceneMode));
    }

    public void StopScene(string sceneName) => Run(YUnload(sceneName));

    static Steps YLoad(string sceneName, SceneMode mode)
    {
        // Given back on every way out, or the location would stay silent.
        using var silence = RoomMuteBehaviour.GetHandle();
        if (Scenes.Load(sceneName, mode == SceneMode.Additive) is not { } load)
        {
            WFCDebugLogDisplayer.OwnPrinterError($"There is no scene \"{sceneName}\".");
            yield break;
        }
        while (!load.IsDone) yield return Wait.Frame;
        Input.IgnoreSecondTap();
    }

    static Steps YUnload(string sceneName)
    {
        if (Scenes.Unload(sceneName) is not { } unload) yield break;
        // Later is too late: this may go with the scene.
        Input.IgnoreSecondTap();
        while (!unload.IsDone) yield return Wait.Frame;
    }
}
