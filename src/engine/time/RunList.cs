namespace Wrenfold.Engine;

/// <summary>Components with a phase of their own in each frame. They may come and go while it runs.</summary>
sealed class RunList<T>(Action<T> step) where T : Component
{
    readonly List<T?> members = [];

    internal void Join(T member) => members.Add(member);

    internal void Leave(T member)
    {
        var index = members.IndexOf(member);
        if (index >= 0) members[index] = null;
    }

    internal void Run() => ForEach(step);

    internal void ForEach(Action<T> step)
    {
        var count = members.Count;
        for (var i = 0; i < count; i++)
        {
            if (members[i] is not { } member) continue;
            try
            {
                step(member);
            }
            catch (Exception error)
            {
                Log.Exception(error, member);
            }
        }
        members.RemoveAll(static member => member == null);
    }
}
