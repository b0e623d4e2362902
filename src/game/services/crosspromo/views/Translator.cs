/*
 * Serves translations from one merged table per language. GetTableAsync returns a finished table,
 * joins a load already running, or starts one. That load copies the default table and lays the
 * language's files over it, so a key missing there keeps its default text. Finished tables stay
 * for the life of the asset, while a failed load is forgotten and tried again on the next request.
 */
namespace CrossPromo;

/// <summary>The words of views that come from elsewhere: in the language of the game, else as the default file has them.</summary>
public sealed class Translator : DataAsset
{
    public string DefaultTranslationFile = "";

    /// <summary>Later ones win.</summary>
    public string[] TranslationFolders = [];
    public AssetFileClient? FileClient, DevelopmentFileClient;

    readonly Dictionary<Language, Dictionary<string, string>> _translationDatas = [];
    readonly Dictionary<Language, Task<Dictionary<string, string>>> _initTasks = [];
    Task<Dictionary<string, string>>? _getFallback;

    /// <summary>Null for a key that no table has. Whoever gives up waiting stops nobody else.</summary>
    public async Task<string?> GetTranslationAsync(Language language, string key, CancellationToken cancellation = default)
    {
        var table = await GetTableAsync(language);
        // The load itself gets no token, as others may be awaiting it; only this caller stops.
        cancellation.ThrowIfCancellationRequested();
        return table.GetValueOrDefault(key);
    }

    /// <summary>
    /// A missing connection is only a warning and still gives true; other failures reach the
    /// caller.
    /// </summary>
    public async Task<bool> PreloadLanguageAsync(Language language)
    {
        try
        {
            await GetTableAsync(language);
        }
        catch (InternetNotReachableException)
        {
            Log.Warning($"Could not fetch translations for {language} because there is no connection!");
        }
        return true;
    }

    async Task<Dictionary<string, string>> GetTableAsync(Language language)
    {
        if (_translationDatas.TryGetValue(language, out var known)) return known;
        if (_initTasks.TryGetValue(language, out var running)) return await running;
        try
        {
            return _translationDatas[language] = await (_initTasks[language] = InitializeAsync(language));
        }
        finally
        {
            _initTasks.Remove(language);
        }
    }

    public async Task<Dictionary<string, string>> InitializeAsync(Language language, CancellationToken cancellation = default)
    {
        // One default table serves all languages, and is fetched anew only if the last try failed.
        if (_getFallback is null or { IsFaulted: true }) _getFallback = GetFallbackData();
        // A copy, since laying a language over the shared default table would change it for the
        // others.
        var table = new Dictionary<string, string>(await _getFallback);
        await LayOver(table, $"{language}.json", cancellation);
        return table;
    }

    public async Task<Dictionary<string, string>> GetFallbackData(CancellationToken cancellation = default)
    {
        var table = new Dictionary<string, string>();
        await LayOver(table, DefaultTranslationFile, cancellation);
        return table;
    }

    async Task LayOver(Dictionary<string, string> table, string file, CancellationToken cancellation)
    {
        var client = Device.Facts.IsDebugBuild ? DevelopmentFileClient : FileClient;
        // With folders a and b both holding the key "play", the text from b overwrites that from
        // a. A file that yields null is passed over.
        foreach (var folder in TranslationFolders)
            if (await client!.LoadObjectFromJsonAsync<TranslationData>($"{folder.Trim(' ')}/{file}", cancellation) is { } data)
                foreach (var entry in data.Entries) table[entry.Key] = entry.Translation;
    }
}
