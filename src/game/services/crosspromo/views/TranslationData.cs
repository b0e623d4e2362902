/*
 * Holds the key and text pairs of a translation file.
 */
namespace CrossPromo;

/// <summary>The texts of one file.</summary>
[Record]
public sealed class TranslationData
{
    [Record]
    public sealed class TranslationEntry
    {
        public string Key = "", Translation = "";
    }

    public List<TranslationEntry> Entries = [];

    /// <summary>
    /// Appended entries come last and TryGetTranslation takes the first match, so for a duplicate
    /// key the older text stays.
    /// </summary>
    public void Add(TranslationData other) => Entries.AddRange(other.Entries);

    public bool TryGetTranslation(string key, out string? translation)
    {
        translation = Entries.Find(entry => entry.Key == key)?.Translation;
        return translation != null;
    }
}
