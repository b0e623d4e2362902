namespace Wrenfold.Engine;

/// <summary>Finds apps that open their files to their siblings, and binds to them.</summary>
public interface IHostFiles
{
    /// <summary>The identifiers of the apps that offer their files.</summary>
    IReadOnlyList<string> Hosts { get; }

    /// <summary>Whether the apps find each other's files without a host.</summary>
    bool IsNeedless { get; }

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
    IFileLock CreateLock(string path);
    bool Exists(string path);
    void Delete(string path);

    /// <summary>Gives a file another name inside one step, in place of the file that has it.</summary>
    void Move(string path, string newPath);

    string[] ListFiles(string path, string? filter, bool deep);
    string[] ListDirectories(string path, string? filter, bool deep);
}
