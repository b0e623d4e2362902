/*
 * Plays clips on a SoundSource without a device, where time goes on as the Stage runs its frames,
 * thirty to a second. The constructor gives the source a clip of one second; the tests then play,
 * change or hide it and count frames up to its end. The stage field is set before the source's
 * scene object is made, and Dispose ends it after each test.
 */
namespace Wrenfold.Engine.Tests;

/// <summary>Without a device, sounds keep their time by the frames of the game.</summary>
public sealed class SoundSourceTests : IDisposable
{
    readonly Stage stage = new();
    readonly SoundSource source = new SceneObject("Bell").Add<SoundSource>();

    public SoundSourceTests() => source.Clip = ClipOf(1);

    /// <summary>
    /// One second is 30 frames at pitch 1, divided by the pitch, with the delay added. A delay of
    /// 0.01 is 0.3 frames, so the sound ends within the 31st.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 30)]
    [InlineData(2, 0, 15)]
    [InlineData(0.5f, 0, 60)]
    [InlineData(1, 0.5f, 45)]
    [InlineData(1, 0.01f, 31)]
    public void PlaysAsLongAsItsClip(float pitch, float delay, int frames)
    {
        source.Pitch = pitch;
        source.Play(delay);
        stage.Frames(frames - 1);
        Assert.True(source.IsPlaying);
        stage.Frames(1);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void PlayBeginsAgainAndResumeGoesOn()
    {
        source.Play();
        stage.Frames(15);
        source.Play();
        Assert.Equal(0, source.Place);
        stage.Frames(15);
        // The 60 frames of the pause don't count: half of the clip is left, which takes 14 frames
        // and one more.
        source.Pause();
        stage.Frames(60);
        Assert.False(source.IsPlaying);
        Assert.Equal(0.5f, source.Place, 4);
        source.Resume();
        stage.Frames(14);
        Assert.True(source.IsPlaying);
        stage.Frames(1);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void ChangesWhileItPlaysKeepItsPlace()
    {
        source.Loop = true;
        source.Play();
        // 45 frames are 1.5 rounds of the clip, so its place is 0.5. At half pitch 30 frames add
        // 0.5, and the last second of the longer clip takes 60.
        stage.Frames(45);
        source.Volume = 0;
        source.IsMuted = true;
        source.Pitch = 0.5f;
        source.Clip = ClipOf(2);
        Assert.Equal(0.5f, source.Place, 4);
        stage.Frames(30);
        Assert.Equal(1, source.Place, 4);
        source.Loop = false;
        stage.Frames(59);
        Assert.True(source.IsPlaying);
        stage.Frames(1);
        Assert.False(source.IsPlaying);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void HidingEndsIt(bool playsWhenShown)
    {
        source.PlaysWhenShown = playsWhenShown;
        source.Play();
        stage.Frames(10);
        source.Object.Active = false;
        // Playing while hidden must not be remembered: only PlaysWhenShown starts it again, from
        // 0.
        source.Play();
        Assert.False(source.IsPlaying);
        source.Object.Active = true;
        Assert.Equal(playsWhenShown, source.IsPlaying);
        Assert.Equal(0, source.Place);
    }

    [Fact]
    public void NothingPlaysWithoutAClip()
    {
        source.Loop = true;
        source.Clip = null;
        source.Play();
        Assert.False(source.IsPlaying);
        // A clip without samples counts as none, even with Loop on.
        source.Clip = ClipOf(0);
        source.Play();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void WhatHasEndedIsHeardAgainOnlyWhenItIsPlayed()
    {
        source.Play();
        stage.Wait(2);
        source.Loop = true;
        Assert.False(source.IsPlaying);
        source.Loop = false;
        source.Clip = ClipOf(5);
        Assert.False(source.IsPlaying);
        source.Place = 0;
        Assert.False(source.IsPlaying);
        source.Play();
        Assert.True(source.IsPlaying);
    }

    public void Dispose() => stage.Dispose();

    static SoundClip ClipOf(int seconds) => new("tone", seconds * 44100, 1);
}
