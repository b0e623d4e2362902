namespace Wrenfold.Core;

/// <summary>Knows the identities by which saves of all apps name pictures, sounds and other things of the content.</summary>
public interface IAssetDatabase
{
    /// <summary>False, and 0, for what was made in play.</summary>
    bool GetUniqueIdForAsset(EngineObject asset, out int uniqueId);

    /// <summary>The thing that this app has brought along, or has in use already.</summary>
    EngineObject? GetCachedLocalAsset(int uniqueId);

    /// <summary>The same, or else a copy of a picture or sound that only others have brought along.</summary>
    EngineObject? GetCachedDiskAsset(int uniqueId);

    /// <summary>A new copy of it each time, which belongs to the caller.</summary>
    EngineObject? ReadDiskAsset(int uniqueId);

    void CacheObject(EngineObject asset, int uniqueId);
}
