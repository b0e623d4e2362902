/*
 * Plays a clip of half a second through the shared WFSoundManager and checks when a controller is
 * given out again and that it comes back with fresh settings. The waits are reckoned from the
 * length of the clip, its delay and its pitch.
 */
namespace Wrenfold.Tests;

public sealed class SoundTests : IDisposable
{
    readonly Location location = new();
    readonly SoundClip clip = new("ding", SoundClip.UsualRate / 2, 1);

    static WFSoundManager Sounds => WFSoundManager.Instance!;

    public void Dispose() => location.Dispose();

    [Fact]
    public void AControllerIsHandedOutAgainOnlyWhenItsSoundIsOver()
    {
        var waiting = Sounds.Play(clip, delay: 0.5f)!;
        var playing = Sounds.Play(clip)!;
        var third = Sounds.Get(clip)!;
        Assert.Equal(3, new[] { waiting, playing, third }.Distinct().Count());
        // The delayed sound ends after 0.5 + 0.5 = 1 second, so after 1.2 its controller is free.
        location.stage.Wait(1.2f);
        Assert.Same(waiting, Sounds.Play(clip));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NothingOfALastSoundIsHeardInTheNext(bool fadesIn)
    {
        var thing = Location.Thing("toy", location.Middle());
        var first = Sounds.Play(clip, 0.5f, is3D: true, target: thing.Transform, distance: 7)!;
        first.Pitch = 2;
        first.LockZToCamera = true;
        if (fadesIn) first.FadeIn(10);
        else first.FadeOut(3);
        // At pitch 2 the clip is over after 0.25 seconds, while either fade would still be
        // running.
        location.stage.Wait(0.7f);

        var next = Sounds.Play(clip, 0.3f)!;
        Assert.Same(first, next);
        // A leftover pitch of 2 would have ended the sound by now; at 1 it has 0.1 seconds to go.
        location.stage.Wait(0.4f);
        Assert.Equal((0.3f, 1, false, 1, false), (next.Volume, next.Pitch, next.is3D, next.Distance, next.LockZToCamera));
        Assert.True(next.IsPlaying);
        Assert.Same(location.game.Object, next.Object.Parent);
    }
}
