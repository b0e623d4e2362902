/*
 * Holds the texts of one language in an array that GetData scans from the start.
 */
namespace Wrenfold.Core;

/// <summary>The texts of one language.</summary>
[Record]
public sealed class LanguageObject
{
    [Record]
    public sealed class TranslationEntry
    {
        public string key = "", data = "";
    }

    public string languageName = "English";
    public TranslationEntry[] entrys = [];

    /// <summary>
    /// Parsing also takes numbers, but "1" is not the name of the value it gives, so the result is
    /// Unknown.
    /// </summary>
    public Language GetLanguage() => Enum.TryParse(languageName, out Language language) && language.ToString() == languageName ? language : Language.Unknown;

    /// <summary>
    /// Of two entries with one key the first wins; null lets the caller try another language.
    /// </summary>
    public string? GetData(string key) => Array.Find(entrys, entry => entry.key == key)?.data;
}
