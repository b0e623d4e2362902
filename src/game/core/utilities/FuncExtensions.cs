namespace Wrenfold;

/// <summary>Asks every subscriber of a predicate in turn.</summary>
public static class FuncExtensions
{
    public static bool AllTrue(this Func<bool>? asked) => All(asked, true);
    public static bool AllTrue<T>(this Func<T, bool>? asked, T value) => All(asked, value, true);
    public static bool AllTrue<T, T1>(this Func<T, T1, bool>? asked, T value, T1 value1) => All(asked, value, value1, true);
    public static bool AllFalse(this Func<bool>? asked) => All(asked, false);
    public static bool AllFalse<T>(this Func<T, bool>? asked, T value) => All(asked, value, false);
    public static bool AllFalse<T, T1>(this Func<T, T1, bool>? asked, T value, T1 value1) => All(asked, value, value1, false);

    public static IEnumerable<R> InvokeEach<R>(this Func<R>? asked)
    {
        foreach (var one in Delegate.EnumerateInvocationList(asked)) yield return one();
    }

    public static IEnumerable<R> InvokeEach<T, R>(this Func<T, R>? asked, T value)
    {
        foreach (var one in Delegate.EnumerateInvocationList(asked)) yield return one(value);
    }

    public static IEnumerable<R> InvokeEach<T, T1, R>(this Func<T, T1, R>? asked, T value, T1 value1)
    {
        foreach (var one in Delegate.EnumerateInvocationList(asked)) yield return one(value, value1);
    }

    static bool All(Func<bool>? asked, bool answer)
    {
        foreach (var one in Delegate.EnumerateInvocationList(asked))
            if (one() != answer) return false;
        return true;
    }

    static bool All<T>(Func<T, bool>? asked, T value, bool answer)
    {
        foreach (var one in Delegate.EnumerateInvocationList(asked))
            if (one(value) != answer) return false;
        return true;
    }

    static bool All<T, T1>(Func<T, T1, bool>? asked, T value, T1 value1, bool answer)
    {
        foreach (var one in Delegate.EnumerateInvocationList(asked))
            if (one(value, value1) != answer) return false;
        return true;
    }
}
