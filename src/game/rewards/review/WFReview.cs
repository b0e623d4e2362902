namespace Wrenfold.Core;

/// <summary>
/// Once a day, when a child has come into a room and ten calm seconds have passed, the store may ask grown-ups for their opinion.
/// Never on the first day, and at most once while the app runs.
/// </summary>
public sealed class WFReview : Behaviour
{
    const string OldDay = "oldDay";
    const float CalmTime = 10;

    bool isAvailable;

    static int Today => Clock.Date().Day;

    static bool NewDay() => Preferences.Int(OldDay) != Today;

    protected override void Created() => Scenes.KeepAlive(Object);

    protected override void Started() => Run(YStart());

    Steps YStart()
    {
        while (!WFGameManager.HasStarted) yield return Wait.Frame;
        if (WFCameraManager.Instance is { } cameras) cameras.onRoomChanged += HandleRoomChanged;
        DayVerification();
    }

    protected override void Removed() => StopListening();

    void StopListening()
    {
        if (WFCameraManager.Instance is { } cameras) cameras.onRoomChanged -= HandleRoomChanged;
    }

    protected override void AppFocused(bool focused)
    {
        if (focused) DayVerification();
    }

    void DayVerification()
    {
        if (!Preferences.Has(OldDay))
        {
            Log.Info("WFReview FIRST day");
            KeepToday();
            return;
        }
        isAvailable |= NewDay();
        Log.Info(NewDay() ? "WFReview is a new day" : "WFReview is not a new day");
    }

    static void KeepToday()
    {
        Preferences.Set(OldDay, Today);
        Preferences.Save();
    }

    void HandleRoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        if (WFGeneralGameManager.Instance!.IsStartRoom(room)) StopAll();
        else if (isAvailable) Run(ShowReview());
    }

    Steps ShowReview()
    {
        isAvailable = false;
        yield return CalmTime;
        if (WFNativeInAppRating.Instance is { } rating)
        {
            Log.Info("WFReview Review SHOW");
            rating.CanShowWindow = true;
            rating.Request();
        }
        KeepToday();
        StopListening();
    }
}
