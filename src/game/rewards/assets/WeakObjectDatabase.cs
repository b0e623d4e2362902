namespace Wrenfold.Core;

/// <summary>Which assets of one kind are loaded at present. It keeps none of them alive.</summary>
public sealed class WeakObjectDatabase<T> where T : EngineObject
{
    readonly Dictionary<int, WeakReference<T>> _currentObjects = [];

    public event Action<T>? ObjectAdded;
    public event Action<T>? ObjectRemoved;

    public void Add(T? obj)
    {
        if (obj.Live() is { } added && _currentObjects.TryAdd(added.InstanceNumber, new(added))) ObjectAdded?.Invoke(added);
    }

    public void Remove(T? obj)
    {
        if (obj.Live() is { } removed && _currentObjects.Remove(removed.InstanceNumber)) ObjectRemoved?.Invoke(removed);
    }

    public T? FindObjectFromInstanceId(int instanceId) =>
        _currentObjects.TryGetValue(instanceId, out var known) && known.TryGetTarget(out var found) ? found.Live() : null;

    /// <summary>Walks through them, and at the end forgets those that went without a word. Nobody adds or removes any meanwhile.</summary>
    public IEnumerable<T> GetObjects()
    {
        List<int>? stale = null;
        foreach (var instanceId in _currentObjects.Keys)
        {
            if (FindObjectFromInstanceId(instanceId) is { } found) yield return found;
            else (stale ??= []).Add(instanceId);
        }
        foreach (var instanceId in stale ?? []) _currentObjects.Remove(instanceId);
    }
}
