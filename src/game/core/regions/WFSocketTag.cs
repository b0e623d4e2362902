/*
 * Holds the placement data for a single kind of socket, keyed by socketTag; nothing is worked out
 * here.
 */
namespace Wrenfold.Core;

/// <summary>How a thing sits in one kind of socket.</summary>
[Record]
public sealed class WFSocketTag
{
    public enum FlipDirection : byte { None, FlipX, FlipY, Both }

    public WFTagsDefinitions.SensitiveType socketTag = new();
    public Vector2 offset;
    public float rotate;
    public FlipDirection flipping;
    public bool onlyDetectHover;
    public SoundClip? enterClip;

    public WFSocketTag() { }

    /// <summary>
    /// Leaves flipping at None and enterClip null.
    /// </summary>
    public WFSocketTag(WFTagsDefinitions.SensitiveType socketTag, Vector2 offset, float rotate, bool onlyDetectHover) =>
        (this.socketTag, this.offset, this.rotate, this.onlyDetectHover) = (socketTag, offset, rotate, onlyDetectHover);

    /// <summary>
    /// The backslash after the category becomes a hyphen: Default\CharHat reads Default-CharHat.
    /// </summary>
    public override string ToString() => socketTag.name.Replace('\\', '-');
}
