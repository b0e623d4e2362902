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
