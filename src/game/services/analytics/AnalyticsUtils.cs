namespace Wrenfold.Analytics;

public static class AnalyticsUtils
{
    /// <summary>Nothing is counted on the devices of this maker.</summary>
    const string ExcludedDeviceModelWord = "larkmoor";

    public static bool CheckIfAnalyticsShouldWork()
    {
        if (!Device.Facts.Model.Contains(ExcludedDeviceModelWord, StringComparison.OrdinalIgnoreCase)) return true;
        Log.Warning($"Analytics is switched off on {Device.Facts.Model}.");
        return false;
    }
}
