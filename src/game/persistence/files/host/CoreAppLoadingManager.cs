/*
 * Decides at the start which storage the app uses and sets CoreAppUtils.applicationLoaded once
 * that is settled. The host app itself, a low-end device and one where HostFiles.IsNeedless holds
 * get local storage at once. Otherwise an installed host is connected to, and a missing one brings
 * up the download message. While a message is up the flag stays false; a return from a pause then
 * closes it and runs the check again.
 */
namespace Wrenfold.Core;

/// <summary>Settles where the world is kept before the first location loads.</summary>
public sealed class CoreAppLoadingManager : Behaviour
{
    const int Order = 98;

    bool isVerifying;

    protected override void Created()
    {
        CurrentAppVerification();
        ApplicationEvents.Instance.Unpause.Add(Order, ApplicationFocus);
    }

    protected override void Removed()
    {
        if (ApplicationEvents.Exists) ApplicationEvents.Instance.Unpause.Remove(ApplicationFocus);
    }

    public async void CurrentAppVerification()
    {
        // Connecting can take many frames, and a return from a pause in that time would otherwise
        // start a second attempt.
        if (isVerifying) return;
        if (CoreAppUtils.IsCoreApp()) Log.Info("CORE This is the host app");
        if (CoreAppUtils.IsCoreApp() || CoreAppUtils.IsLowEndDevice() || Device.HostFiles.IsNeedless)
        {
            CoreAppUtils.DefaultSetup();
            CoreAppUtils.applicationLoaded = true;
        }
        else if (CoreAppUtils.IsCoreAppInstalled())
        {
            Log.Info("CORE The host app is installed");
            isVerifying = true;
            var isConnected = await CoreAppUtils.TryToConnectToCoreApp();
            isVerifying = false;
            if (isConnected) CoreAppUtils.applicationLoaded = true;
            else CoreAppPopUpHandler.instance.Live()?.OnBatteryOptimizationPopUp?.Invoke();
        }
        else CoreAppPopUpHandler.instance.Live()?.OnDownloadPopUp?.Invoke();
    }

    void ApplicationFocus(ref bool stopNextCallbacks)
    {
        CoreAppPopUpHandler.instance.Live()?.OnCloseAllPopups?.Invoke();
        Log.Info("CORE CoreAppLoadingManager focusing");
        Log.Info($"CORE The game can be loaded: {CoreAppUtils.applicationLoaded}");
        if (CoreAppUtils.applicationLoaded) return;
        Log.Info("CORE Application did not load, everything will be verified again");
        CurrentAppVerification();
    }
}
