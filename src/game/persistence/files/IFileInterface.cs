namespace Wrenfold.Core;

/// <summary>
/// One place where files are kept: a folder of this device, another app, or what a save has staged. Each marks its paths with
/// a root of its own, so that a path never reaches the wrong one. Failures are an <see cref="IOException"/>.
/// </summary>
public interface IFileInterface
{
    /// <summary>The folder of the version given to <see cref="Initialize"/>: all that is kept lies below it.</summary>
    string BasePath { get; }

    /// <summary>What every path of this interface begins with.</summary>
    string RootPath { get; }

    void Initialize(string version);

    /// <summary>Makes a file, or empties the one that is there.</summary>
    Stream CreateFile(string path);

    ILockFile CreateLockFile(string path);
    Stream OpenFile(string path);
    Stream OpenFileReadOnly(string path);
    void DeleteFile(string path);

    /// <summary>Gives a file another name inside one step, in place of the file that has it.</summary>
    void MoveFile(string path, string newPath);

    bool FileExists(string path);
    void CreateDirectory(string path);
    void DeleteDirectory(string path);
    bool DirectoryExists(string path);

    /// <summary>The files of a folder whose paths end with the filter.</summary>
    IReadOnlyList<string> GetFiles(string path, string? filter = null, SearchOption depth = SearchOption.TopDirectoryOnly);

    /// <summary>The folders in a folder whose paths contain the filter.</summary>
    IReadOnlyList<string> GetDirectories(string path, string? filter = null, SearchOption depth = SearchOption.TopDirectoryOnly);
}
