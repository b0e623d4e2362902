/*
 * Holds the connection to the host app and decides whether AppFileInterface works on the host's
 * files or on local ones. TryToConnectToCoreApp drops the old connection, waits for a new one and
 * puts its files to use through TryUse; if that fails it falls back to UseLocalStorage.
 * DefaultSetup takes the local way directly. The static fields are shared with the managers and
 * popups, and are cleared when the world ends.
 */
namespace Wrenfold.Core;

/// <summary>Chooses between the storage of the app that hosts the shared world and local storage.</summary>
public static class CoreAppUtils
{
    public const string CoreAppIdentifier = "com.lanterby.home";

    public static AndroidCoreAppFileInterfaceConnection? connectionToCore;

    /// <summary>Whether the storage is settled, so that the location may load.</summary>
    public static bool applicationLoaded;

    /// <summary>
    /// Static fields outlive the world, so without this the next one would begin with an old
    /// connection and with applicationLoaded already true.
    /// </summary>
    static CoreAppUtils() => World.Ended += static () =>
    {
        connectionToCore?.Dispose();
        connectionToCore = null;
        applicationLoaded = false;
    };

    /// <summary>
    /// Looks at the interface in use and not at the link, so it stays true after the host has gone,
    /// until another interface is set.
    /// </summary>
    public static bool interfaceIsCoreApp => UnfinishedFolder.Within(AppFileInterface.FileInterface) is AndroidCoreAppFileInterface { PackageName: CoreAppIdentifier };

    public static bool IsLowEndDevice()
    {
        Log.Info("CORE Low End Device Verification...");
        var isLowEnd = WFGameManager.IsLowEndDevice();
        Log.Info(isLowEnd
            ? $"CORE The device IS low end -> CORE It has {Device.Facts.MemoryMb} RAM -> CORE It is running on android OS: {AndroidVersion.SDK_INT}"
            : "CORE The device IS NOT low end");
        return isLowEnd;
    }

    public static bool IsCoreAppInstalled() => Device.Apps.Installed.Contains(CoreAppIdentifier);

    public static bool IsCoreApp() => Device.Facts.AppIdentifier == CoreAppIdentifier;

    public static void DisposeConnection()
    {
        Log.Info("CORE Trying to dispose any connection...");
        if (connectionToCore == null)
        {
            Log.Info("CORE No connection found!");
            return;
        }
        connectionToCore.Dispose();
        connectionToCore = null;
        Log.Info("CORE Connection Disposed with succes!");
    }

    /// <summary>Works on the host's files from now on, or on local ones where there is no way to them. The frames go on meanwhile.</summary>
    public static async Task<bool> TryToConnectToCoreApp()
    {
        // The old files are disposed with their connection but stay set in AppFileInterface until
        // the new choice is made, so await the result before touching files.
        DisposeConnection();
        Log.Info("CORE Trying to connect to the host app");
        if (await AndroidCoreAppFileInterfaceConnection.TryCreateAsync(CoreAppIdentifier) is { } connection)
        {
            if (TryUse(connection)) return true;
            // When TryUse returns false the connection still belongs to this method, which has to
            // unbind it.
            connection.Dispose();
        }
        UseLocalStorage("CORE Connection failed -> The application will become standalone!");
        return false;
    }

    /// <summary>The host may be gone again by now.</summary>
    static bool TryUse(AndroidCoreAppFileInterfaceConnection connection)
    {
        // A callback on another thread clears FileInterface when the link is lost. The local keeps
        // the rest of the method on one object, whose calls then throw the IOException caught
        // below.
        if (connection.FileInterface is not { } files) return false;
        try
        {
            files.Initialize(FrameworkDirectories.GetVersion());
        }
        catch (IOException error)
        {
            Log.Warning($"CORE {error.Message}");
            return false;
        }
        // Reached only after Initialize has succeeded, so a failed attempt changes neither the
        // connection nor the interface.
        connectionToCore = connection;
        AppFileInterface.FileInterface = files;
        Log.Info($"CORE The connection is established, the app works with the host app. Current interface: {files}");
        return true;
    }

    public static void DefaultSetup()
    {
        DisposeConnection();
        UseLocalStorage("CORE DefaultSetup Fired!");
    }

    static void UseLocalStorage(string reason)
    {
        // The default must be set first, as Initialize below acts on whichever interface is
        // current.
        AppFileInterface.SetDefaultInterface();
        Log.Info(reason);
        Log.Info($"CORE Current interface: {AppFileInterface.FileInterface}");
        AppFileInterface.FileInterface.Initialize(FrameworkDirectories.GetVersion());
    }

    public static void OpenStoreLink()
    {
        Log.Info("CORE The store page of the host app is being opened");
        Device.Apps.OpenStorePage(CoreAppIdentifier);
    }
}
