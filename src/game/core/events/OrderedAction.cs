namespace Wrenfold.Core;

/// <summary>Callbacks in ascending order, of which any can stop those after it.</summary>
public sealed class OrderedAction : OrderedList<OrderedAction.Delegate>
{
    public delegate void Delegate(ref bool stopNextCallbacks);

    public void Invoke()
    {
        var stop = false;
        foreach (var callback in ToArray())
        {
            callback(ref stop);
            if (stop) return;
        }
    }
}

/// <summary>The same for callbacks that take a value and stop nobody.</summary>
public sealed class OrderedAction<T> : OrderedList<Action<T>>
{
    public void Invoke(T param)
    {
        foreach (var callback in ToArray()) callback(param);
    }
}
