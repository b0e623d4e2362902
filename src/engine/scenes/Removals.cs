namespace Wrenfold.Engine;

/// <summary>What is to be taken away at the end of this frame, or some seconds from now.</summary>
static class Removals
{
    static readonly List<EngineObject> marked = [];
    static readonly List<(EngineObject Thing, double Due)> later = [];

    internal static void Mark(EngineObject thing)
    {
        if (!thing.IsRemoved) marked.Add(thing);
    }

    internal static void MarkAfter(EngineObject thing, float seconds) => later.Add((thing, Clock.Exact + seconds));

    /// <summary>Whether this object or one above it goes at the end of the frame.</summary>
    internal static bool IsMarked(EngineObject thing)
    {
        if (marked.Count == 0) return false;
        if (marked.Contains(thing)) return true;
        if (thing is Component component) return IsMarked(component.Object);
        return thing is SceneObject { Parent: { } parent } && IsMarked(parent);
    }

    internal static void Run()
    {
        for (var i = later.Count - 1; i >= 0; i--)
        {
            if (!Clock.Reached(later[i].Due)) continue;
            Mark(later[i].Thing);
            later.RemoveAt(i);
        }
        // Removal steps may mark more: those go in the same frame.
        for (var i = 0; i < marked.Count; i++)
        {
            try
            {
                marked[i].RemoveNow();
            }
            catch (Exception error)
            {
                Log.Exception(error, marked[i]);
            }
        }
        marked.Clear();
    }

    internal static void Reset()
    {
        marked.Clear();
        later.Clear();
    }
}
