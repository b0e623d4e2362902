using System.IO.Compression;

namespace CrossPromo;

/// <summary>Where the template of one view lies: in a pack on the file store, and a copy of it in the game's own content.</summary>
[Record]
public class EntryData
{
    public string BundleFileKey = "Assets/bundle/platform/bundle";
    public string NameInBundle = "ExampleName";
    public string ResourcesKey = "ExampleName";
}

/// <summary>Loads the template of one view, once for all who ask until it is given back.</summary>
public sealed class TemplateProvider : DataAsset
{
    static readonly byte[] packedMark = [0x1F, 0x8B];

    [Stored] PlatformEntryData[] _platformSetup = [];
    [Stored] EntryData _fallbackSetup = new();

    ContentPack? _bundle;
    CancellationTokenSource? _cancellationTokenSource;
    Task<Template?>? _task;

    public bool LoadedFromBundle => _bundle != null;

    EntryData Here => GetData(Device.Facts.Platform);

    public EntryData GetData(Platform platform) => Array.Find(_platformSetup, row => row.Platform == platform) ?? _fallbackSetup;

    /// <summary>Fetches the pack, so that it is here when the view is wanted.</summary>
    public async Task<bool> FetchRequiredDependenciesAsync(IFileClient fileClient, CancellationToken cancellation = default) =>
        await fileClient.GetFileAsync(new(Here.BundleFileKey) { Preprocess = Decompress }, cancellation) is { Length: > 0 };

    /// <summary>The template itself: whoever shows it makes a copy, and calls <see cref="Unload"/> after that is gone.</summary>
    public Task<Template?> LoadTemplateAsync(IFileClient fileClient, CancellationToken cancellation = default)
    {
        if (_task != null) return _task;
        _cancellationTokenSource = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        return _task = LoadTemplateInternalAsync(fileClient, _cancellationTokenSource.Token);
    }

    async Task<Template?> LoadTemplateInternalAsync(IFileClient fileClient, CancellationToken cancellation) =>
        await LoadTemplateFromBundleAsync(fileClient, cancellation) ?? LoadTemplateFromResources();

    async Task<Template?> LoadTemplateFromBundleAsync(IFileClient fileClient, CancellationToken cancellation)
    {
        var place = Here;
        try
        {
            if (!await FetchRequiredDependenciesAsync(fileClient, cancellation)) return null;
            if (await fileClient.LoadBundleFromKeyAsync(place.BundleFileKey, cancellation) is not { } bundle) return null;
            _bundle = bundle;
            Resources.Add(bundle);
            cancellation.ThrowIfCancellationRequested();
            if (bundle.Get(typeof(Template), place.NameInBundle) is Template template) return template;
            Log.Error($"Could not find object {place.NameInBundle} in bundle! Make sure the generic type is a root one and the object name is correct!");
        }
        catch (InternetNotReachableException)
        {
            return null;
        }
        catch (OperationCanceledException)
        {
            DropBundle();
            throw;
        }
        catch (InvalidDataException error)
        {
            // A damaged pack is no reason to show nothing.
            Log.Error(error.Message);
        }
        DropBundle();
        return null;
    }

    Template? LoadTemplateFromResources()
    {
        var key = Here.ResourcesKey;
        var template = Resources.Get<Template>(key);
        if (template == null) Log.Error($"Could not load {key} from resources!");
        return template;
    }

    public async void Unload()
    {
        if (_cancellationTokenSource is not { } source) return;
        source.Cancel();
        source.Dispose();
        _cancellationTokenSource = null;
        var task = _task;
        _task = null;
        if (task is not { IsFaulted: false }) return;
        try
        {
            // Who asks again meanwhile has a pack of his own.
            var bundle = _bundle;
            await task;
            if (_task == null || bundle != null && bundle == _bundle) DropBundle();
        }
        catch (OperationCanceledException)
        {
            // Nothing of it has stayed.
        }
    }

    void DropBundle()
    {
        if (_bundle is not { } bundle) return;
        _bundle = null;
        Resources.Drop(bundle, unload: true);
    }

    /// <summary>Packs travel small and are read as they are.</summary>
    static async Task<string> Decompress(string file, CancellationToken cancellation)
    {
        var unpacked = file + "-decompressed";
        try
        {
            await using var source = File.OpenRead(file);
            var mark = new byte[packedMark.Length];
            if (await source.ReadAtLeastAsync(mark, mark.Length, throwOnEndOfStream: false, cancellation) < mark.Length || !mark.SequenceEqual(packedMark)) return file;
            source.Position = 0;
            await using var reader = new GZipStream(source, CompressionMode.Decompress);
            await using var target = File.Create(unpacked);
            await reader.CopyToAsync(target, cancellation);
            return unpacked;
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            Log.Error("Failed to decompress " + file);
            File.Delete(unpacked);
            return file;
        }
    }
}
