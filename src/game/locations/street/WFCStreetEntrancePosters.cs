namespace Wrenfold.Custom.Street;

/// <summary>A creature in three strips. Each press puts it together anew.</summary>
public sealed class WFCStreetEntrancePosters : WFBehaviour
{
    /// <summary>The last one of each list is never drawn.</summary>
    public List<Sprite> topSprites = [], midSprites = [], botSprites = [];
    public SpriteDisplay? topSR, midSR, botSR;

    protected override void Started()
    {
        Change();
        Taps.Hear(this, Object.First<WFClickableObject>(), Change);
    }

    void Change()
    {
        Draw(topSR, topSprites);
        Draw(midSR, midSprites);
        Draw(botSR, botSprites);
    }

    static void Draw(SpriteDisplay? strip, List<Sprite> pictures)
    {
        if (strip.Live() is { } shown && pictures.Count > 0) shown.Sprite = pictures[Chance.Int(0, Math.Max(1, pictures.Count - 1))];
    }
}
