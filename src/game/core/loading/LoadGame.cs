/*
 * Runs the loading screen: a routine waits for the app and the resource loader, loads the next
 * scene hidden, counts the progress up to 100 and then lets the scene show. Started first asks the
 * scene's attached provider for a loader, which goes into the static
 * RuntimeResourceBase.ResourceLoader, and then starts the routine. The two halves meet in
 * _getResourceLoaderTask, and _asyncLoading carries the scene load from the routine to the spinner
 * and the final release.
 */
namespace Wrenfold.Core;

/// <summary>The first scene of every app: shows its picture, opens the bundle and brings in the location.</summary>
public sealed class LoadGame : WFBehaviour
{
    public int SceneToLoad = 1;
    public int lowEndScene = 2;
    public WorldText? ProgressText;
    public Transform? LoadingImage;
    public float Rotation = 8;
    public SpriteDisplay? backgroundSpriteRenderer;

    bool _isMainSceneLoaded;
    float _progress;
    SceneLoad? _asyncLoading;
    Routine? _loadRoutine, _waitRoutine;
    Vector3 _rotationEuler;
    Task<IResourceLoader?>? _getResourceLoaderTask;

    protected override void Created()
    {
        if (lowEndScene < (Scenes.Source?.SceneNames.Count ?? 0)) WFGameManager.IsLowEndDevice();
        if (backgroundSpriteRenderer.Live() is not { } background)
            WFCDebugLogDisplayer.OwnPrinterError("BackgroundSpriteRenderer is not assigned", this);
        else if (RuntimeGameInformations.Instance?.loadingScreenMainSprite.Live() is not { } picture)
            WFCDebugLogDisplayer.OwnPrinterError("RuntimeGameInformations.Instance.loadingScreenMainSprite is not assigned", RuntimeGameInformations.Instance);
        else background.Sprite = picture;
    }

    protected override void Started()
    {
        // Must come before StartLoading: it runs up to its await at once, so the task field is
        // already set when the routine looks at it.
        AssignResourceLoader();
        StartLoading();
    }

    /// <summary>
    /// Nothing can await an async void method, so a failure of the provider has to be caught and
    /// logged in here.
    /// </summary>
    async void AssignResourceLoader()
    {
        // The loader is static and outlives this scene, so a later pass keeps the one already
        // there, and the task field stays null.
        if (RuntimeResourceBase.ResourceLoader != null) return;
        if (!Object.Scene!.TryGetAttachedObject<IResourceLoaderProvider>(out var provider))
        {
            Log.Error("There is no IResourceLoaderProvider");
            return;
        }
        Log.Info($"{provider} getting {nameof(IResourceLoader)}.");
        _getResourceLoaderTask = provider!.GetResourceLoaderAsync();
        try
        {
            RuntimeResourceBase.ResourceLoader = await _getResourceLoaderTask;
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
        // Also reached after a caught exception, since the loader is then still null.
        if (RuntimeResourceBase.ResourceLoader == null) Log.Error($"{provider} returned null {nameof(IResourceLoader)}.");
    }

    void StartLoading()
    {
        _loadRoutine?.Stop();
        _loadRoutine = Run(Load());
    }

    /// <summary>
    /// A null task, left when a loader exists or no provider was found, does not hold this up. A
    /// failed task counts as completed too, so the scene still loads without a loader.
    /// </summary>
    Steps Load()
    {
        while (!CoreAppUtils.applicationLoaded) yield return Wait.Frame;
        while (_getResourceLoaderTask is { IsCompleted: false }) yield return Wait.Frame;

        _asyncLoading = Scenes.Load(SceneToLoad);
        WFCDebugLogDisplayer.OwnPrinter("Loading scene with index: " + SceneToLoad);
        if (_asyncLoading == null)
        {
            WFCDebugLogDisplayer.OwnPrinterError("There is no scene with index: " + SceneToLoad);
            yield break;
        }
        // Keeps the scene from showing by itself until WaitForSceneLoad sets this to true.
        _asyncLoading.MayShow = false;
        while (_asyncLoading.Progress < 0.9f)
        {
            // The cast cuts off the fraction: a progress of 0.456 becomes 45 and shows as "45%".
            _progress = (int)(_asyncLoading.Progress * 100);
            ShowProgress();
            yield return Wait.Frame;
        }
        // Carries the count from the real progress to 1 in steps of the frame time: from 0.9, a
        // frame of 0.02 gives 0.92, then 0.94.
        for (var shown = _asyncLoading.Progress; shown < 1;)
        {
            shown = Maths.StepTo(shown, 1, Clock.FrameTime);
            _progress = (int)(shown * 100);
            yield return Wait.Frame;
        }
        ShowProgress();
        // Set before AllowSceneActivation, because the routine started there waits for this flag.
        _isMainSceneLoaded = true;
        AllowSceneActivation();
        _loadRoutine = null;
    }

    void ShowProgress()
    {
        if (ProgressText.Live() is { } text) text.Text = FormattableString.Invariant($"{_progress}%");
    }

    void AllowSceneActivation()
    {
        Resources.UnloadUnused();
        _waitRoutine?.Stop();
        _waitRoutine = Run(WaitForSceneLoad());
    }

    Steps WaitForSceneLoad()
    {
        while (!_isMainSceneLoaded) yield return Wait.Frame;
        if (_asyncLoading != null) _asyncLoading.MayShow = true;
    }

    protected override void Frame()
    {
        if (_asyncLoading == null || LoadingImage.Live() is not { } spinner) return;
        // Scaled by the frame time, so the speed does not hang on the frame rate: 8 with a frame
        // of 0.5 adds 4.
        _rotationEuler.Z += Rotation * Clock.FrameTime;
        spinner.Angles = _rotationEuler;
    }
}
