/*
 * Runs the start-up check of the analytics service, switches the counting on through
 * BackendAnalytics, and keeps the outcome in a state that AnalyticsEventsManager polls before it
 * sends anything.
 */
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
        // The state stays at Initializing on an excluded device; AnalyticsEventsManager makes the
        // same check before it would wait for it.
        if (!AnalyticsUtils.CheckIfAnalyticsShouldWork()) return;
        var dependencyStatus = await Device.Analytics.Check();
        if (dependencyStatus != 0)
        {
            Log.Error($"The back end could not resolve all of its dependencies: {dependencyStatus}");
            analyticsLoadState = AnalyticsLoadState.ErrorToInitialize;
            return;
        }
        Log.Info("The back end has all of its dependencies.");
        // This comes before the state changes, so that waiting events go out only after the
        // address is set and sending is enabled.
        Analytics?.Initialize();
        analyticsLoadState = AnalyticsLoadState.Initialized;
    }
}
