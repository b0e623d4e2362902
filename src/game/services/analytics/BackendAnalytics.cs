namespace Wrenfold.Analytics;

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
        Log.Info("Analytics is initialized.");
        if (Preferences.Has(FirstSession)) return;
        FirstSessionEvent();
        Preferences.Set(FirstSession, 1);
        Preferences.Save();
    }

    public void FirstSessionEvent()
    {
        Device.Analytics.Send("first_session", new("device_model", Device.Facts.Model), new("operating_system", Device.Facts.SystemName));
        Log.Info("Event sent: first_session");
    }
}
