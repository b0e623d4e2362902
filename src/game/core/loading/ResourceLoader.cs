namespace Wrenfold.Core;

/// <summary>Takes things out of one open bundle, which stays open as long as this lives.</summary>
public sealed class ResourceLoader(ContentPack bundle) : IResourceLoader
{
    readonly ContentPack _bundle = bundle ?? throw new ArgumentNullException(nameof(bundle));

    public EngineObject? Load(RuntimeResourceIdentifier? id)
    {
        if (id is not { ResourceUniqueIdentifier: { Length: > 0 } name }) return null;
        // Pictures lie in atlases beside the bundle, and so go by the same names as all others.
        var found = id.ResourceType is { } type ? _bundle.Get(type, name) ?? Resources.Get(type, name) : null;
        if (found == null) Log.Error($"Failed to load asset with unique id {name} and type {id.ResourceType}");
        return found;
    }

    /// <summary>What was loaded stays in memory as long as the bundle does.</summary>
    public void Unload(RuntimeResourceIdentifier? id) { }
}
