namespace Wrenfold.Engine;

/// <summary>Something that can be kept from working for a while, whatever its own switch says.</summary>
public interface IHoldable
{
    /// <summary>The stored switch. A hold neither reads nor changes it.</summary>
    bool Enabled { get; set; }

    /// <summary>How many holds are on it. No save writes them.</summary>
    int Holds { get; set; }

    /// <summary>Whether it can be used now: switched on, and held by nobody.</summary>
    bool Works => Enabled && Holds == 0;
}

/// <summary>Keeps things from working until it lets go. Several may hold the same thing, and each lets go for itself.</summary>
public sealed class Hold
{
    readonly List<IHoldable> things = [];

    public bool IsOn => things.Count > 0;

    public void Take(IHoldable thing)
    {
        thing.Holds++;
        things.Add(thing);
    }

    /// <summary>Lets go of one thing only.</summary>
    public void Release(IHoldable thing)
    {
        if (things.Remove(thing)) thing.Holds--;
    }

    public void Release()
    {
        foreach (var thing in things) thing.Holds--;
        things.Clear();
    }
}
