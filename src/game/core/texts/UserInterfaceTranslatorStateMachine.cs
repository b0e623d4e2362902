namespace Wrenfold.Core;

public sealed class UserInterfaceTranslatorStateMachine : WFBehaviour, ITranslated
{
    public string key = "";
    public string variableName = "";
    ContentMachine? comp;

    protected override void Created() => comp = Object.First<ContentMachine>();

    protected override void Started() => Translate();

    public void Translate()
    {
        if (TranslationManager.GetDataFromKey(key, out var translated) && comp.Live()?.Find<TextVariable>(variableName) is { } variable)
            variable.Value = translated;
    }
}
