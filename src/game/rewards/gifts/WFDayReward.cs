namespace Wrenfold.Core;

/// <summary>
/// The calendar of seven days. Once a day it opens by itself and today's present turns about itself; a button collects it. Nobody
/// misses anything: a day waits until it is collected.
/// </summary>
public sealed class WFDayReward : Behaviour, ITakeClicks
{
    [Record]
    public sealed class DayGift
    {
        /// <summary>Seen on days that are collected; seen until the day has come; what the day brings.</summary>
        public SceneObject? checkedObject, coverObject, prize;
        public LabelElement? currentDayText;
        public PictureElement? dayImage;

        /// <summary>0 for a day that brings a thing of a room.</summary>
        public int heartsCount;
        public RObject item = new();
    }

    const int showDelay = 120, LastDay = 6;
    const string HeartsGiven = "cDayHearts";
    const float EffectTime = 3, BetweenHearts = 0.7f;

    /// <summary>So small nobody sees the house any more, and its veil is still wider than the view.</summary>
    const float Vanished = 0.005f;

    /// <summary>A day has been collected.</summary>
    public static Action? OnGiftRecived;

    public List<DayGift> gifts = [];
    public ButtonElement? collectButton, closeButton;

    /// <summary>Marks the present day.</summary>
    public Sprite? Day;
    public string todayTextKey = "";
    public SceneObject? particle, heart;
    public CurrencyType? heartCurrency;
    public List<string> ignoredScenes = [];

    /// <summary>Whoever says yes keeps it from opening.</summary>
    [Unsaved] public ObjectInterogation shouldNotShow = new();
    [Unsaved] public int currentDay;

    readonly List<Canvas> graphicRaycasters = [];
    readonly List<(LabelElement Label, string Text)> restoreText = [];
    readonly List<(PictureElement Picture, Sprite? Sprite)> restoreImage = [];
    readonly List<(Transform Present, int Index)> restorePlace = [];
    readonly BackKey backKey;
    PanelGraphics graphics;
    Routine? dayBegin, getDay;

    public WFDayReward() => backKey = new(this, HandleTapBeside);

    static DailyGifts Progress => WFSaveManager.Instance!.dailyGifts;

    static bool IsGiftScreenOpen => WFGiftSystem.Instance is { IsVisible: true };

    DayGift Today => gifts[currentDay];

    /// <summary>It opens by itself only when this is over, or its owner has ended.</summary>
    public static void WaitFor(Component owner, Func<bool> isUnderWay)
    {
        if (Scenes.First<WFDayReward>() is not { } calendar) return;
        calendar.shouldNotShow += isUnderWay;
        owner.AtEnd(() => calendar.Live()?.shouldNotShow -= isUnderWay);
    }

    protected override void Created() => graphics = new(Object);

    protected override void Started() => Run(YStart());

    Steps YStart()
    {
        collectButton!.Clicked += GetDayReward;
        closeButton!.Clicked += CloseDailyRewardPopup;
        foreach (var gift in gifts)
        {
            // Takes over its number, by which it is found again when the world has been loaded.
            gift.item.Target = gift.item.Target;
            // Behind closed shutters nobody reaches it.
            if (gift.dayImage!.Object.First<ButtonElement>() is { } present) present.Clicked += GetDayReward;
        }
        Hide();
        DailyGiftTimerManager.DailyGiftTimerPointerDown += OnDailyGiftTimerPointerDown;
        while (!WFGameManager.HasStarted) yield return Wait.Frame;
        if (Progress.currentWeekDay == 0)
        {
            yield return showDelay;
            if (!IsStartRoom(WFCameraManager.Instance!.currentRoom)) BeginDailyGift();
        }
        RoomChange.Hear(this, HandleRoomChanged);
    }

    protected override void Removed() => DailyGiftTimerManager.DailyGiftTimerPointerDown -= OnDailyGiftTimerPointerDown;

    static bool IsStartRoom(WFGeneralGameManager.RoomInformations? room) => WFGeneralGameManager.Instance!.IsStartRoom(room);

    void HandleRoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        if (IsStartRoom(room))
        {
            getDay?.Stop();
            Hide();
        }
        else if (!IsGiftScreenOpen) BeginDailyGift();
    }

    public void SetVisibleState(bool state)
    {
        graphics.Set(state);
        backKey.IsTaken = state;
    }

    /// <summary>Opens it, if there is something to collect and nothing is in the way.</summary>
    public void BeginDailyGift()
    {
        if (MoreScenesLoaded()) return;
        if (!Object.IsShown)
        {
            WFCDebugLogDisplayer.OwnPrinter("Day rewards are inactive!!");
            return;
        }
        if (IsGiftScreenOpen || shouldNotShow.Invoke() || !Progress.IsNewDay() || IsUnderWay(dayBegin) || IsUnderWay(getDay)) return;
        closeButton!.Object.Active = false;
        currentDay = Progress.currentWeekDay;
        if (currentDay <= LastDay) dayBegin = Run(BeginDay());
    }

    static bool IsUnderWay(Routine? routine) => routine is { HasEnded: false };

    bool MoreScenesLoaded() => Scenes.Loaded.Any(scene => ignoredScenes.Contains(scene.Name));

    static bool IsTouched
    {
        get
        {
            foreach (var finger in Input.Pointers)
                if (!finger.HasEnded) return true;
            return false;
        }
    }

    Steps BeginDay()
    {
        // It takes nothing out of a child's hand, and interrupts no game that began meanwhile.
        for (var quiet = 0f; quiet < 1; quiet = IsTouched || shouldNotShow.Invoke() ? 0 : quiet + Clock.FrameTime) yield return Wait.Frame;
        BottomMenu.Instance?.HideMenu(false);
        foreach (var row in Scenes.All<WFButtonListPopup>()) row.HideInstant();
        if (MoreScenesLoaded() || IsGiftScreenOpen || !Progress.IsNewDay()) yield break;
        KeepOthersFromTouches();
        collectButton!.Object.Active = true;
        collectButton.Usable = true;
        SelectCurrentDay();
        WFSoundManager.Instance?.PlayGiftSound("DailyWindow");
        SetVisibleState(true);
        for (var p = 0.01f; p < 1;)
        {
            p += 2 * p * 5 * Clock.FrameTime;
            Grow(Transform, 1, p);
            yield return Wait.Frame;
        }
        ShowBurst();
        var present = Today.dayImage!.Transform;
        restorePlace.Add((present, present.SiblingIndex));
        present.SiblingIndex = present.Parent!.Children.Count - 1;
        for (var p = 0f; p < 1;)
        {
            p = MathF.Min(1, p + Clock.FrameTime + p / 5);
            Grow(present, 2, p);
            present.LocalAngles = new(0, 0, p * 360);
            yield return Wait.Frame;
        }
        WFCameraManager.Instance?.DropAllObjects();
        yield return 1.4f;
        WFSoundManager.Instance?.PlayGiftSound("PencilWrite");
        for (var p = 0f; p < 1;)
        {
            p += 5 * Clock.FrameTime;
            Grow(present, 1, p);
            yield return Wait.Frame;
        }
    }

    /// <summary>From the size that it has now, so that it ends softly.</summary>
    static void Grow(Transform thing, float size, float share)
    {
        var next = Maths.Blend(thing.LocalScale.X, size, share);
        thing.LocalScale = new(next, next, 1);
    }

    void ShowBurst()
    {
        if (particle.Live() is not { } template) return;
        PassingCopy.Sort(PassingCopy.Show(template, Today.dayImage!.Transform.Position + new Vector3(0, 0, 0.1f), life: EffectTime), SortingLayer.S_DRAGGABLE, 32767);
    }

    void SelectCurrentDay()
    {
        foreach (var gift in gifts) (gift.dayImage!.Transform.LocalScale, gift.dayImage.Transform.LocalAngles) = (Vector3.One, default);
        for (var i = 0; i <= Math.Min(currentDay, LastDay); i++)
        {
            gifts[i].coverObject!.Active = false;
            gifts[i].prize!.Active = true;
            if (i < currentDay) gifts[i].checkedObject!.Active = true;
        }
        foreach (var (label, text) in restoreText) label.Text = text;
        foreach (var (picture, sprite) in restoreImage) picture.Sprite = sprite;
        foreach (var (present, index) in restorePlace) present.SiblingIndex = index;
        restorePlace.Clear();
        restoreText.Clear();
        restoreImage.Clear();
        if (currentDay != LastDay)
        {
            restoreImage.Add((Today.dayImage!, Today.dayImage!.Sprite));
            Today.dayImage.Sprite = Day;
        }
        restoreText.Add((Today.currentDayText!, Today.currentDayText!.Text));
        if (TranslationManager.GetDataFromKey(todayTextKey, out var today)) Today.currentDayText.Text = today;
    }

    public void GetDayReward()
    {
        if (!collectButton!.Usable || !collectButton.Object.Active || IsUnderWay(getDay)) return;
        WFSoundManager.Instance?.PlayGiftSound("DailyButton");
        collectButton.Usable = false;
        getDay = Run(YGetDay());
        AnalyticEventPipe.MainPipe.InvokeCustomEvent("dailygift", new AnalyticEventPipe.AnalyticParameter("giftday", (currentDay + 1).ToString()));
    }

    /// <summary>Whoever cannot aim yet gets today's present by any tap, once it has shown itself.</summary>
    public void Clicked(Touch touch)
    {
        if (!IsUnderWay(dayBegin)) GetDayReward();
    }

    /// <summary>While there is nothing to collect, a tap beside the house closes it.</summary>
    public void HandleTapBeside()
    {
        if (closeButton!.Object.Active) CloseDailyRewardPopup();
        else Clicked(default);
    }

    Steps YGetDay()
    {
        var gift = Today;
        if (gift.heartsCount > 0) yield return Wait.Inner(GiveHearts(gift));
        else FindThing(gift.item)?.AllocateGift();
        Progress.CollectDay();
        WFSaveManager.Instance!.Save();
        OnGiftRecived?.Invoke();
        for (var p = 0f; p <= 1 && Transform.LocalScale.X > Vanished;)
        {
            p += 3 * Clock.FrameTime;
            Grow(Transform, 0, p);
            yield return Wait.Frame;
        }
        Hide();
        Log.Info("DAYGIFT DAY =  " + currentDay);
        if (WFNativeInAppRating.Instance is not { } rating) yield break;
        if (currentDay > 0) rating.CanShowWindow = true;
        if (rating.CanShowWindow) rating.Request();
    }

    /// <summary>One after the other. Those that were given before the app was left are not given again.</summary>
    Steps GiveHearts(DayGift gift)
    {
        for (var i = Preferences.Int(HeartsGiven); i < gift.heartsCount; i++)
        {
            heart!.Copy(gift.prize!.Transform.Position.Flat().At(0)).NeverSaved = true;
            yield return BetweenHearts;
            if (heartCurrency.Live() is { } currency) currency.Amount++;
            WFSaveManager.Instance!.Save();
            Preferences.Set(HeartsGiven, i + 1);
            Preferences.Save();
        }
        Preferences.Delete(HeartsGiven);
        Preferences.Save();
    }

    static WFDayGiftItem? FindThing(RObject item)
    {
        // What was hidden when the world was loaded has not entered the pool's list.
        var thing = WFPoolManager.Instance?.GetObject(item.ObjectID) ?? (item.Target is { Active: false } hidden ? hidden : null);
        if (thing == null) return null;
        thing.Active = true;
        return thing.First<WFDayGiftItem>();
    }

    public void CloseDailyRewardPopup()
    {
        Hide();
        AnalyticEventPipe.MainPipe.InvokeCustomEvent("daily_gift_timer_popup_status", new AnalyticEventPipe.AnalyticParameter("popup_status", "closed"));
    }

    void Hide()
    {
        dayBegin?.Stop();
        Transform.LocalScale = new(0, 0, 1);
        SetVisibleState(false);
        collectButton!.Object.Active = true;
        foreach (var canvas in graphicRaycasters)
            if (canvas.Live() != null) canvas.Enabled = canvas.TakesTouches = true;
        graphicRaycasters.Clear();
    }

    /// <summary>Shows the calendar while there is nothing to collect yet.</summary>
    void OnDailyGiftTimerPointerDown()
    {
        if (Progress.currentWeekDay > LastDay || IsUnderWay(dayBegin) || IsUnderWay(getDay)) return;
        currentDay = Progress.currentWeekDay;
        foreach (var row in Scenes.All<WFButtonListPopup>()) row.HideInstant();
        KeepOthersFromTouches();
        SelectCurrentDay();
        closeButton!.Object.Active = true;
        collectButton!.Object.Active = false;
        WFSoundManager.Instance?.PlayGiftSound("DailyWindow");
        SetVisibleState(true);
        Transform.LocalScale = Vector3.One;
        ShowBurst();
        WFCameraManager.Instance?.DropAllObjects();
        WFSoundManager.Instance?.PlayGiftSound("PencilWrite");
    }

    void KeepOthersFromTouches()
    {
        var mine = Object.FirstAbove<Canvas>();
        foreach (var canvas in Scenes.All<Canvas>(inactiveToo: true))
        {
            if (canvas == mine || !canvas.Enabled || !canvas.TakesTouches) continue;
            canvas.TakesTouches = false;
            // What lies over it would shine before the veil and answer nobody.
            if (canvas.Kind == CanvasKind.OverAll || (canvas.Kind == CanvasKind.InView && canvas.SortingOrder > mine!.SortingOrder)) canvas.Enabled = false;
            graphicRaycasters.Add(canvas);
        }
    }
}
