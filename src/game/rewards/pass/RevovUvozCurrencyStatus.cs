/*
 * Opens a small panel with the amount owned and the amount needed when the star is tapped.
 * RevovUvozLevelUpBehaviour raises OnCurrencyModified, which fills in both numbers and turns the
 * tap off for a star that is passed. Its Instance must be set before Created runs here, since the
 * event is joined there.
 */
namespace Wrenfold.Core;

/// <summary>A tap on a star that is still ahead shows how many glimmers there are, and how many it needs.</summary>
public sealed class RevovUvozCurrencyStatus : Behaviour
{
    public RevovUvozStar? star;
    public ButtonElement? starButton;
    public LabelElement? currentAmountField, requiredAmountField;
    public SceneObject? currencyStatusObject;

    protected override void Created()
    {
        RevovUvozLevelUpBehaviour.Instance!.OnCurrencyModified += CurrencyModified;
        starButton!.Clicked += ShowCurrencyStatus;
    }

    protected override void Removed()
    {
        if (RevovUvozLevelUpBehaviour.Instance.Live() is { } row) row.OnCurrencyModified -= CurrencyModified;
        if (starButton.Live() is { } button) button.Clicked -= ShowCurrencyStatus;
    }

    public void CurrencyModified(int currentAmount, int requiredToLevelUp)
    {
        // With 10 for each star and a starIndex of 3, the panel asks for 30.
        var needed = requiredToLevelUp * star!.starIndex;
        if (needed < currentAmount)
        {
            // Removing a handler that is not there does nothing, so this may run again at the next
            // change.
            starButton!.Clicked -= ShowCurrencyStatus;
            starButton.Usable = false;
        }
        currentAmountField!.Text = $"{currentAmount}";
        requiredAmountField!.Text = $"{needed}";
    }

    public void ShowCurrencyStatus() => Run(AnimateCurrencyStatus());

    public Steps AnimateCurrencyStatus()
    {
        // Off for the 3 seconds of the animation, or a second tap would start a rival tween on the
        // panel.
        starButton!.Clicked -= ShowCurrencyStatus;
        // Before the presents that hang below.
        currencyStatusObject!.Transform.SiblingIndex = int.MaxValue;
        ScaleObject(currencyStatusObject, 1, 1, Ease.OutElastic, Loop.None);
        yield return 2;
        ScaleObject(currencyStatusObject!, 0, 1, Ease.InElastic, Loop.None);
        yield return 1;
        starButton.Clicked += ShowCurrencyStatus;
    }

    public static void ScaleObject(SceneObject thing, float scale, float seconds, Ease ease, Loop loop) =>
        Tweens.ScaleTo(thing, new() { To = new(scale), Time = seconds, Ease = ease, Loop = loop });
}
