namespace ABTesting;

/// <summary>
/// Knows for each feature that comes in two kinds which one this installation shows. What the server says of a feature
/// goes before the installation's own group.
/// </summary>
public sealed class ABTestingController : Behaviour
{
    public enum ABFeatureState { GroupA, GroupB, DefaultState }

    [Record]
    public sealed class ABFeature
    {
        public string featureName = "";
        public ABFeatureState abFeatureState;
    }

    [Record]
    public sealed class ABFeatureData
    {
        public List<ABFeature> abFeatures = [];
    }

    /// <summary>What content says holds until a server says otherwise.</summary>
    [Stored] ABFeatureData abFeatureManager = new();
    CancellationTokenSource? getDataTokenSource;

    public static ABTestingController? instance { get; private set; }

    /// <summary>After every attempt, also one that failed.</summary>
    public event Action? OnDownloadComplete;

    protected override void Created()
    {
        Scenes.KeepAlive(Object);
        instance = this;
    }

    protected override void Started() => GETABTestingFeatures();

    protected override void Removed() => getDataTokenSource?.Cancel();

    public async void GETABTestingFeatures()
    {
        getDataTokenSource?.Cancel();
        var source = getDataTokenSource = new();
        var data = FeatureDataProvider.Instance is { } provider ? await provider.GetFeatureData<ABFeatureData>("ABFeatureData", source.Token) : null;
        if (source.IsCancellationRequested) return;
        if (data == null) Log.Info("The server does not contain any information about the feature into this game! Everything will be set as group A");
        else foreach (var feature in data.abFeatures) Log.Info($"Feature available {feature.featureName} with state {feature.abFeatureState}");
        abFeatureManager = data ?? abFeatureManager;
        OnDownloadComplete?.Invoke();
    }

    public string GetABGroup(string featureName, float offset)
    {
        var group = ABTestingHelper.GetGroup<string>(offset + 0.5f, new(1, "a"), new(1, "b"));
        var state = RetriveABFeatureState(featureName);
        if (state == ABFeatureState.DefaultState)
        {
            Log.Info($"{featureName} feature is on default state group {group}");
            return group;
        }
        group = ReturnABGroup(state);
        Log.Info($"{featureName} feature modified to group {group}");
        return group;
    }

    /// <summary>What the server does not name is in group A for everybody.</summary>
    public ABFeatureState RetriveABFeatureState(string featureName)
    {
        if (abFeatureManager.abFeatures.Find(one => one.featureName == featureName) is { } feature)
        {
            Log.Info($"Feature {featureName} found with Feature State {feature.abFeatureState}");
            return feature.abFeatureState;
        }
        Log.Info($"Feature {featureName} does not exist -> returning DefaultState");
        return ABFeatureState.GroupA;
    }

    public static string ReturnABGroup(ABFeatureState state) => state == ABFeatureState.GroupB ? "b" : "a";
}
