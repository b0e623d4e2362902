namespace Wrenfold;

/// <summary>The face of a person.</summary>
public sealed class WFEEmotions : WFBehaviour
{
    public SpriteDisplay? eyebrowsRenderer, cry, noseRenderer;

    /// <summary>The lips, and the mouth between them.</summary>
    public SpriteDisplay? exterior, interior;

    /// <summary>How this face differs from others in the height of its parts.</summary>
    public float offsetMouths, offsetEyes, offsetTears, offsetEyebrows, offsetNose;
}
