/*
 * Follows a film player from preparing through playing and pausing to the end of its film, and
 * through the ways in which it never gets there. The constructor gives it a film of one second, 30
 * frames, and collects its events in heard. The tests then steer the player, run frames and
 * compare events and state.
 */
namespace Wrenfold.Engine.Tests;

public sealed class FilmPlayerTests : IDisposable
{
    readonly Stage stage = new();
    readonly FilmPlayer player = new SceneObject("Television").Add<FilmPlayer>();
    readonly List<string> heard = [];

    public FilmPlayerTests()
    {
        player.Clip = new("short", 1, Color.White);
        player.Prepared += _ => heard.Add("prepared");
        player.Ended += _ => heard.Add("ended");
        player.Failed += (_, reason) => heard.Add(reason);
    }

    [Fact]
    public void PlaysToItsEndOnceItIsPrepared()
    {
        player.Play();
        // Play merely begins the preparing here; the film runs from the next frame on.
        Assert.False(player.IsPlaying);
        stage.Frames(1);
        Assert.True(player.IsPlaying);
        stage.Frames(10);
        player.Pause();
        stage.Frames(50);
        player.Play();
        // Ten frames of 30 have been played, and the 50 frames of the pause do not count.
        Assert.Equal(1 / 3f, player.Place, 4);
        // 10 + 19 = 29 frames, one short of the end.
        stage.Frames(19);
        Assert.Equal(["prepared"], heard);
        stage.Frames(1);
        Assert.Equal(["prepared", "ended"], heard);
        Assert.False(player.IsPlaying);
        player.Play();
        // Playing again after the end starts from the beginning.
        Assert.Equal(0, player.Place);
    }

    [Theory]
    [InlineData("stop")]
    [InlineData("hide")]
    [InlineData("change")]
    public void PreparingCanBeCalledOff(string how)
    {
        player.Play();
        if (how == "stop") player.Stop();
        if (how == "hide") player.Object.Active = false;
        if (how == "change") player.Clip = null;
        // One frame would have been enough to prepare, so silence after five means it was called
        // off.
        stage.Frames(5);
        Assert.Empty(heard);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void WithoutAFilmItFails()
    {
        player.Clip = null;
        player.Prepare();
        stage.Frames(2);
        Assert.Equal(["there is no film"], heard);
        Assert.False(player.IsPrepared);
    }

    public void Dispose() => stage.Dispose();
}
