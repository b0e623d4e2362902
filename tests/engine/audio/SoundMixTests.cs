/*
 * Checks the mixer by the samples it gives out. An Ear stands in as the output and draws chunks at
 * the end of each frame, so its lists grow only while the stage runs. Most tests play sines from
 * Tone, whose peak gives the loudness and whose steepest step betrays a click, a seam or clipping.
 * The last tests swap the Ear for a file, a device or an output that keeps nothing.
 */
namespace Wrenfold.Engine.Tests;

public sealed class SoundMixTests : IDisposable
{
    const int Rate = SoundClip.UsualRate;

    /// <summary>Keeps the mix, each side for itself.</summary>
    sealed class Ear : SoundOutput
    {
        public readonly List<float> Left = [], Right = [];

        protected internal override void FrameEnded()
        {
            for (var i = 0; i < 12; i++)
            {
                var chunk = Mixer.Next();
                // The sides alternate in a chunk, so each pass takes one frame.
                for (var k = 0; k < chunk.Length; k += 2)
                {
                    Left.Add(chunk[k]);
                    Right.Add(chunk[k + 1]);
                }
            }
        }

        public override void Dispose() { }
    }

    readonly Stage stage = new();
    readonly Ear ear = new();

    public SoundMixTests() => Sounds.Output = ear;

    [Fact]
    public void AClipIsHeardAsItIs()
    {
        float[] values = [0.5f, -0.25f, 0.125f, 0.5f, 0, -0.5f];
        var clip = new SoundClip("three steps", 3, 2);
        clip.Write(values, 0);
        Play(clip).Volume = 0.5f;
        stage.Frames(1);
        // The clip may begin a little into the mix, so its first sound is looked for. This needs a
        // first left value other than 0.
        var start = ear.Left.FindIndex(value => value != 0);
        Assert.InRange(start, 0, 256);
        for (var i = 0; i < 3; i++)
        {
            Assert.Equal(values[2 * i] / 2, ear.Left[start + i], tolerance: 0.0001f);
            Assert.Equal(values[2 * i + 1] / 2, ear.Right[start + i], tolerance: 0.0001f);
        }
    }

    [Theory]
    [InlineData(1, 441)]
    [InlineData(2, 882)]
    [InlineData(0.7f, 308.7f)]
    public void ALoopHasNoSeamAtAnyPitch(float pitch, float hz)
    {
        var source = Play(Tone(441, 1000), loop: true);
        source.Pitch = pitch;
        stage.Frames(60);
        var heard = ear.Left.Skip(1000).ToArray();
        // The steepest step of a sine is its level times a full turn times hz / Rate, here about
        // 0.031 for 441 Hz, with 5 percent to spare. A jump where the loop closes would exceed it.
        Assert.InRange(SteepestStep(heard), 0, 0.5f * MathF.Tau * hz / Rate * 1.05f);
        // A sine rises through zero once a turn, so this counts turns and shows lost or doubled
        // pieces.
        var rises = heard.Zip(heard.Skip(1)).Count(pair => pair is { First: <= 0, Second: > 0 });
        Assert.InRange(rises, hz * heard.Length / Rate - 2, hz * heard.Length / Rate + 2);
    }

    /// <summary>
    /// The linear fall runs from 2 to 10, so at 6 half is left. The other gives 2 / 8 = 0.25 at 8
    /// and stays at 2 / 10 = 0.2 beyond 10. With Placed at 0, distance does not count.
    /// </summary>
    [Theory]
    [InlineData(SoundFalloff.Linear, 1, 0, 1)]
    [InlineData(SoundFalloff.Linear, 1, 2, 1)]
    [InlineData(SoundFalloff.Linear, 1, 6, 0.5f)]
    [InlineData(SoundFalloff.Linear, 1, 10, 0)]
    [InlineData(SoundFalloff.Linear, 0, 10, 1)]
    [InlineData(SoundFalloff.Logarithmic, 1, 8, 0.25f)]
    [InlineData(SoundFalloff.Logarithmic, 1, 100, 0.2f)]
    public void DistanceMakesQuiet(SoundFalloff falloff, float placed, float distance, float level)
    {
        new SceneObject("Camera").Add<SoundListener>();
        var source = Play(Tone(441, 1000), loop: true);
        (source.Falloff, source.Placed, source.LeastDistance, source.GreatestDistance) = (falloff, placed, 2, 10);
        // The depth of 50 must not count as distance, and straight up favours neither side.
        source.Transform.Position = new(0, distance, 50);
        stage.Frames(10);
        Assert.Equal(level * 0.5f, ear.Left.Skip(5000).Max(), tolerance: 0.001f);
    }

    [Fact]
    public void WhatIsOnTheRightIsHeardThereALittleMore()
    {
        new SceneObject("Camera").Add<SoundListener>();
        // A least distance of 20 keeps the source at 8 at full level, so only the side can make a
        // difference.
        var source = Play(Tone(441, 1000), loop: true);
        (source.Placed, source.LeastDistance) = (1, 20);
        source.Transform.Position = new(8, 0, 0);
        stage.Frames(10);
        Assert.InRange(ear.Left.Max() / ear.Right.Max(), 0.4f, 0.8f);
    }

    [Fact]
    public void LoopsBegunInOneFrameStayInStep()
    {
        var tone = Tone(441, 1000);
        // The same tone upside down cancels the first, but only if both stand at the same place.
        var against = Tone(441, 1000, -0.5f);
        Play(tone, loop: true);
        var silent = Play(against, loop: true);
        // A muted loop must run on unheard, or it would be out of step when it is turned up again.
        silent.Volume = 0;
        stage.Frames(40);
        silent.Volume = 1;
        stage.Frames(10);
        Assert.InRange(ear.Left.TakeLast(5000).Max(), 0, 0.001f);
    }

    /// <summary>
    /// A second start in the same frame or the next adds nothing, while three frames later the
    /// levels add up to 0.9.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(1, 0.5f)]
    [InlineData(3, 1)]
    public void TheSameSoundTwiceAtOnceIsNoLouder(int framesLater, float level)
    {
        // Some whole turns a frame, so that both would add up in full.
        var tone = Tone(441, 30000, level: 0.45f);
        Play(tone);
        stage.Frames(framesLater);
        Play(tone);
        stage.Frames(3);
        Assert.Equal(level * 0.9f, ear.Left.Max(), tolerance: 0.05f);
    }

    [Fact]
    public void ALoopComesAndGoesSoftly()
    {
        var source = Play(Tone(441, 1000), loop: true);
        stage.Frames(10);
        // The first twentieth of a second stays at or below half of the final peak, which shows
        // the loop fading in.
        Assert.InRange(ear.Left.Take(Rate / 20).Max(), 0.05f, 0.25f);
        Assert.Equal(0.5f, ear.Left.Max(), tolerance: 0.01f);
        source.Stop();
        var stopped = ear.Left.Count;
        stage.Frames(12);
        // A tenth of a second after Stop the fade is still under way; twelve frames are enough to
        // end it.
        Assert.InRange(ear.Left.Skip(stopped + Rate / 10).Max(), 0.2f, 0.4f);
        Assert.Equal(0, ear.Left[^1]);
    }

    [Fact]
    public void ASourceWithoutAGroupBelongsToTheUsualOne()
    {
        Sounds.UsualGroup = new() { Volume = 0.5f };
        Play(Tone(441, 1000), loop: true);
        var loud = Play(Tone(441, 1000, level: 0.1f), loop: true);
        loud.Group = new();
        stage.Frames(20);
        // The usual group halves 0.5 to 0.25, and the other tone adds its 0.1 in full. The peaks
        // coincide because both loops begin in one frame.
        Assert.Equal(0.35f, ear.Left.Max(), tolerance: 0.01f);
    }

    [Fact]
    public void ASourceTakesOverWithoutABreak()
    {
        var (first, second) = (Play(Tone(441, 1000), loop: true), new SceneObject("heir").Add<SoundSource>());
        stage.Frames(20);
        second.TakeOver(first);
        stage.Frames(20);
        Assert.Equal((false, true), (first.IsPlaying, second.IsPlaying));
        // The first fifth of a second is left out, and the limit is that of one tone at 0.5. Both
        // a gap and a doubled tone would be steeper.
        Assert.InRange(SteepestStep(ear.Left.Skip(Rate / 5)), 0, 0.5f * MathF.Tau * 441 / Rate * 1.05f);
        Assert.Equal(0.5f, ear.Left.TakeLast(Rate / 5).Max(), tolerance: 0.01f);
        second.Stop();
        stage.Frames(15);
        Assert.Equal(0, ear.Left[^1]);
    }

    [Fact]
    public void ManyLoudSoundsAreTurnedDownAndNotCutOff()
    {
        // Unchecked, twelve tones in step would add up to a peak of 6.
        for (var i = 0; i < 12; i++) Play(Tone(441, 1000), loop: true);
        stage.Frames(30);
        Assert.InRange(ear.Left.Max(), 0.9f, 1);
        // A tone that is cut off is steeper than one that is only quieter.
        Assert.InRange(SteepestStep(ear.Left.Skip(5000)), 0, MathF.Tau * 441 / Rate * 1.05f);
    }

    [Fact]
    public void StoppingOrJumpingDoesNotClick()
    {
        var source = Play(Tone(100, 44100));
        stage.Frames(5);
        // This is 50.25 turns into the tone, where the sine is at its peak, so a bare jump could
        // show as a large step.
        source.Place = 0.5025f;
        stage.Frames(5);
        source.Stop();
        stage.Frames(5);
        // The tone's own steepest step is about 0.007, which leaves some room for the blending.
        Assert.InRange(SteepestStep(ear.Left), 0, 0.02f);
        Assert.Equal(0, ear.Left[^1]);
    }

    [Fact]
    public void ARunOfTheGameCanBeWrittenToAFile()
    {
        var path = Path.GetTempFileName();
        Sounds.Output = new FileSoundOutput(path);
        Play(Tone(441, 1000), loop: true);
        stage.Frames(30);
        // Ends the file before its length is read and before it is deleted.
        Sounds.Output = null;
        // Thirty frames are one second, and up to 128 samples may be missing.
        Assert.InRange((new FileInfo(path).Length - WavWriter.HeaderSize) / 4, Rate - 128, Rate);
        File.Delete(path);
    }

    [Fact]
    public void ADeviceTakesTheMixByItself()
    {
        // The hint must be set before the device is opened; the dummy driver needs no sound
        // hardware.
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        var device = DeviceSoundOutput.Open();
        Assert.NotNull(device);
        Sounds.Output = device;
        Play(Tone(441, 10_000));
        stage.Frames(1);
        Assert.Equal(1, device.Mixer.Heard);
        // The test draws no chunk itself, so the sound can only end if the device takes the mix on
        // its own.
        stage.WaitOutside(() => device.Mixer.Heard == 0);
        Sounds.Output = null;
    }

    [Fact]
    public void ASteadyMixTakesNoMemory()
    {
        for (var i = 0; i < 20; i++) Play(Tone(441, 1000), loop: true).Pitch = 1.1f;
        // The Ear's growing lists would be counted as memory, so an output that keeps nothing
        // takes its place.
        Sounds.Output = new Deaf();
        stage.Frames(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 30; i++) Sounds.Step();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    sealed class Deaf : SoundOutput
    {
        protected internal override void FrameEnded() => Mixer.Next();

        public override void Dispose() { }
    }

    public void Dispose()
    {
        Sounds.Output = null;
        stage.Dispose();
    }

    static SoundSource Play(SoundClip clip, bool loop = false)
    {
        var source = new SceneObject(clip.Name).Add<SoundSource>();
        (source.Clip, source.Loop) = (clip, loop);
        source.Play();
        return source;
    }

    /// <summary>A sine of whole turns, so that it runs round.</summary>
    static SoundClip Tone(int hz, int frames, float level = 0.5f)
    {
        var clip = new SoundClip("tone", frames, 1);
        // The turns are whole where hz * frames is a multiple of Rate: 441 * 1000 / 44100 = 10. A
        // turn of 441 Hz takes 100 samples, so one falls on the peak and Max gives the level.
        clip.Write([.. Enumerable.Range(0, frames).Select(i => level * MathF.Sin(MathF.Tau * hz * i / Rate))], 0);
        return clip;
    }

    /// <summary>
    /// Needs at least two values, as Max throws when there is no pair.
    /// </summary>
    static float SteepestStep(IEnumerable<float> heard) => heard.Zip(heard.Skip(1)).Max(pair => Math.Abs(pair.First - pair.Second));
}
