namespace Wrenfold.Builder.Tests;

public sealed class CopiesTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData("""{ "languageName": "French", "entrys": [{ "key": "yes", "data": "Oui" }] }""", null)]
    [InlineData("{\n\"languageName\" \"French\" }", "(2): this is no valid JSON")]
    [InlineData("""{ "languageName": "French", "entrys": [{ "key": "yes", "data": "Oui" }, { "key": "yes", "data": "Si" }] }""", "(1): yes: the key stands here twice")]
    [InlineData("""{ "languageName": "French" }""", "(1): there is no list of entrys")]
    public void LanguageTablesAreCheckedAndTakenOver(string table, string? mistake)
    {
        folder.Write("languages/French.json", table);
        var build = new Build(folder.Content, folder.Output);
        build.Run(() => [new Copies([])]);

        var file = Path.Combine(folder.Content, "languages", "French.json");
        if (mistake == null) Assert.Empty(build.Mistakes.Lines());
        else Assert.StartsWith(file + mistake, Assert.Single(build.Mistakes.Lines()));
        Assert.Equal(mistake == null, File.Exists(Path.Combine(folder.Output, "texts/Languages/French.txt")));
    }
}
