/*
 * Reads a list of keys and hashes, then serves each key from FileCacheService, downloading only
 * when the cached hash differs from the listed one. GetFileAsync first makes sure of the list,
 * then takes the key's handle, compares, and downloads if it must. The handle keeps work on one
 * key in turn, and a semaphore bounds the downloads of all keys together. A failed list leaves the
 * dictionary empty, so cached files are then given whatever their version.
 */
using System.Collections.Concurrent;

namespace Wrenfold.Core;

/// <summary>
/// Fetches files by the list that lies at one address. A file comes once for each of its versions; without a
/// network, or after a bad answer, the one that is here goes on serving.
/// </summary>
public sealed class WebFileClient(string configFileUrl, string cacheDirectory) : IFileClient
{
    const int MaxDownloads = 4;

    readonly FileCacheService _cacheService = new(cacheDirectory);
    /// <summary>
    /// Used as a set of keys; the values are not read. GetFileState looks here without taking a
    /// handle.
    /// </summary>
    readonly ConcurrentDictionary<string, bool> _downloading = [];
    /// <summary>
    /// Handles only order the work on one key, so requests for ten different keys would otherwise
    /// run ten downloads at once; here six of them wait.
    /// </summary>
    readonly SemaphoreSlim places = new(MaxDownloads);
    Dictionary<string, string> _existingObjects = [];
    string _basePath = "";
    Task _updateExistingTask = Task.CompletedTask;

    public event Action<InitializationState>? InitStateChanged;

    public InitializationState InitState
    {
        get;
        private set
        {
            // Listeners hear of changes only, and the field is set before they are called.
            if (field == value) return;
            field = value;
            InitStateChanged?.Invoke(value);
        }
    }

    /// <summary>Who asks while the list is being read waits for the same one. Whether it came tells the state alone.</summary>
    public async Task InitializeAsync(bool force, CancellationToken cancel = default)
    {
        if (InitState == InitializationState.Initialized && !force) return;
        if (Device.Facts.Reachability == Reachability.None)
        {
            InitState = InitializationState.NoInternet;
            throw new InternetNotReachableException();
        }
        // A finished task, whether its list came or not, is replaced by a new attempt. One that
        // still runs is shared, even when force is set.
        if (_updateExistingTask.IsCompleted) _updateExistingTask = UpdateExistingObjectsAsync();
        await _updateExistingTask;
    }

    async Task UpdateExistingObjectsAsync()
    {
        InitState = InitializationState.Initializing;
        // From here until a new list is accepted no key is found, and a failure leaves it so.
        _existingObjects = [];
        RequestCacheHandle? cache = null;
        try
        {
            using var request = new WebRequest(configFileUrl);
            cache = RequestCacheHandle.Create(request);
            await request.Send();
            if (request.Error != WebError.None) Fail(LogKind.Warning, request.ErrorText);
            else if (!cache.GetData(out var data)) Fail(LogKind.Warning, "Failed to get data stream!");
            else if (data.Length == 0)
            {
                // Without its tag the next request gets a full answer, not a 304 that would bring
                // back the same empty body.
                cache.Forget();
                Fail(LogKind.Error, "Hosting config has no data!");
            }
            else
            {
                var config = Json.Read<DataHostingConfig>(System.Text.Encoding.UTF8.GetString(data));
                // Checked before anything is taken over, so a refused list changes neither the
                // dictionary nor the base path. The exception ends in the catch below, which also
                // forgets the tag.
                if (!MayLeadTo(config.BaseUrl)) throw new InvalidDataException($"Files do not come from {config.BaseUrl}.");
                // A key listed twice makes ToDictionary throw, and the whole list is then refused.
                _existingObjects = config.FileInfos.ToDictionary(static file => file.Key, static file => file.Hash);
                _basePath = config.BaseUrl;
                // Set last, so that whoever hears of it finds the dictionary and the base path in
                // place.
                InitState = InitializationState.Initialized;
            }
        }
        catch (Exception error)
        {
            cache?.Forget();
            Fail(LogKind.Error, $"Failed to get hosting config{error}");
        }
    }

    void Fail(LogKind kind, string text)
    {
        if (kind == LogKind.Error) Log.Error(text);
        else Log.Warning(text);
        InitState = InitializationState.Failed;
    }

    /// <summary>A list from the network names no files of this device.</summary>
    bool MayLeadTo(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme is "http" or "https" || uri.Scheme == new Uri(configFileUrl).Scheme);

    public async Task<string?> GetFileAsync(GetFileParameters parameters, CancellationToken cancel = default)
    {
        var key = parameters.Key;
        var isReachable = Device.Facts.Reachability != Reachability.None;
        if (!isReachable && InitState != InitializationState.Initialized)
        {
            using var offline = await _cacheService.GetHandleAsync(key, cancel);
            // With neither network nor list there is no hash to compare with, so a cached file of
            // any version will do.
            return _cacheService.GetFileInfo(offline).Path ?? throw new InternetNotReachableException();
        }

        // Returns at once when the list is already here, which lets current files be served
        // offline too.
        await InitializeAsync(false, cancel);
        cancel.ThrowIfCancellationRequested();
        // Held until the method returns. A second request for the same key waits here, then finds
        // the new file and need not download it again.
        using var handle = await _cacheService.GetHandleAsync(key, cancel);
        var (path, hash) = _cacheService.GetFileInfo(handle);
        if (!_existingObjects.TryGetValue(key, out var current))
        {
            Log.Warning($"{key} does not exist in {nameof(_existingObjects)} dictionary! Init state is {InitState} dictionary size is {_existingObjects.Count}");
            return path;
        }
        // With "a1" cached and "a1" listed the file is given as it is; with "b2" listed it goes on
        // to the download.
        if (path != null && hash == current) return path;
        if (!isReachable) throw new InternetNotReachableException();
        await Download(handle, parameters, current, cancel);
        // Asked anew, because a download gives the file a new path. After one that failed and was
        // only logged, this is the old file, or null if there was none.
        return _cacheService.GetFileInfo(handle).Path;
    }

    /// <summary>A download that fails is told in the log; what the caller's own step throws reaches the caller.</summary>
    async Task Download(FileCacheService.Handle handle, GetFileParameters parameters, string hash, CancellationToken cancel)
    {
        // Stands before the try: a wait that is cancelled has taken no place, and the finally must
        // not release one.
        await places.WaitAsync(cancel);
        _downloading[handle.Key] = true;
        var hasArrived = false;
        try
        {
            await _cacheService.AddFileAsync(handle, stream => DownloadFile(handle.Key, stream, parameters.ProgressCallback, cancel), hash, async path =>
            {
                // Set before the caller's step runs, so that the filter below lets errors of that
                // step through and holds back only those of the download.
                hasArrived = true;
                if (parameters.Preprocess != null) await Process(path, parameters.Preprocess, cancel);
            });
        }
        catch (Exception error) when (!hasArrived && error is not OperationCanceledException)
        {
            Log.Exception(error);
        }
        finally
        {
            _downloading.TryRemove(handle.Key, out _);
            places.Release();
        }
        // A cancelled download may have ended in another error that was only logged; the caller
        // still learns of the cancellation. A file that was complete by then stays in the cache.
        cancel.ThrowIfCancellationRequested();
    }

    async Task DownloadFile(string key, Stream stream, ProgressDelegate? progress, CancellationToken cancel)
    {
        var downloader = new StreamDownloader(stream);
        downloader.Progress += progress;
        using var request = new WebRequest($"{_basePath}/{key}") { Receiver = downloader };
        await request.Send(cancel);
        // Comes before the answer is judged, so that a cancelled request is not logged as a failed
        // one.
        cancel.ThrowIfCancellationRequested();
        // Networks that want a login first answer everything with a page of their own.
        var isPage = request.Header("Content-Type")?.StartsWith("text/html") == true && !key.EndsWith(".html");
        if (request.Error == WebError.None && !isPage) return;
        var text = isPage ? "A page came instead" : request.ErrorText;
        Log.Error($"Error {text} when downloading {key}");
        // Thrown inside the write step of AddFileAsync, which then deletes the partial file and
        // keeps the old entry.
        throw new InternetNotReachableException(text);
    }

    static async Task Process(string path, PreprocessDelegate preprocess, CancellationToken cancel)
    {
        var processed = await preprocess(path, cancel);
        // The result must end at the given path, since the cache entry names that file and no
        // other.
        if (processed != path) File.Move(processed, path, overwrite: true);
    }

    public async Task<bool> ProcessFile(string key, PreprocessDelegate preprocess, CancellationToken cancel = default)
    {
        using var handle = await _cacheService.GetHandleAsync(key, cancel);
        if (_cacheService.GetFileInfo(handle).Path is not { } path) return false;
        // The entry keeps its hash, so the processed file still counts as the same version and is
        // not fetched again for having changed.
        await Process(path, preprocess, cancel);
        return true;
    }

    public async Task<FileState> GetFileState(string key, CancellationToken cancel = default)
    {
        // Asked before the handle, which a download holds to its end; waiting for it would hide
        // that state.
        if (_downloading.ContainsKey(key)) return FileState.Downloading;
        using var handle = await _cacheService.GetHandleAsync(key, cancel);
        var (path, hash) = _cacheService.GetFileInfo(handle);
        if (path == null) return FileState.None;
        // Waits for a list that is being read but starts none. A key that the list lacks counts as
        // ready if its file is here.
        await _updateExistingTask.WaitAsync(cancel);
        return _existingObjects.TryGetValue(key, out var current) && current != hash ? FileState.RequireUpdate : FileState.Ready;
    }

    public Task DeleteCache() => _cacheService.DeleteAllCachedFiles();
}
