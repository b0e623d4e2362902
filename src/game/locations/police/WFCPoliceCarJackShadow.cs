namespace Wrenfold.Custom.Police;

/// <summary>Shows where the jack belongs for as long as it is on its way.</summary>
public sealed class WFCPoliceCarJackShadow : WFBehaviour
{
    public RObject spritesGo = new();
    public WFClickableObject? clickable;

    protected override void Started()
    {
        RefWait.When(this, () => Show(false), spritesGo);
        SaveCare.Of(this).Settle(() => Show(false));
        Touches.Hear(this, clickable, up: Clickable_OnPointerUp, drag: OnPointerDrag);
    }

    void OnPointerDrag(object sender, Vector2 position) => Show(true);

    void Clickable_OnPointerUp(object sender, Vector2 position) => Show(false);

    void Show(bool shows)
    {
        foreach (var part in spritesGo.Target?.AllBelow<SpriteDisplay>(inactiveToo: true) ?? []) part.Enabled = shows;
    }
}
