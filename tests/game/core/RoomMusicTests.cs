/*
 * Plays planned pieces of music in rooms and checks how loud they are and how far they have got.
 * Room writes a plan that gives clips their stretch of the room from 0 to 1, and LevelOf reads the
 * result from the room's two sources. Enter goes through the camera, as a change of room decides
 * which music goes on and which one waits.
 */
namespace Wrenfold.Tests;

public sealed class RoomMusicTests : IDisposable
{
    readonly Location location = new();
    /// <summary>
    /// Ten seconds' worth of sound outlasts the waits below, so no piece reaches its end.
    /// </summary>
    readonly SoundClip day = Tune("day"), night = Tune("night"), dawn = Tune("dawn");

    static SoundClip Tune(string name) => new(name, 10 * SoundClip.UsualRate, 1);

    public void Dispose() => location.Dispose();

    WFRoom Room(string name, params (SoundClip Clip, float Start, float End)[] plan)
    {
        var room = location.rooms.ReturnReferencedRoom(name)!.room!;
        room.backgroundAudioInterpolation.soundData = [.. plan.Select(row => new WFRoom.BackgroundAudioInterpolation.AudioInterpolateData { clip = row.Clip, start = row.Start, end = row.End })];
        return room;
    }

    /// <summary>
    /// Either source may carry the clip, so both are summed, and one that is not playing counts as
    /// silent whatever its volume.
    /// </summary>
    static float LevelOf(WFRoom room, SoundClip clip) =>
        new[] { room.sourceOne, room.sourceTwo }.Where(source => source.Clip == clip && source.IsPlaying).Sum(source => source.Volume);

    /// <summary>
    /// The gap from 0.2 to 0.3 is the fade. At 0.28 it is 0.8 done, which leaves 0.2 for day. At
    /// 0.7, where two stretches touch, night still has the whole level.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 0)]
    [InlineData(0.25f, 0.5f, 0.5f, 0)]
    [InlineData(0.28f, 0.2f, 0.8f, 0)]
    [InlineData(0.5f, 0, 1, 0)]
    [InlineData(0.7f, 0, 1, 0)]
    [InlineData(1, 0, 0, 1)]
    public void OnePieceFadesIntoTheNextAlongARoom(float place, float first, float second, float third)
    {
        var room = Room("First", (day, 0, 0.2f), (night, 0.3f, 0.7f), (dawn, 0.7f, 1));
        room.UpdateBackgroundMusic(0);
        room.UpdateBackgroundMusic(place);
        Assert.Equal([first, second, third], new[] { day, night, dawn }.Select(clip => MathF.Round(LevelOf(room, clip), 3)));
        location.stage.Wait(2);
        room.UpdateBackgroundMusic(place);
        // A clip started again by the second update would stand near 0 instead of 2.
        Assert.All(new[] { room.sourceOne, room.sourceTwo }, source => Assert.True(source.Clip == null || source.Place > 1.9f));
    }

    [Fact]
    public void APieceGoesOnThroughADoorAndAnotherWaitsForTheReturn()
    {
        var (first, second, menu) = (Room("First", (day, 0, 1)), Room("Second", (day, 0, 1)), Room("MainMenu", (night, 0, 1)));
        Enter("First");
        location.stage.Wait(3);
        Enter("Second");
        Assert.Equal((0, 1), (LevelOf(first, day), LevelOf(second, day)));
        // Both rooms plan the same clip, so Second takes it up at the 3 seconds that First had
        // reached.
        Assert.InRange(second.sourceOne.Place, 3, 3.2f);
        Assert.False(first.sourceOne.IsPlaying);
        Assert.True(second.sourceOne.Rest > 0);
        Enter("MainMenu");
        location.stage.Wait(2);
        Assert.Equal((0, 1), (LevelOf(second, day), LevelOf(menu, night)));
        Enter("Second");
        // The 2 seconds in the menu are not added: the piece stood still and goes on from about 3.
        Assert.InRange(second.sourceOne.Place, 3, 3.3f);
    }

    void Enter(string room)
    {
        location.cameras.GoToRoom(room, 0.5f, 0);
        // One frame lets the rooms react to the change before anything is read.
        location.stage.Frames(1);
    }
}
