namespace Wrenfold.Custom.Airport;

/// <summary>Words on a sign, in the language of the child.</summary>
public sealed class WFCAirportBillboardText : WFBehaviour, ITranslated
{
    public WorldText? text;
    public string transKey = "";

    [Unsaved] public string translation = "";

    protected override void Started() => Translate();

    public void Translate()
    {
        if (TranslationManager.GetDataFromKey(transKey, out translation)) text!.Text = translation;
    }
}
