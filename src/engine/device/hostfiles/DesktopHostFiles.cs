namespace Wrenfold.Engine;

/// <summary>
/// On the desktop all apps can open the shared folder. Given a host, they leave that to a process of its own, as on a
/// phone: it is started with the first of them, and ends after the last.
/// </summary>
public sealed class DesktopHostFiles : IHostFiles
{
    const int Patience = 20000, Pause = 20, Restart = 2000;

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
        if (!HostFileServer.IsThere(folder) && !Start(folder)) return false;
        new Thread(() => Connect(folder, callbacks)) { IsBackground = true, Name = "Files of the host" }.Start();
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

    void Connect(string folder, IHostFilesCallbacks callbacks)
    {
        HostFileClient? files = null, watch = null;
        for (var waited = 0; waited < Patience; waited += Pause)
        {
            // One that was about to end can have been taken for alive, or have kept its successor away.
            if (waited > 0 && waited % Restart == 0) Start(folder);
            files = HostFileClient.Connect(folder);
            watch = files == null ? null : HostFileClient.Connect(folder);
            if (watch != null) break;
            files?.Dispose();
            Thread.Sleep(Pause);
        }
        if (files == null || watch == null)
        {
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
