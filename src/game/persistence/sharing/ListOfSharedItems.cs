namespace Wrenfold;

/// <summary>The travelling things of one game, as it keeps them in a file for its siblings.</summary>
[Record]
public sealed class ListOfSharedItems
{
    [Stored] List<ShareInformation> _datas = [];

    public ListOfSharedItems() { }

    public ListOfSharedItems(IEnumerable<WFShareItem> items) =>
        _datas.AddRange(items.Where(static item => item.Live() is { ImDone: false }).Select(static item => item.shareInformations));

    public int Count => _datas.Count;

    public void Add(ListOfSharedItems list) => _datas.AddRange(list._datas);

    public void AddRange(IEnumerable<ShareInformation> infos) => _datas.AddRange(infos);

    public int RemoveAll(Predicate<ShareInformation> isGone) => _datas.RemoveAll(isGone);

    public bool ContainsTemplate(ShareInformation info) => _datas.Contains(info);
}
