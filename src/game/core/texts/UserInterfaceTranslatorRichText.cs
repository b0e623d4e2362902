namespace Wrenfold.Core;

public sealed class UserInterfaceTranslatorRichText : WFBehaviour, ITranslated
{
    public string key = "";
    WorldText? text;

    protected override void Created() => text = Object.First<WorldText>();

    protected override void Started() => Translate();

    public void Translate()
    {
        if (text.Live() is not { } label || !TranslationManager.GetDataFromKey(key, out var translated)) return;
        label.Text = translated;
        Object.First<TranslationExceptionRichText>()?.Format();
    }
}
