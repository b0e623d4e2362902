namespace CrossPromo;

/// <summary>Gathers what is seen until somebody sends it.</summary>
public sealed class ImpressionBatcher
{
    readonly List<BundledImpressionData> batches = [];

    public void AddImpression(string sender, int abIndex, string targetGame)
    {
        foreach (var batch in batches)
            if (batch.Sender == sender && batch.TryAdd(targetGame, abIndex)) return;
        var next = new BundledImpressionData(sender);
        if (next.TryAdd(targetGame, abIndex)) batches.Add(next);
        else Log.Error($"{targetGame} is too long to be counted.");
    }

    public IEnumerable<BundledImpressionData> IterateImpressions() => batches;

    public void ClearImpressions() => batches.Clear();
}
