/*
 * Puts the text of a key into a label, a world text or a text variable. Created finds the target
 * and keeps it, then Started asks TranslationManager for the text, which tries the chosen language
 * before the fallback. Created has to come first, since a missing target is skipped. The label and
 * rich text classes can repeat the lookup later through Translate.
 */
namespace Wrenfold.Core;

// Each fills one text from its key when it starts. Without a text for the key, what content wrote there stays.

public sealed class UserInterfaceTranslator : WFBehaviour
{
    public string key = "";
    LabelElement? text;

    public string Key
    {
        get => key;
        set
        {
            key = value;
            // Shows the new key at once. Before Created there is no label yet, so the key is only
            // stored and Started shows it.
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

public sealed class UserInterfaceTranslatorRichText : WFBehaviour
{
    public string key = "";
    WorldText? text;

    protected override void Created() => text = Object.First<WorldText>();

    protected override void Started() => Translate();

    public void Translate()
    {
        if (text.Live() is not { } label || !TranslationManager.GetDataFromKey(key, out var translated)) return;
        label.Text = translated;
        // Runs only after a text was found and set; without one, font and size stay too.
        Object.First<TranslationExceptionRichText>()?.Format();
    }
}

public sealed class UserInterfaceTranslatorStateMachine : WFBehaviour
{
    public string key = "";
    public string variableName = "";
    ContentMachine? comp;

    protected override void Created() => comp = Object.First<ContentMachine>();

    protected override void Started()
    {
        // The variable is sought by name only once a text is found; a missing machine or variable
        // leaves things as they are.
        if (TranslationManager.GetDataFromKey(key, out var translated) && comp.Live()?.Find<TextVariable>(variableName) is { } variable)
            variable.Value = translated;
    }
}
