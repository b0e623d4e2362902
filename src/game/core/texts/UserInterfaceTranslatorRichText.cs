/*
 * Sets the world text that KeyedText found, then has its font and size formatted for the language.
 */
namespace Wrenfold.Core;

public sealed class UserInterfaceTranslatorRichText : KeyedText
{
    private protected override void Show(string translated)
    {
        Object.First<WorldText>()?.Text = translated;
        Object.First<TranslationExceptionRichText>()?.Format();
    }
}
