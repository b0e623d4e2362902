/*
 * Looks keys up directly in a stored folder, with no list, download or cache between. A key that
 * FileOf refuses gives a null path, or false from ProcessFile.
 */
namespace Wrenfold.Core;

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
        // The result replaces the file in the served folder itself. When the same path comes back,
        // the work was done in place and nothing is moved.
        if (processed != path) File.Move(processed, path, overwrite: true);
        return true;
    }

    public override Task<FileState> GetFileState(string key, CancellationToken cancel = default) => Task.FromResult(FileState.Ready);

    public override Task DeleteCache() => Task.CompletedTask;
}
