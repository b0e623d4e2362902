/*
 * Passes each file operation as a request over a Unix socket to the process that runs
 * HostFileServer, and waits for the answer. All requests go through Ask, which lets one caller at
 * a time use the connection. Opened files and locks stay in the server; RemoteFile and RemoteLock
 * hold only the numbers it gave them. DesktopHostFiles opens two connections: one for the files,
 * and one on which it merely waits for the end.
 */
using System.Net.Sockets;

namespace Wrenfold.Engine;

/// <summary>The files of another process, asked for one by one over its socket.</summary>
sealed class HostFileClient : IHostFileService, IDisposable
{
    /// <summary>
    /// Answers carry no mark of their request, so a request and its answer must pass as a pair
    /// before the next begins.
    /// </summary>
    readonly Lock gate = new();
    /// <summary>
    /// One buffer serves both directions over a stream that cannot seek, so an answer must be read
    /// to its last byte before the next request is written.
    /// </summary>
    readonly BufferedStream stream;
    readonly BinaryReader reader;
    readonly BinaryWriter writer;

    HostFileClient(Socket socket)
    {
        stream = new(new NetworkStream(socket, ownsSocket: true));
        reader = new(stream);
        writer = new(stream);
    }

    /// <summary>A connection to whoever serves the folder; none when nobody answers.</summary>
    internal static HostFileClient? Connect(string folder)
    {
        var socket = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        try
        {
            socket.Connect(HostFileServer.SocketOf(folder));
            // A NetworkStream takes only a connected socket, so this has to follow Connect. From
            // here on the stream owns the socket.
            var client = new HostFileClient(socket);
            // The socket of a process that is ending still lets others in.
            client.Ask(HostRequest.Greet, static _ => { });
            return client;
        }
        catch (Exception error) when (error is SocketException or IOException)
        {
            socket.Dispose();
            return null;
        }
    }

    /// <summary>Returns when the other side is gone, or this one has been closed.</summary>
    internal void WaitForEnd()
    {
        try
        {
            // The server speaks only when asked, so this read blocks until the connection ends. It
            // takes no gate and would swallow the first byte of an answer: use it only on a
            // connection that sends no requests meanwhile.
            stream.ReadByte();
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException) { }
    }

    public void CreateDirectory(string path) => Ask(HostRequest.CreateDirectory, to => to.Write(path));
    /// <summary>
    /// The request is answered before the RemoteFile is made, so a refusal throws and leaves no
    /// number to close.
    /// </summary>
    public Stream CreateFile(string path) => new RemoteFile(this, Ask(HostRequest.CreateFile, to => to.Write(path), static from => from.ReadInt32()));
    public Stream OpenFile(string path) => new RemoteFile(this, Ask(HostRequest.OpenFile, to => to.Write(path), static from => from.ReadInt32()));
    public IFileLock CreateLock(string path) => new RemoteLock(this, Ask(HostRequest.CreateLock, to => to.Write(path), static from => from.ReadInt32()));
    public bool Exists(string path) => Ask(HostRequest.Exists, to => to.Write(path), static from => from.ReadBoolean());
    public void Delete(string path) => Ask(HostRequest.Delete, to => to.Write(path));

    public void Move(string path, string newPath) => Ask(HostRequest.Move, to =>
    {
        to.Write(path);
        to.Write(newPath);
    });

    public string[] ListFiles(string path, string? filter, bool deep) => List(HostRequest.ListFiles, path, filter, deep);
    public string[] ListDirectories(string path, string? filter, bool deep) => List(HostRequest.ListDirectories, path, filter, deep);

    /// <summary>
    /// The order of the fields is that in which the server reads them. A null string cannot be
    /// written, so a flag tells first whether a filter follows.
    /// </summary>
    string[] List(HostRequest kind, string path, string? filter, bool deep) => Ask(kind, to =>
    {
        to.Write(path);
        to.Write(filter != null);
        if (filter != null) to.Write(filter);
        to.Write(deep);
    }, static from =>
    {
        var paths = new string[from.ReadInt32()];
        for (var i = 0; i < paths.Length; i++) paths[i] = from.ReadString();
        return paths;
    });

    void Ask(HostRequest request, Action<BinaryWriter> write) => Ask(request, write, static _ => true);

    /// <summary>
    /// Sends the request byte and what write adds, then reads whether it worked. After true, read
    /// takes the rest of the answer; after false comes the reason, which is thrown as an
    /// IOException. Both callbacks run inside the gate, and read must take exactly what the server
    /// wrote, or later answers are misread.
    /// </summary>
    T Ask<T>(HostRequest request, Action<BinaryWriter> write, Func<BinaryReader, T> read)
    {
        lock (gate)
        {
            try
            {
                writer.Write((byte)request);
                write(writer);
                writer.Flush();
                if (reader.ReadBoolean()) return read(reader);
            }
            catch (ObjectDisposedException)
            {
                // Another thread can dispose of the client during a call. Users of
                // IHostFileService are told to expect an IOException, so it is turned into one.
                throw new IOException("The host of the files is gone.");
            }
            throw new IOException(reader.ReadString());
        }
    }

    /// <summary>
    /// Does not wait for the gate. Closing the socket ends the server's loop for this client, which
    /// then gives back its files and locks.
    /// </summary>
    public void Dispose() => stream.Dispose();

    /// <summary>A file of the other process. Each write has arrived there when it returns.</summary>
    sealed class RemoteFile(HostFileClient client, int number) : Stream
    {
        /// <summary>
        /// Bounds what one request carries, and so how long it keeps the gate from others.
        /// </summary>
        const int Largest = 1 << 20;

        bool isClosed;

        public override bool CanRead => !isClosed;
        public override bool CanSeek => !isClosed;
        public override bool CanWrite => !isClosed;
        /// <summary>
        /// Kept on this side only: each read and write sends it along, so moving it costs no
        /// request.
        /// </summary>
        public override long Position { get; set; }
        public override long Length => client.Ask(HostRequest.GetLength, to => to.Write(number), static from => from.ReadInt64());

        public override int Read(byte[] buffer, int offset, int count)
        {
            // A caller who wants more gets at most 1048576 bytes and has to read again, as with
            // any stream. Zero means the end of the file if count was not zero.
            var wanted = Math.Min(count, Largest);
            var got = client.Ask(HostRequest.Read, to =>
            {
                to.Write(number);
                to.Write(Position);
                to.Write(wanted);
            }, from =>
            {
                var length = from.ReadInt32();
                // BinaryReader has taken no more than the length, so the bytes can go from the
                // stream beneath it straight into the caller's buffer.
                from.BaseStream.ReadExactly(buffer, offset, length);
                return length;
            });
            Position += got;
            return got;
        }

        public override void Write(byte[] buffer, int offset, int count)
        {
            // 3000000 bytes go as 1048576, 1048576 and 902848. The gate is free between the parts,
            // so other requests can come in between; if one part fails, the earlier ones stay
            // written and Position stands behind them.
            while (count > 0)
            {
                var (part, from) = (Math.Min(count, Largest), offset);
                client.Ask(HostRequest.Write, to =>
                {
                    to.Write(number);
                    to.Write(Position);
                    to.Write(part);
                    to.Write(buffer, from, part);
                });
                Position += part;
                offset += part;
                count -= part;
            }
        }

        /// <summary>
        /// The switch binds tighter than the plus: Seek(-4, SeekOrigin.End) in a file of 100 bytes
        /// gives 96. Only that origin asks the server, for the length.
        /// </summary>
        public override long Seek(long offset, SeekOrigin origin) => Position = offset + origin switch
        {
            SeekOrigin.Begin => 0,
            SeekOrigin.Current => Position,
            _ => Length,
        };

        public override void SetLength(long value) => client.Ask(HostRequest.SetLength, to =>
        {
            to.Write(number);
            to.Write(value);
        });

        /// <summary>
        /// Goes further than Write, which leaves the bytes with the server's system: this one has
        /// them put on the disk.
        /// </summary>
        public override void Flush() => client.Ask(HostRequest.Flush, to => to.Write(number));

        protected override void Dispose(bool disposing)
        {
            // The server can give a closed number out again, so a second Close might hit another
            // file.
            if (isClosed) return;
            isClosed = true;
            client.Close(number);
        }
    }

    /// <summary>
    /// Free keeps the number, so the lock can be taken again; Dispose gives the number up.
    /// </summary>
    sealed class RemoteLock(HostFileClient client, int number) : IFileLock
    {
        public bool TryTake() => client.Ask(HostRequest.TakeLock, to => to.Write(number), static from => from.ReadBoolean());
        public void Free() => client.Ask(HostRequest.FreeLock, to => to.Write(number));
        public void Dispose() => client.Close(number);
    }

    /// <summary>With the connection gone, the other side has closed it already.</summary>
    void Close(int number)
    {
        try
        {
            Ask(HostRequest.Close, to => to.Write(number));
        }
        catch (IOException) { }
    }
}
