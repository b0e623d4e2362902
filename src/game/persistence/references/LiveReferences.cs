namespace Wrenfold.Core;

/// <summary>All references of one kind that somebody still holds, in the order in which they were made.</summary>
sealed class LiveReferences<T> where T : class
{
    readonly List<WeakReference<T>> all = [];

    public void Add(T reference) => all.Add(new(reference));

    public List<T> List()
    {
        var live = new List<T>(all.Count);
        all.RemoveAll(entry =>
        {
            if (!entry.TryGetTarget(out var reference)) return true;
            live.Add(reference);
            return false;
        });
        return live;
    }
}
