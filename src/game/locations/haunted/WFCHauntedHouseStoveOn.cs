namespace Wrenfold.Custom;

/// <summary>A stove that winks with the other eye at each press.</summary>
public sealed class WFCHauntedHouseStoveOn : WFBehaviour
{
    /// <summary>Its face, if that is not its own picture.</summary>
    public SpriteDisplay? sr;

    protected override void Started() => Taps.Hear(this, Object.First<WFClickableObject>(), () =>
    {
        if ((sr.Live() ?? Object.First<SpriteDisplay>()) is { } face) face.MirrorX = !face.MirrorX;
    });
}
