namespace Wrenfold.Core;

/// <summary>Several buttons may turn one picture. Which of its pictures it shows is known by looking at it, not by the last tap of one.</summary>
static class ShownPicture
{
    /// <param name="last">Where it was by one's own account, which holds as long as it can be true.</param>
    public static int IndexOf(Sprite?[] pictures, SpriteDisplay? display, int last)
    {
        if (display.Live() is not { } shown || last >= 0 && last < pictures.Length && pictures[last] == shown.Sprite) return last;
        return Array.IndexOf(pictures, shown.Sprite) is >= 0 and var index ? index : last;
    }
}
