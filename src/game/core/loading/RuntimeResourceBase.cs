/*
 * Holds the loaded state for components that show a resource; subclasses only say how it is read
 * and set. One static loader serves them all, and Load and Unload do nothing until it is there.
 */
namespace Wrenfold.Core;

/// <summary>Shows something that is loaded when its room opens.</summary>
public abstract class RuntimeResourceBase : Behaviour
{
    static IResourceLoader? _resourceLoader;

    public RuntimeResourceIdentifier? _resourceIdentifier;
    bool _loaded;

    public static IResourceLoader? ResourceLoader { get => _resourceLoader; set => _resourceLoader = value; }

    public abstract EngineObject? GetObject();
    public abstract void SetObject(EngineObject? obj);

    /// <summary>
    /// Change it only while nothing is loaded: Load returns early otherwise, and Unload passes on
    /// whichever identifier is set by then.
    /// </summary>
    public void SetResourceIdentifier(RuntimeResourceIdentifier? identifier) => _resourceIdentifier = identifier;

    public void Load()
    {
        if (_loaded || _resourceLoader == null) return;
        if (_resourceLoader.Load(_resourceIdentifier) is not { } found)
        {
            Log.Error(_resourceIdentifier is null ? "null" : Json.Write(_resourceIdentifier), this);
            return;
        }
        SetObject(found);
        // Set only on success, so a failed load is tried again at the next call.
        _loaded = true;
    }

    public void Unload()
    {
        if (!_loaded || _resourceLoader == null) return;
        _loaded = false;
        SetObject(null);
        _resourceLoader.Unload(_resourceIdentifier);
    }
}
