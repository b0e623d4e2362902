/*
 * Puts the questions in the order they were added and stops at the first yes, so later ones may
 * not run; with none added the answer is no.
 */
namespace Wrenfold.Core;

public sealed class ObjectInterogation : Interogations<ObjectInterogation, Func<bool>>
{
    public bool Invoke()
    {
        // A question must not add or remove others here: the list is walked without a copy.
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
