/*
 * Holds the messages for a host app that is not installed and for one that could not be reached.
 * Each popup hooks its buttons in Created and unhooks them in Removed. Closing either sets
 * CoreAppUtils.applicationLoaded, after which the location may load.
 */
namespace Wrenfold.Core;

/// <summary>Offers the app that keeps the shared world, or to play with a world of one's own.</summary>
public sealed class UICoreDownloadPopUp : UIPopup
{
    public UIClickable? downloadButton, closeButton;

    protected override void Created()
    {
        if (downloadButton.Live() is { } download) download.OnClick += OnDownloadPressed;
        if (closeButton.Live() is { } close) close.OnClick += OnCloseButtonPressed;
    }

    protected override void Removed()
    {
        // The button may have gone before the popup, so it is checked again.
        if (downloadButton.Live() is { } download) download.OnClick -= OnDownloadPressed;
        if (closeButton.Live() is { } close) close.OnClick -= OnCloseButtonPressed;
    }

    void OnDownloadPressed()
    {
        Log.Info("CORE Download Button Pressed -> Opening Parental Control");
        // The store page is passed on as a callback and not opened here. Without a canvas or a
        // parental control the press does nothing.
        UICanvasMainScene.Instance.Live()?.screenParentalControl.Live()?.Show(CoreAppUtils.OpenStoreLink);
    }

    void OnCloseButtonPressed()
    {
        Log.Info("CORE Closing Download Popup...");
        // This message can come up before a storage was chosen, so the local one is set ahead of
        // the flag.
        CoreAppUtils.DefaultSetup();
        CoreAppUtils.applicationLoaded = true;
        Hide();
    }
}

/// <summary>Says that the system may keep the app with the shared world from answering.</summary>
public sealed class UICoreBatteryOptimizationPopUp : UIPopup
{
    public UIClickable? closeButton;

    protected override void Created()
    {
        if (closeButton.Live() is { } close) close.OnClick += HandleClick;
    }

    protected override void Removed()
    {
        if (closeButton.Live() is { } close) close.OnClick -= HandleClick;
    }

    void HandleClick()
    {
        Log.Info("CORE Closing Battery Optimization Popup...");
        // The storage needs no change here: a failed TryToConnectToCoreApp has already switched to
        // local files before the loading manager asks for this message.
        CoreAppUtils.applicationLoaded = true;
        Hide();
    }
}
