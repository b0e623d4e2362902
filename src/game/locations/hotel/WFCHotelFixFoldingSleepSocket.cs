namespace Wrenfold.Custom;

/// <summary>Lets fall whatever a fold-away bed would shut in: somebody can come to lie there in the moment in which it folds.</summary>
public sealed class WFCHotelFixFoldingSleepSocket : WFBehaviour
{
    const float FoldingTime = 0.3f;

    public WFSocket? sleep1, sleep2;

    protected override void Started() => Touches.Hear(this, Object.First<WFClickableObject>(), down: Clickable_OnPointerDown);

    void Clickable_OnPointerDown(object sender, Vector2 position) => CallLater(nameof(DiscardSleepers), FoldingTime);

    void DiscardSleepers()
    {
        if (sleep1.Live()?.Object.IsShown == true || sleep2.Live()?.Object.IsShown == true) return;
        sleep1.Live()?.DiscardAll();
        sleep2.Live()?.DiscardAll();
    }
}
