/*
 * Forwards each call to the inner client, with the prefix joined to the key where there is one.
 * State and its changes are those of the inner client, and DeleteCache, which takes no key,
 * reaches all that the inner client keeps.
 */
namespace Wrenfold.Core;

/// <summary>Puts the same beginning before every key of another client.</summary>
public sealed class FileClientWrapper : IFileClient
{
    readonly IFileClient _client;
    readonly string _localPath;

    public FileClientWrapper(IFileClient client, string localPath)
    {
        (_client, _localPath) = (client, localPath);
        _client.InitStateChanged += state => InitStateChanged?.Invoke(state);
    }

    public event Action<InitializationState>? InitStateChanged;

    public InitializationState InitState => _client.InitState;

    public Task InitializeAsync(bool force, CancellationToken cancel = default) => _client.InitializeAsync(force, cancel);

    public Task<string?> GetFileAsync(GetFileParameters parameters, CancellationToken cancel = default)
    {
        // The caller's own object is changed: with "a/" before it, "b" becomes "a/b", and a second
        // use would make "a/a/b".
        parameters.Key = _localPath + parameters.Key;
        return _client.GetFileAsync(parameters, cancel);
    }

    public Task<bool> ProcessFile(string key, PreprocessDelegate preprocess, CancellationToken cancel = default) => _client.ProcessFile(_localPath + key, preprocess, cancel);

    public Task<FileState> GetFileState(string key, CancellationToken cancel = default) => _client.GetFileState(_localPath + key, cancel);

    public Task DeleteCache() => _client.DeleteCache();
}
