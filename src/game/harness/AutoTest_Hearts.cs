/*
 * Changes the number of hearts by button, and shows or hides the hearts and gifts of the scene.
 * ButtonPressed sets the shared currency, saves and redraws; while the page is switched on, a
 * change of the currency from elsewhere redraws it too. ResetGifts makes gifts by name and forgets
 * the stored ones.
 */
namespace Wrenfold.Harness;

/// <summary>Hearts to have, and hearts and gifts to see.</summary>
public sealed class AutoTest_Hearts : Behaviour
{
    /// <summary>
    /// A float, so that the division keeps its fraction: 3 hearts fill about 0.43 of the bar.
    /// </summary>
    const float Full = 7;

    /// <summary>What each button adds; none empties.</summary>
    static readonly int?[] steps = [1, -1, null, 7];

    public string giftsNamePrefix = "";
    public ButtonElement[] buttons = [];
    public ButtonElement? showButton, hideButton, showGiftsButton, hideGiftsButton, resetGiftsButton;
    public PictureElement? progress;
    public LabelElement? hearts;
    public CurrencyType? sharedHeartCurrency;

    protected override void Started()
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            var index = i;
            buttons[i].Clicked += () => ButtonPressed(index);
        }
        showButton!.Clicked += ShowHeartsClickHandler;
        hideButton!.Clicked += HideHeartsClickHandler;
        showGiftsButton!.Clicked += ShowGiftsClickHandler;
        hideGiftsButton!.Clicked += HideGiftsClickHandler;
        resetGiftsButton!.Clicked += ResetGifts;
    }

    protected override void SwitchedOn()
    {
        sharedHeartCurrency!.OnAmountChanged += OnHeartsChanged;
        Refresh();
    }

    protected override void SwitchedOff() => sharedHeartCurrency!.OnAmountChanged -= OnHeartsChanged;

    public void OnHeartsChanged(CurrencyType currency, int amount) => Refresh();

    public void ButtonPressed(int index)
    {
        // The index of a button picks its step, so there can be no more buttons than steps. From 5
        // hearts the four buttons lead to 6, 4, 0 and 12.
        sharedHeartCurrency!.Amount = steps[index] is { } step ? sharedHeartCurrency.Amount + step : 0;
        WFSaveManager.Instance!.Save();
        Refresh();
    }

    public void Refresh()
    {
        progress!.Filled = Math.Clamp(sharedHeartCurrency!.Amount / Full, 0, 1);
        hearts!.Text = $"{sharedHeartCurrency.Amount}";
    }

    public void ShowHeartsClickHandler() => ShowHearts(true);

    public void HideHeartsClickHandler() => ShowHearts(false);

    static void ShowHearts(bool shown)
    {
        foreach (var heart in WFUtilities.FindAllComponentsOfType<WFEHeart>())
        {
            // Only the picture and the collider are switched. The heart object stays active, and
            // its other components with it.
            if (heart.Object.First<SpriteDisplay>() is { } display) display.Enabled = shown;
            if (heart.Object.First<BoxCollider>() is { } collider) collider.Enabled = shown;
        }
    }

    public void ShowGiftsClickHandler() => ShowGifts(true);

    public void HideGiftsClickHandler() => ShowGifts(false);

    static void ShowGifts(bool shown)
    {
        foreach (var gift in WFUtilities.FindAllComponentsOfType<WFGiftItem>()) gift.Active = shown;
    }

    public void ResetGifts()
    {
        // Convert runs first in any case and hides what it finds. It returns only gifts made in
        // this call, and the stored key is deleted only if it holds the id of one of them.
        if (!GiftsByName.Convert<WFGiftItem>(giftsNamePrefix).Exists(static gift => Preferences.Text(WFGiftItem.PREFS_KEY).Contains(gift.GetPrefsId()))) return;
        Preferences.Delete(WFGiftItem.PREFS_KEY);
        Preferences.Save();
    }
}
