namespace Wrenfold.Core;

// Each fills one text from its key when it starts. Without a text for the key, what content wrote there stays.

public sealed class UserInterfaceTranslator : WFBehaviour, ITranslated
{
    public string key = "";
    LabelElement? text;

    public string Key
    {
        get => key;
        set
        {
            key = value;
            Translate();
        }
    }

    protected override void Created() => text = Object.First<LabelElement>();

    protected override void Started() => Translate();

    public void Translate()
    {
        if (text.Live() is { } label && TranslationManager.GetDataFromKey(key, out var translated)) label.Text = translated;
    }
}
