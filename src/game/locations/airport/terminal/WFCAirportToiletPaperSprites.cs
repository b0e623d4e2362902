namespace Wrenfold.Custom.Airport;

/// <summary>How a roll of paper looks, and from how many sheets on. Content keeps it here; nothing happens by it.</summary>
public sealed class WFCAirportToiletPaperSprites : WFBehaviour
{
    public Sprite[] sprites = [];
    public float[] nrOfPieces = [];
    public WFClickableObject? clickable;
}
