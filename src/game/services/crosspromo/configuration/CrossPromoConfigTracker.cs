/*
 * Loads the configuration from the file client and keeps the latest group under each key, together
 * with the callbacks that wait for it. UpdateConfigAsync stores the whole, then calls the
 * subscribers group by group, and raises ConfigurationChanged last, when all groups are up to
 * date. Subscribing works before or after loading, since both sides meet in the same state object.
 */
namespace CrossPromo;

/// <summary>Hands the groups of the configuration to whoever shows them, as soon as they are there and each time they come anew.</summary>
public sealed class CrossPromoConfigTracker(IFileClient fileClient)
{
    sealed class StateData
    {
        public Action<GamesGroup>? Callbacks;
        public GamesGroup? CurrentValue;
    }

    readonly Dictionary<string, StateData> groups = [];

    public event Action<CrossPromoConfiguration>? ConfigurationChanged;

    public CrossPromoConfiguration? Configuration { get; private set; }

    public async Task<CrossPromoConfiguration?> UpdateConfigAsync(string configurationKey, CancellationToken cancellation = default)
    {
        var configuration = await fileClient.LoadObjectFromJsonAsync<CrossPromoConfiguration>(configurationKey, cancellation);
        // After a failed load the earlier configuration and groups stay in force, and nobody is
        // called.
        if (configuration == null) Log.Error("Failed to get cross promo config " + configurationKey);
        else UpdateGroups(configuration);
        return configuration;
    }

    void UpdateGroups(CrossPromoConfiguration configuration)
    {
        Configuration = configuration;
        foreach (var group in configuration.Groups)
        {
            var state = StateOf(group.GroupKey);
            // Stored before the callbacks run, so one who subscribes during them gets the new
            // group. A key that the new configuration lacks keeps its old group.
            state.CurrentValue = group;
            state.Callbacks?.Invoke(group);
        }
        ConfigurationChanged?.Invoke(configuration);
    }

    public void SubscribeGroupChange(Action<GamesGroup> callback, string key)
    {
        Check(callback, key);
        var state = StateOf(key);
        state.Callbacks += callback;
        // A late subscriber is called at once, before this method returns.
        if (state.CurrentValue is { } group) callback(group);
    }

    public void UnsubscribeGroupChange(Action<GamesGroup> callback, string key)
    {
        Check(callback, key);
        StateOf(key).Callbacks -= callback;
    }

    static void Check(Action<GamesGroup> callback, string key)
    {
        ArgumentNullException.ThrowIfNull(callback);
        ArgumentNullException.ThrowIfNull(key);
    }

    /// <summary>
    /// Makes the state on first asking, so a key may be subscribed to before any configuration
    /// names it.
    /// </summary>
    StateData StateOf(string key) => groups.TryGetValue(key, out var known) ? known : groups[key] = new();
}
