/*
 * Loads a view's template, shows a copy of it and waits until that copy is gone. ShowAsync starts
 * InternalShowAsync only if no showing is running; otherwise the caller awaits the task already
 * there and shares its end or its exception. Inside, the order is load, copy, Loaded, Show, then a
 * check each frame whether the view still lives.
 */
namespace CrossPromo;

/// <summary>A view that fills the window, and ends its showing by removing itself.</summary>
public interface ICrossPromoScreen
{
    void Show(IFileClient fileClient, CrossPromoConfiguration? configuration);
}

/// <summary>Shows one such view at a time.</summary>
public sealed class PromotionScreenSystem<T>(IFileClient fileClient, TemplateProvider templateProvider, CrossPromoConfigTracker tracker) where T : Behaviour, ICrossPromoScreen
{
    readonly IFileClient _fileClient = fileClient ?? throw new ArgumentNullException(nameof(fileClient));
    readonly TemplateProvider _templateProvider = templateProvider ?? throw new ArgumentNullException(nameof(templateProvider));
    readonly CrossPromoConfigTracker _tracker = tracker ?? throw new ArgumentNullException(nameof(tracker));
    T? _instance;
    Task? _showView;

    /// <summary>The view is there, and is shown next.</summary>
    public event Action<T>? Loaded;

    /// <summary>
    /// True from the start of loading, before anything can be seen, until the template has been
    /// given back.
    /// </summary>
    public bool IsVisible => _showView is { IsCompleted: false };

    /// <summary>Ends when the view is closed. Who asks while one is open waits for that.</summary>
    public async Task ShowAsync()
    {
        if (!IsVisible) _showView = InternalShowAsync();
        try
        {
            await _showView!;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            throw;
        }
    }

    async Task InternalShowAsync()
    {
        if (_instance.Live() != null) return;
        try
        {
            // No template is logged but not thrown, so ShowAsync then ends normally with nothing
            // shown.
            if (await _templateProvider.LoadTemplateAsync(_fileClient) is not { } template)
            {
                Log.Error("Could not load integrated view prefab!");
                return;
            }
            Log.Info($"Loaded from bundle {_templateProvider.LoadedFromBundle}");
            var made = template.Copy();
            // Searches inactive objects too, as a template may be stored switched off.
            _instance = made.FirstBelow<T>(inactiveToo: true);
            if (_instance == null)
            {
                Log.Error($"Game object {made} does not have a T on it!");
                made.Remove();
                return;
            }
            Scenes.KeepAlive(made);
            // Raised before Show, so listeners can subscribe to the view before it does anything.
            Loaded?.Invoke(_instance);
            _instance.Show(_fileClient, _tracker.Configuration);
            Input.IgnoreSecondTap();
            while (_instance.Live() != null) await MainThread.NextFrame();
            Input.IgnoreSecondTap();
        }
        finally
        {
            // Runs on failure too, but after a showing only once the copy is gone, since it still
            // uses what the template's pack holds.
            _templateProvider.Unload();
        }
    }
}
