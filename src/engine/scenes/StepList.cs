namespace Wrenfold.Engine;

interface IStep
{
    static abstract void Run(Behaviour behaviour);
}

readonly struct FrameStep : IStep
{
    public static void Run(Behaviour behaviour) => behaviour.Frame();
}

readonly struct LateFrameStep : IStep
{
    public static void Run(Behaviour behaviour) => behaviour.LateFrame();
}

readonly struct PhysicsStep : IStep
{
    public static void Run(Behaviour behaviour) => behaviour.PhysicsStep();
}

/// <summary>The behaviours that have a certain step, managers first, then in the order of their creation.</summary>
sealed class StepList<TStep> where TStep : struct, IStep
{
    readonly List<Behaviour> members = [];
    bool isSorted = true;

    internal void Join(Behaviour behaviour, Life mark)
    {
        // One that was switched off and on again since the last run still stands in the list.
        if ((behaviour.Life & mark) != 0) return;
        behaviour.Life |= mark;
        if (members.Count > 0 && Compare(members[^1], behaviour) > 0) isSorted = false;
        members.Add(behaviour);
    }

    internal void Run(Life mark)
    {
        if (!isSorted) members.Sort(Compare);
        isSorted = true;

        var count = members.Count;
        var gone = 0;
        for (var i = 0; i < count;)
        {
            // One try for the whole run: entering it for each member would cost more than most steps do.
            try
            {
                for (; i < count; i++)
                {
                    var behaviour = members[i];
                    if ((behaviour.Life & Life.On) != 0) TStep.Run(behaviour);
                    else gone++;
                }
            }
            catch (Exception error)
            {
                Log.Exception(error, members[i]);
                i++;
            }
        }
        if (gone > 0) DropThoseOff(mark);
    }

    internal void Clear() => members.Clear();

    void DropThoseOff(Life mark)
    {
        var kept = 0;
        for (var i = 0; i < members.Count; i++)
        {
            var behaviour = members[i];
            if ((behaviour.Life & Life.On) != 0) members[kept++] = behaviour;
            else behaviour.Life &= ~mark;
        }
        members.RemoveRange(kept, members.Count - kept);
    }

    static int Compare(Behaviour a, Behaviour b)
    {
        var first = a.Rank == 0;
        return first == (b.Rank == 0) ? a.Order - b.Order : first ? -1 : 1;
    }
}
