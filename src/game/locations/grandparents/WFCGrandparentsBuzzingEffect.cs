/*
 * Swaps two pictures every 0.2 seconds by two delayed calls that each plan the other, while Show
 * changes nothing but the alpha.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>Snow on a screen. It never stops; how much of it is seen says its alpha.</summary>
public sealed class WFCGrandparentsBuzzingEffect : WFBehaviour
{
    const float FrameTime = 0.2f;

    public Sprite? stage1, stage2;

    SpriteDisplay? snow;

    /// <summary>
    /// Looked up on first use, since Show may be called before Started has run; a hidden display is
    /// found too.
    /// </summary>
    SpriteDisplay? Snow => snow.Live() ?? (snow = Object.FirstBelow<SpriteDisplay>(inactiveToo: true));

    protected override void Started()
    {
        CallLater(nameof(SetStage1), FrameTime);
        SaveCare.Of(this).Settle(() => Wear(stage1));
    }

    internal void Show(float amount)
    {
        if (Snow is { } display) display.Color = Color.White with { A = amount };
    }

    void SetStage1() => Step(stage1, nameof(SetStage2));

    void SetStage2() => Step(stage2, nameof(SetStage1));

    void Step(Sprite? picture, string next)
    {
        Wear(picture);
        CallLater(next, FrameTime);
    }

    void Wear(Sprite? picture)
    {
        if (Snow is { } display) display.Sprite = picture;
    }
}
