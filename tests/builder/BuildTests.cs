using Wrenfold.Engine;

namespace Wrenfold.Builder.Tests;

public sealed class BuildTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly List<string> made = [];

    public void Dispose() => folder.Dispose();

    /// <summary>Copies texts, and finds fault with the word "bad".</summary>
    sealed class Texts(List<string> made) : IBuilder
    {
        public void Run(Build build)
        {
            foreach (var file in build.Files("texts", "*.txt"))
                build.Make($"texts/{Path.GetFileName(file)}", new Inputs().File(file), making =>
                {
                    made.Add(Path.GetFileName(file));
                    making.Use("home", File.ReadAllText(file), new("texts", 1));
                    if (File.ReadAllText(file) == "bad") making.Mistake(new("texts", 7, "word"), "no good word", "bat");
                    File.Copy(file, making.File);
                });
        }
    }

    Build Run()
    {
        made.Clear();
        var build = new Build(folder.Content, folder.Output);
        build.Run(() => [new Texts(made)]);
        return build;
    }

    [Fact]
    public void OnlyWhatChangedIsMadeAgain()
    {
        folder.Write("texts/a.txt", "ant");
        folder.Write("texts/b.txt", "bee");
        Run();
        Assert.Equal(["a.txt", "b.txt"], made);

        var built = new Build(folder.Content, folder.Output);
        Assert.True(built.Run(() => throw new InvalidOperationException("Nothing changed, so no builder is needed.")));

        folder.Write("texts/b.txt", "bear");
        var uses = Run().Uses;
        Assert.Equal(["b.txt"], made);
        Assert.Equal(["ant", "bear"], uses.Select(use => use.Drawing).Order());

        File.Delete(Path.Combine(folder.Output, "texts/a.txt"));
        Run();
        Assert.Equal(["a.txt"], made);

        File.WriteAllText(Path.Combine(folder.Output, "texts/b.txt"), "be");
        Assert.Throws<InvalidDataException>(() => ContentList.Check(folder.Output));
        Run();
        Assert.Equal(["b.txt"], made);
        ContentList.Check(folder.Output);

        File.Delete(Path.Combine(folder.Content, "texts/a.txt"));
        Run();
        Assert.Equal(["b.txt"], Directory.GetFiles(folder.Output, "*.txt", SearchOption.AllDirectories).Select(Path.GetFileName));
    }

    /// <summary>Half a record, as a full disk would leave it, would be the end of every later build.</summary>
    [Fact]
    public void WhatIsRememberedIsReplacedAsAWhole()
    {
        folder.Write("texts/a.txt", "ant");
        Run();
        var record = Path.Combine(folder.Output, ".cache/made");
        var before = File.ReadAllText(record);
        using var old = new StreamReader(record);
        folder.Write("texts/b.txt", "bee");
        Run();
        Assert.Equal(before, old.ReadToEnd());
        Assert.NotEqual(before, File.ReadAllText(record));
    }

    [Fact]
    public void AllMistakesComeAtOnceAndAgainUntilTheyAreMended()
    {
        folder.Write("texts/a.txt", "bad");
        folder.Write("texts/b.txt", "bee");
        for (var run = 0; run < 2; run++)
            Assert.Equal(["texts(7): word: no good word; did you mean \"bat\"?"], Run().Mistakes.Lines());
        Assert.Equal(["a.txt"], made);
        Assert.False(File.Exists(Path.Combine(folder.Output, "texts/a.txt")));

        folder.Write("texts/a.txt", "good");
        Assert.Empty(Run().Mistakes.Lines());
    }

    [Theory]
    [InlineData("set/teddy-baer", "set/teddy-bear")]
    [InlineData("teddy", "set/teddy-bear")]
    [InlineData("Set/Kite", "set/kite")]
    [InlineData("set/aeroplane", null)]
    public void TheNearestNameIsSuggested(string wrong, string? nearest) =>
        Assert.Equal(nearest, Nearest.To(wrong, ["set/kite", "set/teddy-bear", "set/teapot"]));
}
