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
        location.stage.Wait(0.7f);

        var next = Sounds.Play(clip, 0.3f)!;
        Assert.Same(first, next);
        location.stage.Wait(0.4f);
        Assert.Equal((0.3f, 1, false, 1, false), (next.Volume, next.Pitch, next.is3D, next.Distance, next.LockZToCamera));
        Assert.True(next.IsPlaying);
        Assert.Same(location.game.Object, next.Object.Parent);
    }

    [Theory]
    [InlineData("play")]
    [InlineData("stop")]
    [InlineData("hide")]
    [InlineData("fade in")]
    [InlineData("fade out")]
    public void AFadeThatIsCutOffGivesTheVolumeBack(string cut)
    {
        var breath = Sounds.AllocForCustomUse(clip, true)!;
        (breath.Loop, breath.Volume) = (true, 0.6f);
        breath.FadeOut();
        location.stage.Wait(0.3f);
        Assert.InRange(breath.Volume, 0.2f, 0.4f);
        switch (cut)
        {
            case "play": breath.Play(); break;
            case "stop": breath.Stop(); break;
            case "hide": breath.Object.Active = false; break;
            case "fade in": breath.FadeIn(); break;
            case "fade out": breath.FadeOut(); break;
        }
        location.stage.Wait(1.1f);
        breath.Play();
        location.stage.Wait(1.1f);
        Assert.Equal((0.6f, true), (breath.Volume, breath.IsPlaying));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnOwnSoundEndsWithItsOwner(bool positional)
    {
        var thing = Location.Thing("radio", location.Middle());
        var sound = new OwnedSound(thing, clip, loop: true, positional);
        sound.Play();
        location.stage.Frames(1);
        var controller = sound.Controller!;
        Assert.True(sound.Playing);
        thing.Object.Remove();
        location.stage.Frames(2);
        Assert.Null(controller.Live());
    }

    [Fact]
    public void AnOwnSoundRisesFromSilenceAndIsNotWokenToDieDown()
    {
        var rain = new OwnedSound(Location.Thing("cloud", location.Middle()), clip, loop: true);
        rain.FadeTo(true);
        location.stage.Wait(0.3f);
        Assert.InRange(rain.Controller!.Volume, 0.2f, 0.4f);
        rain.FadeTo(false);
        location.stage.Wait(1.2f);
        Assert.False(rain.Playing);
        rain.FadeTo(false);
        Assert.False(rain.Playing);
    }
}
