/*
 * Writes the text that KeyedText finds into the object's label, also as soon as Key is set.
 */
namespace Wrenfold.Core;

public sealed class UserInterfaceTranslator : KeyedText
{
    public string Key
    {
        get => key;
        set
        {
            key = value;
            Translate();
        }
    }

    private protected override void Show(string translated) => Object.First<LabelElement>()?.Text = translated;
}
