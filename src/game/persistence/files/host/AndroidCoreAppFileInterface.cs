/*
 * Passes file calls on to an IHostFileService that works in another app. Callers use paths that
 * begin with "Root"; GetPath cuts that prefix off before the service sees the path, and the two
 * listing methods put it back on what they return. Initialize has to come first, since the file
 * operations go through Ready, which demands a base path and a service that has not been dropped.
 * After Dispose those operations throw IOException.
 */
namespace Wrenfold.Core;

/// <summary>The files of another app, which it serves for its siblings.</summary>
public sealed class AndroidCoreAppFileInterface(string packageName, IHostFileService service) : IFileInterface, IDisposable
{
    const string Root = "Root";

    IHostFileService? _clientFileService = service;
    string? _basePath;

    public string PackageName => packageName;
    public string RootPath => Root;
    public string BasePath => _basePath ?? throw new InvalidOperationException("Object was not initialized");

    IHostFileService Service => _clientFileService ?? throw new IOException("Object was disposed");

    public void Initialize(string version)
    {
        var folder = $"{Root}/{version}";
        // Goes through Service, as Ready would throw while _basePath is unset. The path is kept
        // only once the folder is there, so a failure here leaves _basePath as it was.
        if (!Service.Exists(GetPath(folder))) Service.CreateDirectory(GetPath(folder));
        _basePath = folder;
    }

    public Stream CreateFile(string path) => Ready.CreateFile(GetPath(path));
    public Stream OpenFile(string path) => Ready.OpenFile(GetPath(path));
    public Stream OpenFileReadOnly(string path) => Ready.OpenFile(GetPath(path));
    public ILockFile CreateLockFile(string path) => new ParcelStreamFileLock(Ready.CreateLock(GetPath(path)), path);
    public void DeleteFile(string path) => Ready.Delete(GetPath(path));
    public void MoveFile(string path, string newPath) => Ready.Move(GetPath(path), GetPath(newPath));
    public bool FileExists(string path) => Ready.Exists(GetPath(path));
    public void CreateDirectory(string path) => Ready.CreateDirectory(GetPath(path));
    public void DeleteDirectory(string path) => Ready.Delete(GetPath(path));
    public bool DirectoryExists(string path) => Ready.Exists(GetPath(path));

    public IReadOnlyList<string> GetFiles(string path, string? filter = null, SearchOption depth = SearchOption.TopDirectoryOnly) =>
        Array.ConvertAll(Ready.ListFiles(GetPath(path), filter, depth == SearchOption.AllDirectories), static found => Root + found);

    public IReadOnlyList<string> GetDirectories(string path, string? filter = null, SearchOption depth = SearchOption.TopDirectoryOnly) =>
        Array.ConvertAll(Ready.ListDirectories(GetPath(path), filter, depth == SearchOption.AllDirectories), static found => Root + found);

    IHostFileService Ready
    {
        get
        {
            // Read only for its check. A missing Initialize gives InvalidOperationException, even
            // if the object was disposed too; IOException means that the service was dropped.
            _ = BasePath;
            return Service;
        }
    }

    static string GetPath(string path)
    {
        if (path == "") throw new ArgumentException("path is empty");
        // "Root/1.0/a.dat" becomes "/1.0/a.dat", and "Root" alone becomes an empty string.
        return path.StartsWith(Root, StringComparison.Ordinal) ? path[Root.Length..] : throw new ArgumentException(path + " does not start with root");
    }

    public void Dispose() => _clientFileService = null;

    public override string ToString() => $"{Root} of {packageName}";
}
