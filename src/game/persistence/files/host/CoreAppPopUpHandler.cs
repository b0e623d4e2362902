/*
 * Turns requests from the storage code into calls on UICanvasMainScene. Others invoke the three
 * delegates through the static instance, and Created hooks this object's own methods to them, so
 * they show nothing by themselves before it has run. The object is kept alive across scenes, while
 * the canvas is looked up on each call and skipped when it is not there.
 */
namespace Wrenfold.Core;

/// <summary>Shows and hides the messages about the host app.</summary>
public sealed class CoreAppPopUpHandler : Behaviour
{
    public static CoreAppPopUpHandler? instance;

    [Unsaved] public Action? OnDownloadPopUp, OnBatteryOptimizationPopUp, OnCloseAllPopups;

    protected override void Created()
    {
        instance = this;
        Scenes.KeepAlive(Transform.Root.Object);
        OnDownloadPopUp += ShowDownloadPopUp;
        OnBatteryOptimizationPopUp += ShowBatteryOptimizationPopUp;
        OnCloseAllPopups += CloseAllPopUps;
    }

    public void ShowDownloadPopUp()
    {
        Log.Info("CORE Download Popup should be visible");
        UICanvasMainScene.Instance.Live()?.ShowPopup(UIPopup.Type.DownloadCoreApp);
    }

    public void ShowBatteryOptimizationPopUp()
    {
        Log.Info("CORE Battery Optimization Popup should be visible");
        UICanvasMainScene.Instance.Live()?.ShowPopup(UIPopup.Type.BatteryOptimization);
    }

    public void CloseAllPopUps()
    {
        Log.Info("CORE All the Popups should be closed");
        UICanvasMainScene.Instance.Live()?.HidePopup(UIPopup.Type.DownloadCoreApp);
        UICanvasMainScene.Instance.Live()?.HidePopup(UIPopup.Type.BatteryOptimization);
    }
}
