/*
 * Runs the process that serves a folder: Run makes sure it is the only one, listens on a socket in
 * that folder, and gives each client a thread of its own. That thread loops in Serve, which reads
 * a request, lets Answer carry it out on the shared FolderFiles, and sends back success or the
 * reason of the failure. The files and locks of a client stand under numbers in a table that only
 * its thread uses, so the table needs no lock. HostFileClient is the other end, and must write and
 * read fields in the same order as Answer.
 */
using System.Net.Sockets;

namespace Wrenfold.Engine;

/// <summary>What a client asks for. The answer begins with whether it worked; if not, the reason follows.</summary>
enum HostRequest : byte
{
    /// <summary>
    /// The place in this list is the byte that is sent, so client and server must agree on the
    /// order.
    /// </summary>
    Greet, CreateDirectory, CreateFile, OpenFile, CreateLock, Exists, Delete, Move, ListFiles, ListDirectories,
    Read, Write, Flush, GetLength, SetLength, TakeLock, FreeLock, Close,
}

/// <summary>
/// Serves the files of a folder to the other apps of this computer, over a socket that only its user can open.
/// What a client leaves open or locked is given back when the client ends, however that happens.
/// </summary>
public static class HostFileServer
{
    /// <summary>How long it waits for another client after the last one.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    /// <summary>It lies in the folder itself: nobody can take its place who could not change the files as well.</summary>
    internal static UnixDomainSocketEndPoint SocketOf(string folder) => new(Path.Combine(folder, "host"));

    /// <summary>Finds fault at once with a folder that lies deeper than sockets may.</summary>
    public static void Check(string folder)
    {
        try
        {
            // Building the address is the whole test, as its constructor throws when the path is
            // too long. Nothing is touched on the disk.
            SocketOf(folder);
        }
        catch (ArgumentOutOfRangeException)
        {
            throw new IOException($"No host can serve {folder}: the path is too long.");
        }
    }

    /// <summary>
    /// Connects and hangs up without a request; the server sees a client that leaves at once. True
    /// means only that a connection was let in, so HostFileClient.Connect asks for an answer as
    /// well.
    /// </summary>
    internal static bool IsThere(string folder)
    {
        using var socket = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        try
        {
            socket.Connect(SocketOf(folder));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    /// <summary>Serves until nobody is left. Where another process serves the folder already, it ends at once.</summary>
    public static void Run(string folder)
    {
        var path = SocketOf(folder).ToString();
        // Held until Run returns, and released after the socket because it was declared first. A
        // successor therefore cannot bind while this one is still clearing up.
        using var alone = new FileLock(path + ".lock");
        if (!alone.TryTake()) return;
        // A process that was killed leaves its socket file behind, and Bind fails on an existing
        // one. Only the holder of the lock may delete it, or it would cut off a living server.
        File.Delete(path);
        using var socket = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        socket.Bind(new UnixDomainSocketEndPoint(path));
        // Comes before Listen: until then connections are refused, so nobody gets in while the
        // file still has wider rights.
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        socket.Listen();

        var clients = 0;
        var files = new FolderFiles(folder);
        // Ends when a wait runs out with no newcomer and no client left. A wait that is under way
        // is not begun anew: if the last client leaves after one second of it, the server ends
        // four seconds later.
        while (socket.Poll(patience, SelectMode.SelectRead) || Volatile.Read(ref clients) > 0)
        {
            // The loop also gets here when the wait ran out but clients remain. Accept would then
            // block, and the end of the last client would go unnoticed.
            if (!socket.Poll(0, SelectMode.SelectRead)) continue;
            var client = socket.Accept();
            // Counted before the thread starts, so the loop cannot find zero while a client is
            // about to be served.
            Interlocked.Increment(ref clients);
            new Thread(() =>
            {
                Serve(client, files);
                Interlocked.Decrement(ref clients);
            }) { IsBackground = true }.Start();
        }
        // A world that began anew goes before its host does.
        if (File.Exists(path)) File.Delete(path);
    }

    static void Serve(Socket client, FolderFiles files)
    {
        var open = new Dictionary<int, IDisposable>();
        try
        {
            using var stream = new BufferedStream(new NetworkStream(client, ownsSocket: true));
            using var reader = new BinaryReader(stream);
            using var writer = new BinaryWriter(stream);
            while (true)
            {
                // The answer is gathered here first, because the word on success goes ahead of it.
                // If the work fails halfway, what was gathered is dropped and only the reason is
                // sent.
                var answer = new MemoryStream();
                // Stands outside the inner try: when the client hangs up, this throws an
                // EndOfStreamException, which ends the loop quietly as an IOException.
                var request = (HostRequest)reader.ReadByte();
                try
                {
                    Answer(request, reader, new(answer), files, open);
                    writer.Write(true);
                    // GetBuffer gives the whole array behind the stream, which can be longer than
                    // the answer, hence the length.
                    writer.Write(answer.GetBuffer(), 0, (int)answer.Length);
                }
                catch (Exception error) when (error is IOException and not EndOfStreamException or UnauthorizedAccessException or ArgumentException)
                {
                    // Only failures of the file work come here, and the client may go on asking. A
                    // request that breaks off in the middle, or a wrong number, passes by this
                    // catch and ends the connection.
                    writer.Write(false);
                    writer.Write(error.Message);
                }
                writer.Flush();
            }
        }
        catch (IOException) { }
        catch (Exception error)
        {
            // Whoever asks nonsense is sent away. The others stay.
            Log.Warning($"A client asked for what cannot be: {error.Message}");
        }
        // Reached however the loop ended, so a client that crashed leaves no file open and no lock
        // taken.
        foreach (var thing in open.Values) thing.Dispose();
    }

    /// <summary>
    /// Each known request reads all its fields before it touches the files, so that after a refusal
    /// the stream stands at the next request. Arguments are evaluated from left to right, and the
    /// reads nested in the calls rely on that.
    /// </summary>
    static void Answer(HostRequest request, BinaryReader from, BinaryWriter to, FolderFiles files, Dictionary<int, IDisposable> open)
    {
        switch (request)
        {
            case HostRequest.Greet:
                break;
            case HostRequest.CreateDirectory:
                files.CreateDirectory(from.ReadString());
                break;
            case HostRequest.CreateFile:
                to.Write(Keep(files.CreateFile(from.ReadString())));
                break;
            case HostRequest.OpenFile:
                to.Write(Keep(files.OpenFile(from.ReadString())));
                break;
            case HostRequest.CreateLock:
                to.Write(Keep(files.CreateLock(from.ReadString())));
                break;
            case HostRequest.Exists:
                to.Write(files.Exists(from.ReadString()));
                break;
            case HostRequest.Delete:
                files.Delete(from.ReadString());
                break;
            case HostRequest.Move:
                files.Move(from.ReadString(), from.ReadString());
                break;
            case HostRequest.ListFiles:
                WriteAll(files.ListFiles(from.ReadString(), ReadFilter(), from.ReadBoolean()));
                break;
            case HostRequest.ListDirectories:
                WriteAll(files.ListDirectories(from.ReadString(), ReadFilter(), from.ReadBoolean()));
                break;
            case HostRequest.Read:
                var (source, start) = (File(), from.ReadInt64());
                var bytes = new byte[from.ReadInt32()];
                source.Position = start;
                // A single Read may return less than there is; this one stops short only at the
                // end of the file. Asked for 4096 bytes at 900 in a file of 1000, it sends the
                // count 100 and those 100 bytes.
                var count = source.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);
                to.Write(count);
                to.Write(bytes, 0, count);
                break;
            case HostRequest.Write:
                var (target, place) = (File(), from.ReadInt64());
                var written = from.ReadBytes(from.ReadInt32());
                target.Position = place;
                target.Write(written);
                // Empties the stream's own buffer, so the write has reached the system before the
                // client hears of success.
                target.Flush();
                break;
            case HostRequest.Flush:
                File().Flush(flushToDisk: true);
                break;
            case HostRequest.GetLength:
                to.Write(File().Length);
                break;
            case HostRequest.SetLength:
                File().SetLength(from.ReadInt64());
                break;
            case HostRequest.TakeLock:
                to.Write(((IFileLock)open[from.ReadInt32()]).TryTake());
                break;
            case HostRequest.FreeLock:
                ((IFileLock)open[from.ReadInt32()]).Free();
                break;
            case HostRequest.Close:
                // An unknown number is passed over, and counts as closed.
                if (open.Remove(from.ReadInt32(), out var closed)) closed.Dispose();
                break;
            default:
                throw new IOException($"Nobody knows request {request}.");
        }

        // The next field must be the number of an open file. An unknown number, or that of a lock,
        // throws what Serve does not answer, and the client is sent away.
        FileStream File() => (FileStream)open[from.ReadInt32()];
        string? ReadFilter() => from.ReadBoolean() ? from.ReadString() : null;

        int Keep(IDisposable thing)
        {
            // One above the highest in use: with 1, 2 and 3 open, closing 2 makes the next one 4,
            // while closing 3 gives 3 out again.
            var number = open.Count == 0 ? 1 : open.Keys.Max() + 1;
            open.Add(number, thing);
            return number;
        }

        void WriteAll(string[] paths)
        {
            to.Write(paths.Length);
            foreach (var path in paths) to.Write(path);
        }
    }
}
