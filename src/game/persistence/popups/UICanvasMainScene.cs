/*
 * Maps each kind of message to its popup, so that other code can show or hide one by its
 * UIPopup.Type without holding it. What can hide below this object starts hidden, and the messages
 * are hidden again when the app pauses. It also checks the free storage at the start and whenever
 * the focus returns, and brings up the NoSpace popup when too little is left.
 */
namespace Wrenfold.Core;

/// <summary>The messages that can come up in any scene. A newer one takes the place of the last.</summary>
public sealed class UICanvasMainScene : LastingSingleton<UICanvasMainScene>
{
    /// <summary>With less free storage, in MB, the world could not be saved.</summary>
    const int LeastSpace = 100;

    public UIPopUpMessage? popUpMessage, popUpUnavailableGame;
    public UIPopUpMessageQuit? popUpNoSpace;
    public UIMathBoard? screenParentalControl;
    public UICoreDownloadPopUp? downloadPopUp;
    public UICoreBatteryOptimizationPopUp? batteryOptimizationPopUp;
    readonly OneRun spaceCheck;

    /// <summary>
    /// OneRun needs this object, which a field initializer cannot refer to.
    /// </summary>
    public UICanvasMainScene() => spaceCheck = new(this);

    public Action? OnShowInGameBtn;

    protected override void Created()
    {
        base.Created();
        foreach (var part in Object.AllBelow<ICanHide>(inactiveToo: true)) part.Hide();
    }

    /// <summary>Whether the app has the focus by now is up to the system.</summary>
    protected override void Started() => spaceCheck.Start(CheckSpace());

    public void Initialize() { }

    public void ShowPopup(UIPopup.Type type) => PopupOf(type).Live()?.Show();

    public void HidePopup(UIPopup.Type type) => PopupOf(type).Live()?.Hide();

    /// <summary>
    /// A type without a popup here gives null, and showing or hiding it then does nothing. HideAll
    /// relies on that when it goes through the whole enum.
    /// </summary>
    UIPopup? PopupOf(UIPopup.Type type) => type switch
    {
        UIPopup.Type.Message => popUpMessage,
        UIPopup.Type.Unavailable_Game => popUpUnavailableGame,
        UIPopup.Type.NoSpace => popUpNoSpace,
        UIPopup.Type.DownloadCoreApp => downloadPopUp,
        UIPopup.Type.BatteryOptimization => batteryOptimizationPopUp,
        _ => null,
    };

    public void HideAll()
    {
        foreach (var type in Enum.GetValues<UIPopup.Type>()) HidePopup(type);
        // The parental control has no type in PopupOf, so the loop above does not reach it.
        screenParentalControl.Live()?.Hide();
    }

    public void ConnectionError() => ShowPopup(UIPopup.Type.Message);

    public void GameUnavailable() => ShowPopup(UIPopup.Type.Unavailable_Game);

    protected override void AppPaused(bool paused)
    {
        if (paused) HideAll();
    }

    protected override void AppFocused(bool focused)
    {
        // An earlier check may still be waiting for the game, so it is ended before another
        // begins. Losing the focus only ends it.
        spaceCheck.Stop();
        if (focused) spaceCheck.Start(CheckSpace());
    }

    /// <summary>
    /// Waits frame by frame until the game manager exists and, where sharing is on, until the game
    /// has started; with sharing off it does not wait for the start. 99 MB free shows the popup,
    /// 100 MB does not.
    /// </summary>
    Steps CheckSpace()
    {
        while (WFGameManager.Instance == null) yield return Wait.Frame;
        while (WFGameManager.Instance is { enableSharing: true, gameStarted: false }) yield return Wait.Frame;
        var free = Device.Facts.FreeStorageMb;
        Log.Info($"AVAIBLE DISK SPACE = {free}");
        if (free < LeastSpace) ShowPopup(UIPopup.Type.NoSpace);
    }
}
