namespace GraphCollection;

/// <summary>Items may change their rank while they wait: the order is made when one is asked for.</summary>
public sealed class PriorityQueue<T>(IComparer<T>? comparer = null) : IPriorityQueue<T>
{
    readonly List<T> _innerList = [];
    readonly IComparer<T> _comparer = comparer ?? Comparer<T>.Default;

    public int Count => _innerList.Count;

    public void Push(T item) => _innerList.Add(item);

    public T? Pop()
    {
        if (_innerList.Count == 0) return default;
        var first = 0;
        for (var i = 1; i < _innerList.Count; i++)
            if (_comparer.Compare(_innerList[i], _innerList[first]) < 0) first = i;
        var item = _innerList[first];
        _innerList[first] = _innerList[^1];
        _innerList.RemoveAt(_innerList.Count - 1);
        return item;
    }

    public bool Contains(T item) => _innerList.Contains(item);
}
