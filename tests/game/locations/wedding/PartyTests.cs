/*
 * Plays discs at the party and checks what follows from them: the ball opens, the room's own music
 * goes silent and the voice of whoever stands on the stage is heard. The tests compare Voices, a
 * string of the audible song clips, with the clip expected for the disc and the singer, and an
 * empty string means that nobody sings. The others try things to throw, a dancing loudspeaker and
 * a wheelchair.
 */
using Wrenfold.Custom.Wedding;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>Music, lights, and everybody dances.</summary>
public sealed class PartyTests() : InPlace("wedding")
{
    /// <summary>
    /// The open flower itself is the sign: it is active only while the ball is out.
    /// </summary>
    static SceneObject Ball => The<Transform>("disco-flower/open").Object;

    static float MusicOfTheRoom => The<WFRoom>("Party").MusicVolume;

    static Vector2 Player => At("party-player/disc-place");

    /// <summary>The clips that can be heard, apart from the band.</summary>
    static string Voices => string.Join(' ', Scenes.All<WFAudioController>().Where(static one => one is { IsPlaying: true, Volume: > 0 }).Select(static one => one.Source!.Clip!.Name).Where(static name => name.StartsWith("song-", StringComparison.Ordinal) && name.Count('-') == 2));

    [Theory]
    [InlineData("WeddingGarden", 0.1f, "petals")]
    [InlineData("Party", 0.3f, "confetti-ball")]
    public void ATapOnWhatIsThrownAtAWeddingThrowsIt(string room, float view, string thing)
    {
        Open(room, view);
        stage.Wait(1);
        // A tap is enough here; the thing need not be dragged to throw its particles.
        finger.Tap(Thing(thing).WorldPosition).Rest(0.2f);
        Assert.True(Thing(thing).Object.FirstBelow<WFEInstantiateParticleSystem>()?.particleSys is { IsPlaying: true });
    }

    /// <summary>Its second picture has one foot in the air.</summary>
    [Theory, InlineData(0.2f), InlineData(0.5f)]
    public void ALoudspeakerThatIsStoppedStandsOnBothFeet(float after)
    {
        Open("Party", 0.3f);
        stage.Wait(1);
        var speaker = The<WFEClickObjectAnimation>("party-player/speaker-left");
        // Fixed before the first tap, since the loudspeaker changes its picture while it plays.
        var middle = MiddleOf(speaker);
        finger.Tap(middle).Rest(after);
        Assert.True(speaker.isPlaying);
        finger.Tap(middle).Rest(0.1f);
        // Stopped, it must show its first picture and hide the second, whichever of them the tap
        // happened to meet.
        Assert.Equal((false, true, false), (speaker.isPlaying, speaker.objects[0].Active, speaker.objects[1].Active));
    }

    [Fact]
    public void ADiscOpensTheBallAndWhoeverStandsOnTheStageSings()
    {
        Open("Party", 0.6f);
        stage.Wait(1);
        // Shut and silent at first, so what is found after the disc was put on is owed to the
        // disc.
        Assert.False(Ball.Active);
        Assert.Equal("", Voices);
        Carry(Thing("123_others_disk_yellow"), Player);
        Assert.True(Ball.Active);
        Assert.Equal(0, MusicOfTheRoom);
        // The whole string is compared, so a second voice at the same time would fail as well.
        Assert.Equal("song-sunny-girl", Voices);
        Go("Party", 1);
        // The singer is set down 1.5 lower, off the stage, and the voice must stop although the
        // disc goes on.
        Carry(Person("singer"), Person("singer").WorldPosition - new Vector2(0, 1.5f));
        Assert.Equal("", Voices);
        Carry(Person("ring-bearer"), At("daisy-stage/singer"));
        // The disc has not changed; only the voice follows the new person on the stage.
        Assert.Equal("song-sunny-boy", Voices);

        Open("Party", 0.5f);
        stage.Wait(1);
        // Disc and singer were left as they were, and both must take effect again without a touch.
        Assert.True(Ball.Active);
        Assert.Equal("song-sunny-boy", Voices);
        finger.Tap(At("party-player/stop")).Rest(1);
        Assert.False(Ball.Active);
        Assert.Equal("", Voices);
        Assert.Equal(1, MusicOfTheRoom);
        Carry(Thing("125_others_disk_blue"), Player);
        Assert.Equal("song-starry-boy", Voices);
        // The yellow disc is put on while the blue one still plays, and has to replace it without
        // the stop button.
        Carry(Thing("123_others_disk_yellow"), Player);
        Assert.Equal("song-sunny-boy", Voices);
    }

    [Fact]
    public void DiscsThatAreGivenBackLieSideBySide()
    {
        Open("Party", 0.5f);
        stage.Wait(1);
        WFDraggableObject[] discs = [Thing("123_others_disk_yellow"), Thing("125_others_disk_blue")];
        foreach (var disc in discs)
        {
            Carry(disc, Player);
            // The two seconds let the player give the disc back before the next one is put on.
            finger.Tap(At("party-player/stop")).Rest(2);
        }
        // Compares what is seen of the discs, so neither may cover a part of the other.
        Assert.False(discs[0].Physics.SeenBounds.Overlaps2D(discs[1].Physics.SeenBounds));
    }

    [Fact]
    public void TheWheelchairRollsOntoTheDanceFloorWithItsGuest()
    {
        Open("Party", 1);
        stage.Wait(1);
        // Kept as a value, because the drag moves the chair and the distance is measured from
        // here.
        var from = At("flower-wheelchair");
        Carry(Person("singer"), At("flower-wheelchair/seat"));
        finger.Drag(from + new Vector2(0, 0.2f), from + new Vector2(-1.5f, -0.1f)).Rest(1);
        Assert.Equal(from.X - 1.5f, At("flower-wheelchair").X, 0.1f);
        // The guest must still be in the seat, so the drag took hold of the chair and not of the
        // singer.
        Assert.Same(Person("singer").DraggableObject, The<WFSocket>("flower-wheelchair/seat").FirstChild);
    }
}
