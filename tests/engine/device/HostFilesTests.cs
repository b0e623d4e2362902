/*
 * Lets two clients in one process share the files of a host through DesktopHostFiles. Bind returns
 * at once with whether the host is known; the service comes later through Callbacks, so the tests
 * wait with WaitOutside before they use it. The server runs on a thread of its own over the
 * stage's shared folder, which is why the Stage is made before anything is bound.
 */
using System.Net.Sockets;
using System.Text;

namespace Wrenfold.Engine.Tests;

public sealed class HostFilesTests
{
    sealed class Callbacks : IHostFilesCallbacks
    {
        /// <summary>
        /// Volatile, as it may be set on another thread than the one that waits for it.
        /// </summary>
        public volatile IHostFileService? Files;
        public volatile bool IsDead;

        public void Connected(IHostFileService service) => Files = service;
        public void NullBinding() => IsDead = true;
        public void Died() => IsDead = true;
        public void Disconnected() => IsDead = true;
    }

    static DesktopHostFiles Host() => new()
    {
        Hosts = ["host"],
        Start = static folder =>
        {
            // A background thread stands for the host's own process and doesn't keep the tests
            // from ending.
            new Thread(() => HostFileServer.Run(folder)) { IsBackground = true }.Start();
            return true;
        },
    };

    [Fact]
    public void TwoAppsWorkOnTheFilesOfAThird()
    {
        using var stage = new Stage();
        var (host, first, second) = (Host(), new Callbacks(), new Callbacks());
        Assert.False(host.Bind("nobody", first));
        Assert.True(host.Bind("host", first));
        stage.WaitOutside(() => first.Files != null);
        var files = first.Files!;
        files.CreateDirectory("/world/rooms");
        using (var file = files.CreateFile("/world/rooms/a.room"))
        {
            // Of 3,000,000 bytes, 2,500,000 stay after the cut, with "here" at 2,000,000. Below,
            // 500,000 before the end is that same place, and a request for 600,000 gets the
            // 500,000 that are left.
            file.Write(new byte[3_000_000]);
            file.Position = 2_000_000;
            file.Write("here"u8);
            file.SetLength(2_500_000);
        }
        Assert.Equal("here", Encoding.UTF8.GetString(File.ReadAllBytes(Path.Combine(Folders.Shared, "world/rooms/a.room")).AsSpan(2_000_000, 4)));

        Assert.True(host.Bind("host", second));
        stage.WaitOutside(() => second.Files != null);
        var others = second.Files!;
        // The last argument asks for the folders below too; with false only the top is listed.
        Assert.Equal(["/world/rooms/a.room"], others.ListFiles("/", ".room", true));
        Assert.Equal(["/world"], others.ListDirectories("/", null, false));
        using (var file = others.OpenFile("/world/rooms/a.room"))
        {
            file.Seek(-500_000, SeekOrigin.End);
            var bytes = new byte[600_000];
            Assert.Equal(500_000, file.ReadAtLeast(bytes, bytes.Length, false));
            Assert.Equal((byte)'h', bytes[0]);
        }
        Assert.Throws<IOException>(() => others.OpenFile("/world/missing"));
        // A path that climbs out of the shared folder fails like a missing one.
        Assert.Throws<IOException>(() => others.OpenFile("/../../etc/passwd"));

        others.Delete("/world/rooms");
        Assert.False(files.Exists("/world/rooms/a.room"));

        var held = files.CreateLock("/world/lock");
        Assert.True(held.TryTake());
        var wanted = others.CreateLock("/world/lock");
        Assert.False(wanted.TryTake());
        // An app that ends gives back what it held.
        host.Unbind(first);
        Assert.Throws<IOException>(() => files.Exists("/world"));
        // Asked again and again, because the lock need not be free at the moment Unbind returns.
        stage.WaitOutside(wanted.TryTake);
        host.Unbind(second);
        // Died and Disconnected are not for a client that left by itself.
        Assert.False(second.IsDead);
    }

    /// <summary>In a common folder another user of the computer could be there first, and be given the whole world.</summary>
    [Fact]
    public void NobodyElseCanTakeTheHostsPlace()
    {
        using var stage = new Stage();
        var folder = Path.GetDirectoryName(HostFileServer.SocketOf(Folders.Shared).ToString())!;
        if (!OperatingSystem.IsWindows()) Assert.False(File.GetUnixFileMode(folder).HasFlag(UnixFileMode.OtherWrite));
    }

    [Fact]
    public void AHostThatEndsWhileItIsAskedIsReplaced()
    {
        using var stage = new Stage();
        var (host, callbacks) = (Host(), new Callbacks());
        using (var ending = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified))
        {
            // This socket takes the host's place before Bind, so the client finds a host that
            // seems to run.
            ending.Bind(HostFileServer.SocketOf(Folders.Shared));
            ending.Listen();
            Assert.True(host.Bind("host", callbacks));
            // First it is only looked for.
            ending.Accept().Dispose();
            using var asking = ending.Accept();
            // Waits for the first byte of the request, so that both sockets close in the middle of
            // it. The client then has to start a new host and still report no death.
            asking.Receive(new byte[1]);
        }
        stage.WaitOutside(() => callbacks.Files != null);
        Assert.False(callbacks.IsDead);
        host.Unbind(callbacks);
    }
}
