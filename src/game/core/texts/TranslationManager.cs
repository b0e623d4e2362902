namespace Wrenfold.Core;

/// <summary>Finds texts by their keys, in the language of the device or the one that was chosen, else in English.</summary>
public static class TranslationManager
{
    static LanguageObject? fallbackLanguage;
    public static LanguageObject? currentLanguage;

    /// <summary>That of the texts: where the device speaks one without any, English.</summary>
    public static Language Language => (currentLanguage ?? fallbackLanguage)?.GetLanguage() ?? Device.Facts.Language;

    /// <summary>Reads the tables once, after the first scene has opened.</summary>
    public static void Initializer()
    {
        var wanted = Enum.TryParse(Preferences.Text("language", nameof(Language.Unknown)), out Language chosen) ? chosen : Language.Unknown;
        if (wanted == Language.Unknown) wanted = Device.Facts.Language;
        // Some devices do not say which one.
        if (wanted == Language.Chinese) wanted = Language.ChineseSimplified;
        (fallbackLanguage, currentLanguage) = (null, null);
        foreach (var table in ReadTables())
        {
            if (table.GetLanguage() == Language.English) fallbackLanguage ??= table;
            if (table.GetLanguage() == wanted) currentLanguage ??= table;
        }
    }

    internal static IEnumerable<LanguageObject> ReadTables() => Resources.Texts("Languages").Select(static text => Json.Read<LanguageObject>(text));

    public static bool GetDataFromKey(string key, out string result)
    {
        var found = currentLanguage?.GetData(key) ?? fallbackLanguage?.GetData(key);
        result = found ?? "";
        return found != null;
    }
}
