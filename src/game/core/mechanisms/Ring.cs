namespace Wrenfold.Core;

/// <summary>
/// Goes round among so many: after the last comes the first. Among none there is only 0.
/// <code>page = new Ring(pages.Count).Next(page);</code>
/// </summary>
public readonly record struct Ring(int Count)
{
    public int Next(int index) => index >= 0 && index + 1 < Count ? index + 1 : 0;

    public int Previous(int index) => (index > 0 ? Math.Clamp(index, 1, Math.Max(1, Count)) : Math.Max(1, Count)) - 1;

    /// <summary>An index of yesterday, when there may have been more of them.</summary>
    public int Keep(int index) => Math.Clamp(index, 0, Math.Max(0, Count - 1));

    /// <summary>Any of them, but another one than now if there is any.</summary>
    public int Random(int notThis = -1)
    {
        if (notThis < 0 || notThis >= Count) return Count > 0 ? Chance.Int(0, Count) : 0;
        return Count == 1 ? 0 : (notThis + Chance.Int(1, Count)) % Count;
    }
}
