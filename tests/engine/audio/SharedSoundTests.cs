/*
 * Checks how sounds opened from a folder behave without being told. The constructor writes a short
 * knock and a ten-second radio tune as flat waves of 0.5, lists them and opens the folder as the
 * library. Some tests follow a source's place or the level that music gives way to. Others call
 * Listen, which records the mix to a file and reads it back as samples.
 */
namespace Wrenfold.Engine.Tests;

/// <summary>What sounds from a folder do by themselves: they vary, and tunes come before the music of a room.</summary>
public sealed class SharedSoundTests : IDisposable
{
    readonly Stage stage = new();
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public SharedSoundTests()
    {
        var all = new[] { new SoundEntry("knock", 4410, 1, RunsRound: false), new("radio", 441000, 1, RunsRound: true, IsTuned: true, Leads: true) };
        SoundEntry.WriteAll(Path.Combine(folder, SoundEntry.ListName), all);
        foreach (var entry in all)
        {
            // Each file is closed at the end of its round, before the library opens the folder.
            using var file = new WavWriter(Path.Combine(folder, SoundEntry.FileOf(entry.Name)), 1);
            file.Write([.. Enumerable.Repeat(0.5f, entry.Frames)]);
        }
        SoundLibrary.Open(folder);
    }

    public void Dispose()
    {
        // Clearing the output comes first, since a test that failed while listening may still be
        // writing a file in the folder.
        Sounds.Output = null;
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static SoundSource Play(string clip, SoundGroup? group = null)
    {
        var source = new SceneObject(clip).Add<SoundSource>();
        (source.Clip, source.Group, source.Loop) = (SoundLibrary.Find(clip), group, clip == "radio");
        source.Play();
        return source;
    }

    /// <summary>What is heard on the left meanwhile.</summary>
    float[] Listen(Action meanwhile)
    {
        var path = Path.Combine(folder, "mix.wav");
        Sounds.Output = new FileSoundOutput(path);
        meanwhile();
        // Ends the recording, so that the length read next is that of the whole file.
        Sounds.Output = null;
        // A frame takes four bytes, two for each side.
        var mix = new SoundEntry("mix", (int)(new FileInfo(path).Length - WavWriter.HeaderSize) / 4, 2, false);
        // The new list holds the mix alone, so knock and radio cannot be found after this. Play
        // what is needed inside the action.
        SoundEntry.WriteAll(Path.Combine(folder, SoundEntry.ListName), [mix]);
        SoundLibrary.Open(folder);
        var heard = new float[mix.Frames * 2];
        SoundLibrary.Find("mix")!.Read(heard, 0);
        // The sides alternate, left first, so the even places are the left one.
        return [.. heard.Where((_, i) => i % 2 == 0)];
    }

    [Fact]
    public void MusicGivesWayUntilTheLastTuneHasEndedHoweverItEnds()
    {
        Play("radio", new SoundGroup { GivesWay = true });
        stage.Wait(1);
        // The radio is a tune that leads, but in a group that gives way it does not push itself
        // down.
        Assert.Equal(1, Sounds.Way);
        var (first, second) = (Play("radio"), Play("radio"));
        stage.Wait(1);
        // 0.316 is about 10 dB down, and two tunes at once press no harder than one.
        Assert.Equal(0.316f, Sounds.Way, 3);
        first.Object.Remove();
        stage.Wait(6);
        Assert.Equal(0.316f, Sounds.Way, 3);
        // Removing one tune was not enough while the other played; hiding that one must end it as
        // well.
        second.Object.Active = false;
        stage.Wait(6);
        Assert.Equal(1, Sounds.Way);
    }

    [Fact]
    public void NoKnockIsLikeTheLastOne()
    {
        var heard = Listen(() =>
        {
            for (var i = 0; i < 8; i++)
            {
                Play("knock");
                // Eight frames are about 0.27 s and a knock lasts 0.1 s, so silence parts the
                // knocks.
                stage.Frames(8);
            }
        });

        // Each unbroken run above 0.2 is one knock, and its length shows the pitch it was played
        // at. This works because the wave is flat and never dips within a knock.
        var lengths = string.Concat(heard.Select(value => value > 0.2f ? '1' : '0')).Split('0', StringSplitOptions.RemoveEmptyEntries).Select(knock => knock.Length).ToList();
        Assert.Equal(8, lengths.Count);
        Assert.All(lengths, length => Assert.InRange(length, 4410 / 1.06, 4410 / 0.94));
        // Neighbours must differ by more than 100 frames, a little over 2 percent of 4410.
        Assert.All(lengths.Zip(lengths.Skip(1)), pair => Assert.NotInRange(pair.First - pair.Second, -100, 100));
    }

    [Fact]
    public void ALoopMayRestAfterTwoRounds()
    {
        var music = Play("radio");
        music.Rest = 5;
        // The tune lasts 10 s, so after 19 s it is 9 s into its second round. At 22 s it rests,
        // and at 26 s it is 1 s past the rest that ended at 25.
        stage.Wait(19);
        Assert.Equal(9, music.Place, 0.1f);
        stage.Wait(3);
        Assert.Equal(0, music.Place);
        stage.Wait(4);
        Assert.Equal(1, music.Place, 0.1f);
    }

    [Fact]
    public void ALoopThatIsHeardOnceDoesNotBreakOff()
    {
        var heard = Listen(() =>
        {
            Play("radio").Loop = false;
            stage.Wait(11);
        });
        // The flat wave of 0.5 would show a jump of that size if it were cut off.
        Assert.InRange(heard.Zip(heard.Skip(1)).Max(pair => Math.Abs(pair.First - pair.Second)), 0, 0.01f);
        var (begin, end) = (Array.FindIndex(heard, value => value != 0), Array.FindLastIndex(heard, value => value != 0));
        // Full level is reached within a fiftieth of a second, while a tenth before the end the
        // sound is already fading.
        Assert.Equal(0.5f, heard[begin + SoundClip.UsualRate / 50], 0.02f);
        Assert.InRange(heard[end - SoundClip.UsualRate / 10], 0.1f, 0.25f);
    }
}
