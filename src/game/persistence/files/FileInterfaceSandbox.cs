namespace Wrenfold.Core;

/// <summary>
/// Holds back all that one save changes, until <see cref="Finish"/> brings it into the folder as one step. Whenever the app
/// ends, by itself or not, whoever opens the folder next finds the old files or the new ones, never some of each.
/// </summary>
public sealed class FileInterfaceSandbox(IFileInterface original) : IFileInterface
{
    readonly Dictionary<string, StagedFile?> files = [];
    readonly Dictionary<string, bool> directories = [];

    public string BasePath => original.BasePath;
    public string RootPath => original.RootPath;

    public void Initialize(string version) => original.Initialize(version);

    public ILockFile CreateLockFile(string path) => throw new IOException("Sandbox does not support locks");

    public Stream CreateFile(string path)
    {
        Check(path);
        var file = new StagedFile();
        files[path] = file;
        return file;
    }

    public Stream OpenFile(string path)
    {
        if (IsStaged(path, out var file)) return file;
        using var source = original.OpenFileReadOnly(path);
        var copy = new StagedFile();
        source.CopyTo(copy);
        files[path] = copy;
        copy.Position = 0;
        return copy;
    }

    public Stream OpenFileReadOnly(string path) => IsStaged(path, out var file) ? file : original.OpenFileReadOnly(path);

    public void DeleteFile(string path)
    {
        Check(path);
        files[path] = null;
    }

    public void MoveFile(string path, string newPath)
    {
        Check(newPath);
        OpenFile(path);
        files[newPath] = files[path];
        if (original.FileExists(path)) files[path] = null;
        else files.Remove(path);
    }

    public bool FileExists(string path)
    {
        Check(path);
        return files.TryGetValue(path, out var file) ? file != null : original.FileExists(path);
    }

    public void CreateDirectory(string path)
    {
        Check(path);
        directories[path] = true;
    }

    /// <summary>Only takes back a folder that was made here.</summary>
    public void DeleteDirectory(string path)
    {
        Check(path);
        if (directories.ContainsKey(path)) directories[path] = false;
    }

    public bool DirectoryExists(string path)
    {
        Check(path);
        return directories.TryGetValue(path, out var isThere) ? isThere : original.DirectoryExists(path);
    }

    public IReadOnlyList<string> GetFiles(string path, string? filter = null, SearchOption depth = SearchOption.TopDirectoryOnly)
    {
        var found = new List<string>();
        if (original.DirectoryExists(path)) found.AddRange(original.GetFiles(path, filter, depth).Where(file => !files.ContainsKey(file)));
        foreach (var (file, content) in files)
            if (content != null && IsFound(file, path, filter, depth)) found.Add(file);
        return found;
    }

    public IReadOnlyList<string> GetDirectories(string path, string? filter = null, SearchOption depth = SearchOption.TopDirectoryOnly)
    {
        var found = new List<string>();
        if (original.DirectoryExists(path)) found.AddRange(original.GetDirectories(path, filter, depth).Where(folder => !directories.ContainsKey(folder)));
        foreach (var (folder, isThere) in directories)
            if (isThere && IsIn(path, folder, depth) && (filter == null || folder.Contains(filter, StringComparison.Ordinal))) found.Add(folder);
        return found;
    }

    /// <summary>
    /// Writes all new files beside the old ones, then the list of what is to be done with them: from there on the save counts.
    /// An error before that leaves everything as it was, and reaches the caller.
    /// </summary>
    /// <returns>The folder to go on with.</returns>
    public IFileInterface Finish()
    {
        foreach (var (folder, isThere) in directories)
            if (isThere && !original.DirectoryExists(folder)) original.CreateDirectory(folder);
        var changes = new ChangeList(original);
        var save = new Dictionary<string, string?>();
        try
        {
            foreach (var (path, file) in files)
            {
                if (file == null)
                {
                    if (original.FileExists(path) || changes.Left.ContainsKey(path)) save[path] = null;
                    continue;
                }
                var staged = save[path] = changes.PlaceFor(path);
                using var target = original.CreateFile(staged);
                file.WriteTo(target);
                target.FlushToDisk();
            }
            changes.Add(save);
        }
        catch
        {
            foreach (var staged in save.Values)
                if (staged != null) original.TryDelete(staged);
            throw;
        }
        files.Clear();
        directories.Clear();
        return changes.CarryOut();
    }

    /// <summary>Gives the staged file from its beginning; an error when it was deleted here.</summary>
    bool IsStaged(string path, out StagedFile file)
    {
        Check(path);
        var isKnown = files.TryGetValue(path, out var known);
        if (isKnown && known == null) throw new FileNotFoundException(path + " does not exist");
        file = known!;
        if (isKnown) file.Position = 0;
        return isKnown;
    }

    internal static bool IsFound(string file, string folder, string? filter, SearchOption depth) =>
        IsIn(folder, file, depth) && (filter == null || file.EndsWith(filter, StringComparison.Ordinal));

    static bool IsIn(string folder, string path, SearchOption depth) =>
        depth == SearchOption.AllDirectories ? path.StartsWith(folder.TrimEnd('/') + "/", StringComparison.Ordinal) : Path.GetDirectoryName(path) == folder.TrimEnd('/');

    static void Check(string path)
    {
        if (path == null) throw new IOException("path is null");
        if (path.Length == 0) throw new IOException("path is empty");
    }

    /// <summary>Keeps its bytes when its user closes it.</summary>
    sealed class StagedFile : MemoryStream
    {
        protected override void Dispose(bool disposing) { }
    }
}
