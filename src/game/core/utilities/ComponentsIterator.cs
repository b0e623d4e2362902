/*
 * Collects components into a list rented from ObjectListPool and gives access to them by index.
 * Search starts the list afresh, while an Inserter appends further objects to the same list.
 * Dispose returns the list to the pool, so neither the iterator's results nor an Inserter made
 * before may be used after it.
 */
namespace Wrenfold.Core;

/// <summary>The components of one class on an object or a tree. Dispose of it to give its list back.</summary>
public struct ComponentsIterator<T> : IDisposable where T : class
{
    /// <summary>
    /// Null until the first Search or GetInserter, and again after Dispose. Copies of the struct
    /// share the list.
    /// </summary>
    List<object>? _internalList;

    public ComponentsIterator(SceneObject thing, bool recursive, bool includeInactive = false, bool reverse = false) =>
        Search(thing, recursive, includeInactive, reverse);

    public ComponentsIterator(Component part, bool recursive, bool includeInactive = false, bool reverse = false)
    {
        ArgumentNullException.ThrowIfNull(part);
        Search(part.Object, recursive, includeInactive, reverse);
    }

    public void Search(SceneObject thing, bool recursive, bool includeInactive = false, bool reverse = false)
    {
        ArgumentNullException.ThrowIfNull(thing);
        _internalList ??= ObjectListPool.Rent();
        // A second Search reuses the list, so the earlier results have to go first.
        _internalList.Clear();
        InternalUtilities.Query<T>(thing, recursive, includeInactive, reverse, _internalList);
    }

    public readonly int GetCount() => _internalList?.Count ?? 0;

    /// <summary>
    /// Needs a list and an index below GetCount; unlike GetCount it throws when there is no list.
    /// </summary>
    public readonly T? this[int i] => _internalList![i] as T;

    /// <summary>
    /// Compares by reference; -1 means not found or no list.
    /// </summary>
    public readonly int IndexOf(Component component) => _internalList?.FindIndex(one => ReferenceEquals(one, component)) ?? -1;

    public readonly void Clear() => _internalList?.Clear();

    public Inserter GetInserter() => new(_internalList ??= ObjectListPool.Rent());

    public void Dispose()
    {
        // Setting the field to null afterwards keeps a second Dispose from returning the same list
        // twice.
        if (_internalList != null) ObjectListPool.Return(_internalList);
        _internalList = null;
    }

    /// <summary>Adds what it finds in further objects to the list of an iterator.</summary>
    public readonly struct Inserter : IDisposable
    {
        readonly List<object> _iterator;

        internal Inserter(List<object> iterator) => _iterator = iterator;

        public void Insert(SceneObject thing, bool recursive, bool includeInactive = false, bool reverse = false)
        {
            ArgumentNullException.ThrowIfNull(thing);
            // Appends; reverse turns round only what this call adds, not what was there.
            InternalUtilities.Query<T>(thing, recursive, includeInactive, reverse, _iterator);
        }

        public void Insert(Component part, bool recursive, bool includeInactive = false, bool reverse = false)
        {
            ArgumentNullException.ThrowIfNull(part);
            Insert(part.Object, recursive, includeInactive, reverse);
        }

        /// <summary>
        /// Does nothing, since the list belongs to the iterator, which returns it.
        /// </summary>
        public void Dispose() { }
    }
}
