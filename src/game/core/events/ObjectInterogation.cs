namespace Wrenfold.Core;

/// <summary>Questions that anybody may add to; the answer is yes as soon as one of them says so.</summary>
public abstract class Interogations<TSelf, TQuestion> where TSelf : Interogations<TSelf, TQuestion> where TQuestion : Delegate
{
    protected readonly List<TQuestion> interogations = [];

    public static TSelf operator +(Interogations<TSelf, TQuestion> list, TQuestion predicate)
    {
        if (!list.interogations.Contains(predicate)) list.interogations.Add(predicate);
        return (TSelf)list;
    }

    public static TSelf operator -(Interogations<TSelf, TQuestion> list, TQuestion predicate)
    {
        list.interogations.Remove(predicate);
        return (TSelf)list;
    }
}

public sealed class ObjectInterogation : Interogations<ObjectInterogation, Func<bool>>
{
    public bool Invoke()
    {
        foreach (var ask in interogations)
            if (ask()) return true;
        return false;
    }
}

public sealed class ObjectInterogation<T> : Interogations<ObjectInterogation<T>, Func<T, bool>>
{
    public bool Invoke(T value)
    {
        foreach (var ask in interogations)
            if (ask(value)) return true;
        return false;
    }
}

public sealed class ObjectInterogation<T, T1> : Interogations<ObjectInterogation<T, T1>, Func<T, T1, bool>>
{
    public bool Invoke(T value, T1 value1)
    {
        foreach (var ask in interogations)
            if (ask(value, value1)) return true;
        return false;
    }
}
