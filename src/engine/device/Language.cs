/*
 * Turns a system's locale name into a Language: the name is cut down to its language code, and the
 * place of that code in a table gives the enum value.
 */
namespace Wrenfold.Engine;

/// <summary>The languages that a system can have. The names stand in language tables, the numbers in saved files.</summary>
public enum Language
{
    Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch, English, Estonian, Faroese,
    Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic, Indonesian, Italian, Japanese, Korean, Latvian,
    Lithuanian, Norwegian, Polish, Portuguese, Romanian, Russian, SerboCroatian, Slovak, Slovenian, Spanish, Swedish,
    Thai, Turkish, Ukrainian, Vietnamese, ChineseSimplified, ChineseTraditional, Unknown,
}

public static class Languages
{
    /// <summary>
    /// The index of a code is the number of its language: "cs" stands at 7, as Czech does.
    /// ChineseSimplified, ChineseTraditional and Unknown (40 to 42) have no code here, so they must
    /// stay behind the others.
    /// </summary>
    static readonly string[] codes =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo",
        "fi", "fr", "de", "el", "he", "hu", "is", "id", "it", "ja", "ko", "lv",
        "lt", "no", "pl", "pt", "ro", "ru", "sr", "sk", "sl", "es", "sv",
        "th", "tr", "uk", "vi",
    ];

    /// <summary>The language of a name such as "cs", "en-GB" or "zh_TW.UTF-8".</summary>
    public static Language FromCode(string code)
    {
        var name = code.Split('.', '@')[0].Replace('_', '-');
        var language = name.Split('-')[0].ToLowerInvariant();
        // A bare "zh" goes on to the table and gives Chinese; "zh_TW.UTF-8" has become "zh-TW" by
        // now and gives ChineseTraditional, "zh-CN" ChineseSimplified.
        if (language == "zh" && name.Length > 2)
            return Array.Exists(name.ToUpperInvariant().Split('-'), static part => part is "TW" or "HK" or "MO" or "HANT") ? Language.ChineseTraditional : Language.ChineseSimplified;
        // The table has one code per language, so variants are brought to it first: "nb-NO" ends
        // as "no", number 26.
        language = language switch { "nb" or "nn" => "no", "hr" or "bs" or "sh" => "sr", "iw" => "he", "in" => "id", _ => language };
        var index = Array.IndexOf(codes, language);
        return index < 0 ? Language.Unknown : (Language)index;
    }
}
