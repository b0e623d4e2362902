/*
 * Handles a click on the map button where no car button lies below it. With the host app installed
 * it launches that app, or shows the sharing popup if sharing is off; without it, the way leads to
 * the parental screen and from there to the store. The handler is attached only while this
 * component is switched on, so SwitchedOn and SwitchedOff must stay a pair.
 */
namespace Wrenfold.Custom;

/// <summary>Where there is no car, the map button leads to the host app, or grown-ups to its page in the store.</summary>
public sealed class ShowParentalNoGPS : Behaviour
{
    public WFInterfaceButton? mapButton;

    protected override void SwitchedOn()
    {
        if (mapButton.Live() is { } button) button.pointerClick += ShowParentalControlIfHomeNotInstalled;
    }

    protected override void SwitchedOff()
    {
        if (mapButton.Live() is { } button) button.pointerClick -= ShowParentalControlIfHomeNotInstalled;
    }

    public bool ShouldShowButton() => CoreAppUtils.IsCoreAppInstalled();

    void ShowParentalControlIfHomeNotInstalled()
    {
        if (mapButton!.Object.FirstBelow<GPSCarButton>(inactiveToo: true) != null) return;
        if (ShouldShowButton())
        {
            Log.Info("### GPS LAYOUT: Home Game is installed.");
            LaunchHomeGame();
            return;
        }
        // Both the connection error and the parental screen belong to the canvas, so without a
        // live one the click ends here.
        if (UICanvasMainScene.Instance.Live() is not { } canvas) return;
        if (Device.Facts.Reachability == Reachability.None) canvas.ConnectionError();
        else canvas.screenParentalControl.Live()?.Show(static () => MapDataManager.Instance.Live()?.GetHomeGameDetails?.OpenStoreLink());
    }

    static void LaunchHomeGame()
    {
        if (WFGameManager.Instance is not { enableSharing: true })
        {
            UIPopupGPS.instance.Live()?.Show();
            return;
        }
        Log.Info("### GPS LAYOUT: Launching Home Game");
        OpenApplication(CoreAppUtils.CoreAppIdentifier);
    }

    public static void OpenApplication(string bundleId) => Device.Apps.Launch(bundleId);
}
