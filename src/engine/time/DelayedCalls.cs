/*
 * Keeps a list of calls by method name that are still to come, and World.Step has Run make the due
 * ones in each frame. Add appends an entry, while both Cancel methods only mark entries as
 * dropped. Run removes these at its end, together with those whose target is removed. Entries are
 * structs, so each change must be written back into the list.
 */
namespace Wrenfold.Engine;

/// <summary>Methods that are called by name after a while. They outlast the hiding of their object, not its removal.</summary>
static class DelayedCalls
{
    struct Entry
    {
        internal Component Target;
        internal string Name;
        internal object?[] Arguments;
        internal OneRun? Run;
        internal double Due;
        /// <summary>
        /// Zero or less means a single call.
        /// </summary>
        internal float Interval;
        internal bool IsDropped;
    }

    static readonly List<Entry> entries = [];

    internal static void Add(Component target, string name, float seconds, float interval, object?[] arguments, OneRun? run = null) =>
        entries.Add(new() { Run = run, Target = target, Name = name, Arguments = arguments, Due = Clock.Exact + seconds, Interval = interval });

    /// <summary>Drops the calls of one name, or of all names.</summary>
    internal static void Cancel(Component target, string? name)
    {
        for (var i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            if (entry.Target != target || (name != null && entry.Name != name)) continue;
            // Marked, not removed, since a method called by Run may cancel and must not shift its
            // indexes.
            entry.IsDropped = true;
            entries[i] = entry;
        }
    }

    internal static void Cancel(OneRun run)
    {
        for (var i = 0; i < entries.Count; i++)
            if (entries[i].Run == run) entries[i] = entries[i] with { IsDropped = true };
    }

    internal static bool Has(Component target, string name)
    {
        foreach (var entry in entries)
            if (entry.Target == target && entry.Name == name && !entry.IsDropped) return true;
        return false;
    }

    internal static void Run()
    {
        var count = entries.Count;
        for (var i = 0; i < count; i++)
        {
            var entry = entries[i];
            if (entry.IsDropped || entry.Target.IsRemoved || !Clock.Reached(entry.Due)) continue;
            // Missed repeats are not made up: due at 1.0 with interval 0.1, at 1.35 it becomes
            // 1.35, not 1.1.
            if (entry.Interval > 0) entry.Due = Math.Max(entry.Due + entry.Interval, Clock.Exact);
            else entry.IsDropped = true;
            // Stored before the call, so that a cancel from inside it is not overwritten.
            entries[i] = entry;
            NamedCalls.Call(entry.Target, entry.Name, entry.Arguments);
        }
        entries.RemoveAll(static entry => entry.IsDropped || entry.Target.IsRemoved);
    }

    internal static void Reset() => entries.Clear();
}
