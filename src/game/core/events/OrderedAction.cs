namespace Wrenfold;

/// <summary>Callbacks in ascending order; of equal ones the first added comes first.</summary>
public abstract class OrderedCallbacks<TCallback> where TCallback : Delegate
{
    readonly List<(int Order, TCallback Callback)> entries = [];

    public void Add(int order, TCallback callback)
    {
        var at = entries.FindIndex(entry => entry.Order > order);
        entries.Insert(at < 0 ? entries.Count : at, (order, callback));
    }

    public void Remove(TCallback callback)
    {
        var at = entries.FindIndex(entry => entry.Callback == callback);
        if (at >= 0) entries.RemoveAt(at);
    }

    /// <summary>A copy, since a callback that leaves the list must not make the next one be passed over.</summary>
    protected TCallback[] Callbacks => [.. entries.Select(static entry => entry.Callback)];
}

/// <summary>Any callback can stop those after it.</summary>
public sealed class OrderedAction : OrderedCallbacks<OrderedAction.Delegate>
{
    public delegate void Delegate(ref bool stopNextCallbacks);

    public void Invoke()
    {
        var stop = false;
        foreach (var callback in Callbacks)
        {
            callback(ref stop);
            if (stop) return;
        }
    }
}

/// <summary>Callbacks that take a value and stop nobody.</summary>
public sealed class OrderedAction<T> : OrderedCallbacks<Action<T>>
{
    public void Invoke(T param)
    {
        foreach (var callback in Callbacks) callback(param);
    }
}
