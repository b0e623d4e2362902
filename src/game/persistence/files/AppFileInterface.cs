namespace Wrenfold.Core;

/// <summary>The files of this app: its own, or those of the app that hosts them for all.</summary>
public static class AppFileInterface
{
    static IFileInterface? current;

    static AppFileInterface() => World.Ended += static () => current = null;

    /// <summary>Raised in a frame of the main thread, never inside the change.</summary>
    public static event Action<IFileInterface>? FileInterfaceChanged;

    /// <summary>Local storage until somebody sets another.</summary>
    public static IFileInterface FileInterface
    {
        get => current ??= GetLocalStorage();
        set
        {
            if (value == current) return;
            current = value;
            Log.Info($"Someone set the interface to: {value} {value.GetType().Name}");
            ActionQueueRunner.Add(static () => FileInterfaceChanged?.Invoke(FileInterface));
        }
    }

    /// <summary>Local storage, which still has to be given its version.</summary>
    public static IFileInterface GetDefaultInterface() => new SimpleFileInterface(Folders.Shared);

    public static void SetDefaultInterface() => FileInterface = GetDefaultInterface();

    /// <summary>Sends all file operations elsewhere, for the length of one save or until what it left is done; nobody is told.</summary>
    internal static void Stage(IFileInterface files) => current = files;

    static IFileInterface GetLocalStorage()
    {
        var local = GetDefaultInterface();
        local.Initialize(FrameworkDirectories.GetVersion());
        return local;
    }
}
