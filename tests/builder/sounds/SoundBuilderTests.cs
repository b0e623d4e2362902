using Wrenfold.Builder.Sounds;

namespace Wrenfold.Builder.Tests;

public sealed class SoundBuilderTests : IDisposable
{
    readonly string recipes = Directory.CreateTempSubdirectory().FullName, built = Directory.CreateTempSubdirectory().FullName;

    [Fact]
    public void Renders_only_what_changed()
    {
        Write("""
            { "all": { "loud": -25 },
              "knock": { "layers": [{ "play": "wood" }] },
              "hum": { "loop": 2, "layers": [{ "play": "sine", "pitch": "220" }] } }
            """);
        Assert.Empty(SoundBuilder.Build(recipes, built));
        var first = SoundEntry.ReadAll(built);
        Assert.Equal(["hum", "knock"], first.Select(entry => entry.Name));
        Assert.True(first[0].RunsRound);
        Assert.InRange(first[0].Frames, 2 * 44100 - 600, 2 * 44100 + 600);
        Assert.Equal(44 + first[1].Frames * 2, new FileInfo(first[1].PathIn(built)).Length);

        var old = new DateTime(2000, 1, 1);
        foreach (var entry in first) File.SetLastWriteTime(entry.PathIn(built), old);
        Write("""
            { "all": { "loud": -25 },
              "knock": { "layers": [{ "play": "wood", "pitch": "300" }] } }
            """);
        Assert.Empty(SoundBuilder.Build(recipes, built));
        Assert.NotEqual(old, File.GetLastWriteTime(first[1].PathIn(built)));
        Assert.False(File.Exists(first[0].PathIn(built)));

        File.SetLastWriteTime(first[1].PathIn(built), old);
        SoundBuilder.Build(recipes, built);
        Assert.Equal(old, File.GetLastWriteTime(first[1].PathIn(built)));
    }

    [Theory]
    [InlineData("""{ "layers": [{ "play": "wood", "pich": "300" }] }""", "\"pich\"")]
    [InlineData("""{ "layers": [{ "play": "harpoon" }] }""", "\"harpoon\"")]
    [InlineData("""{ "layers": [{ "play": "sine", "gain": "0 .1 0", "db": -900 }] }""", "silent")]
    [InlineData("""{ "soft": 18000, "layers": [{ "play": "white", "gain": "0 .1 1 .1 0" }] }""", "hisses")]
    [InlineData("""{ "layers": [ }""", "sounds.json")]
    [InlineData("""{ "tempo": 80, "form": "A", "band": { "tune": { "play": "flute" } }, "sections": { "A": { "chords": "C:3 | G", "tune": "C" } } }""", "bar 1")]
    public void Names_the_place_of_a_mistake(string recipe, string told)
    {
        Write($$"""{ "sound": {{recipe}} }""");
        var mistake = Assert.Single(SoundBuilder.Build(recipes, built));
        Assert.StartsWith("sounds.json", mistake);
        Assert.Contains(told, mistake);
    }

    public void Dispose()
    {
        Directory.Delete(recipes, recursive: true);
        Directory.Delete(built, recursive: true);
    }

    void Write(string text) => File.WriteAllText(Path.Combine(recipes, "sounds.json"), text);
}
