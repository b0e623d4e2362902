namespace CrossPromo;

/// <summary>Counts with the same service as the rest of the game.</summary>
public sealed class CrossPromoEventsHandler : DefaultCrossPromoRedirectHandler
{
    /// <summary>After the first scene has opened.</summary>
    public static void SetupRedirectHandler() => CrossPromoSystem.SetRedirectHandlerType<CrossPromoEventsHandler>();

    protected override async Task<bool> WaitAnalyticsReady()
    {
        if (AnalyticsBackendManager.Instance.Live() is not { } manager) return false;
        while (manager.analyticsLoadState == AnalyticsLoadState.Initializing)
        {
            await MainThread.NextFrame();
            if (manager.IsRemoved) return false;
        }
        return manager.analyticsLoadState == AnalyticsLoadState.Initialized;
    }

    protected override void SendClickEvent(GameInfo gameInfo, string sender, Customizer customizer) =>
        Device.Analytics.Send("click", new("target_game", gameInfo.BundleIdentifier), new("placement", sender), new("ab", CrossPromoUtils.GetABIndex(customizer.GetFullCustomizations(), sender)));

    protected override void SendImpression(BundledImpressionData data) =>
        Device.Analytics.Send("impression", new("game_list", data.GetTargetString()), new("placement", data.Sender));

    protected override void SendInstallEvent(InstallTrackEntry trackEntry) =>
        Device.Analytics.Send("install", new("sender_game", trackEntry.SenderApplication), new("placement", trackEntry.Sender), new("ab", CrossPromoUtils.GetABIndex(trackEntry.Customizations, trackEntry.Sender)));
}
