/*
 * Carries out file operations below one root folder for HostFileServer, which shares a single
 * instance among the threads of its clients. Each path that comes in passes through Real, which
 * makes it absolute and refuses what leads elsewhere; List turns found paths back into the form
 * that clients use.
 */
namespace Wrenfold.Engine;

/// <summary>Opens one folder to others, and nothing outside of it.</summary>
public sealed class FolderFiles(string folder) : IHostFileService
{
    readonly string root = Path.GetFullPath(folder);

    public void CreateDirectory(string path) => Directory.CreateDirectory(Real(path));
    /// <summary>
    /// HostFileServer casts what this and OpenFile return to FileStream, so another kind of stream
    /// would break its requests. An existing file is emptied.
    /// </summary>
    public Stream CreateFile(string path) => new FileStream(Real(path), FileMode.Create, FileAccess.ReadWrite);
    public Stream OpenFile(string path) => new FileStream(Real(path), FileMode.Open, FileAccess.ReadWrite);
    public IFileLock CreateLock(string path) => new FileLock(Real(path));
    public bool Exists(string path) => Path.Exists(Real(path));

    public void Move(string path, string newPath) => File.Move(Real(path), Real(newPath), overwrite: true);

    public void Delete(string path)
    {
        if (Directory.Exists(Real(path))) Directory.Delete(Real(path), recursive: true);
        else File.Delete(Real(path));
    }

    public string[] ListFiles(string path, string? filter, bool deep) =>
        List(Directory.EnumerateFiles(Real(path), "*", Depth(deep)), file => filter == null || file.EndsWith(filter, StringComparison.Ordinal));

    public string[] ListDirectories(string path, string? filter, bool deep) =>
        List(Directory.EnumerateDirectories(Real(path), "*", Depth(deep)), folder => filter == null || folder.Contains(filter, StringComparison.Ordinal));

    /// <summary>
    /// The filter sees the whole path from the root, with its leading slash, not just the name:
    /// "/a/saves/x" contains "saves" too. Real strips that slash again, so a listed path can be
    /// handed straight back.
    /// </summary>
    string[] List(IEnumerable<string> found, Func<string, bool> isWanted) =>
        [.. found.Select(path => '/' + Path.GetRelativePath(root, path).Replace('\\', '/')).Where(isWanted).Order(StringComparer.Ordinal)];

    static SearchOption Depth(bool deep) => deep ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly;

    string Real(string path)
    {
        // Without the trim, Path.Combine would take "/a" as absolute and drop the root.
        var real = Path.GetFullPath(Path.Combine(root, path.TrimStart('/')));
        // The separator belongs to the test: with the root "/srv/shared", the path "../shared2/f"
        // would otherwise pass as a mere prefix match. The root itself is let through, so that "/"
        // can be listed.
        if (real != root && !real.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal)) throw new IOException($"{path} leads out of the shared folder.");
        return real;
    }
}
