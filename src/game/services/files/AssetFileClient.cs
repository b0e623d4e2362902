namespace Wrenfold.Core;

/// <summary>A file client that content sets up.</summary>
public abstract class AssetFileClient : DataAsset, IFileClient
{
    public event Action<InitializationState>? InitStateChanged;

    public InitializationState InitState { get; protected set; }

    protected void SendInitStateChanged(InitializationState state) => InitStateChanged?.Invoke(state);

    public abstract Task InitializeAsync(bool force, CancellationToken cancel = default);
    public abstract Task<string?> GetFileAsync(GetFileParameters parameters, CancellationToken cancel = default);
    public abstract Task<bool> ProcessFile(string key, PreprocessDelegate preprocess, CancellationToken cancel = default);
    public abstract Task<FileState> GetFileState(string key, CancellationToken cancel = default);
    public abstract Task DeleteCache();

    /// <summary>Null for a key without a file, and for one that leads out of the folder.</summary>
    protected static string? FileOf(string folder, string key)
    {
        folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        var path = Path.GetFullPath(Path.Combine(folder, key));
        return path.StartsWith(folder) && File.Exists(path) ? path : null;
    }
}
