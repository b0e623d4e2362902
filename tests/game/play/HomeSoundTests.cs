namespace Wrenfold.Tests;

/// <summary>What a child hears on the way into the house.</summary>
public sealed class HomeSoundTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static SoundSource? Heard(string clip) => Scenes.All<SoundSource>().FirstOrDefault(source => source.IsPlaying && source.Clip!.Name == clip && source.Volume > 0);

    static SoundSource MusicOf(string room) => WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.room!.sourceOne;

    [Fact]
    public void MusicDoorsAndWhatIsPutDown()
    {
        var finger = stage.Finger();
        Places.Open(stage);
        stage.WaitUntil(() => MusicOf("MainMenu").IsPlaying, atMost: 4);
        Assert.Null(Heard("music-start"));

        var cameras = WFCameraManager.Instance!;
        var living = WFGeneralGameManager.Instance!.ReturnReferencedRoom("LivingRoom")!;
        cameras.GoToRoom("LivingRoom", 1, 0);
        stage.Wait(3);
        var place = MusicOf("LivingRoom").Place;
        var door = living.room!.Object.AllBelow<WFRoomNavigator>().Find(way => way.goToRoom?.RoomName == "ChildrenRoom")!;
        finger.Tap(MiddleOf(door));
        stage.Frames(3);
        Assert.Equal("ChildrenRoom", cameras.currentRoom!.RoomName);
        Assert.Equal(0, Heard("door-open")!.Placed);
        Assert.InRange(MusicOf("ChildrenRoom").Place, place, place + 0.5f);

        cameras.GoToRoom("LivingRoom", 0.5f, 0);
        // By then the second tap of a small child is over.
        stage.Wait(0.5f);
        Places.ClearFloors();
        var ball = Places.Thing("soccer-ball", WFCameraBounds.Instance!.WorldPosition);
        cameras.GoToRoom("LivingRoom", living.ShareOf(ball.WorldPositionX), 0);
        stage.Frames(2);
        finger.Down(MiddleOf(ball)).Rest(0.35f).Move(new(ball.WorldPositionX + 1, 0.9f)).Rest(0.3f);
        Assert.Null(Heard("drop-ball"));
        finger.Up();
        // It may fall past somebody who would hide it.
        stage.WaitUntil(static () => Heard("drop-ball") != null, atMost: 1);
    }
}
