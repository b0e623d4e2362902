/*
 * Keeps the end of a nine-day period in Preferences and shows a button with the time left. Started
 * reads the stored end, and a room change may begin a new period before it sets the button's
 * scale. Outside the menu, Frame checks about twice a second whether the time is over or the
 * settings list is open. RevovUvozStatus refreshes remainingTime, which SetTimerText only reads,
 * so the status has to be asked first.
 */
using System.Globalization;

namespace Wrenfold.Core;

/// <summary>
/// The button that leads to the row of stars. It is there for nine days, and tells how long still. When they are over, the next
/// room brings nine new ones.
/// </summary>
public sealed class RevovUvozStateBehaviour : Behaviour
{
    const string ExpireDate = "RevovUvozExpireDate", Form = "MM/dd/yyyy HH:mm:ss";
    const int Days = 9;
    const float Tick = 0.5f;

    public LabelElement? revovUvozTimer;

    /// <summary>While this list is open, the button makes room for it.</summary>
    public WFButtonListPopup? settingsGroup;
    public MainUIBackButtonBehaviour? mainUIBackButton;
    [Unsaved] DateTime revovUvozEndTime;
    [Unsaved] TimeSpan remainingTime;
    [Unsaved] float timeCounter;
    [Unsaved] bool isVisible, isInMenu;

    protected override void Started()
    {
        // With no stored date, or one that cannot be parsed, the end stays at DateTime.MinValue.
        // That counts as over, so the call below begins a new period.
        if (Preferences.Has(ExpireDate))
            DateTime.TryParseExact(Preferences.Text(ExpireDate), Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out revovUvozEndTime);
        HandleRoomChange(null);
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"Buddy Pass Expire Date: {revovUvozEndTime}"));
        if (mainUIBackButton.Live() is { } back)
        {
            back.OnUIBackButtonPressed += OnUIBackButtonPressed;
            AtEnd(() => back.OnUIBackButtonPressed -= OnUIBackButtonPressed);
        }
        SetTimerText();
        if (settingsGroup.Live() is { } list)
        {
            list.onBecameVisible += HideRevovUvozButton;
            list.onBecameInvisible += ShowRevovUvozButton;
            AtEnd(() =>
            {
                list.onBecameVisible -= HideRevovUvozButton;
                list.onBecameInvisible -= ShowRevovUvozButton;
            });
        }
        RoomChange.Hear(this, HandleRoomChange);
    }

    /// <summary>Nine new days, when the last ones are over. More than nine are left only after the clock was set back.</summary>
    void BeginAnewIfOver()
    {
        // With three days left the date is kept. With zero or less, or with ten, it is replaced.
        if (!RevovUvozStatus() && remainingTime <= TimeSpan.FromDays(Days)) return;
        revovUvozEndTime = Clock.Date().AddDays(Days);
        Preferences.Set(ExpireDate, revovUvozEndTime.ToString(Form, CultureInfo.InvariantCulture));
        Preferences.Save();
        // Until this call remainingTime still holds the span to the old end.
        RevovUvozStatus();
    }

    /// <summary>Whether its time is over.</summary>
    public bool RevovUvozStatus()
    {
        remainingTime = revovUvozEndTime - Clock.Date();
        return remainingTime <= TimeSpan.Zero;
    }

    public void HideRevovUvozButton()
    {
        // A show that is still running must be stopped first, or its tween would scale the button
        // up again and its last step would set isVisible.
        StopAll();
        Tweens.Stop(Object);
        SetScale(0);
        isVisible = false;
    }

    public void ShowRevovUvozButton()
    {
        if (!isInMenu && !isVisible && !RevovUvozStatus()) Run(StartShowRevovUvozButton(0.5f));
    }

    public Steps StartShowRevovUvozButton(float waitTime)
    {
        Tweens.ScaleTo(Object, new() { To = Vector3.One, Time = waitTime, Ease = Ease.OutElastic });
        yield return waitTime;
        yield return Wait.Frame;
        // Comes last, so a show that is stopped half way does not mark the button as visible.
        isVisible = true;
    }

    public void HandleRoomChange(WFGeneralGameManager.RoomInformations? room)
    {
        BeginAnewIfOver();
        // The room handed in is not used; the camera manager's current room decides. That is why
        // Started can pass null.
        isInMenu = WFCameraManager.Instance?.CurrentRoom is { RoomName: "MainMenu" };
        if (isInMenu) HideRevovUvozButton();
        else SetScale(1);
    }

    public void OnUIBackButtonPressed()
    {
        isInMenu = true;
        HideRevovUvozButton();
    }

    void SetScale(float scale) => Transform.LocalScale = new(scale);

    protected override void Frame()
    {
        if (isInMenu)
        {
            // AppPaused sets isInMenu without hiding anything, so the hiding is made up for here.
            // Once the scale is 0 there is nothing left to do.
            if (Transform.LocalScale.X != 0) HideRevovUvozButton();
            return;
        }
        timeCounter += Clock.FrameTime;
        if (timeCounter <= Tick) return;
        // Taking Tick off instead of setting zero keeps the remainder: 0.52 leaves 0.02 for the
        // next round.
        timeCounter -= Tick;
        if (RevovUvozStatus() || settingsGroup.Live() is { IsVisible: true }) HideRevovUvozButton();
        else
        {
            if (!isVisible) SetScale(1);
            SetTimerText();
        }
    }

    public void SetTimerText()
    {
        if (revovUvozTimer.Live() is not { } label) return;
        // The first arm that fits wins: 2 days, 3 hours and 4 minutes give 2d:3h:4m, 5 hours sharp
        // give 5h:0m, and less than a minute gives 0m.
        var text = remainingTime switch
        {
            { Days: > 0 } left => $"{left.Days}d:{left.Hours}h:{left.Minutes}m",
            { Hours: > 0 } left => $"{left.Hours}h:{left.Minutes}m",
            var left => $"{left.Minutes}m",
        };
        if (label.Text != text) label.Text = text;
    }

    protected override void AppPaused(bool paused)
    {
        // Only the flag is set here: the next Frame hides the button, and the next room change
        // works the flag out anew.
        if (paused && WFGameManager.Instance is { listenToFocusUnfocus: true }) isInMenu = true;
    }
}
