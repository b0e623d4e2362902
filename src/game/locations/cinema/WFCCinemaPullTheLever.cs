namespace Wrenfold.Custom.Cinema;

/// <summary>The lever of the magic table: whoever has drunk a potion is themselves again, and for a moment a curtain opens.</summary>
public sealed class WFCCinemaPullTheLever : WFInteractive
{
    const float OpenTime = 2, PullTime = 3;

    public AnimatorComponent? curtains;
    public RComponent potion1 = new(), potion2 = new(), potion3 = new();

    bool canPlay = true, isDown;

    AnimatorComponent? Handle => Object.First<AnimatorComponent>();

    protected override void Started() => SaveCare.Of(this).Settle(Rest);

    protected override void SwitchedOn() => Rest();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!canPlay) return;
        canPlay = false;
        foreach (var potion in (ReadOnlySpan<RComponent>)[potion1, potion2, potion3]) potion.GetTarget<WFEPotion>()?.FixReEnableCharacter();
        Handle?.Play(isDown ? "Close" : "Open", 0);
        isDown = !isDown;
        curtains.Live()?.Play("Open", 0);
        CallLater(nameof(CloseAnim), OpenTime);
        CallLater(nameof(CanPlay), PullTime);
    }

    public void CloseAnim() => curtains.Live()?.Play("Close", 0);

    public void CanPlay() => canPlay = true;

    void Rest()
    {
        CancelCalls();
        isDown = false;
        Handle?.Play("Close", 1);
        curtains.Live()?.Play("Close", 1);
        CanPlay();
    }
}
