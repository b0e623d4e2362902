namespace Wrenfold.Core;

/// <summary>The font and size of a rich text in one language.</summary>
[Record]
public sealed class RichTextRow
{
    public Language language;
    public float fontSize = 1;
    public Font? fontAsset;

    static readonly Language[] usual =
    [
        Language.English, Language.German, Language.Spanish, Language.Russian, Language.Japanese, Language.Korean,
        Language.ChineseSimplified, Language.ChineseTraditional, Language.Arabic, Language.Danish, Language.Dutch, Language.Finnish,
        Language.French, Language.Indonesian, Language.Italian, Language.Norwegian, Language.Portuguese, Language.Swedish,
        Language.Thai, Language.Turkish,
    ];

    internal static List<RichTextRow> Usual => [.. usual.Select(language => new RichTextRow { language = language })];

    /// <summary>The rows for the language that was chosen, in their order; the first one when there is none.</summary>
    internal static IEnumerable<RichTextRow> Fitting(List<RichTextRow> list)
    {
        if (TranslationManager.currentLanguage is { } chosen) return list.Where(row => row.language.ToString() == chosen.languageName);
        WFCDebugLogDisplayer.OwnPrinter("Unsupported language. Using default one (English)");
        return list.Take(1);
    }
}
