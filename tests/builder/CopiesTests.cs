namespace Wrenfold.Builder.Tests;

public sealed class CopiesTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData("""{ "languageName": "French", "entrys": [{ "key": "yes", "data": "Oui" }] }""", null)]
    [InlineData("{\n\"languageName\" \"French\" }", "(2): this is no valid JSON")]
    [InlineData("""{ "languageName": "French", "entrys": [{ "key": "yes", "data": "Oui" }, { "key": "yes", "data": "Si" }] }""", ": yes: the key stands here twice")]
    [InlineData("""{ "languageName": "French" }""", ": a table has a languageName and entrys, each with key and data")]
    public void Language_tables_are_checked_and_taken_over(string table, string? mistake)
    {
        folder.Write("languages/French.json", table);
        var build = new Build(folder.Content, folder.Output);
        build.Run(() => [new Copies([])]);

        var file = Path.Combine(folder.Content, "languages", "French.json");
        Assert.Equal(mistake == null ? [] : [file + mistake], build.Mistakes.Lines());
        Assert.Equal(mistake == null, File.Exists(Path.Combine(folder.Output, "texts/Languages/French.txt")));
    }
}
