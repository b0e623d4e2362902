namespace Wrenfold.Custom;

/// <summary>Shows a drawing elsewhere too: what lies behind in it, and what lies in front.</summary>
public sealed class WFCHomeDrawingPreview : WFBehaviour
{
    public SpriteDisplay[] backgroundSRs = [], foregroundSRs = [];

    public void SetBackgrounds(Sprite? bgSprite, Sprite? fgSprite)
    {
        foreach (var display in backgroundSRs) display.Sprite = bgSprite;
        foreach (var display in foregroundSRs) display.Sprite = fgSprite;
    }

    public void ResetPreviews() => SetBackgrounds(null, null);
}
