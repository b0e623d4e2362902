namespace Wrenfold.Analytics;

/// <summary>How far the counting service has come.</summary>
public enum AnalyticsLoadState { Initializing, Initialized, ErrorToInitialize }

/// <summary>Starts the service that counts what happens in the game.</summary>
public sealed class AnalyticsBackendManager : Behaviour
{
    public static AnalyticsBackendManager? Instance { get; private set; }

    BackendAnalytics? _backendAnalytics;

    public AnalyticsLoadState analyticsLoadState { get; set; }

    public BackendAnalytics? Analytics => _backendAnalytics.Live() ?? (_backendAnalytics = Object.First<BackendAnalytics>());

    protected override void Created() => Instance = this;

    public async void Initialize()
    {
        analyticsLoadState = AnalyticsLoadState.Initializing;
        if (!AnalyticsUtils.CheckIfAnalyticsShouldWork()) return;
        var dependencyStatus = await Device.Analytics.Check();
        if (dependencyStatus != 0)
        {
            Log.Error($"The back end could not resolve all of its dependencies: {dependencyStatus}");
            analyticsLoadState = AnalyticsLoadState.ErrorToInitialize;
            return;
        }
        Analytics?.Initialize();
        analyticsLoadState = AnalyticsLoadState.Initialized;
    }
}

/// <summary>Switches the counting on, and counts the first start of an installation.</summary>
public sealed class BackendAnalytics : Behaviour
{
    const string FirstSession = "FirstSessionFetched";

    /// <summary>Where events are sent to. Without one they stay on this device.</summary>
    public string address = "";

    public void Initialize()
    {
        if (!AnalyticsUtils.CheckIfAnalyticsShouldWork()) return;
        Device.Analytics.Address = address;
        Device.Analytics.IsEnabled = true;
        if (Preferences.Has(FirstSession)) return;
        FirstSessionEvent();
        Preferences.Set(FirstSession, 1);
        Preferences.Save();
    }

    public void FirstSessionEvent() =>
        Device.Analytics.Send("first_session", new("device_model", Device.Facts.Model), new("operating_system", Device.Facts.SystemName));
}
