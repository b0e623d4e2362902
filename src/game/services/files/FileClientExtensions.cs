namespace Wrenfold.Core;

/// <summary>Turns the file of a key into what it holds. A missing file gives nothing.</summary>
public static class FileClientExtensions
{
    /// <summary>Reads and converts on another thread, unless <paramref name="trySync"/> keeps it on the caller's.</summary>
    public static async Task<T?> LoadObjectFromJsonAsync<T>(this IFileClient client, string key, CancellationToken cancel = default, bool trySync = false) where T : class
    {
        if (await client.GetFileAsync(new(key), cancel) is not { } path) return null;
        cancel.ThrowIfCancellationRequested();
        if (trySync) return Parse<T>(key, File.ReadAllText(path));
        return await Task.Run(async () => Parse<T>(key, await File.ReadAllTextAsync(path, cancel)), cancel);
    }

    static T? Parse<T>(string key, string text) where T : class
    {
        try
        {
            return Json.Read<T>(text);
        }
        catch (Exception error)
        {
            Log.Error($"Failed to parse json at location:{key} value: {text} exception : {error}");
            return null;
        }
    }

    /// <summary>With <paramref name="nonReadable"/> its pixels do not stay in memory.</summary>
    public static async Task<Texture?> CreateTextureFromKeyAsync(this IFileClient client, string key, bool nonReadable, CancellationToken cancel = default)
    {
        if (await client.GetFileAsync(new(key), cancel) is not { Length: > 0 } path) return null;
        if (Texture.Decode(await File.ReadAllBytesAsync(path, cancel)) is not { } texture) return null;
        texture.Name = key;
        texture.Upload(dropPixels: nonReadable);
        return texture;
    }

    /// <summary>The caller adds it to the resources, and drops it again.</summary>
    public static async Task<ContentPack?> LoadBundleFromKeyAsync(this IFileClient client, string key, CancellationToken cancel = default) =>
        await client.GetFileAsync(new(key), cancel) is { Length: > 0 } path ? ContentPack.Open(path) : null;
}
