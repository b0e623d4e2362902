using System.Text;

namespace CrossPromo;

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
