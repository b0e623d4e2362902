namespace Wrenfold.Custom.Airport;

/// <summary>One and the same plane, wherever it is seen: it wears the colour and the sticker that it got last. A paint gun works on it.</summary>
public sealed class PaintedPlane : WFBehaviour
{
    /// <summary>White pictures that take the colour.</summary>
    public SpriteDisplay[] parts = [];

    /// <summary>Where nobody else shows them. The first one is sticker 1.</summary>
    public SceneObject[] stickers = [];

    Color colour;
    int sticker;

    protected override void Frame()
    {
        if (WFCAirportPlaneSkinSaver.Instance.Live() is not { } skin || skin.paintColor == colour && skin.stickerIndex == sticker) return;
        (colour, sticker) = (skin.paintColor, skin.stickerIndex);
        foreach (var part in parts) part.Color = colour;
        for (var i = 0; i < stickers.Length; i++) stickers[i].Active = i + 1 == sticker;
    }
}
