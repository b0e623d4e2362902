namespace ABTesting;

/// <summary>Fetches what is decided for a feature of this app. Those who develop it have files of their own.</summary>
public sealed class FeatureDataProvider : DataAsset
{
    public AssetFileClient? developmentFileClient, releaseFileClient;

    static FeatureDataProvider? _instance;

    public static FeatureDataProvider? Instance => _instance.Live() ?? (_instance = Resources.Get<FeatureDataProvider>("FeatureDataProvider"));

    public async Task<T?> GetFeatureData<T>(string featureName, CancellationToken cancel) where T : class
    {
        var isDebug = Device.Facts.IsDebugBuild;
        if ((isDebug ? developmentFileClient : releaseFileClient).Live() is not { } client) return null;
        try
        {
            return await client.LoadObjectFromJsonAsync<T>($"{Device.Facts.AppIdentifier}/{(isDebug ? "dev" : "release")}_{featureName}.json", cancel);
        }
        catch (Exception error)
        {
            // Being offline, or closed while it still fetches, is no fault.
            if (error is InternetNotReachableException or OperationCanceledException) Log.Warning(error.StackTrace ?? error.Message);
            else Log.Error(error.StackTrace ?? error.Message);
            return null;
        }
    }
}
