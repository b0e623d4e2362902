namespace Wrenfold.Core;

public sealed class UserInterfaceTranslatorWorldText : WFBehaviour, ITranslated
{
    public string key = "";
    WorldText? text;

    protected override void Created() => text = Object.First<WorldText>();

    protected override void Started() => Translate();

    public void Translate()
    {
        if (text.Live() is { } label && TranslationManager.GetDataFromKey(key, out var translated)) label.Text = translated;
    }
}
