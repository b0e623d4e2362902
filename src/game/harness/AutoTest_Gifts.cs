/*
 * Shows the day of the gift week, and begins today's gift or a new week at a tap. ButtonPressed
 * changes the saved values, stores them and redraws; OnNewDay redraws as well, but only while the
 * page is switched on.
 */
namespace Wrenfold.Harness;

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
            // Each handler needs its own copy: all would share i, which equals buttons.Length once
            // the loop is over.
            var index = i;
            buttons[i].Clicked += () => ButtonPressed(index);
        }
    }

    protected override void SwitchedOn()
    {
        Saves.dailyGifts.OnNewDay += OnNewDay;
        Refresh();
    }

    protected override void SwitchedOff()
    {
        // The save manager can be gone before this page, so it is checked here.
        if (WFSaveManager.Instance is { } saves) saves.dailyGifts.OnNewDay -= OnNewDay;
    }

    public void ButtonPressed(int index)
    {
        if (index == 0)
        {
            // Cleared first, so that BeginDailyGift already finds 0.
            Saves.dailyGifts.lastYearDay = 0;
            dreward.Live()?.BeginDailyGift();
        }
        else Reset();
        Saves.Save();
        Refresh();
    }

    public void Reset()
    {
        Saves.dailyGifts.currentWeekDay = 0;
        Preferences.Delete(WFDayGiftItem.PREFS_KEY);
        Preferences.Save();
        GiftsByName.Convert<WFDayGiftItem>(giftsNamePrefix);
    }

    public void OnNewDay(int value) => Refresh();

    public void Refresh()
    {
        // The saved day counts from 0: 0 shows 1 and fills a seventh, 6 shows 7 and fills the bar.
        var day = Saves.dailyGifts.currentWeekDay + 1;
        progress!.Filled = Math.Clamp(day / Week, 0, 1);
        gifts!.Text = $"{day}";
    }
}
