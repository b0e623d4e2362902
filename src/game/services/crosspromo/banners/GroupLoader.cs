using CrossPromo.Features;

namespace CrossPromo;

/// <summary>Follows one group of the configuration, and keeps the places of it that can be shown.</summary>
public abstract class GroupLoader : Behaviour
{
    [Stored] protected string _groupKey = "";
    [Stored] protected string _newGamePropertyKey = "new_game";
    [Stored] protected int _shownGamesNumber = 4;
    [Stored] protected string _enabledPropertyKey = "enabled";
    [Stored] protected string _randomizeItemsPropertyKey = "randomize_order";
    [Stored] protected string _orderNewGames = "order_new";
    [Stored] protected string _urlSchemeKey = "url_scheme";

    List<ResolvedGameInfo> _shownGames = [];
    int updates;

    public GamesGroup? Group { get; private set; }
    public IReadOnlyList<ResolvedGameInfo> ShownGames => _shownGames;
    public CrossPromoConfigTracker? CrossPromoConfigTracker { get; set; }
    public IFileClient? FileClient { get; set; }

    protected override void Started()
    {
        if (_groupKey == "") throw new InvalidOperationException(nameof(_groupKey));
        if (CrossPromoConfigTracker is not { } tracker) throw new InvalidOperationException(nameof(CrossPromoConfigTracker));
        tracker.SubscribeGroupChange(Updated, _groupKey);
        AtEnd(() => tracker.UnsubscribeGroupChange(Updated, _groupKey));
    }

    /// <summary>Whether the group can be used at all.</summary>
    protected abstract bool ShouldShow(GamesGroup group);

    /// <summary>Fetches what the list needs before it is shown.</summary>
    protected virtual Task PrepareAsync(GamesGroup group, IReadOnlyList<ResolvedGameInfo> games, CancellationToken token) => Task.CompletedTask;

    /// <summary>Neither this place itself nor one that is installed already.</summary>
    protected virtual bool ShouldShowGame(GameInfoReference reference, GameInfo info)
    {
        if (info.BundleIdentifier == Device.Facts.AppIdentifier) return false;
        if (Device.Facts.Platform != Platform.Apple || info.TryGetProperty<StringDynamicProperty>(_urlSchemeKey, out _)) return !info.IsAppInstalled();
        Log.Error("Could not get url scheme for " + info.PublicName);
        return true;
    }

    /// <summary>Takes the new list into use.</summary>
    protected abstract void UseShownGames();

    /// <summary>The list that is shown stays as it is until the next one is complete. Of two updates the later one counts.</summary>
    async void Updated(GamesGroup group)
    {
        Group = group;
        if (group.TryGetProperty<BooleanDynamicProperty>(_enabledPropertyKey, out var enabled) && !enabled.Value)
        {
            Log.Info($"Won t show {group.GroupKey} group because its disabled");
            return;
        }
        if (!ShouldShow(group)) return;
        var update = ++updates;
        try
        {
            var infos = await group.Items.LoadInfosAsync(FileClient!);
            group.CheckRandomize(infos, _randomizeItemsPropertyKey);
            group.CheckOrder(infos, _orderNewGames, game => game.IsNew(_newGamePropertyKey));
            var games = infos.Where(game => ShouldShowGame(game.Reference, game.Info)).Take(_shownGamesNumber).ToList();
            await PrepareAsync(group, games, default);
            if (update != updates || IsRemoved) return;
            _shownGames = games;
            UseShownGames();
        }
        catch (InternetNotReachableException)
        {
            // What is shown goes on, and the next configuration brings another list.
        }
    }
}
