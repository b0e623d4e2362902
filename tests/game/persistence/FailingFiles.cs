namespace Wrenfold.Tests;

/// <summary>A folder whose system refuses some changes, as it does while another program holds a file.</summary>
/// <param name="refuses">Hears the path of each file that is about to be changed, and is asked again each time.</param>
sealed class FailingFiles(IFileInterface files, Predicate<string> refuses) : IFileInterface
{
    public string BasePath => files.BasePath;
    public string RootPath => files.RootPath;
    public void Initialize(string version) => files.Initialize(version);
    public Stream CreateFile(string path) => Change(path).CreateFile(path);
    public ILockFile CreateLockFile(string path) => files.CreateLockFile(path);
    public Stream OpenFile(string path) => Change(path).OpenFile(path);
    public Stream OpenFileReadOnly(string path) => files.OpenFileReadOnly(path);
    public void DeleteFile(string path) => Change(path).DeleteFile(path);
    public void MoveFile(string path, string newPath) => Change(newPath).MoveFile(path, newPath);
    public bool FileExists(string path) => files.FileExists(path);
    public void CreateDirectory(string path) => Change(path).CreateDirectory(path);
    public void DeleteDirectory(string path) => Change(path).DeleteDirectory(path);
    public bool DirectoryExists(string path) => files.DirectoryExists(path);
    public IReadOnlyList<string> GetFiles(string path, string? filter, SearchOption depth) => files.GetFiles(path, filter, depth);
    public IReadOnlyList<string> GetDirectories(string path, string? filter, SearchOption depth) => files.GetDirectories(path, filter, depth);

    IFileInterface Change(string path) => refuses(path) ? throw new IOException("Another program has it.") : files;
}
