/*
 * Turns two switches, Show and LoadBanner, into the loading, hiding and removal of a single
 * banner. Turning Show on also turns LoadBanner on, which starts LoadBannerAsync if there is a
 * provider. Once the copy is made, the banner gets its tracker and file client, and Loaded lets
 * the owner subscribe to it. Turning LoadBanner off, or calling SetProvider, cancels a load under
 * way and removes the banner.
 */
namespace CrossPromo;

/// <summary>The owner of one kind of banner: loads its template when it is first to be shown, and keeps the banner through all scenes.</summary>
public sealed class BannerSystem<T>(IFileClient fileClient, TemplateProvider? templateProvider, CrossPromoConfigTracker tracker) where T : BaseBanner
{
    readonly IFileClient _fileClient = fileClient ?? throw new ArgumentNullException(nameof(fileClient));
    readonly CrossPromoConfigTracker _tracker = tracker ?? throw new ArgumentNullException(nameof(tracker));
    TemplateProvider? _templateProvider = templateProvider;
    T? _screen;
    bool _loadBanner, _show;
    CancellationTokenSource? _loadBannerCancellationTokenSource;

    public event Action<T>? Loaded;
    public event Action<bool>? Display;

    public T? Screen => _screen.Live();

    /// <summary>Off, the banner is hidden but stays.</summary>
    public bool Show
    {
        get => _show;
        set
        {
            if (_show == value) return;
            // Stored before the load starts, because LoadBannerAsync reads Show when it hands the
            // banner over.
            _show = value;
            if (value) LoadBanner = true;
            if (Screen is { } screen) screen.CanShow = value;
        }
    }

    public bool LoadBanner
    {
        get => _loadBanner;
        set
        {
            if (_loadBanner == value) return;
            // Kept even when there is no provider, so that SetProvider knows later that a load is
            // wanted.
            _loadBanner = value;
            if (_templateProvider.Live() is not { } provider) return;
            if (value) LoadBannerAsync(provider);
            else UnloadBanner(provider);
        }
    }

    /// <summary>
    /// Removes the banner of the old provider first, then loads the new one if a banner was already
    /// asked for. With null there is no banner, but both switches keep their state.
    /// </summary>
    public void SetProvider(TemplateProvider? provider)
    {
        if (_templateProvider.Live() is { } old) UnloadBanner(old);
        _templateProvider = provider;
        if ((Show || LoadBanner) && provider != null) LoadBannerAsync(provider);
    }

    void UnloadBanner(TemplateProvider provider)
    {
        // Cancelled before the removal, so that a load still under way can't bring a banner back
        // afterwards.
        _loadBannerCancellationTokenSource?.Cancel();
        _loadBannerCancellationTokenSource = null;
        Screen?.Object.Remove();
        _screen = null;
        provider.Unload();
    }

    async void LoadBannerAsync(TemplateProvider provider)
    {
        // The local variable holds the source of this very load, while the field may belong to a
        // later one by the time the await returns.
        var source = _loadBannerCancellationTokenSource = new();
        try
        {
            var template = await provider.LoadTemplateAsync(_fileClient, source.Token);
            // Catches a load that finished although it had been cancelled; its template is not
            // copied.
            if (source.IsCancellationRequested) return;
            if (template == null)
            {
                Log.Error("Could not load corner banner prefab!");
                provider.Unload();
                return;
            }
            var made = template.Copy();
            if (made.FirstBelow<T>(inactiveToo: true) is not { } banner)
            {
                Log.Error($"Game object {made} does not have a T on it!");
                made.Remove();
                provider.Unload();
                return;
            }
            _screen = banner;
            Scenes.KeepAlive(made);
            // GroupLoader throws in Started when it has no tracker, and needs the file client for
            // its first update. Show is read only now, so changes made during the load count.
            banner.CrossPromoConfigTracker = _tracker;
            banner.FileClient = _fileClient;
            banner.CanShow = Show;
            banner.Display += shown => Display?.Invoke(shown);
            Loaded?.Invoke(banner);
        }
        catch (OperationCanceledException)
        {
            // Another template, or none, has been asked for meanwhile.
        }
    }
}
