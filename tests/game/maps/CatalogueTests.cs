namespace Wrenfold.Tests;

public sealed class CatalogueTests : IDisposable
{
    const int ShippedVersion = 2;
    const string Shipped = "Home Airport", Server = "https://maps.test";

    readonly string internet = Directory.CreateTempSubdirectory().FullName, data = Directory.CreateTempSubdirectory().FullName;

    public void Dispose()
    {
        WebRequest.AnswerFrom(null);
        Directory.Delete(internet, recursive: true);
        Directory.Delete(data, recursive: true);
    }

    void Serve(string file, string? text)
    {
        var path = Path.Combine(internet, "maps.test", "gps", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.Delete(path);
        if (text != null) File.WriteAllText(path, text);
    }

    static string Catalogue(params string[] names) => $$"""{ "games": [{{string.Join(", ", names.Select(static (name, i) => $$"""{ "game_id": {{i + 1}}, "game_name": "{{name}}" }"""))}}] }""";

    /// <summary>One start of the app; answers the first places of the catalogue, and the version that it keeps.</summary>
    (string Places, int Version) Start()
    {
        using var stage = new Stage();
        Folders.Use(data);
        Resources.Open();
        WebRequest.AnswerFrom(internet);
        var manager = new SceneObject("services").Add<MapDataManager>();
        manager.address = Server;
        var answers = 0;
        manager.OnMapDataVersionsRetrieved += () => answers++;
        manager.Initialize();
        stage.WaitUntil(() => manager.MapDataLoaded);
        Assert.Equal(1, answers);
        var version = manager.GetLocalMapDataVersion();
        Preferences.Save();
        return (string.Join(' ', manager.GetMapDataItems.Take(2).Select(static item => item.game_name)), version);
    }

    [Fact]
    public void ANewerCatalogueIsFetchedOnceAndKept()
    {
        Assert.Equal((Shipped, ShippedVersion), Start());
        Serve("map_data_version.json", """{ "version": 3 }""");
        Serve("map_data.json", Catalogue("Moon", "Sea"));
        Assert.Equal(("Moon Sea", 3), Start());
        Serve("map_data.json", Catalogue("Other"));
        Assert.Equal(("Moon Sea", 3), Start());
        Serve("map_data_version.json", null);
        Assert.Equal(("Moon Sea", 3), Start());
    }

    [Fact]
    public void ANewerProgramBringsANewerCatalogue()
    {
        Serve("map_data_version.json", """{ "version": 1 }""");
        Start();
        using (new Stage())
        {
            Folders.Use(data);
            Preferences.Set("MAP_DATA_VERSION", """{ "version": 1 }""");
            Preferences.Set("MAP_DATA", Catalogue("Moon", "Sea"));
            Preferences.Save();
        }
        Serve("map_data_version.json", null);
        Assert.Equal((Shipped, ShippedVersion), Start());
    }

    [Theory]
    [InlineData("<html>Please log in</html>", null)]
    [InlineData("""{ "version": 3 }""", null)]
    [InlineData("""{ "version": 3 }""", "<html>Please log in</html>")]
    public void WhatIsNoCatalogueIsNotKeptAndIsAskedForAgain(string version, string? catalogue)
    {
        Serve("map_data_version.json", version);
        Serve("map_data.json", catalogue);
        Assert.Equal((Shipped, ShippedVersion), Start());
        Serve("map_data_version.json", """{ "version": 3 }""");
        Serve("map_data.json", Catalogue("Moon", "Sea"));
        Assert.Equal(("Moon Sea", 3), Start());
    }
}
