/*
 * Maps marked paths to real ones and passes them to the system's file calls. A marked path is
 * InterfaceString followed by the real path: GetRealPath checks it and cuts the mark off, and
 * Marked puts it back on whatever a listing finds. Initialize has to run first, because BasePath
 * and GetRealPath throw until it has set basePath.
 */
namespace Wrenfold.Core;

/// <summary>Local storage in a folder of this device.</summary>
public sealed class SimpleFileInterface(string folder) : IFileInterface
{
    const string InterfaceString = "SimpeFileInterface:";

    string? basePath;

    public string RootPath { get; } = InterfaceString + folder;

    public string BasePath => basePath ?? throw new InvalidOperationException("Object was not initialized");

    public void Initialize(string version)
    {
        basePath = Path.Combine(RootPath, version);
        // Needs basePath to be set already, since both calls go through GetRealPath.
        if (!DirectoryExists(basePath)) CreateDirectory(basePath);
    }

    public Stream CreateFile(string path) => new FileStream(GetRealPath(path), FileMode.Create, FileAccess.ReadWrite, FileShare.None);
    public Stream OpenFile(string path) => new FileStream(GetRealPath(path), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
    /// <summary>
    /// Several readers may share a file, but none can open it while a stream from CreateFile or
    /// OpenFile is open.
    /// </summary>
    public Stream OpenFileReadOnly(string path) => new FileStream(GetRealPath(path), FileMode.Open, FileAccess.Read, FileShare.Read);
    public ILockFile CreateLockFile(string path) => new NativeLockFile(GetRealPath(path));
    public void DeleteFile(string path) => File.Delete(GetRealPath(path));
    public void MoveFile(string path, string newPath) => File.Move(GetRealPath(path), GetRealPath(newPath), overwrite: true);
    public bool FileExists(string path) => File.Exists(GetRealPath(path));
    public void CreateDirectory(string path) => Directory.CreateDirectory(GetRealPath(path));
    public void DeleteDirectory(string path) => Directory.Delete(GetRealPath(path), recursive: true);
    public bool DirectoryExists(string path) => Directory.Exists(GetRealPath(path));

    /// <summary>
    /// The system lists everything and the filter is compared here as a plain ending, so wildcards
    /// in it mean nothing.
    /// </summary>
    public IReadOnlyList<string> GetFiles(string path, string? filter = null, SearchOption depth = SearchOption.TopDirectoryOnly) =>
        Marked(Directory.EnumerateFiles(GetRealPath(path), "*", depth), file => filter == null || file.EndsWith(filter, StringComparison.Ordinal));

    public IReadOnlyList<string> GetDirectories(string path, string? filter = null, SearchOption depth = SearchOption.TopDirectoryOnly) =>
        Marked(Directory.EnumerateDirectories(GetRealPath(path), "*", depth), found => filter == null || found.Contains(filter, StringComparison.Ordinal));

    public override string ToString() => RootPath;

    /// <summary>In the order of their names, which the system does not promise.</summary>
    static string[] Marked(IEnumerable<string> found, Func<string, bool> isWanted) =>
        [.. found.Where(isWanted).Order(StringComparer.Ordinal).Select(static path => InterfaceString + path)];

    string GetRealPath(string path)
    {
        if (basePath == null) throw new InvalidOperationException("Object was not initialized");
        // The root must be followed by nothing or a separator: with the folder "/data", a path
        // into "/data2" also begins with the root but is refused.
        var leadsOut = !path.StartsWith(RootPath, StringComparison.Ordinal) || path.AsSpan(RootPath.Length) is not ("" or ['/' or '\\', ..]);
        // Compares whole segments, so "a..b" passes while "a/../b" does not.
        if (leadsOut || path.Split('/', '\\').Contains("..")) throw new IOException("Using bad path");
        // Cuts only the mark and not the whole root, because the folder belongs to the real path.
        return path[InterfaceString.Length..];
    }
}
