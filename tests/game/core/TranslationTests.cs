namespace Wrenfold.Tests;

public sealed class TranslationTests : IDisposable
{
    readonly Stage stage = new();
    readonly string shipped = Folders.Shipped;

    public TranslationTests()
    {
        Folders.Shipped = Path.Combine(Folders.Root, "shipped");
        Ship("Arabic", ("hello", "marhaban"));
        Ship("English", ("hello", "hello"), ("bye", "bye"), ("blank", ""));
        Ship("French", ("hello", "bonjour"), ("blank", "vide"));
    }

    public void Dispose()
    {
        Folders.Shipped = shipped;
        stage.Dispose();
    }

    static void Ship(string language, params (string Key, string Data)[] texts)
    {
        var folder = Path.Combine(Folders.Shipped, "texts", "Languages");
        Directory.CreateDirectory(folder);
        var table = new LanguageObject { languageName = language, entrys = [.. texts.Select(static text => new LanguageObject.TranslationEntry { key = text.Key, data = text.Data })] };
        File.WriteAllText(Path.Combine(folder, language + ".txt"), Json.Write(table));
    }

    [Theory]
    [InlineData(Language.Arabic, null, "marhaban bye  -")]
    [InlineData(Language.French, null, "bonjour bye vide -")]
    [InlineData(Language.French, "English", "hello bye  -")]
    [InlineData(Language.English, "French", "bonjour bye vide -")]
    [InlineData(Language.Thai, null, "hello bye  -")]
    [InlineData(Language.French, "Elvish", "bonjour bye vide -")]
    public void ATextComesInTheChosenLanguageOrElseInEnglish(Language device, string? chosen, string expected)
    {
        Device.Facts = new TestDevice { Language = device };
        if (chosen != null) Preferences.Set("language", chosen);
        TranslationManager.Initializer();
        Assert.Equal(expected, string.Join(' ', new[] { "hello", "bye", "blank", "nothing" }.Select(key => TranslationManager.GetDataFromKey(key, out var text) ? text : "-")));
    }

    [Fact]
    public void ALabelHasTheSizeOfTheLanguageThatParentsChose()
    {
        var sign = new SceneObject("sign") { Active = false };
        var words = sign.Add<WorldText>();
        words.FontSize = 21;
        sign.Add<TranslationException>().list = [new() { language = Language.French, fontSize = 17, fontLineSpacing = 1 }];
        sign.Active = true;
        stage.Frames(2);
        foreach (var (language, size) in new[] { ("French", 17), ("Arabic", 21) })
        {
            Preferences.Set("language", language);
            TranslationManager.Initializer();
            foreach (var shown in Scenes.All<ITranslated>(inactiveToo: true)) shown.Translate();
            Assert.Equal(size, words.FontSize);
        }
    }
}
