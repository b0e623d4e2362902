using System.Collections.Concurrent;

namespace Wrenfold.Core;

/// <summary>
/// Keeps fetched files, one for each key, with the version under which it came. A key is worked on by one at a time.
/// A new file takes the place of the old one only when it is whole.
/// </summary>
public sealed class FileCacheService
{
    [Record]
    public sealed class CacheEntry
    {
        public string Key = "", Hash = "";
        public byte[] FileBytes = [];

        public string FileName() => new Guid(FileBytes).ToString();
    }

    [Record]
    public sealed class CacheFile
    {
        public CacheEntry[] Entries = [];
    }

    /// <summary>Holds a key until it is disposed.</summary>
    public sealed class Handle(string key, Action free) : IDisposable
    {
        Action? _free = free;

        public string Key => key;

        public void Dispose() => Interlocked.Exchange(ref _free, null)?.Invoke();
    }

    readonly ConcurrentDictionary<string, CacheEntry> _entries = [];
    readonly ConcurrentDictionary<string, SemaphoreSlim> _handles = [];
    readonly string _cacheDirectory, _cacheFilePath;
    readonly Task _readCacheFileTask;

    public FileCacheService(string folder)
    {
        _cacheDirectory = Path.Combine(folder, "CacheFilesV2");
        _cacheFilePath = Path.Combine(_cacheDirectory, "CacheFile.json");
        _readCacheFileTask = Directory.Exists(_cacheDirectory) ? Task.Run(ReadCacheFile) : Task.CompletedTask;
        Directory.CreateDirectory(_cacheDirectory);
    }

    public async Task<Handle> GetHandleAsync(string key, CancellationToken cancel = default)
    {
        await _readCacheFileTask.WaitAsync(cancel);
        var turn = _handles.GetOrAdd(key, static _ => new(1));
        await turn.WaitAsync(cancel);
        return new(key, () => turn.Release());
    }

    /// <summary>Nothing when the key has no file.</summary>
    public (string? Path, string? Hash) GetFileInfo(Handle handle) =>
        _entries.TryGetValue(handle.Key, out var entry) && PathOf(entry) is var path && File.Exists(path) ? (path, entry.Hash) : (null, null);

    /// <summary>
    /// Lets a new file be written, and then worked on where it lies. If either fails, the error reaches the caller and the
    /// key keeps the file that it had.
    /// </summary>
    public async Task AddFileAsync(Handle handle, Func<Stream, Task> write, string hash, Func<string, Task>? finish = null)
    {
        var entry = new CacheEntry { Key = handle.Key, Hash = hash, FileBytes = Guid.NewGuid().ToByteArray() };
        var path = PathOf(entry);
        Directory.CreateDirectory(_cacheDirectory);
        try
        {
            using (var stream = new FileStream(path, FileMode.Create, FileAccess.ReadWrite, FileShare.Read))
            {
                await write(stream);
                if (stream.Length == 0) throw new InvalidDataException($"Downloaded {handle.Key} but stream size is 0!");
            }
            if (finish != null) await finish(path);
        }
        catch
        {
            Delete(path);
            throw;
        }
        _entries.TryGetValue(handle.Key, out var old);
        _entries[handle.Key] = entry;
        // The list on the disk always names files that are there.
        if (!await Task.Run(Save)) return;
        if (old != null) Delete(PathOf(old));
    }

    public void RemoveFile(Handle handle)
    {
        if (!_entries.TryRemove(handle.Key, out var entry)) return;
        if (Save()) Delete(PathOf(entry));
    }

    public async Task DeleteAllCachedFiles()
    {
        await _readCacheFileTask.ConfigureAwait(false);
        var all = _entries.Values.ToList();
        _entries.Clear();
        Save();
        foreach (var entry in all) Delete(PathOf(entry));
    }

    string PathOf(CacheEntry entry) => Path.Combine(_cacheDirectory, entry.FileName());

    static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error);
        }
    }

    void ReadCacheFile()
    {
        try
        {
            if (File.Exists(_cacheFilePath))
                foreach (var entry in Json.Read<CacheFile>(File.ReadAllText(_cacheFilePath)).Entries)
                    if (entry is { FileBytes.Length: 16 } && new FileInfo(PathOf(entry)) is { Exists: true, Length: > 0 }) _entries.TryAdd(entry.Key, entry);
        }
        catch (Exception error)
        {
            Log.Error($"Exception while reading cache file:{error}");
            // Unreadable now is not lost for ever.
            if (error is IOException or UnauthorizedAccessException) return;
        }
        DeleteStrays();
    }

    /// <summary>An app that was ended while it fetched leaves files that no entry names.</summary>
    void DeleteStrays()
    {
        var named = _entries.Values.Select(static entry => entry.FileName()).ToHashSet();
        foreach (var path in Directory.EnumerateFiles(_cacheDirectory))
            if (Guid.TryParse(Path.GetFileName(path), out _) && !named.Contains(Path.GetFileName(path))) Delete(path);
    }

    /// <returns>False when it could not be written: then the old list still needs its files.</returns>
    bool Save()
    {
        try
        {
            lock (_entries) SafeFile.Write(_cacheFilePath, Json.Write(new CacheFile { Entries = [.. _entries.Values] }));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error);
            return false;
        }
    }
}
