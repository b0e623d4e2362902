namespace CrossPromo;

/// <summary>Each app keeps its notes among its own files. The one they are for asks all others when it starts.</summary>
public sealed class AndroidFileInterfaceInstallTracker : IInstallTracker
{
    const string FolderName = "CrossPromoInstallTracker";

    /// <summary>How long all answers together may take, in milliseconds.</summary>
    const int Patience = 5000;

    readonly string _appIdentifier = Device.Facts.AppIdentifier;
    readonly Task<AndroidCoreAppFileInterfaceConnection?> _connectTask = AndroidCoreAppFileInterfaceConnection.TryCreateAsync(Device.Facts.AppIdentifier);

    public async Task AddInstallTrackEntry(InstallTrackEntry entry)
    {
        try
        {
            if ((await _connectTask)?.FileInterface is not { } files)
            {
                Log.Error("Failed to connect to file service!");
                return;
            }
            files.Initialize(FolderName);
            files.WriteAllText(PathOf(files, entry.TargetApplication), Json.Write(entry));
        }
        catch (Exception error)
        {
            Log.Error(error.ToString());
        }
    }

    public async Task<InstallTrackEntry?> TryGetInstallTrackEntry()
    {
        using var cancellation = new CancellationTokenSource(Patience);
        InstallTrackEntry? found = null;
        var reads = AndroidCoreAppFileInterfaceConnection.GetOthersNames().Where(name => name != _appIdentifier)
            .Select(other => TryGetInstallTrackEntry(other, () => found == null, entry =>
            {
                found = entry;
                cancellation.Cancel();
            }, cancellation.Token)).ToArray();
        while (!cancellation.IsCancellationRequested && !Array.TrueForAll(reads, static read => read.IsCompleted)) await MainThread.NextFrame();
        return found;
    }

    async Task TryGetInstallTrackEntry(string other, Func<bool> isWanted, Action<InstallTrackEntry> onResult, CancellationToken cancellation)
    {
        using var connection = await AndroidCoreAppFileInterfaceConnection.TryCreateAsync(other, cancellation);
        // One that comes after another was found stays for the next start.
        if (connection?.FileInterface is { } files && isWanted() && !cancellation.IsCancellationRequested && TryGetTrackEntry(files) is { } entry) onResult(entry);
    }

    /// <summary>A note is read once.</summary>
    InstallTrackEntry? TryGetTrackEntry(IFileInterface files)
    {
        files.Initialize(FolderName);
        var path = PathOf(files, _appIdentifier);
        if (!files.FileExists(path)) return null;
        var text = files.ReadAllText(path);
        files.DeleteFile(path);
        return Json.Read<InstallTrackEntry>(text) is { IsOld: false } entry ? entry : null;
    }

    /// <summary>Identifiers come from outside: none may lead out of the folder.</summary>
    static string PathOf(IFileInterface files, string identifier) =>
        identifier.AsSpan().ContainsAny('/', '\\') || identifier is "" or "." or ".." ? throw new ArgumentException($"\"{identifier}\" names no app.") : $"{files.BasePath}/{identifier}.json";
}
