namespace Wrenfold;

/// <summary>Knows the identities by which saves of all apps name pictures, sounds and other things of the content.</summary>
public interface IAssetDatabase
{
    /// <summary>False, and 0, for what was made in play.</summary>
    bool GetUniqueIdForAsset(EngineObject asset, out int uniqueId);

    EngineObject? GetCachedLocalAsset(int uniqueId);
}
