namespace Wrenfold.Core;

/// <summary>A reference to a thing that travels between games. It holds across saves by the key that the thing has in all of them.</summary>
[Record]
public sealed class RShareItem
{
    static readonly LiveReferences<RShareItem> instances = new();

    [ThingIdentity] public int ShareItemId;
    [Stored] WFShareItem? _shareItem;

    public RShareItem() => instances.Add(this);

    public WFShareItem? Target
    {
        get => _shareItem.Live();
        set
        {
            _shareItem = value;
            if (value.Live() is { } item) ShareItemId = item.shareInformations.Key;
        }
    }

    public bool IsAssigned() => _shareItem.Live() != null;

    /// <summary>Of several with one key the last counts.</summary>
    public static void AssignAll(List<WFShareItem> shareItems)
    {
        var table = new Dictionary<int, WFShareItem>();
        foreach (var item in shareItems)
            if (item.Live() is { ImDone: false } one && one.Object.Has<WFIdentifier>()) table[one.shareInformations.Key] = one;
        foreach (var reference in instances.List())
            if (table.TryGetValue(reference.ShareItemId, out var item)) reference._shareItem = item;
    }
}
