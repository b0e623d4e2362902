namespace Wrenfold.Engine;

/// <summary>
/// On the desktop all apps can open the shared folder. Given a host, they leave that to a process of its own, as on a
/// phone: it is started with the first of them, and ends after the last.
/// </summary>
public sealed class DesktopHostFiles : IHostFiles
{
    const int Patience = 20000, Pause = 20;

    sealed record Binding(HostFileClient Files, HostFileClient Watch);

    readonly Dictionary<IHostFilesCallbacks, Binding> bindings = [];

    public IReadOnlyList<string> Hosts { get; set; } = [];

    public bool IsNeedless => Hosts.Count == 0;

    /// <summary>Starts the process that serves a folder; false when that cannot be done.</summary>
    public Func<string, bool> Start { get; set; } = static folder => OwnProgram.Start(OwnProgram.ServeFiles, folder);

    public bool Bind(string host, IHostFilesCallbacks callbacks)
    {
        if (!Hosts.Contains(host)) return false;
        var folder = Folders.Shared;
        var known = HostFileClient.Connect(folder);
        if (known == null && !Start(folder)) return false;
        new Thread(() => Connect(folder, known, callbacks)) { IsBackground = true, Name = "Files of the host" }.Start();
        return true;
    }

    public void Unbind(IHostFilesCallbacks callbacks)
    {
        Binding? binding;
        lock (bindings)
            if (!bindings.Remove(callbacks, out binding)) return;
        binding.Files.Dispose();
        binding.Watch.Dispose();
    }

    void Connect(string folder, HostFileClient? files, IHostFilesCallbacks callbacks)
    {
        for (var waited = 0; files == null && waited < Patience; waited += Pause)
        {
            Thread.Sleep(Pause);
            files = HostFileClient.Connect(folder);
        }
        if (files == null || HostFileClient.Connect(folder) is not { } watch)
        {
            files?.Dispose();
            callbacks.NullBinding();
            return;
        }
        lock (bindings) bindings[callbacks] = new(files, watch);
        callbacks.Connected(files);
        watch.WaitForEnd();
        bool isLost;
        lock (bindings) isLost = bindings.Remove(callbacks);
        if (isLost) callbacks.Disconnected();
    }
}
