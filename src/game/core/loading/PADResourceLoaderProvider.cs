namespace Wrenfold.Core;

/// <summary>Takes the bundle from the packs that a store delivers beside the app; here they lie in a folder of their own.</summary>
public sealed class PADResourceLoaderProvider : DataAsset, IResourceLoaderProvider
{
    public string BundleFileName = "bundlefile";

    public async Task<IResourceLoader?> GetResourceLoaderAsync()
    {
        if (await LoadRuntimeResourcesFromRemoteAsync() is { } bundle) return new ResourceLoader(bundle);
        Log.Info("Null asset bundle!");
        return null;
    }

    public async Task<ContentPack?> LoadRuntimeResourcesFromRemoteAsync()
    {
        var path = Path.Combine(Folders.Shipped, "packs", BundleFileName);
        if (!File.Exists(path))
        {
            Log.Info("Failed to start load asset bundle from PlayAssetDelivery");
            return null;
        }
        await Task.Yield();
        var bundle = ContentPack.Open(path);
        Log.Info($"{nameof(PADResourceLoaderProvider)} loaded {bundle}");
        return bundle;
    }
}
