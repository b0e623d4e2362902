namespace Wrenfold.Core;

public enum InitializationState { NotInitialized, NoInternet, Initializing, Initialized, Failed }

/// <summary>What is known of the file of a key. A ready one is current as far as the client knows.</summary>
public enum FileState { None, Ready, Downloading, RequireUpdate }

/// <summary>Works on a file that has just arrived. Gives the path of what takes its place, which may be the file itself.</summary>
public delegate Task<string> PreprocessDelegate(string path, CancellationToken cancel);

/// <summary>Told of the bytes that have arrived and of the length that the server announced, 0 when it did not.</summary>
public delegate void ProgressDelegate(ulong progress, ulong total);

/// <summary>What somebody wants to have. Each request takes one of its own.</summary>
public sealed class GetFileParameters(string key)
{
    public string Key = key;
    public ProgressDelegate? ProgressCallback;
    public PreprocessDelegate? Preprocess;
}

/// <summary>A file has to be fetched, and there is no way to.</summary>
public sealed class InternetNotReachableException : Exception
{
    public InternetNotReachableException() { }
    public InternetNotReachableException(string message) : base(message) { }
}

/// <summary>Gives files from elsewhere by their keys, as files of this device.</summary>
public interface IFileClient
{
    event Action<InitializationState>? InitStateChanged;

    InitializationState InitState { get; }

    /// <summary>Learns which files there are; with <paramref name="force"/> once more.</summary>
    Task InitializeAsync(bool force, CancellationToken cancel = default);

    /// <summary>The path of the key's file; null when there is none.</summary>
    Task<string?> GetFileAsync(GetFileParameters parameters, CancellationToken cancel = default);

    /// <summary>Works on the key's file and keeps the result in its place; false when there is none.</summary>
    Task<bool> ProcessFile(string key, PreprocessDelegate preprocess, CancellationToken cancel = default);

    Task<FileState> GetFileState(string key, CancellationToken cancel = default);

    Task DeleteCache();
}
