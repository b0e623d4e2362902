namespace Wrenfold.Engine;

/// <summary>Displays and groups that are ordered among themselves. Only what changed is looked for a new place.</summary>
sealed class DrawList(SortGroup? group = null)
{
    readonly record struct Entry(ulong Key, int Number, Layered Item) : IComparable<Entry>
    {
        public int CompareTo(Entry other) => Key != other.Key ? Key < other.Key ? -1 : 1 : Number.CompareTo(other.Number);
    }

    readonly SortGroup? owner = group;
    readonly List<Entry> arrivals = [];
    readonly List<Display> displays = [];
    Entry[] entries = [];
    int count, numbering;
    bool isOrdered, isWritten;

    /// <summary>Where its members show: in the window of the nearest group that has one.</summary>
    internal ClipWindow? Window => owner?.Window ?? owner?.List?.Window;

    /// <summary>From back to front, those of groups in their group's place. Whoever blinks has only their own group written anew.</summary>
    internal List<Display> Displays
    {
        get
        {
            if (!isWritten || numbering != DrawOrder.Numbering) Write();
            return displays;
        }
    }

    /// <summary>Somebody came, left or has to move. As long as nobody did, the order stands.</summary>
    internal void Disturb()
    {
        isOrdered = false;
        for (var list = this; list is { isWritten: true }; list = list.owner?.List) list.isWritten = false;
    }

    /// <summary>Orders an item anew, or for the first time.</summary>
    internal void Place(Layered item)
    {
        Disturb();
        if (item.IsArriving) return;
        item.IsArriving = true;
        arrivals.Add(new(0, 0, item));
    }

    void Write()
    {
        if (!isOrdered || numbering != DrawOrder.Numbering) Sort();
        isWritten = true;
        displays.Clear();
        foreach (ref readonly var entry in entries.AsSpan(0, count))
        {
            if (entry.Item is SortGroup group) displays.AddRange(group.Members.Displays);
            else displays.Add((Display)entry.Item);
        }
    }

    void Sort()
    {
        (isOrdered, numbering) = (true, DrawOrder.Numbering);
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
