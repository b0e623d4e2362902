/*
 * Opens the bundle from a copy in the cache and renews that copy from the shipped files when it is
 * missing, outdated or unreadable. A small JSON file beside it records the BundleHash the copy was
 * made for. GetResourceLoaderAsync wraps the opened bundle in a ResourceLoader, or returns null if
 * none could be opened.
 */
namespace Wrenfold.Core;

/// <summary>
/// Takes the bundle from the app's shipped files. It is unpacked once for each version into the cache, and loaded from there.
/// </summary>
public sealed class ShippedFilesResourceLoaderProvider : DataAsset, IResourceLoaderProvider
{
    /// <summary>The version that lies unpacked in the cache.</summary>
    [Record]
    public sealed class BundleInfo
    {
        public string FileHash = "";
    }

    public string BundleFileName = "bundlefile";
    public string BundleDirectory = "RuntimeResources";
    public string BundleHash = "";

    public async Task<IResourceLoader?> GetResourceLoaderAsync()
    {
        if (await LoadBundleFromResourcesSettingsAsync() is { } bundle) return new ResourceLoader(bundle);
        Log.Info("Null asset bundle!");
        return null;
    }

    public async Task<ContentPack?> LoadBundleFromResourcesSettingsAsync()
    {
        var source = Path.Combine(Folders.Shipped, BundleDirectory, BundleFileName);
        var target = Path.Combine(Folders.Cache, BundleFileName);
        // The copy must exist, be no older than the source and carry the same recorded hash. A
        // copy from 11:00 of a source from 10:00 is still replaced if "a1" is recorded and
        // BundleHash is "b1". For a missing source .NET gives a time in 1601, so the copy passes
        // that test.
        var isCurrent = File.Exists(target) && File.GetLastWriteTimeUtc(target) >= File.GetLastWriteTimeUtc(source)
            && TryGetBundleInfo(out var info) && info!.FileHash == BundleHash;
        // A copy that does not open falls through and is written again.
        if (isCurrent && TryOpen(target) is { } known) return known;

        Log.Info($"{source} {target} {BundleHash}");
        try
        {
            // Reads and writes the whole bundle away from the calling thread, so frames go on
            // meanwhile.
            await Task.Run(() => SafeFile.Write(target, File.ReadAllBytes(source)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Info("Failed to recompress asset bundle " + error.Message);
            return null;
        }
        // Only after the copy is written: recorded earlier, a failed write could leave the new
        // hash beside an old bundle.
        SaveBundleInfo(new() { FileHash = BundleHash });
        return TryOpen(target);
    }

    /// <summary>
    /// Turns only these two kinds of failure into null; others reach the caller through the awaited
    /// task.
    /// </summary>
    static ContentPack? TryOpen(string path)
    {
        try
        {
            return ContentPack.Open(path);
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            Log.Info("Failed to start load asset bundle " + path);
            return null;
        }
    }

    /// <summary>
    /// The name does not depend on BundleFileName, so providers of this class share one record.
    /// </summary>
    public static string GetBundleInfoFile() => Path.Combine(Folders.Cache, "ResourceLoaderProvider.json");

    public static bool TryGetBundleInfo(out BundleInfo? info)
    {
        info = null;
        if (!SafeFile.TryRead(GetBundleInfoFile(), out var text)) return false;
        try
        {
            info = Json.Read<BundleInfo>(text);
            return true;
        }
        catch (Exception error)
        {
            // One that cannot be read counts as none: the bundle is unpacked again.
            Log.Warning(error.Message);
            return false;
        }
    }

    public static void SaveBundleInfo(BundleInfo info) => SafeFile.Write(GetBundleInfoFile(), Json.Write(info));
}
