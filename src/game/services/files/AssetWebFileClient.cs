/*
 * Hands each request to one WebFileClient, which is made when first needed, and answers by itself
 * when no address is stored. In that case GetFileAsync looks in the shipped "served" folder, while
 * the other methods finish at once with nothing done or found.
 */
namespace Wrenfold.Core;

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
            // An address of length 0 gives null here, and the fallback after ?? in each method
            // rests on that.
            if (_webClient != null || _configFileUrl.Length == 0) return _webClient;
            _webClient = new(_configFileUrl, Path.Combine(Folders.Own, _cacheSubfolder));
            // InitState is set before the event goes out, so a listener that reads the property
            // finds the state it was told.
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
