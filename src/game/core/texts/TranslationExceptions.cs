/*
 * Adjusts texts to the chosen language: size, spacing and place, or font and size for rich texts.
 * TranslationException goes through its own rows once at start, while the two rich text classes
 * get theirs from RichTextRow.Fitting. Rows are applied in list order, so a later match overwrites
 * an earlier one. The UI class formats itself at start, the world text class only when its Format
 * is called.
 */
namespace Wrenfold.Core;

/// <summary>Another size, spacing and place of a label for languages that need it.</summary>
public sealed class TranslationException : Behaviour
{
    [Record]
    public sealed class LanguageObject
    {
        public Language language;
        public int fontSize;
        public float fontLineSpacing;
        public Vector2 position;
    }

    public List<LanguageObject> list = [];

    public void SetLanguage(Language language) { }

    protected override void Started()
    {
        foreach (var row in list)
        {
            // Without a chosen language the right side is null, which equals no name, so the text
            // keeps its look.
            if (row.language.ToString() != TranslationManager.currentLanguage?.languageName) continue;
            if (Object.First<LabelElement>() is { } label)
            {
                (label.FontSize, label.LineSpacing) = (row.fontSize, row.fontLineSpacing);
                if (Transform is LayoutRect layout) layout.Place = row.position;
            }
            else if (Object.First<WorldText>() is { } text)
            {
                (text.FontSize, text.LineSpacing) = (row.fontSize, row.fontLineSpacing);
                Transform.LocalPosition = row.position.At(0);
            }
        }
    }
}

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

    /// <summary>
    /// Builds new rows on every read, so changing a row of one component leaves those of others
    /// alone.
    /// </summary>
    internal static List<RichTextRow> Usual => [.. usual.Select(language => new RichTextRow { language = language })];

    /// <summary>The rows for the language that was chosen, in their order; the first one when there is none.</summary>
    internal static IEnumerable<RichTextRow> Fitting(List<RichTextRow> list)
    {
        // Can be empty: a language without a row leaves the label untouched.
        if (TranslationManager.currentLanguage is { } chosen) return list.Where(row => row.language.ToString() == chosen.languageName);
        WFCDebugLogDisplayer.OwnPrinter("Unsupported language. Using default one (English)");
        // Takes the first row whatever its language is; in the usual list that is English.
        return list.Take(1);
    }
}

public sealed class TranslationExceptionRichText : Behaviour
{
    public List<RichTextRow> list = RichTextRow.Usual;
    WorldText? textMesh;

    public void Format()
    {
        // The text found is kept, and sought again only when Live gives null. Without one nothing
        // happens.
        if ((textMesh.Live() ?? (textMesh = Object.First<WorldText>())) is not { } label) return;
        foreach (var row in RichTextRow.Fitting(list))
        {
            // A row without a font changes only the size, as the usual rows do with their size of
            // 1.
            if (row.fontAsset.Live() is { } font) label.Font = font;
            label.FontSize = (int)row.fontSize;
        }
    }
}

public sealed class TranslationExeptionRichTextUI : Behaviour
{
    public List<RichTextRow> list = RichTextRow.Usual;
    LabelElement? textMesh;

    protected override void Started() => Format();

    public void Format()
    {
        if ((textMesh.Live() ?? (textMesh = Object.First<LabelElement>())) is not { } label) return;
        foreach (var row in RichTextRow.Fitting(list))
        {
            if (row.fontAsset.Live() is { } font) label.Font = font;
            // The fraction stays here, while the world text class cuts it off.
            label.FontSize = row.fontSize;
        }
    }
}
