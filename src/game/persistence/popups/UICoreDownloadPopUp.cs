/*
 * Hooks up two buttons while the popup exists. Download opens the parental control, which is
 * handed OpenStoreLink; Close settles on local storage and lets the location load.
 */
namespace Wrenfold.Core;

/// <summary>Offers the app that keeps the shared world, or to play with a world of one's own.</summary>
public sealed class UICoreDownloadPopUp : UIPopup
{
    public UIClickable? downloadButton, closeButton;

    protected override void Created()
    {
        if (downloadButton.Live() is { } download)
        {
            download.OnClick += OnDownloadPressed;
            // The lambda holds the button found here, so the handler comes off the same object
            // even if the field has changed.
            AtEnd(() => download.OnClick -= OnDownloadPressed);
        }
        if (closeButton.Live() is { } close)
        {
            close.OnClick += OnCloseButtonPressed;
            AtEnd(() => close.OnClick -= OnCloseButtonPressed);
        }
    }

    void OnDownloadPressed()
    {
        Log.Info("CORE Download Button Pressed -> Opening Parental Control");
        UICanvasMainScene.Instance.Live()?.screenParentalControl.Live()?.Show(CoreAppUtils.OpenStoreLink);
    }

    void OnCloseButtonPressed()
    {
        Log.Info("CORE Closing Download Popup...");
        // Local storage must be in place before applicationLoaded lets the location load.
        CoreAppUtils.DefaultSetup();
        CoreAppUtils.applicationLoaded = true;
        Hide();
    }
}
