/*
 * Runs the sound builder on one recipe file in a temporary folder and checks what it renders or
 * refuses. Write puts the recipe in place, and Build then runs the builder and returns its
 * complaints. A good recipe is followed into the sound library, and a bad one must give a single
 * complaint that names its line.
 */
using Wrenfold.Builder.Sounds;

namespace Wrenfold.Builder.Tests;

public sealed class SoundBuilderTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void ListsWhatWasRendered()
    {
        Write("""
            { "all": { "kind": "touch" },
              "knock": { "layers": [{ "play": "wood" }] },
              "hum": { "loop": 2, "layers": [{ "play": "sine", "pitch": "440" }] } }
            """);
        // Building comes first, since the library below opens the folder that this call fills.
        Assert.Empty(Build());

        SoundLibrary.Open(Path.Combine(folder.Output, "sounds"));
        var (hum, knock) = (SoundLibrary.Find("hum")!, SoundLibrary.Find("knock")!);
        Assert.True(hum.RunsRound);
        // The recipe asks for a loop of 2 seconds, and a hundredth either way is allowed.
        Assert.InRange(hum.Seconds, 1.98, 2.02);
        Assert.False(knock.RunsRound);
        Assert.True(knock.Load());
        var values = new float[knock.Frames];
        knock.Read(values, 0);
        // The peak must be audible, yet no more than half of full scale.
        Assert.InRange(values.Max(), 0.02f, 0.5f);
    }

    /// <summary>
    /// The cases cover unknown words, broken JSON, wrong music and recipes that are well formed but
    /// sound wrong, which can only be told from the rendered result.
    /// </summary>
    [Theory]
    [InlineData("""{ "layers": [{ "play": "wood", "pich": "300" }] }""", "\"pich\"")]
    [InlineData("""{ "layers": [{ "play": "harpoon" }] }""", "\"harpoon\"")]
    [InlineData("""{ "layers": [{ "play": "sine", "gain": "0 .1 0", "db": -900 }] }""", "silent")]
    [InlineData("""{ "loud": -15, "layers": [{ "play": "sine", "gain": "0 .1 1 .2 0" }] }""", "loud, not -25")]
    [InlineData("""{ "layers": [{ "play": "sine", "pitch": "90", "gain": "0 .1 1 .2 0" }] }""", "on a tablet")]
    [InlineData("""{ "kind": "touch", "layers": [{ "play": "sine", "gain": "0 .2 1 .1 0" }] }""", "ms late")]
    [InlineData("""{ "soft": 18000, "layers": [{ "play": "white", "gain": "0 .1 1 .1 0" }] }""", "hisses")]
    [InlineData("""{ "layers": [ }""", "JSON")]
    [InlineData("""{ "tempo": 0, "form": "A", "band": { "tune": { "play": "flute" } }, "sections": { "A": { "chords": "C | G", "tune": "C" } } }""", "\"tempo\"")]
    [InlineData("""{ "tempo": 80, "form": "A", "band": { "tune": { "play": "flute" } }, "sections": { "A": { "chords": "C:3 | G", "tune": "C" } } }""", "bar 1")]
    public void NamesThePlaceOfAMistake(string recipe, string told)
    {
        // The recipe stands on the second line of the text, which is where the "(2)" expected
        // below comes from.
        Write($$"""
            {
              "sound": {{recipe}} }
            """);
        // Exactly one complaint may come, so a mistake must not set off further ones.
        var mistake = Assert.Single(Build());
        Assert.Contains("family.jsonc(2)", mistake);
        Assert.Contains(told, mistake);
    }

    List<string> Build()
    {
        var build = new Build(folder.Content, folder.Output);
        build.Run(() => [new SoundBuilder()]);
        return [.. build.Mistakes.Lines()];
    }

    void Write(string text) => folder.Write("sounds/family.jsonc", text);
}
