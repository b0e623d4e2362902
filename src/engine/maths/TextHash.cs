namespace Wrenfold.Engine;

/// <summary>The number that stands for a text in saved files: it must never change.</summary>
public static class TextHash
{
    public const int Beginning = 23;

    public static int Of(ReadOnlySpan<char> text)
    {
        var hash = Beginning;
        foreach (var unit in text) hash = Add(hash, unit);
        return hash;
    }

    public static int Add(int hash, char unit) => unchecked(hash * 31 + unit);
}
