namespace Wrenfold.Extensions;

/// <summary>The colours with which a person comes into the world: all parts of the body are drawn in white and take them.</summary>
public sealed class Complexion : Behaviour
{
    public Color skin = Color.White, hair = Color.White, lips = Color.White;

    /// <summary>A headscarf takes the colour of the hair: the brows under it say theirs here.</summary>
    public Color? brows;

    /// <summary>Later the colours belong to the child, who may dye the hair.</summary>
    public bool given;

    protected override void Created()
    {
        if (given || Object.First<WFECharacterController>() is not { } person) return;
        given = true;
        var look = person.visualData;
        var face = Object.FirstBelow<WFEEmotions>();
        Paint(skin, look.bodyRenderer, look.handsRenderer, look.headRenderer, face?.noseRenderer);
        Paint(hair, look.hairRenderer, look.hairRenderer2, Beard.Of(Object));
        Paint(brows ?? hair, face?.eyebrowsRenderer);
        Paint(lips, face?.exterior);
        look.originalLipsColor = lips;
        look.originalHairColor = hair;
    }

    static void Paint(Color color, params ReadOnlySpan<SpriteDisplay?> parts)
    {
        foreach (var part in parts)
            if (part.Live() is { } display) display.Color = color;
    }
}
