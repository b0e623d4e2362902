/*
 * Holds the identities of travelling things and answers whether one is among them. The lookup set
 * is built at the first question and dropped by each change to the list, so it never lags behind
 * additions or removals.
 */
namespace Wrenfold.Core;

/// <summary>The travelling things of one game, as it keeps them in a file for its siblings.</summary>
[Record]
public sealed class ListOfSharedItems
{
    [Stored] List<ShareInformation> _datas = [];
    HashSet<ShareInformation>? known;

    public ListOfSharedItems() { }

    /// <summary>
    /// Items that are gone or done are left out.
    /// </summary>
    public ListOfSharedItems(IEnumerable<WFShareItem> items) =>
        _datas.AddRange(items.Where(static item => item.Live() is { ImDone: false }).Select(static item => item.shareInformations));

    public int Count => _datas.Count;

    public void Add(ListOfSharedItems list) => AddRange(list._datas);

    public void AddRange(IEnumerable<ShareInformation> infos)
    {
        _datas.AddRange(infos);
        known = null;
    }

    public int RemoveAll(Predicate<ShareInformation> isGone)
    {
        known = null;
        return _datas.RemoveAll(isGone);
    }

    /// <summary>
    /// Goes by ShareInformation's equality: without static numbers, objectID 5 of two different
    /// games is two things.
    /// </summary>
    public bool ContainsTemplate(ShareInformation info) => (known ??= [.. _datas]).Contains(info);
}
