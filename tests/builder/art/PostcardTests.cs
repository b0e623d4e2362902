using Wrenfold.Builder.Art;

namespace Wrenfold.Builder.Tests;

public sealed class PostcardTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public PostcardTests()
    {
        folder.Write("served/places.jsonc", """{ "places": { "ranch": { "title": "Ranch" } }, "groups": [{ "key": "strip" }] }""");
        foreach (var place in (string[])["museum", "home", "farm", "ranch"]) DrawHouse(place, "#ff0000");
    }

    public void Dispose() => folder.Dispose();

    void DrawHouse(string place, string colour) => folder.Write($"art/map/{place}.svg", $"""
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -80 100 80"><rect x="-50" y="-80" width="100" height="80" fill="{colour}"/></svg>
        """);

    Build Run()
    {
        var build = new Build(folder.Content, folder.Output);
        build.Run(() => [new Postcards(() => new(new FileSource(Path.Combine(folder.Content, "art"), new(Path.Combine(folder.Content, "icons.json")))))]);
        return build;
    }

    [Fact]
    public void APictureOfSeveralHousesIsDrawnAnewWhenOneOfThemIs()
    {
        Assert.Empty(Run().Mistakes.Lines());
        DrawHouse("farm", "#0000ff");
        Assert.Equal(1, Run().Changed);
        DrawHouse("ranch", "#0000ff");
        Assert.Equal(3, Run().Changed);
    }

    [Fact]
    public void APlaceOfWhichTheOthersTellNothingIsNamed()
    {
        folder.Write("locations/pond/Pond.jsonc", "{}");
        Assert.EndsWith("(1): the place \"pond\" has no line here", Assert.Single(Run().Mistakes.Lines()));
    }

    [Theory]
    [InlineData("farm", "the place \"ranch\" is in no group with a title")]
    [InlineData("ranch\", \"rnch", "there is no place \"rnch\"; did you mean \"ranch\"?")]
    public void ThePageOfAllPlacesHasEachOfThem(string shown, string message)
    {
        folder.Write("served/places.jsonc", $$"""{ "places": { "ranch": { "title": "Ranch" }, "farm": { "title": "Farm" } }, "groups": [{ "key": "outside", "title": "outside", "places": ["farm", "{{shown}}"] }] }""");
        Assert.Contains(message, Assert.Single(Run().Mistakes.Lines()));
    }

    [Fact]
    public void AHouseThatNobodyHasDrawnYetIsNamedWithTheLineOfItsPlace()
    {
        File.Delete(Path.Combine(folder.Content, "art/map/ranch.svg"));
        var mistake = Assert.Single(Run().Mistakes.Lines());
        Assert.StartsWith($"{Path.Combine(folder.Content, "served", "places.jsonc")}(1): there is no drawing \"art/map/ranch\"", mistake);
    }
}
