namespace Wrenfold.Core;

public sealed class UserInterfaceTranslatorWorldText : WFBehaviour
{
    public string key = "";
    WorldText? text;

    protected override void Created() => text = Object.First<WorldText>();

    protected override void Started()
    {
        if (text.Live() is { } label && TranslationManager.GetDataFromKey(key, out var translated)) label.Text = translated;
    }
}
