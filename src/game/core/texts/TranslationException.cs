/*
 * Fits a label or world text to the chosen language, at start and again on Translate. The first
 * Translate that finds a text stores its look in usual, and Show then writes either the matching
 * row or that stored look. Going back to a language without a row therefore undoes what an earlier
 * row changed.
 */
namespace Wrenfold.Core;

/// <summary>Another size, spacing and place of a label for languages that need it.</summary>
public sealed class TranslationException : Behaviour, ITranslated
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

    /// <summary>What all other languages have. It is stored, since a save keeps the label as it looked last.</summary>
    [Stored] LanguageObject usual = new();

    public void SetLanguage(Language language) { }

    protected override void Started() => Translate();

    public void Translate()
    {
        // Size 0 marks a look not yet taken. It must be read before Show overwrites it.
        if (usual.fontSize == 0) usual = AsItIs();
        // The last of several matching rows wins. Without a chosen language no name matches, so
        // usual is shown.
        Show(list.FindLast(static row => row.language.ToString() == TranslationManager.currentLanguage?.languageName) ?? usual);
    }

    LanguageObject AsItIs()
    {
        if (Object.First<LabelElement>() is { } label)
            return new() { fontSize = (int)label.FontSize, fontLineSpacing = label.LineSpacing, position = ((LayoutRect)Transform).Place };
        // With no text at all usual keeps its size 0, and the next Translate looks again.
        return Object.First<WorldText>() is { } text
            ? new() { fontSize = text.FontSize, fontLineSpacing = text.LineSpacing, position = Transform.LocalPosition.Flat() }
            : usual;
    }

    void Show(LanguageObject row)
    {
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
