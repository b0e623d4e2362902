namespace Wrenfold.Core;

/// <summary>
/// Shows some of a row of pictures one after the other, forwards or backwards, each for the same time.
/// <code>yield return Wait.Inner(SpriteFrames.Play(picture, frames, 0, 2, 0.1f));</code>
/// </summary>
public static class SpriteFrames
{
    /// <param name="longestPause">Seconds to wait at most before each picture, by chance.</param>
    public static Steps Play(SpriteDisplay? picture, IReadOnlyList<Sprite> frames, int first, int last, float time, float longestPause = 0)
    {
        var way = last < first ? -1 : 1;
        for (var at = first; at != last + way; at += way)
        {
            if (longestPause > 0) yield return Chance.Float(0, longestPause);
            if (picture.Live() is { } shown && at >= 0 && at < frames.Count) shown.Sprite = frames[at];
            yield return time;
        }
    }
}
