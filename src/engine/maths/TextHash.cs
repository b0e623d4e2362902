namespace Wrenfold.Engine;

/// <summary>The number that stands for a text in saved files: it must never change.</summary>
public static class TextHash
{
    public static int Of(ReadOnlySpan<char> text)
    {
        var hash = 23;
        foreach (var unit in text) hash = unchecked(hash * 31 + unit);
        return hash;
    }
}
