/*
 * Watches, while a location runs, whether the storage in use still fits the phone: the host's
 * files if the host app is installed, local ones if not. Two events drive it: the loss of the
 * connection taken from CoreAppUtils in Created, and the return of the app from a pause. Both can
 * end in a reload of the scene, after the storage has been chosen anew. _reloading is set before
 * that and nothing here clears it, so one instance starts at most one reload.
 */
namespace Wrenfold.Core;

/// <summary>Changes the storage of a running location when the host app comes or goes, and opens the location anew.</summary>
public sealed class CoreAppInGameManager : Behaviour
{
    /// <summary>Before the game manager, whose way back into the game it may stop.</summary>
    const int Order = 98;

    AndroidCoreAppFileInterfaceConnection? _connection;
    bool _reloading;

    protected override void Created()
    {
        if (CoreAppUtils.IsLowEndDevice() || Device.HostFiles.IsNeedless)
        {
            Log.Info("CORE Destroying CoreAppInGameManager");
            Remove();
            return;
        }
        ApplicationEvents.Instance.Unpause.Add(Order, ApplicationFocus);
        _connection = CoreAppUtils.connectionToCore;
        // Without a connection there is no loss to watch for, but the Unpause callback stays
        // registered.
        if (_connection == null) return;
        if (_connection.State != AndroidCoreAppFileInterfaceConnection.ConnectionState.Connected)
        {
            Log.Info("CORE CoreAppInGameManager -> The host app is out of reach");
            CoreAppUtils.DefaultSetup();
        }
        _connection.OnDisconnected += ConnectionToCore_OnDisconnected;
        AtEnd(() => _connection.OnDisconnected -= ConnectionToCore_OnDisconnected);
    }

    protected override void Removed()
    {
        if (ApplicationEvents.Exists) ApplicationEvents.Instance.Unpause.Remove(ApplicationFocus);
    }

    void ConnectionToCore_OnDisconnected()
    {
        Log.Info("CORE ConnectionToCore intrerrupted!");
        if (_reloading) return;
        Log.Info("CORE The application will try to restore the connection to core app");
        Reconnect(isSameWorld: true);
    }

    /// <summary>
    /// After a lost connection the host holds the same world, so the scene is saved to it once it
    /// is back. A host that was only just installed has another world, and the save is skipped. If
    /// connecting fails, local storage is in use by then and gets no save either.
    /// </summary>
    async void Reconnect(bool isSameWorld)
    {
        _reloading = true;
        // What was played since the last save is in the scene alone.
        if (await CoreAppUtils.TryToConnectToCoreApp() && isSameWorld) WFSharing.Instance.Save(this);
        Reload();
    }

    static void Reload()
    {
        Log.Info("CORE The Scene will reload");
        Scenes.Reload();
    }

    void ApplicationFocus(ref bool stopNextCallbacks)
    {
        Log.Info("CORE CoreAppInGameManager focusing");
        if (CoreAppUtils.IsCoreApp()) return;
        CoreAppPopUpHandler.instance.Live()?.OnCloseAllPopups?.Invoke();
        Log.Info("CORE The application checks the status of the connection...");
        Log.Info(CoreAppUtils.interfaceIsCoreApp ? "CORE The application is connected to core app" : "CORE The Application is standalone at this point");
        // Equal values need no change: host in use and installed, or local storage and no host.
        // Installed but not in use leads to Reconnect; in use but gone leads to local storage.
        if (_reloading || CoreAppUtils.interfaceIsCoreApp == CoreAppUtils.IsCoreAppInstalled()) return;
        stopNextCallbacks = true;
        if (CoreAppUtils.IsCoreAppInstalled())
        {
            Log.Info("CORE CoreAppInGameManager -> The host app is installed");
            Reconnect(isSameWorld: false);
            return;
        }
        _reloading = true;
        Log.Info("CORE CoreAppInGameManager -> The host app is not installed");
        CoreAppPopUpHandler.instance.Live()?.OnDownloadPopUp?.Invoke();
        CoreAppUtils.DefaultSetup();
        Reload();
    }
}
