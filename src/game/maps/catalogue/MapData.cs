namespace Ferrowind;

[Record]
public sealed class MapDataVersion
{
    public int version;
}

/// <summary>What is known of one place: where it can be had, and by which names.</summary>
[Record]
public sealed class MapDataItem
{
    /// <summary>1 is the host app, which keeps the files of all.</summary>
    public int game_id;
    public string game_name = "";
    public string android_app_id = "";
    public int ios_app_id;
    public string url_scheme = "";
    public string amazon_url = "";
    public bool is_published_googleplay, is_published_appstore, is_published_amazon;

    public void OpenStoreLink() => Device.Apps.OpenStorePage(android_app_id);
}

[Record]
public sealed class MapData
{
    public MapDataItem[] games = [];
}
