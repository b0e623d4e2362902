namespace Wrenfold.Core;

/// <summary>
/// Whether a name contains one of several words.
/// <code>static readonly NameWords words = new(["magazine", "book"]);</code>
/// </summary>
public readonly struct NameWords(string[] words, bool ignoreCase = false)
{
    readonly StringComparison comparison = ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;

    public bool FindIn(string name)
    {
        foreach (var word in words)
            if (name.Contains(word, comparison)) return true;
        return false;
    }
}
