/*
 * Turns an asset path into a bare resource name and fetches the container of that name from
 * Resources.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfold.Core;

/// <summary>Names the container that a location brings for its saves.</summary>
public sealed class ResourceContainerProvider : DataAsset
{
    const string ResourcesFolder = "/Resources/";

    public string AssetPath = "";

    /// <summary>
    /// Takes what follows the last "/Resources/" and drops folders and extension:
    /// "Assets/Resources/Saves/Main.asset" gives "Main". Case counts, and so does the leading
    /// slash: "Resources/Main.asset" gives false and null.
    /// </summary>
    public static bool TryGetPathInResources(string containerPath, [NotNullWhen(true)] out string? pathInResources)
    {
        var at = containerPath.LastIndexOf(ResourcesFolder, StringComparison.Ordinal);
        pathInResources = at < 0 ? null : Path.GetFileNameWithoutExtension(containerPath[(at + ResourcesFolder.Length)..]);
        return at >= 0;
    }

    /// <summary>
    /// A path outside a Resources folder throws, while a container that is not found is logged and
    /// returned as null.
    /// </summary>
    public ResourcesContainer? GetAsset()
    {
        if (!TryGetPathInResources(AssetPath, out var name)) throw new InvalidOperationException(AssetPath + " is invalid!");
        var container = Resources.Get<ResourcesContainer>(name);
        if (container == null) Log.Error("Asset is null!", this);
        return container;
    }
}
