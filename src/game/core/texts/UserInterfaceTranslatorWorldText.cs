/*
 * Writes the text that KeyedText found into the object's world text, if any.
 */
namespace Wrenfold.Core;

public sealed class UserInterfaceTranslatorWorldText : KeyedText
{
    private protected override void Show(string translated) => Object.First<WorldText>()?.Text = translated;
}
