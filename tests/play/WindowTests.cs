using System.Diagnostics;
using SkiaSharp;

namespace Wrenfold.Play.Tests;

public sealed class WindowTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1280, 800)]
    [InlineData(500, 900)]
    public void TheFirstSceneFillsAWindowOfAnySize(int width, int height)
    {
        var result = game.Play($"--for 1 --size {width}x{height} --picture last.png");
        Assert.True(result.Code == 0, result.Errors);

        using var picture = SKBitmap.Decode(Path.Combine(game.Folder, "last.png"));
        Assert.Equal((width, height), (picture.Width, picture.Height));
        Assert.InRange(picture.Pixels.Distinct().Count(), 50, int.MaxValue);
        // Something bright is everywhere: no corner is left out, and nothing is upside down, for the sky is on top.
        Assert.All([(1, 1), (width - 2, 1), (1, height - 2), (width - 2, height - 2)], at => Assert.True(picture.GetPixel(at.Item1, at.Item2).Green > 90));
    }

    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1280, 800)]
    public void NoDarkLineLiesAlongTheEdgeOfTheWindow(int width, int height)
    {
        var result = game.Play($"airport --for 3 --size {width}x{height} --picture last.png");
        Assert.True(result.Code == 0, result.Errors);
        using var picture = SKBitmap.Decode(Path.Combine(game.Folder, "last.png"));
        Assert.Equal(BrightnessOf(3), BrightnessOf(0), 10.0);

        double BrightnessOf(int row) => Enumerable.Range(0, width).Average(x => (int)picture.GetPixel(x, row).Green);
    }

    /// <summary>It is drawn in three pictures, 1280 points wide.</summary>
    [Theory]
    [InlineData("bakery --room ShopFront")]
    [InlineData("stores --room TruckSquare")]
    public void NoPaleLineRunsDownTheRoad(string room)
    {
        const int width = 1280, height = 800, toEachSide = 8;
        const double Road = 0xC6, Unseen = 2;
        const float point = height / 1080f;
        var result = game.Play($"{room} --for 9 --size {width}x{height} --picture last.png");
        Assert.True(result.Code == 0, result.Errors);
        using var picture = SKBitmap.Decode(Path.Combine(game.Folder, "last.png"));
        foreach (var side in (int[])[-1, 1])
        {
            // Between the kerb and the dashes.
            var (x, y) = ((int)(width / 2 + side * 640 * point), (int)(height - 170 * point));
            Assert.All(Enumerable.Range(x - toEachSide, 2 * toEachSide), at => Assert.Equal(Road, (double)picture.GetPixel(at, y).Green, Unseen));
        }
    }

    [Theory]
    [InlineData("--size huge", "size")]
    [InlineData("--size 100000x100000", "size")]
    [InlineData("--sound --for 2", "--sound needs a value")]
    [InlineData("--sise 3x3", "--sise")]
    [InlineData("--for", "--for")]
    [InlineData("--data /dev/null/here", "/dev/null/here")]
    [InlineData("museum --host --data a-folder-that-lies-so-deep-that-no-socket-finds-room-in-it-since-their-paths-are-short-on-every-system", "too long")]
    [InlineData("nowhere", "nowhere")]
    public void AWrongCommandLineIsExplained(string arguments, string expected) => AssertSentence(game.Play(arguments), expected);

    [Fact]
    public void WhoeverAsksForHelpIsToldTheOptions()
    {
        var result = game.Play("--help");
        Assert.Equal((0, ""), (result.Code, result.Errors));
        Assert.StartsWith("Usage: ./play [app]", result.Output);
    }

    [Fact]
    public void AMisspeltPlaceLeavesNoFolderBehind()
    {
        game.Play("../nowhere");
        Assert.Empty(Directory.EnumerateFileSystemEntries(game.Folder));
    }

    [Fact]
    public async Task WhoeverLosesTheScreenHasSaved()
    {
        if (!OperatingSystem.IsLinux()) return;
        using var desk = new Desk(game.Folder);
        var play = Task.Run(() => game.Play("home --room LivingRoom --for 50 --sound heard.wav", ("DISPLAY", desk.Name), ("WAYLAND_DISPLAY", null)));
        await game.HasWorld("heard.wav", play);
        desk.Break();
        await play;
        Assert.NotEmpty(Directory.GetFiles(game.Folder, "LivingRoom.roominfo", SearchOption.AllDirectories));
    }

    [Fact]
    public async Task OnTheWayToAnotherPlaceOneWindowChangesItsPicture()
    {
        if (!OperatingSystem.IsLinux()) return;
        using var desk = new Desk(game.Folder);
        using var before = new PlaceBefore();
        var window = SKRectI.Create(60, 40, 700, 500);
        before.TellWhereItStands(window);
        var play = Task.Run(() => game.Play($"home --travel --after {before.Handles}", ("DISPLAY", desk.Name), ("WAYLAND_DISPLAY", null)));
        while (!play.IsCompleted)
        {
            desk.Look();
            await Task.Delay(10);
        }
        Assert.Contains("arrival", (await play).Output);
        Assert.Equal(window, desk.Seen);
    }

    [Fact]
    public void WhoClosesTheWindowOnTheWayHasClosedTheGame()
    {
        using var before = new PlaceBefore();
        before.Close();
        var watch = Stopwatch.StartNew();
        var result = game.Play($"museum --for 30 --after {before.Handles}");
        Assert.True(result.Code == 0, result.Errors);
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 30);
    }

    [Fact]
    public void NoDisplayIsExplained() =>
        AssertSentence(game.Play("--for 1", ("DISPLAY", null), ("WAYLAND_DISPLAY", null)), "display");

    [Fact]
    public void OldGraphicsAreExplained() =>
        AssertSentence(game.Play("--for 1", ("MESA_GL_VERSION_OVERRIDE", "2.1"), ("LIBGL_ALWAYS_SOFTWARE", "1")), "OpenGL 3.3");

    [Theory]
    [InlineData("shaders/Sprite.glsl", null)]
    [InlineData("shaders/Sprite.glsl", "vec4 paint() { return nothing; }")]
    [InlineData("atlases/home/LivingRoom.atlas", null)]
    public void MissingOrDamagedContentIsExplained(string file, string? text)
    {
        var copy = Path.Combine(game.Folder, "program");
        Copy(Game.BuiltProgram, copy);
        Copy(Game.BuiltContent, Path.Combine(copy, "content"));
        var path = Path.Combine(copy, "content", file);
        if (text == null) File.Delete(path);
        else File.WriteAllText(path, text.PadRight((int)new FileInfo(path).Length));

        using var other = new Game { Program = copy };
        AssertSentence(other.Play("--for 30"), Path.GetFileNameWithoutExtension(file));
    }

    static void AssertSentence(Game.Result result, string expected)
    {
        Assert.NotEqual(0, result.Code);
        Assert.Contains(expected, result.Errors);
        Assert.DoesNotContain("   at ", result.Errors);
        Assert.Single(result.Errors.Trim().Split('\n'));
    }

    static void Copy(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var target = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
    }
}
