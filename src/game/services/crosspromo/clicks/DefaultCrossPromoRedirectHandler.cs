namespace CrossPromo;

/// <summary>Opens the address of a place that is not here, and gathers what has been seen. Who counts it overrides the last four.</summary>
public class DefaultCrossPromoRedirectHandler : ICrossPromoRedirectHandler
{
    /// <summary>From the first thing that was seen to the message about it, in milliseconds.</summary>
    const int SendDelay = 6000;

    readonly ImpressionBatcher _batcher = new();
    string _urlPropertyKey = "";
    CrossPromoSystem? _system;
    IInstallTracker? _installTracker;
    Task _pendingSend = Task.CompletedTask;

    public virtual void Initialize(CrossPromoSystem system, CrossPromoSettings settings)
    {
        (_urlPropertyKey, _system) = (settings.UrlPropertyKey, system);
        CrosspromoEvents.AddApplicationPauseListener(ApplicationPaused);
        _installTracker = CreateInstallTracker();
        CheckInstall();
    }

    static IInstallTracker CreateInstallTracker() => new AndroidFileInterfaceInstallTracker();

    async void CheckInstall()
    {
        if (!await WaitAnalyticsReady()) return;
        if (await _installTracker!.TryGetInstallTrackEntry() is not { } entry)
        {
            Log.Info("Null track entry ");
            return;
        }
        Log.Info("This app installed from " + entry.SenderApplication);
        SendInstallEvent(entry);
    }

    public virtual async void Redirect(CrossPromoConfiguration? configuration, GamesGroup group, ResolvedGameInfo resolvedGameInfo, Customizer customizer)
    {
        var game = resolvedGameInfo.Info;
        if (FindTemplate(resolvedGameInfo.Reference, group, configuration) is not { Value: { } template })
        {
            Log.Error($"Group {group.GroupKey} and crosspromoconfig {configuration?.PublicName} is missing property: {_urlPropertyKey}");
            return;
        }
        var sender = customizer.FullPath();
        Log.Info($"Click sender:{sender} Game:{game.BundleIdentifier}");
        var own = Device.Facts.AppIdentifier;
        var replacer = new SimpleVarReplacer();
        replacer.AddEntry("APPLICATION_IDENTIFIER", own);
        replacer.AddEntry("APPLICATION_IDENTIFIER_URL_SAFE", own.Replace(".", ""));
        replacer.AddEntry("TARGET_IDENTIFIER", game.BundleIdentifier);
        replacer.AddEntry("TARGET_IDENTIFIER_URL_SAFE", game.BundleIdentifier.Replace(".", ""));
        replacer.AddEntry("SENDER", sender);
        game.AddDynamicReplacements(replacer);
        if (_installTracker is { } tracker) await tracker.AddInstallTrackEntry(CrossPromoUtils.CreateTrackEntry(game.BundleIdentifier, customizer));

        var url = replacer.Replace(template);
        Log.Info("URL: " + url);
        Device.Facts.OpenAddress(url);
        _ = SendBatchesAsync();
        SendClickEvent(game, sender, customizer);
    }

    /// <summary>That of the place in its group, else of the group, else of all.</summary>
    StringDynamicProperty? FindTemplate(params ReadOnlySpan<IDynamicProperties?> records)
    {
        foreach (var record in records)
            if (record?.TryGetProperty<StringDynamicProperty>(_urlPropertyKey, out var template) == true) return template;
        return null;
    }

    public virtual void Impression(CrossPromoConfiguration? configuration, GamesGroup group, GameInfo gameInfo, Customizer customizer)
    {
        if (_system?.IdentifierShortner is not { } shortner) return;
        var sender = customizer.FullPath();
        if (shortner.TryGetShortIdentifier(gameInfo.BundleIdentifier, out var identifier))
            _batcher.AddImpression(sender, CrossPromoUtils.GetABIndex(customizer.GetFullCustomizations(), sender), identifier);
        else Log.Error($"Could not get short id for: {gameInfo.BundleIdentifier} !");
        if (_pendingSend.IsCompleted) _pendingSend = QueueBatchSend();
    }

    async Task QueueBatchSend()
    {
        await Task.Delay(SendDelay);
        await SendBatchesAsync();
    }

    async Task SendBatchesAsync()
    {
        var isReady = await WaitAnalyticsReady();
        if (isReady)
            foreach (var batch in _batcher.IterateImpressions()) SendImpression(batch);
        _batcher.ClearImpressions();
    }

    void ApplicationPaused(bool paused)
    {
        if (paused) _ = SendBatchesAsync();
    }

    protected virtual Task<bool> WaitAnalyticsReady() => Task.FromResult(true);

    protected virtual void SendClickEvent(GameInfo gameInfo, string sender, Customizer customizer) => Log.Info("You should send click event to analytics!");

    protected virtual void SendImpression(BundledImpressionData data) => Log.Info("You should send impression bunlde to analytics!");

    protected virtual void SendInstallEvent(InstallTrackEntry trackEntry) => Log.Info("You should send install event to analytics!");
}
