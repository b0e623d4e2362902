using Wrenfold.Builder.Films;
using Wrenfold.Builder.Sounds;

namespace Wrenfold.Builder.Tests;

public sealed class FilmBuilderTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly string shipped = Folders.Shipped;

    public FilmBuilderTests()
    {
        folder.Write("sounds/sounds.jsonc", """{ "hum": { "loop": 1, "layers": [{ "play": "sine" }] } }""");
        Folders.Shipped = folder.Output;
    }

    [Fact]
    public void AFilmIsReadAsItWasWritten()
    {
        folder.Write("films/sky.jsonc", """
            {
              "seconds": 3, "ground": "#ff0000",
              "sounds": [{ "play": "hum", "at": 0.5, "for": 1 }],
              "sprites": [{ "show": "set/kite", "from": 1, "x": "0 2 100", "turn": "-10 1 10 1 -10 ...", "even": true }]
            }
            """);
        Assert.Empty(Build(out var uses));
        Assert.Equal(("films/sky", "set/kite"), Assert.Single(uses));

        var film = FilmLibrary.Find("sky")!;
        var kite = Assert.Single(film.Sprites);
        Assert.Equal((3, Color.Red, 1, 3), (film.Seconds, film.Ground, kite.From, kite.To));
        Assert.Equal(50, kite.X.At(1), 3);
        Assert.Equal(100, kite.X.At(9), 3);
        Assert.Equal(10, kite.Turn.At(5), 3);

        var sound = new float[film.Sound!.Frames * 2];
        film.Sound.Read(sound, 0);
        Assert.Equal([false, true, false], new[] { 0.2, 1, 2 }.Select(second => sound.Skip((int)(second * 44100) * 2).Take(1000).Max() > 0.001f));
    }

    [Fact]
    public void NamesAllMistakesAndTheirLines()
    {
        folder.Write("films/sky.jsonc", """
            {
              "sprites": [
                { "show": "set/kite", "sice": "2" },
                { "show": "set/kite", "x": "0 2" },
                { "show": "set/kite" }
              ]
            }
            """);
        Assert.Collection(Build(out _),
            first => Assert.EndsWith("sky.jsonc(3): sky, sprites 1 does not know \"sice\"; did you mean \"size\"?", first),
            second => Assert.Contains("sky.jsonc(4): sky, sprites 2", second));
    }

    [Theory]
    [InlineData("""{ "sounds": [{ "play": "humm" }], "sprites": [] }""", "did you mean \"hum\"")]
    [InlineData("""{ "sprites": [{ "show": "set/kite", "x": "0 2" }] }""", "begin and end with a value")]
    [InlineData("""{ "sprites": [{ "show": "set/kite", "z": "0" }] }""", "\"z\"")]
    [InlineData("""{ "sprites": [], "ground": "blu" }""", "no colour")]
    [InlineData("""{ "seconds": 2, "sounds": [{ "play": "hum", "at": 5 }], "sprites": [] }""", "would never be heard in 2 seconds")]
    [InlineData("""{ "sprites": """, "JSON")]
    public void NamesThePlaceOfAMistake(string film, string told)
    {
        folder.Write("films/sky.jsonc", film);
        var mistake = Assert.Single(Build(out _));
        Assert.Contains("sky.jsonc", mistake);
        Assert.Contains(told, mistake);
    }

    public void Dispose()
    {
        Folders.Shipped = shipped;
        folder.Dispose();
    }

    List<string> Build(out List<(string, string)> uses)
    {
        var build = new Build(folder.Content, folder.Output);
        build.Run(() => [new SoundBuilder(), new FilmBuilder()]);
        uses = [.. build.Uses.Select(use => (use.Atlas, use.Drawing))];
        return [.. build.Mistakes.Lines()];
    }
}
