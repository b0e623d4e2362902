namespace Wrenfold.Core;

/// <summary>Handlers in ascending order; of equal ones the first added comes first.</summary>
public class OrderedList<T> where T : class
{
    readonly List<(int Order, T Handler)> entries = [];

    public T? Last => entries.Count > 0 ? entries[^1].Handler : null;

    public void Add(int order, T handler)
    {
        var at = entries.FindIndex(entry => entry.Order > order);
        entries.Insert(at < 0 ? entries.Count : at, (order, handler));
    }

    public void Remove(T handler)
    {
        var at = entries.FindIndex(entry => entry.Handler.Equals(handler));
        if (at >= 0) entries.RemoveAt(at);
    }

    /// <summary>A copy, since one that leaves the list must not make the next one be passed over.</summary>
    protected T[] ToArray() => [.. entries.Select(static entry => entry.Handler)];
}
