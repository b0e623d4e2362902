/*
 * Gives a world text the font and size of the rows that fit the chosen language, whenever Format
 * is called.
 */
namespace Wrenfold.Core;

public sealed class TranslationExceptionRichText : Behaviour
{
    public List<RichTextRow> list = RichTextRow.Usual;
    WorldText? textMesh;

    public void Format()
    {
        if ((textMesh.Live() ?? (textMesh = Object.First<WorldText>())) is not { } label) return;
        foreach (var row in RichTextRow.Fitting(list))
        {
            if (row.fontAsset.Live() is { } font) label.Font = font;
            // Later rows overwrite earlier ones; the cast drops fractions, so 12.7 becomes 12.
            label.FontSize = (int)row.fontSize;
        }
    }
}
