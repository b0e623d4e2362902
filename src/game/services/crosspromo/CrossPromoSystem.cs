/*
 * Builds the banners, follow-up screens and parental gate of the title page around one shared file
 * client and one configuration tracker, and routes their events. The first read of Instance makes
 * the object, gives it a redirect handler and runs Initialize, which subscribes to views as they
 * load and then starts UpdateConfig. That fetches template dependencies, the identifier list and
 * the configuration, and picks the corner template from the last. Taps on places come back to
 * ListenGameClick and impressions to ListenImpression, and both end at the redirect handler. The
 * carousel banner is the exception: its taps open the carousel screen first.
 */
using CrossPromo.Features;

namespace CrossPromo;

/// <summary>Shows on the title page where else a child could go. Made when it is first asked for, and there until the game ends.</summary>
public sealed class CrossPromoSystem
{
    /// <summary>Between two tries without a network, in milliseconds.</summary>
    const int RetryDelay = 2000;

    static CrossPromoSystem? instance;
    static Func<ICrossPromoRedirectHandler>? redirectHandlerFactory;

    readonly IFileClient fileClient;
    ICrossPromoRedirectHandler? redirectHandler;
    CrossPromoConfigTracker tracker;

    // What the carousel opens with.
    readonly List<ResolvedGameInfo> carouselGames = [];
    /// <summary>
    /// OpenCarousel fills these and the list above before it shows the screen; the Loaded handler
    /// of the carousel screen relies on that and takes them as not null.
    /// </summary>
    GameInfo? carouselGame;
    GamesGroup? carouselGroup;

    /// <summary>
    /// Clearing the instance also ends a running UpdateConfig, whose loop goes on only while its
    /// own object is the current one.
    /// </summary>
    static CrossPromoSystem() => World.Ended += static () => (instance, redirectHandlerFactory) = (null, null);

    CrossPromoSystem(CrossPromoSettings? settings)
    {
        Settings = settings ?? throw new ArgumentNullException(nameof(settings));
        var client = Device.Facts.IsDebugBuild ? settings.DevelopmentClient : settings.FileClient;
        fileClient = new FileClientWrapper(client!, settings.LocalPathInProvider);
    }

    public static CrossPromoSystem Instance
    {
        get
        {
            if (instance != null) return instance;
            // Stored before Initialize runs, because UpdateConfig compares itself with this field
            // and would end at once if it were still null.
            instance = new(Resources.Get<CrossPromoSettings>(nameof(CrossPromoSettings)));
            var handler = redirectHandlerFactory?.Invoke() ?? new DefaultCrossPromoRedirectHandler();
            // The handler gets the object while its banner systems and tracker are still unset; it
            // can use them only later, when events arrive.
            handler.Initialize(instance, instance.Settings);
            instance.redirectHandler = handler;
            instance.Initialize();
            return instance;
        }
    }

    public CrossPromoSettings Settings { get; }
    public BannerSystem<VerticalBanner> VerticalBannerSystem { get; private set; }
    public BannerSystem<CornerBanner> CornerBannerSystem { get; private set; }
    public BannerSystem<HorizontalBanner>? HorizontalBannerSystem { get; private set; }
    public BannerSystem<CarouselBanner>? CarouselBannerSystem { get; private set; }
    public PromotionScreenSystem<PromotionScreen> PromotionScreenSystem { get; private set; }
    public PromotionScreenSystem<CarouselScreen>? CarouselScreenSystem { get; private set; }
    public ParentalViewSystem ParentalViewSystem { get; private set; }
    public BundleIdentifierShortner? IdentifierShortner { get; private set; }

    /// <summary>Counts only before the first use of <see cref="Instance"/>.</summary>
    public static void SetRedirectHandlerType<T>() where T : ICrossPromoRedirectHandler, new() => redirectHandlerFactory = static () => new T();

    /// <summary>
    /// Sets up everything that the constructor leaves null. Each Loaded handler is attached before
    /// UpdateConfig starts, and that call stands last because its result goes to
    /// CornerBannerSystem.
    /// </summary>
    void Initialize()
    {
        tracker = new(fileClient);
        VerticalBannerSystem = new(fileClient, Settings.VerticalBannerProvider, tracker);
        VerticalBannerSystem.Loaded += banner =>
        {
            banner.ClickedGame += ListenGameClick;
            banner.Impression += ListenImpression;
            banner.ClickedOnWebViewElement += OpenPromotionScreen;
        };
        // Starts without a template, since the configuration decides which one it is. A Show that
        // is set earlier is remembered, and SetProvider then begins the load.
        CornerBannerSystem = new(fileClient, null, tracker);
        CornerBannerSystem.Loaded += banner =>
        {
            banner.ClickedGame += ListenGameClick;
            banner.Impression += ListenImpression;
        };
        // Without a provider the property stays null, so users of the horizontal banner must check
        // for that. The two carousel systems follow the same rule.
        if (Settings.HorizontalBannerProvider.Live() is { } horizontal)
        {
            HorizontalBannerSystem = new(fileClient, horizontal, tracker);
            HorizontalBannerSystem.Loaded += banner =>
            {
                banner.ClickedGame += ListenGameClick;
                banner.Impression += ListenImpression;
            };
        }
        if (Settings.CarouselScreenProvider.Live() is { } carousel)
        {
            CarouselScreenSystem = new(fileClient, carousel, tracker);
            CarouselScreenSystem.Loaded += screen =>
            {
                screen.Setup(fileClient, carouselGroup!, carouselGames, carouselGame!);
                screen.ClickedGame += ListenGameClick;
                screen.Impression += ListenImpression;
            };
        }
        if (Settings.CarouselBannerProvider.Live() is { } carouselBanner)
        {
            CarouselBannerSystem = new(fileClient, carouselBanner, tracker);
            CarouselBannerSystem.Loaded += banner =>
            {
                banner.Impression += ListenImpression;
                // A tap here neither asks the parental gate nor redirects. Both happen when a
                // place is tapped on the screen that this opens.
                banner.ClickedGame += (group, game, _) => OpenCarousel(banner, group, game.Info);
            };
        }
        PromotionScreenSystem = new(fileClient, Settings.PromotionScreenProvider!, tracker);
        PromotionScreenSystem.Loaded += screen =>
        {
            screen.ClickedGame += ListenGameClick;
            screen.Impression += ListenImpression;
        };
        ParentalViewSystem = new(fileClient, Settings.ParentalGateProvider);
        UpdateConfig();
    }

    async void OpenPromotionScreen(VerticalBanner sender)
    {
        // A further tap while the screen is visible does nothing.
        if (!PromotionScreenSystem.IsVisible) await PromotionScreenSystem.ShowAsync();
    }

    async void OpenCarousel(CarouselBanner banner, GamesGroup group, GameInfo game)
    {
        // Leaves both when there is no carousel screen and when it is already visible, so the
        // fields below don't change under an open screen.
        if (CarouselScreenSystem is not { IsVisible: false } screens) return;
        carouselGames.Clear();
        carouselGames.AddRange(banner.ShownGames);
        (carouselGroup, carouselGame) = (group, game);
        // Comes after the fields are filled, as loading the screen calls Setup with them.
        await screens.ShowAsync();
    }

    /// <summary>Asks again for as long as there is no network.</summary>
    public async void UpdateConfig(CancellationToken cancellation = default)
    {
        // Ends in one of three ways: the configuration was handled, an error other than a missing
        // network was logged, or the world ended and this is no longer the instance.
        while (instance == this)
        {
            try
            {
                // Not awaited yet, so the templates' dependencies load alongside the identifier
                // list. The configuration is asked for only when both are complete.
                var templates = LoadTemplateDependenciesAsync(cancellation);
                IdentifierShortner = await fileClient.LoadObjectFromJsonAsync<BundleIdentifierShortner>(Settings.IdentifierShortnerKey, cancellation);
                await templates;
                ChooseCorner(await tracker.UpdateConfigAsync(GetConfigurationKey(), CancellationToken.None));
                return;
            }
            catch (InternetNotReachableException)
            {
                Log.Warning("Internet not reachable!");
            }
            catch (Exception error)
            {
                // Only a missing network is worth another try; after any other error the loop
                // stops until someone calls UpdateConfig again.
                Log.Exception(error);
                return;
            }
            // Reached only after a missing network, and keeps the loop from asking without pause.
            await Task.Delay(RetryDelay, CancellationToken.None);
        }
    }

    void ChooseCorner(CrossPromoConfiguration? configuration)
    {
        TemplateProvider? provider = null;
        // True only if there is a configuration, it has the property as a string, and a row
        // carries that name. In all other cases the usual corner banner is taken. A row that is
        // found but has no provider still counts as named, so SetProvider gets null and no corner
        // banner is shown.
        var isNamed = configuration?.TryGetProperty<StringDynamicProperty>(Settings.CornerVariantPropertyKey, out var variant) == true
            && Settings.TryGetCornerBannerProvider(variant.Value, out provider);
        CornerBannerSystem.SetProvider(isNamed ? provider : Settings.DefaultCornerBanner);
    }

    /// <summary>
    /// Works through the providers one after another and skips those that are not set. The first
    /// failure goes to the caller, where UpdateConfig decides whether to try again.
    /// </summary>
    public async Task LoadTemplateDependenciesAsync(CancellationToken cancellation = default)
    {
        foreach (var provider in Settings.ProvidersToPreload())
            if (provider != null) await provider.FetchRequiredDependenciesAsync(fileClient, cancellation);
    }

    /// <summary>
    /// Puts the app identifier in place of {0}: a key "promo/{0}.json" and the identifier "my.app"
    /// give "promo/my.app.json". Platforms without a case of their own use the fallback key.
    /// </summary>
    public string GetConfigurationKey() => string.Format(Device.Facts.Platform switch
    {
        Platform.Apple => Settings.IosConfigurationKey,
        Platform.Android => Settings.AndroidConfigurationKey,
        _ => Settings.FallbackConfigurationKey,
    }, Device.Facts.AppIdentifier);

    /// <summary>Opens a place that is here. What leads out of the game is for grown-ups.</summary>
    public async void ListenGameClick(GamesGroup group, ResolvedGameInfo resolvedGameInfo, Customizer customizer)
    {
        // A place that opens on the device is done here, with neither gate nor redirect.
        if (resolvedGameInfo.Info.TryOpenApp()) return;
        // The gate is the rule: it is left out only if the group has the option and it is false. A
        // missing option means asking. While the gate is already visible, another tap is dropped,
        // and a refused gate ends the matter.
        if (!group.TryGetProperty<BooleanDynamicProperty>(Settings.UseParentalGateKey, out var gate) || gate.Value)
            if (ParentalViewSystem.IsVisible || !await ParentalViewSystem.Show()) return;
        // The handler is set before Initialize attaches any view, so it is there for each event
        // that comes from one. The configuration is read after the gate has closed, and may be
        // newer than the tap.
        redirectHandler!.Redirect(tracker.Configuration, group, resolvedGameInfo, customizer);
    }

    public void ListenImpression(GamesGroup group, GameInfo gameInfo, Customizer customizer) =>
        redirectHandler!.Impression(tracker.Configuration, group, gameInfo, customizer);
}
