using System.Text;

namespace CrossPromo;

/// <summary>Short names of all places, so that many fit into one message.</summary>
[Record]
public sealed class BundleIdentifierShortner
{
    [Record]
    public sealed class Entry
    {
        public string ShortIdentifier = "", BundleIdentifier = "";
    }

    /// <summary>What short names are made of.</summary>
    public static readonly List<char> AllowedChars = [.. "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz"];

    [Stored] List<Entry> _entries = [];

    public bool TryGetShortIdentifier(string bundleIdentifier, out string shortIdentifier)
    {
        var found = _entries.Find(entry => entry.BundleIdentifier == bundleIdentifier);
        shortIdentifier = found?.ShortIdentifier ?? "";
        return found != null;
    }
}

/// <summary>What was seen at one place of the game, in one message.</summary>
public sealed class BundledImpressionData(string sender)
{
    /// <summary>Messages are shorter than this.</summary>
    const int Limit = 100;

    public readonly string Sender = sender;
    public readonly List<string> Targets = [];

    /// <summary>Which of several pictures each one was; -1 when there was no choice.</summary>
    public readonly List<int> Indexes = [];

    /// <summary>False when the message is full.</summary>
    public bool TryAdd(string targetGame, int abIndex)
    {
        Targets.Add(targetGame);
        Indexes.Add(abIndex);
        if (GetTargetString().Length < Limit) return true;
        Targets.RemoveAt(Targets.Count - 1);
        Indexes.RemoveAt(Indexes.Count - 1);
        return false;
    }

    /// <summary>Such as "a1:0;b2:-1".</summary>
    public string GetTargetString()
    {
        var text = new StringBuilder();
        for (var i = 0; i < Targets.Count; i++) text.Append(i == 0 ? "" : ";").Append(Targets[i]).Append(':').Append(Indexes[i]);
        return text.ToString();
    }
}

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
