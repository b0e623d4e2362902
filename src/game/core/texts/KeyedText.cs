namespace Wrenfold.Core;

/// <summary>Shows the text of a key. Without one in any language, what content wrote there stays.</summary>
public abstract class KeyedText : WFBehaviour, ITranslated
{
    public string key = "";

    protected override void Started() => Translate();

    public void Translate()
    {
        if (TranslationManager.GetDataFromKey(key, out var translated)) Show(translated);
    }

    private protected abstract void Show(string translated);
}
