/*
 * Checks that SafeFile replaces a file whole or not at all, that a FileLock excludes a second one
 * in the same process, and when Preferences reach the disk. A Stage provides the folders, so it
 * has to exist before a path is built from them.
 */
namespace Wrenfold.Engine.Tests;

public class FilesTests
{
    [Fact]
    public void AWriteThatFailsLeavesTheOldFile()
    {
        using var stage = new Stage();
        var path = Path.Combine(Folders.Own, "world");
        SafeFile.Write(path, "old");
        Assert.Throws<InvalidOperationException>(() => SafeFile.Write(path, stream =>
        {
            // Two bytes are already written when it fails. The old text must remain, with no
            // second file beside it.
            stream.Write("ne"u8);
            throw new InvalidOperationException();
        }));
        Assert.Equal("old", File.ReadAllText(path));
        Assert.Equal([path], Directory.GetFiles(Folders.Own));
    }

    [Fact]
    public void AWriteThatComesInBetweenLeavesTheFirstOneWhole()
    {
        using var stage = new Stage();
        var path = Path.Combine(Folders.Own, "world");
        SafeFile.Write(path, stream =>
        {
            stream.Write("first"u8);
            // The outer write is still open here, so the inner one is refused, and the outer one
            // then ends as usual.
            Assert.Throws<IOException>(() => SafeFile.Write(path, "second"));
        });
        Assert.Equal("first", File.ReadAllText(path));
    }

    [Fact]
    public void ALockKeepsOutASecondOneOfTheSameProcess()
    {
        using var stage = new Stage();
        var path = Path.Combine(Folders.Shared, "lock");
        using FileLock first = new(path), second = new(path);
        Assert.True(first.TryTake());
        // Whoever holds the lock may take it again. This isn't counted: one Free below is enough
        // for the other.
        Assert.True(first.TryTake());
        Assert.False(second.TryTake());
        first.Free();
        Assert.True(second.TryTake());
    }

    /// <summary>
    /// A plain name has no folder in it, doesn't lead upwards and isn't empty.
    /// </summary>
    [Theory]
    [InlineData("room 1.data", true)]
    [InlineData("..", false)]
    [InlineData("a/b", false)]
    [InlineData("", false)]
    public void ANameFromElsewhereStaysInItsFolder(string name, bool isPlain) => Assert.Equal(isPlain, SafeFile.IsPlainName(name));

    [Fact]
    public void PreferencesAreKeptWhenTheAppGoesToTheBackground()
    {
        using var stage = new Stage();
        Preferences.Set("topScore", 12);
        Preferences.Set("language", "Czech");
        Preferences.Set("volume", 0.3f);
        World.Pause(true);
        Preferences.Set("topScore", 13);
        // Drops what is in memory. The 13 was set after the pause had saved, so reading gives the
        // 12 from the disk.
        Preferences.Forget();
        Assert.Equal((12, "Czech", 0.3f), (Preferences.Int("topScore"), Preferences.Text("language"), Preferences.Float("volume")));
        Preferences.Delete("language");
        Assert.False(Preferences.Has("language"));
        Assert.Equal("English", Preferences.Text("language", "English"));
    }
}
