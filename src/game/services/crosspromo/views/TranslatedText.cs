/*
 * Fetches the translation of its key and puts it into a label. Started asks for the stored key,
 * and others may call UpdateKey at any time.
 */
namespace CrossPromo;

/// <summary>Shows the text of its key.</summary>
public sealed class TranslatedText : Behaviour
{
    [Stored] string _key = "translation_key";
    [Stored] LabelElement? _text;

    CancellationTokenSource? _tokenSource;

    protected override void Started() => UpdateKey(_key);

    protected override void Removed() => _tokenSource?.Cancel();

    public async void UpdateKey(string? newKey)
    {
        // Stored first, so that if Started comes later it asks for this key and not the former
        // one.
        _key = newKey ?? "";
        _text!.Text = "";
        // Stops the former request, whose late answer would otherwise replace the newer text.
        _tokenSource?.Cancel();
        if (_key == "") return;
        if (TranslationSystem.Instance is not { } translations)
        {
            Log.Error("No translation system!");
            return;
        }
        var source = _tokenSource = new();
        try
        {
            _text.Text = await translations.Translator.GetTranslationAsync(TranslationManager.Language, _key, source.Token) ?? "";
        }
        catch (Exception error) when (error is InternetNotReachableException or OperationCanceledException)
        {
            // It stays empty, or shows another text by now.
        }
    }
}
