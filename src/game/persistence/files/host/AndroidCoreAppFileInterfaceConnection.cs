/*
 * Binds to the file service of another app and keeps the resulting AndroidCoreAppFileInterface for
 * as long as the link holds. TryCreateAsync starts the bind and then watches connectionState,
 * which the callbacks set from other threads. Their public events are queued on ActionQueueRunner,
 * save OnConnectedThreaded, which is raised on the calling thread. The connection owns its
 * FileInterface, so losing the link or disposing the connection disposes the files too. Whoever
 * gets a connection from TryCreateAsync has to dispose it.
 */
using System.Diagnostics;

namespace Wrenfold.Core;

/// <summary>The way to the files of another app. What happens to it arrives from foreign threads and is told on the main one.</summary>
public sealed class AndroidCoreAppFileInterfaceConnection(string packageName) : IHostFilesCallbacks, IDisposable
{
    public enum ConnectionState { None, Connected, NotConnected }

    /// <summary>How long a host may take to answer, in milliseconds.</summary>
    const int Limit = 20000;

    /// <summary>
    /// Written by the callbacks and polled by TryCreateAsync on another thread; volatile lets the
    /// loop see the change.
    /// </summary>
    volatile ConnectionState connectionState;
    volatile bool isDisposed;

    public event Action<IFileInterface>? OnConnected, OnConnectedThreaded;
    public event Action? OnDisconnected, OnDied, OnNullBinding;

    public string PackageName => packageName;
    public AndroidCoreAppFileInterface? FileInterface { get; private set; }
    public ConnectionState State => connectionState;

    /// <summary>A connection that stands, or none. The frames go on while it waits.</summary>
    public static async Task<AndroidCoreAppFileInterfaceConnection?> TryCreateAsync(string packageName, CancellationToken cancellation = default)
    {
        var connection = new AndroidCoreAppFileInterfaceConnection(packageName);
        if (!Device.HostFiles.Bind(packageName, connection)) return null;
        Log.Info("Began the wait for connection");
        var begin = Stopwatch.GetTimestamp();
        // Ends on an answer of either kind, on cancellation, or once more than 20 seconds have
        // passed. Anything but a Connected state without cancellation leads to the disposal below.
        while (connection.State == ConnectionState.None && !cancellation.IsCancellationRequested)
        {
            if (Stopwatch.GetElapsedTime(begin).TotalMilliseconds > Limit)
            {
                Log.Error($"Waited for connection for {Limit} ms but did not connect!");
                break;
            }
            await Task.Yield();
        }
        if (connection.State == ConnectionState.Connected && !cancellation.IsCancellationRequested)
        {
            Log.Info($"Connected to {packageName}  = True and it took{(int)Stopwatch.GetElapsedTime(begin).TotalMilliseconds} ms");
            return connection;
        }
        connection.Dispose();
        cancellation.ThrowIfCancellationRequested();
        return null;
    }

    public static IReadOnlyList<string> GetOthersNames() => Device.HostFiles.Hosts;

    /// <summary>Connections to all other apps that open their files.</summary>
    public static async Task<List<AndroidCoreAppFileInterfaceConnection>> GetOthers()
    {
        var others = new List<AndroidCoreAppFileInterfaceConnection>();
        foreach (var name in GetOthersNames())
        {
            if (name == Device.Facts.AppIdentifier) continue;
            // The hosts are tried one after another, so each silent one can add the full 20
            // seconds.
            if (await TryCreateAsync(name) is { } connection) others.Add(connection);
            else Log.Error("Failed to connect to:" + name);
        }
        return others;
    }

    public void Connected(IHostFileService service)
    {
        if (isDisposed)
        {
            // Nobody waits for it any more.
            Device.HostFiles.Unbind(this);
            return;
        }
        // The files must be in place before the state turns Connected, because the waiter goes on
        // to use FileInterface once it sees that state.
        FileInterface = new(packageName, service);
        OnConnectedThreaded?.Invoke(FileInterface);
        connectionState = ConnectionState.Connected;
        Log.Info("Connected from AndroidInterface");
        ActionQueueRunner.Add(() =>
        {
            // The link may be lost before the queue runs, and then there is nothing to hand out.
            if (FileInterface is { } files) OnConnected?.Invoke(files);
        });
    }

    public void NullBinding() => Lose("NullBinding", () => OnNullBinding?.Invoke());

    public void Died() => Lose("Died", () => OnDied?.Invoke());

    public void Disconnected() => Lose("Disconnected", () => OnDisconnected?.Invoke());

    /// <summary>
    /// The callers pass a lambda and not the event itself, so the subscribers told are those
    /// present when the queue runs.
    /// </summary>
    void Lose(string how, Action tell)
    {
        connectionState = ConnectionState.NotConnected;
        Log.Info(how);
        Forget();
        ActionQueueRunner.Add(tell);
    }

    void Forget()
    {
        FileInterface?.Dispose();
        FileInterface = null;
    }

    public void Dispose()
    {
        // Set before unbinding, so that a late Connected unbinds again instead of setting up files
        // for nobody.
        isDisposed = true;
        Forget();
        Log.Info("Unbind from " + packageName);
        Device.HostFiles.Unbind(this);
    }
}
