namespace Wrenfold;

/// <summary>Questions that anybody may add to; the answer is yes as soon as one of them says so.</summary>
public sealed class ObjectInterogation
{
    readonly List<Func<bool>> interogations = [];

    public static ObjectInterogation operator +(ObjectInterogation list, Func<bool> predicate)
    {
        if (!list.interogations.Contains(predicate)) list.interogations.Add(predicate);
        return list;
    }

    public static ObjectInterogation operator -(ObjectInterogation list, Func<bool> predicate)
    {
        list.interogations.Remove(predicate);
        return list;
    }

    public bool Invoke()
    {
        foreach (var ask in interogations)
            if (ask()) return true;
        return false;
    }
}

public sealed class ObjectInterogation<T>
{
    readonly List<Func<T, bool>> interogations = [];

    public static ObjectInterogation<T> operator +(ObjectInterogation<T> list, Func<T, bool> predicate)
    {
        if (!list.interogations.Contains(predicate)) list.interogations.Add(predicate);
        return list;
    }

    public static ObjectInterogation<T> operator -(ObjectInterogation<T> list, Func<T, bool> predicate)
    {
        list.interogations.Remove(predicate);
        return list;
    }

    public bool Invoke(T value)
    {
        foreach (var ask in interogations)
            if (ask(value)) return true;
        return false;
    }
}

public sealed class ObjectInterogation<T, T1>
{
    readonly List<Func<T, T1, bool>> interogations = [];

    public static ObjectInterogation<T, T1> operator +(ObjectInterogation<T, T1> list, Func<T, T1, bool> predicate)
    {
        if (!list.interogations.Contains(predicate)) list.interogations.Add(predicate);
        return list;
    }

    public static ObjectInterogation<T, T1> operator -(ObjectInterogation<T, T1> list, Func<T, T1, bool> predicate)
    {
        list.interogations.Remove(predicate);
        return list;
    }

    public bool Invoke(T value, T1 value1)
    {
        foreach (var ask in interogations)
            if (ask(value, value1)) return true;
        return false;
    }
}
