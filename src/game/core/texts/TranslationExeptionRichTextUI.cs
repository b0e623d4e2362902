/*
 * Gives a label the font and size of the rows that fit the chosen language, at start and on each
 * Translate.
 */
namespace Wrenfold.Core;

public sealed class TranslationExeptionRichTextUI : Behaviour, ITranslated
{
    public List<RichTextRow> list = RichTextRow.Usual;
    LabelElement? textMesh;

    protected override void Started() => Format();

    public void Translate() => Format();

    public void Format()
    {
        if ((textMesh.Live() ?? (textMesh = Object.First<LabelElement>())) is not { } label) return;
        foreach (var row in RichTextRow.Fitting(list))
        {
            // A row without a live font keeps the label's present one and sets only the size.
            if (row.fontAsset.Live() is { } font) label.Font = font;
            label.FontSize = row.fontSize;
        }
    }
}
