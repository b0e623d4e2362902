namespace Wrenfold.Engine;

/// <summary>Finds apps that open their files to their siblings, and binds to them.</summary>
public interface IHostFiles
{
    /// <summary>The identifiers of the apps that offer their files.</summary>
    IReadOnlyList<string> Hosts { get; }

    /// <summary>Asks for a connection; false when nobody takes the question. The answer comes later, on any thread.</summary>
    bool Bind(string host, IHostFilesCallbacks callbacks);

    void Unbind(IHostFilesCallbacks callbacks);
}

/// <summary>What a connection to a host tells. Calls come from foreign threads.</summary>
public interface IHostFilesCallbacks
{
    void Connected(IHostFileService service);
    void NullBinding();
    void Died();
    void Disconnected();
}

/// <summary>The files of a host, by paths that are relative to its shared folder. A failure is an <see cref="IOException"/>.</summary>
public interface IHostFileService
{
    void CreateDirectory(string path);
    Stream CreateFile(string path);
    Stream OpenFile(string path);
    FileLock CreateLock(string path);
    bool Exists(string path);
    void Delete(string path);
    string[] ListFiles(string path, string? filter, bool deep);
    string[] ListDirectories(string path, string? filter, bool deep);
}

/// <summary>On the desktop the folder that all apps share plays the host.</summary>
public sealed class DesktopHostFiles : IHostFiles
{
    public IReadOnlyList<string> Hosts { get; set; } = [];

    public bool Bind(string host, IHostFilesCallbacks callbacks)
    {
        if (!Hosts.Contains(host)) return false;
        var service = new FolderService(Folders.Shared);
        ThreadPool.QueueUserWorkItem(_ => callbacks.Connected(service));
        return true;
    }

    public void Unbind(IHostFilesCallbacks callbacks) { }

    sealed class FolderService(string root) : IHostFileService
    {
        public void CreateDirectory(string path) => Directory.CreateDirectory(Real(path));
        public Stream CreateFile(string path) => new FileStream(Real(path), FileMode.Create, FileAccess.ReadWrite);
        public Stream OpenFile(string path) => new FileStream(Real(path), FileMode.Open, FileAccess.ReadWrite);
        public FileLock CreateLock(string path) => new(Real(path));
        public bool Exists(string path) => Path.Exists(Real(path));

        public void Delete(string path)
        {
            if (Directory.Exists(Real(path))) Directory.Delete(Real(path), recursive: true);
            else File.Delete(Real(path));
        }

        public string[] ListFiles(string path, string? filter, bool deep) =>
            List(Directory.EnumerateFiles(Real(path), "*", Depth(deep)), file => filter == null || file.EndsWith(filter, StringComparison.Ordinal));

        public string[] ListDirectories(string path, string? filter, bool deep) =>
            List(Directory.EnumerateDirectories(Real(path), "*", Depth(deep)), folder => filter == null || folder.Contains(filter, StringComparison.Ordinal));

        string[] List(IEnumerable<string> found, Func<string, bool> isWanted) =>
            [.. found.Select(path => Path.GetRelativePath(root, path).Replace('\\', '/')).Where(isWanted).Order(StringComparer.Ordinal)];

        static SearchOption Depth(bool deep) => deep ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly;

        string Real(string path)
        {
            var real = Path.GetFullPath(Path.Combine(root, path.TrimStart('/')));
            if (real != root && !real.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal)) throw new IOException($"{path} leads out of the shared folder.");
            return real;
        }
    }
}
