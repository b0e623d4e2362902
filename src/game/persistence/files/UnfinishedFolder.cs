namespace Wrenfold.Core;

/// <summary>
/// A folder in which another program holds files that the last save was to replace or delete. Whoever reads and writes here finds
/// them as if that was done, until it is.
/// </summary>
sealed class UnfinishedFolder(IFileInterface folder, ChangeList changes) : IFileInterface
{
    readonly IFileInterface folder = folder;

    public string BasePath => folder.BasePath;
    public string RootPath => folder.RootPath;

    /// <summary>The folder itself, as it is on the disk.</summary>
    public static IFileInterface Within(IFileInterface files) => files is UnfinishedFolder unfinished ? unfinished.folder : files;

    public void Initialize(string version) => folder.Initialize(version);
    public ILockFile CreateLockFile(string path) => folder.CreateLockFile(path);
    public Stream CreateFile(string path) => folder.CreateFile(Newest(path));
    public Stream OpenFile(string path) => folder.OpenFile(Newest(path));
    public Stream OpenFileReadOnly(string path) => folder.OpenFileReadOnly(Newest(path));
    public void MoveFile(string path, string newPath) => folder.MoveFile(Newest(path), Newest(newPath));
    public bool FileExists(string path) => !IsDeleted(path) && folder.FileExists(Newest(path));
    public void CreateDirectory(string path) => folder.CreateDirectory(path);
    public void DeleteDirectory(string path) => folder.DeleteDirectory(path);
    public bool DirectoryExists(string path) => folder.DirectoryExists(path);

    public void DeleteFile(string path)
    {
        var newest = Newest(path);
        folder.DeleteFile(path);
        if (newest != path) folder.DeleteFile(newest);
    }

    public IReadOnlyList<string> GetFiles(string path, string? filter = null, SearchOption depth = SearchOption.TopDirectoryOnly)
    {
        var found = folder.GetFiles(path, filter, depth).Where(file => !IsDeleted(file) && !changes.IsOwnFile(file));
        var late = changes.Left.Keys.Where(file => FileExists(file) && FileInterfaceSandbox.IsFound(file, path, filter, depth));
        return [.. found.Union(late).Order(StringComparer.Ordinal)];
    }

    public IReadOnlyList<string> GetDirectories(string path, string? filter = null, SearchOption depth = SearchOption.TopDirectoryOnly) =>
        folder.GetDirectories(path, filter, depth);

    public override string ToString() => $"{folder}, unfinished";

    bool IsDeleted(string path) => changes.Left.TryGetValue(path, out var staged) && staged == null;

    /// <summary>Another app may have got the change done meanwhile.</summary>
    string Newest(string path) => changes.Left.GetValueOrDefault(path) is { } staged && folder.FileExists(staged) ? staged : path;
}
