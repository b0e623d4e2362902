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
