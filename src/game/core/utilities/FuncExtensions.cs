/*
 * Calls the subscribers of a delegate one by one and combines their answers. InvokeEach yields the
 * answers lazily, and AllTrue and AllFalse stop at the first one that settles the result, so later
 * subscribers may not be called.
 */
namespace Wrenfold.Core;

/// <summary>Asks every subscriber of a predicate in turn.</summary>
public static class FuncExtensions
{
    /// <summary>
    /// With answers true, false, true the third subscriber is not called. Null has no subscribers
    /// and gives true.
    /// </summary>
    public static bool AllTrue(this Func<bool>? asked) => asked.InvokeEach().All(static answer => answer);
    public static bool AllTrue<T>(this Func<T, bool>? asked, T value) => asked.InvokeEach(value).All(static answer => answer);
    public static bool AllTrue<T, T1>(this Func<T, T1, bool>? asked, T value, T1 value1) => asked.InvokeEach(value, value1).All(static answer => answer);
    /// <summary>
    /// Stops at the first true. Null gives true here as well, so AllTrue and AllFalse can both
    /// hold.
    /// </summary>
    public static bool AllFalse(this Func<bool>? asked) => !asked.InvokeEach().Any(static answer => answer);
    public static bool AllFalse<T>(this Func<T, bool>? asked, T value) => !asked.InvokeEach(value).Any(static answer => answer);
    public static bool AllFalse<T, T1>(this Func<T, T1, bool>? asked, T value, T1 value1) => !asked.InvokeEach(value, value1).Any(static answer => answer);

    /// <summary>
    /// Nothing is called until the result is enumerated, and enumerating it again calls the
    /// subscribers again.
    /// </summary>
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
}
