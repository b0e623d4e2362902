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
        folder = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        var path = Path.GetFullPath(Path.Combine(folder, key));
        return path.StartsWith(folder) && File.Exists(path) ? path : null;
    }
}

/// <summary>Fetches files from a server. Without an address those that came with the program serve, and nobody is asked.</summary>
public sealed class AssetWebFileClient : AssetFileClient
{
    [Stored] string _configFileUrl = "";
    [Stored] string _cacheSubfolder = "WebFileClient";
    WebFileClient? _webClient;

    WebFileClient? Client
    {
        get
        {
            if (_webClient != null || _configFileUrl.Length == 0) return _webClient;
            _webClient = new(_configFileUrl, Path.Combine(Folders.Own, _cacheSubfolder));
            _webClient.InitStateChanged += state => SendInitStateChanged(InitState = state);
            return _webClient;
        }
    }

    public override Task InitializeAsync(bool force, CancellationToken cancel = default) => Client?.InitializeAsync(force, cancel) ?? Task.CompletedTask;

    public override Task<string?> GetFileAsync(GetFileParameters parameters, CancellationToken cancel = default) =>
        Client?.GetFileAsync(parameters, cancel) ?? Task.FromResult(FileOf(Path.Combine(Folders.Shipped, "served"), parameters.Key));

    public override Task<bool> ProcessFile(string key, PreprocessDelegate preprocess, CancellationToken cancel = default) =>
        Client?.ProcessFile(key, preprocess, cancel) ?? Task.FromResult(false);

    public override Task<FileState> GetFileState(string key, CancellationToken cancel = default) =>
        Client?.GetFileState(key, cancel) ?? Task.FromResult(FileState.None);

    public override Task DeleteCache() => Client?.DeleteCache() ?? Task.CompletedTask;
}

/// <summary>Serves the files of a folder, for those who work on them.</summary>
public sealed class DirectoryFileClient : AssetFileClient
{
    [Stored] string _basePath = "";

    string? PathOf(string key) => FileOf(_basePath, key);

    public override Task InitializeAsync(bool force, CancellationToken cancel = default) => Task.Delay(1000, cancel);

    public override Task<string?> GetFileAsync(GetFileParameters parameters, CancellationToken cancel = default) => Task.FromResult(PathOf(parameters.Key));

    public override async Task<bool> ProcessFile(string key, PreprocessDelegate preprocess, CancellationToken cancel = default)
    {
        if (PathOf(key) is not { } path) return false;
        var processed = await preprocess(path, cancel);
        if (processed != path) File.Move(processed, path, overwrite: true);
        return true;
    }

    public override Task<FileState> GetFileState(string key, CancellationToken cancel = default) => Task.FromResult(FileState.Ready);

    public override Task DeleteCache() => Task.CompletedTask;
}
