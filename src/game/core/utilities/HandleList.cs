namespace Wrenfold.Core;

/// <summary>Claims that are given back together.</summary>
public sealed class HandleList(int capacity = 4)
{
    readonly List<RefCounter.Handle> _handles = new(capacity);

    public void Add(RefCounter.Handle handle) => _handles.Add(handle);

    public void DisposeHandles()
    {
        // Who hears of it may claim anew: that claim stays.
        var handles = _handles.ToArray();
        _handles.Clear();
        foreach (var handle in handles) handle.Dispose();
    }
}

/// <summary>Claims, each for some value, that can be given back by it.</summary>
public sealed class HandleList<T>(int capacity = 4)
{
    readonly List<(RefCounter.Handle Handle, T Value)> _entries = new(capacity);

    public void Add(RefCounter.Handle handle, T value) => _entries.Add((handle, value));

    /// <summary>Gives back the last claim for a value, or all of them.</summary>
    public void Dispose(T value, bool removeAll)
    {
        for (var i = _entries.Count - 1; i >= 0; i--)
        {
            if (!EqualityComparer<T>.Default.Equals(_entries[i].Value, value)) continue;
            var handle = _entries[i].Handle;
            _entries.RemoveAt(i);
            handle.Dispose();
            if (!removeAll) return;
            i = Math.Min(i, _entries.Count);
        }
    }

    public void DisposeHandles()
    {
        var entries = _entries.ToArray();
        _entries.Clear();
        foreach (var (handle, _) in entries) handle.Dispose();
    }
}
