namespace Wrenfold;

/// <summary>The face of a person.</summary>
public sealed class WFEEmotions : WFBehaviour
{
    /// <summary>The lips.</summary>
    public SpriteDisplay? exterior;
}
