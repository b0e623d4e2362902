/*
 * Lets gifts, hearts, diamonds and power-ups be changed by hand. The gift and heart pages wire
 * their buttons in Started, listen for changes only while switched on, and after a tap change the
 * value, save and redraw. Both use GiftsByName.Convert to turn scene objects, picked by name, into
 * hidden gifts. The two currency testers add straight to a CurrencyType and do not call the save
 * manager themselves.
 */
namespace Wrenfold.Harness;

static class GiftsByName
{
    /// <summary>Hides everything whose name has these letters, to be given later.</summary>
    internal static List<T> Convert<T>(string prefix) where T : HiddenGift
    {
        var made = new List<T>();
        // An empty prefix is part of every name and would hide the whole scene.
        if (prefix == "") return made;
        // The effect is borrowed from a gift that already has one, and is looked up before the
        // loop adds gifts without any. If there is none, the new gifts get null.
        var effect = WFUtilities.FindAllComponentsOfType<T>().Find(static gift => gift.particleSystemTemplate.Live() != null)?.particleSystemTemplate;
        foreach (var place in WFUtilities.GetAllSceneObjects())
        {
            // The letters may stand anywhere in the name. Objects that already are such gifts are
            // passed over, so a second call with the same prefix returns only what is new.
            if (!place.Object.Name.Contains(prefix) || place.Object.Has<T>()) continue;
            var gift = place.Object.Add<T>();
            // An object outside any room keeps the RoomTag its new component starts with.
            if (place.Object.FirstAbove<WFRoom>() is { } room) gift.RoomTag = room.RoomTag;
            gift.particleSystemTemplate = effect;
            place.Object.Active = false;
            made.Add(gift);
        }
        return made;
    }
}

/// <summary>The calendar: today's gift at once, or a new week.</summary>
public sealed class AutoTest_Gifts : Behaviour
{
    const float Week = 7;

    public string giftsNamePrefix = "";

    /// <summary>To begin today's gift, and the week.</summary>
    public ButtonElement[] buttons = [];
    public PictureElement? progress;
    public LabelElement? gifts;

    WFDayReward? dreward;

    static WFSaveManager Saves => WFSaveManager.Instance!;

    protected override void Started()
    {
        dreward = Scenes.First<WFDayReward>(inactiveToo: true);
        for (var i = 0; i < buttons.Length; i++)
        {
            // A copy for each turn of the loop, since the handlers run long after i has reached
            // its end.
            var index = i;
            buttons[i].Clicked += () => ButtonPressed(index);
        }
    }

    protected override void SwitchedOn()
    {
        // Paired with SwitchedOff; without that, each return to the page would add one more call.
        Saves.dailyGifts.OnNewDay += OnNewDay;
        Refresh();
    }

    protected override void SwitchedOff()
    {
        // At shutdown the save manager may go first, and then there is nothing to leave.
        if (WFSaveManager.Instance is { } saves) saves.dailyGifts.OnNewDay -= OnNewDay;
    }

    public void ButtonPressed(int index)
    {
        // Button 0 begins today's gift, and any other one starts the week again.
        if (index == 0)
        {
            Saves.dailyGifts.lastYearDay = 0;
            dreward.Live()?.BeginDailyGift();
        }
        else Reset();
        Saves.Save();
        Refresh();
    }

    public void Reset()
    {
        // The day lives in the save, which ButtonPressed stores afterwards, but the collected
        // gifts live in the preferences and are saved here.
        Saves.dailyGifts.currentWeekDay = 0;
        Preferences.Delete(WFDayGiftItem.PREFS_KEY);
        Preferences.Save();
        GiftsByName.Convert<WFDayGiftItem>(giftsNamePrefix);
    }

    public void OnNewDay(int value) => Refresh();

    public void Refresh()
    {
        // Counted from 0 in the save and from 1 on the page: a saved 2 shows 3 and fills three
        // sevenths. Beyond the week the bar stays full while the number goes on.
        var day = Saves.dailyGifts.currentWeekDay + 1;
        progress!.Filled = Math.Clamp(day / Week, 0, 1);
        gifts!.Text = $"{day}";
    }
}

/// <summary>Hearts to have, and hearts and gifts to see.</summary>
public sealed class AutoTest_Hearts : Behaviour
{
    const float Full = 7;

    /// <summary>What each button adds; none empties.</summary>
    static readonly int?[] Steps = [1, -1, null, 7];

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
        // The currency is shared, so other code can change it while this page is open; the handler
        // keeps the number right.
        sharedHeartCurrency!.OnAmountChanged += OnHeartsChanged;
        Refresh();
    }

    protected override void SwitchedOff() => sharedHeartCurrency!.OnAmountChanged -= OnHeartsChanged;

    public void OnHeartsChanged(CurrencyType currency, int amount) => Refresh();

    public void ButtonPressed(int index)
    {
        // A null step sets the amount to 0 and any other is added to it: from 2 hearts, the
        // buttons give 3, 1, 0 and 9. Each button needs an entry in Steps.
        sharedHeartCurrency!.Amount = Steps[index] is { } step ? sharedHeartCurrency.Amount + step : 0;
        WFSaveManager.Instance!.Save();
        Refresh();
    }

    public void Refresh()
    {
        // Only the bar is held between 0 and 1; the text shows the true amount, such as 12 beside
        // a full bar.
        progress!.Filled = Math.Clamp(sharedHeartCurrency!.Amount / Full, 0, 1);
        hearts!.Text = $"{sharedHeartCurrency.Amount}";
    }

    public void ShowHeartsClickHandler() => ShowHearts(true);

    public void HideHeartsClickHandler() => ShowHearts(false);

    static void ShowHearts(bool shown)
    {
        foreach (var heart in WFUtilities.FindAllComponentsOfType<WFEHeart>())
        {
            // A heart may lack either component, so each is switched on its own.
            if (heart.Object.First<SpriteDisplay>() is { } display) display.Enabled = shown;
            if (heart.Object.First<BoxCollider>() is { } collider) collider.Enabled = shown;
        }
    }

    public void ShowGiftsClickHandler() => ShowGifts(true);

    public void HideGiftsClickHandler() => ShowGifts(false);

    static void ShowGifts(bool shown)
    {
        // Gifts are switched as a whole, unlike hearts, which lose only picture and collider.
        foreach (var gift in WFUtilities.FindAllComponentsOfType<WFGiftItem>()) gift.Active = shown;
    }

    public void ResetGifts()
    {
        // The search has a side effect: matching objects become hidden gifts even when the method
        // then returns early. An empty prefix makes no gifts, so the stored key stays.
        if (!GiftsByName.Convert<WFGiftItem>(giftsNamePrefix).Exists(static gift => Preferences.Text(WFGiftItem.PREFS_KEY).Contains(gift.GetPrefsId()))) return;
        Preferences.Delete(WFGiftItem.PREFS_KEY);
        Preferences.Save();
    }
}

/// <summary>Glimmers for the lanterns.</summary>
public sealed class RewardPassAutoTest : Behaviour
{
    public LabelElement? diamondCounter;
    public CurrencyType? diamondTotal;

    protected override void Started() => UpdateCounter();

    public void UpdateCounter()
    {
        // The GUID tells in the log which currency asset is wired to this page.
        Log.Info("Currency test: " + diamondTotal!.GUID);
        diamondCounter!.Text = $"{diamondTotal.Amount}";
    }

    public void AddDiamonds(int newAmount)
    {
        // Logs the amount before the change, while the counter shows the one after it. A negative
        // newAmount takes diamonds away.
        Log.Info($"Currency test: {diamondTotal!.Amount}");
        diamondTotal.Amount += newAmount;
        UpdateCounter();
    }
}

/// <summary>
/// Adds a fixed three to whatever currency the caller hands over; it keeps no state and shows
/// nothing.
/// </summary>
public sealed class PowerUpCurrencyAutoTest : Behaviour
{
    const int Gift = 3;

    public void AddPowerup(CurrencyType currencyType) => currencyType.Amount += Gift;
}
