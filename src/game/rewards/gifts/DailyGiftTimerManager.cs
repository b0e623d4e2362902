namespace Wrenfold.Core;

/// <summary>Shows how long it takes until the calendar has something again. A tap on it opens the calendar.</summary>
public sealed class DailyGiftTimerManager : Behaviour
{
    const string Feature = "DailyTimer", WithoutTimer = "a", MenuRoom = "MainMenu", Due = "00:00:00";
    const int LastDay = 6;

    public static event Action? DailyGiftTimerPointerDown;

    public RObject giftTimer = new();
    public WorldText? giftTimerText;
    BoxCollider? boxCollider;
    Routine? countdown;
    bool isCounting;

    static DailyGifts Progress => WFSaveManager.Instance!.dailyGifts;

    static bool IsOff => ABTesting.ABTestingController.instance.Live()?.GetABGroup(Feature, 0) == WithoutTimer;

    protected override void Started() => Run(YStart());

    Steps YStart()
    {
        boxCollider = Object.First<BoxCollider>();
        Show(false);
        while (!WFGameManager.HasStarted) yield return Wait.Frame;
        countdown = Run(CountDownToMidnight());
        WFDayReward.OnGiftRecived += OnGiftRecived;
        Touches.Hear(this, Object.First<WFClickableObject>(), down: Clickable_OnPointerDown);
        WFCameraManager.Instance!.onRoomAfterChanged += OnRoomAfterChanged;
        OnRoomAfterChanged(WFCameraManager.Instance.currentRoom);
    }

    protected override void Removed()
    {
        WFDayReward.OnGiftRecived -= OnGiftRecived;
        if (WFCameraManager.Instance is { } cameras) cameras.onRoomAfterChanged -= OnRoomAfterChanged;
    }

    void Show(bool shown)
    {
        isCounting = shown;
        SetVisible(shown);
    }

    void SetVisible(bool shown)
    {
        if (giftTimer.Target is { } visible) visible.Active = shown;
        if (boxCollider.Live() is { } touched) touched.Enabled = shown;
    }

    void OnRoomAfterChanged(WFGeneralGameManager.RoomInformations? room)
    {
        PutInCorner();
        Show(room is { RoomName: not MenuRoom } && Progress.currentWeekDay <= LastDay && !Progress.IsNewDay() && !IsOff);
    }

    /// <summary>Close-up games put the hearts away, and it goes with them: it would lie on their tools.</summary>
    protected override void LateFrame()
    {
        if (!isCounting || boxCollider.Live() is not { } touched) return;
        var hasPlace = WFHeartsUI.Instance is not { Object.Active: false };
        if (touched.Enabled != hasPlace) SetVisible(hasPlace);
        if (hasPlace) PutInCorner();
    }

    /// <summary>Room by room, since a narrow one leaves bars at the sides.</summary>
    void PutInCorner()
    {
        if (WFGameManager.Instance?.gameCamera.Live() is not { } camera) return;
        Transform.Position = camera.ViewToWorld(Vector2.One) + new Vector3(-0.6f, -0.2f, 0);
        Transform.LocalPosition = Transform.LocalPosition with { Z = 1 };
    }

    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        DailyGiftTimerPointerDown?.Invoke();
        AnalyticEventPipe.MainPipe.InvokeSimpleEvent("daily_gift_timer_clicked");
    }

    Steps CountDownToMidnight()
    {
        while (true)
        {
            var left = GetTimeUntilMidnight();
            if (giftTimerText.Live() is { } label) label.Text = left;
            if (left == Due) Show(false);
            yield return 1;
        }
    }

    /// <summary>Until a whole day has passed since the last present, whatever the name says.</summary>
    public string GetTimeUntilMidnight()
    {
        var due = Dates.Read(Progress.lastYearDay) + TimeSpan.FromDays(1);
        var left = Math.Max(0, (int)Math.Ceiling((due - Clock.Date()).TotalSeconds));
        return $"{left / 3600:00}:{left % 3600 / 60:00}:{left % 60:00}";
    }

    void OnGiftRecived()
    {
        countdown?.Stop();
        countdown = Run(CountDownToMidnight());
        Show(Progress.currentWeekDay <= LastDay && !IsOff);
    }
}
