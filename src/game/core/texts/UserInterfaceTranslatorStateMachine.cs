/*
 * Passes the text that KeyedText found to a named variable of the object's machine, if both exist.
 */
namespace Wrenfold.Core;

public sealed class UserInterfaceTranslatorStateMachine : KeyedText
{
    public string variableName = "";

    private protected override void Show(string translated) => Object.First<ContentMachine>()?.Find<TextVariable>(variableName)?.Value = translated;
}
