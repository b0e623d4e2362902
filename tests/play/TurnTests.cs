namespace Wrenfold.Play.Tests;

/// <summary>One place on one folder: whoever starts it again finds one window, and all that was played.</summary>
public sealed class TurnTests : IDisposable
{
    /// <summary>Longer than anybody waits for a window to end.</summary>
    const string ForLong = "--for 1000";

    readonly Game game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public async Task AForgottenWindowSavesAndEndsBeforeTheSamePlaceOpensAgain()
    {
        var forgotten = Task.Run(() => game.Play($"home --room LivingRoom --sound heard.wav {ForLong}"));
        await game.HasWorld("heard.wav", forgotten);
        Assert.Empty(Saved("LivingRoom"));
        var next = Task.Run(() => game.Play("home --sound next.wav --for 1"));
        Assert.Equal((0, ""), Told(await forgotten));
        Assert.NotEmpty(Saved("LivingRoom"));
        Assert.Equal((0, ""), Told(await next));
    }

    [Fact]
    public async Task OfManyImpatientStartsTheLastOneStays()
    {
        var starts = Enumerable.Range(0, 5).Select(number => Task.Run(() => game.Play($"home --sound {number}.wav {ForLong}"))).ToList();
        var ended = new List<Game.Result>();
        while (starts.Count > 1)
        {
            var first = await Task.WhenAny(starts);
            starts.Remove(first);
            ended.Add(await first);
        }
        await Task.Delay(TimeSpan.FromSeconds(3));
        Assert.False(starts[0].IsCompleted);
        ended.Add(game.Play("home --sound last.wav --for 1"));
        ended.Add(await starts[0]);
        Assert.All(ended, static end => Assert.Equal((0, ""), Told(end)));
    }

    [Fact]
    public void AWorldThatBeginsAnewEachTimeLeavesNothingBehind()
    {
        var folder = Directory.CreateDirectory(Path.Combine(game.Folder, "temporary")).FullName;
        Assert.Equal((0, ""), Told(game.Play("home --fresh --sound heard.wav --for 4", ("TMPDIR", folder))));
        Assert.Empty(Directory.GetFileSystemEntries(folder, "wrenfold-*"));
    }

    string[] Saved(string room) => Directory.GetFiles(game.Folder, room + ".roominfo", SearchOption.AllDirectories);

    static (int, string) Told(Game.Result result) => (result.Code, result.Errors);
}
