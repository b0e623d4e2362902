namespace Wrenfold;

/// <summary>Callbacks in ascending order, of which any can stop those after it.</summary>
public sealed class OrderedAction
{
    public delegate void Delegate(ref bool stopNextCallbacks);

    readonly List<(int Order, Delegate Callback)> orderedActions = [];

    public void Add(int order, Delegate func)
    {
        var at = orderedActions.FindIndex(entry => entry.Order > order);
        orderedActions.Insert(at < 0 ? orderedActions.Count : at, (order, func));
    }

    public void Remove(Delegate action)
    {
        var at = orderedActions.FindIndex(entry => entry.Callback == action);
        if (at >= 0) orderedActions.RemoveAt(at);
    }

    public void Invoke()
    {
        var stop = false;
        // A copy, since a callback that leaves the list must not make the next one be passed over.
        foreach (var (_, callback) in orderedActions.ToArray())
        {
            callback(ref stop);
            if (stop) return;
        }
    }
}

/// <summary>The same for callbacks that take a value and stop nobody.</summary>
public sealed class OrderedAction<T>
{
    readonly List<(int Order, Action<T> Callback)> orderedActions = [];

    public void Add(int order, Action<T> action)
    {
        var at = orderedActions.FindIndex(entry => entry.Order > order);
        orderedActions.Insert(at < 0 ? orderedActions.Count : at, (order, action));
    }

    public void Remove(Action<T> action)
    {
        var at = orderedActions.FindIndex(entry => entry.Callback == action);
        if (at >= 0) orderedActions.RemoveAt(at);
    }

    public void Invoke(T param)
    {
        foreach (var (_, callback) in orderedActions.ToArray()) callback(param);
    }
}
