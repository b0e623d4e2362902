using System.Diagnostics.CodeAnalysis;

namespace Wrenfold.Core;

/// <summary>Names one thing of the bundle that the loader scene opens: its class and its name there.</summary>
[Record]
public sealed class RuntimeResourceIdentifier : IEquatable<RuntimeResourceIdentifier>
{
    [Stored] string? _assemblyQualifiedType;
    public string? ResourceUniqueIdentifier;
    Type? _resourceType;

    public Type? ResourceType
    {
        get
        {
            if (_resourceType == null && !string.IsNullOrEmpty(_assemblyQualifiedType) && ClassTable.TryFind(_assemblyQualifiedType, out var info))
                _resourceType = info.Type;
            return _resourceType;
        }
        set => (_resourceType, _assemblyQualifiedType) = (value, value?.FullName);
    }

    public bool Equals(RuntimeResourceIdentifier? other) =>
        other is not null && other._assemblyQualifiedType == _assemblyQualifiedType && other.ResourceUniqueIdentifier == ResourceUniqueIdentifier;

    public override bool Equals(object? obj) => Equals(obj as RuntimeResourceIdentifier);

    public override int GetHashCode() => (_assemblyQualifiedType?.GetHashCode() ?? 0) * 397 ^ (ResourceUniqueIdentifier?.GetHashCode() ?? 0);

    public static bool operator ==(RuntimeResourceIdentifier? a, RuntimeResourceIdentifier? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(RuntimeResourceIdentifier? a, RuntimeResourceIdentifier? b) => !(a == b);

    public sealed class Comparer : IEqualityComparer<RuntimeResourceIdentifier>
    {
        public bool Equals(RuntimeResourceIdentifier? x, RuntimeResourceIdentifier? y) => x == y;
        public int GetHashCode([DisallowNull] RuntimeResourceIdentifier obj) => obj.GetHashCode();
    }
}

public interface IResourceLoader
{
    EngineObject? Load(RuntimeResourceIdentifier? id);
    void Unload(RuntimeResourceIdentifier? id);
}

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

/// <summary>Shows something that is loaded when its room opens.</summary>
public abstract class RuntimeResourceBase : Behaviour
{
    static IResourceLoader? _resourceLoader;

    public RuntimeResourceIdentifier? _resourceIdentifier;
    bool _loaded;

    public static IResourceLoader? ResourceLoader { get => _resourceLoader; set => _resourceLoader = value; }

    public abstract EngineObject? GetObject();
    public abstract void SetObject(EngineObject? obj);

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

public sealed class ResourcesRuntimeSprite : RuntimeResourceBase
{
    SpriteDisplay? _spriteRenderer;

    SpriteDisplay? Display => _spriteRenderer.Live() ?? (_spriteRenderer = Object.First<SpriteDisplay>());

    public override EngineObject? GetObject() => Display?.Sprite;

    public override void SetObject(EngineObject? obj)
    {
        if (Display is { } display) display.Sprite = obj as Sprite;
    }
}

public sealed class RuntimeSprite : Behaviour
{
    public SpriteDisplay? GetSpriteRenderer() => Object.First<SpriteDisplay>();
}

/// <summary>Loads what a room shows when the camera comes, and gives it back when it leaves.</summary>
public sealed class RoomRuntimeResourceLoader : WFBehaviour
{
    readonly List<RuntimeResourceBase> _resources = [];
    public WFRoom? Room;

    protected override void Started()
    {
        if (Room.Live() == null)
        {
            Log.Error("Room is not assigned!", this);
            return;
        }
        if (WFCameraManager.Instance is not { } cameras) return;
        cameras.onRoomChanged += RoomChanged;
        SaveCare.Of(this).Refresh(_ => ShowCurrentRoom());
    }

    void ShowCurrentRoom()
    {
        if (WFCameraManager.Instance?.currentRoom is { } room) RoomChanged(room);
    }

    protected override void Removed()
    {
        if (WFCameraManager.Instance is { } cameras) cameras.onRoomChanged -= RoomChanged;
    }

    void RoomChanged(WFGeneralGameManager.RoomInformations info)
    {
        var shows = Room.Live()?.IsInThisRoom(info) ?? false;
        // Things come and go, and a load puts all of them in anew.
        _resources.Clear();
        Object.AllBelow(inactiveToo: true, _resources);
        foreach (var resource in _resources)
        {
            if (shows) resource.Load();
            else resource.Unload();
        }
    }
}

/// <summary>Things that saves may name, each with its lasting number.</summary>
public sealed class ResourcesContainer : DataAsset
{
    [Record]
    public struct Entry
    {
        public EngineObject? Asset;
        public int Hash;
    }

    public Entry[] Entries = [];
}

/// <summary>Marks the object that brings a container along: it is made with its scene, never out of a save.</summary>
public sealed class ResourcesContainerTarget : Behaviour
{
    protected override void Created() => Object.NeverSaved = true;
}

/// <summary>Names the container that a location brings for its saves.</summary>
public sealed class ResourceContainerProvider : DataAsset
{
    const string ResourcesFolder = "/Resources/";

    public string AssetPath = "";

    public static bool TryGetPathInResources(string containerPath, [NotNullWhen(true)] out string? pathInResources)
    {
        var at = containerPath.LastIndexOf(ResourcesFolder, StringComparison.Ordinal);
        pathInResources = at < 0 ? null : Path.GetFileNameWithoutExtension(containerPath[(at + ResourcesFolder.Length)..]);
        return at >= 0;
    }

    public ResourcesContainer? GetAsset()
    {
        if (!TryGetPathInResources(AssetPath, out var name)) throw new InvalidOperationException(AssetPath + " is invalid!");
        var container = Resources.Get<ResourcesContainer>(name);
        if (container == null) Log.Error("Asset is null!", this);
        return container;
    }
}
