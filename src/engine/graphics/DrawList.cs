namespace Wrenfold.Engine;

/// <summary>Displays and groups that are ordered among themselves. Only what changed is looked for a new place.</summary>
sealed class DrawList
{
    readonly record struct Entry(ulong Key, int Number, Layered Item) : IComparable<Entry>
    {
        public int CompareTo(Entry other) => Key != other.Key ? Key < other.Key ? -1 : 1 : Number.CompareTo(other.Number);
    }

    readonly List<Entry> arrivals = [];
    Entry[] entries = [];
    int count, numbering;

    /// <summary>Somebody came, left or has to move. As long as nobody did, the order stands.</summary>
    internal bool IsStale { get; set; }

    /// <summary>Orders an item anew, or for the first time.</summary>
    internal void Place(Layered item)
    {
        DrawOrder.IsStale = IsStale = true;
        if (item.IsArriving) return;
        item.IsArriving = true;
        arrivals.Add(new(0, 0, item));
    }

    /// <summary>Adds the displays from back to front, those of groups in their group's place.</summary>
    internal void Write(List<Display> into, ClipWindow? window = null)
    {
        if (IsStale || numbering != DrawOrder.Numbering) Sort();
        foreach (ref readonly var entry in entries.AsSpan(0, count))
        {
            if (entry.Item is Display display)
            {
                display.Window = window;
                into.Add(display);
                continue;
            }
            var group = (SortGroup)entry.Item;
            group.Members.Write(into, group.Window ?? window);
        }
    }

    void Sort()
    {
        (IsStale, numbering) = (false, DrawOrder.Numbering);
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var item = entries[i].Item;
            if (item.List != this || item.IsArriving) continue;
            var entry = new Entry(item.SortKey, item.Number, item);
            if (kept > 0 && entry.CompareTo(entries[kept - 1]) < 0)
            {
                // One of the two has moved in the hierarchy: the other one fits to what stands before them.
                if (kept == 1 || entry.CompareTo(entries[kept - 2]) >= 0) (entry, entries[kept - 1]) = (entries[kept - 1], entry);
                entry.Item.IsArriving = true;
                arrivals.Add(entry);
                continue;
            }
            entries[kept++] = entry;
        }
        Array.Clear(entries, kept, count - kept);
        count = kept;
        if (arrivals.Count > 0) Merge();
    }

    void Merge()
    {
        var coming = 0;
        for (var i = 0; i < arrivals.Count; i++)
        {
            var item = arrivals[i].Item;
            // It may have gone to another list since, or stand here twice.
            if (item.List != this || !item.IsArriving) continue;
            item.IsArriving = false;
            arrivals[coming++] = new(item.SortKey, item.Number, item);
        }
        arrivals.RemoveRange(coming, arrivals.Count - coming);
        arrivals.Sort();

        var at = count + coming;
        if (at > entries.Length) Array.Resize(ref entries, Math.Max(at, entries.Length * 2));
        var old = count - 1;
        count = at;
        for (var next = coming - 1; next >= 0;)
            entries[--at] = old >= 0 && entries[old].CompareTo(arrivals[next]) > 0 ? entries[old--] : arrivals[next--];
        arrivals.Clear();
    }
}
