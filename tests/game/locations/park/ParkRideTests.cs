/*
 * Tries the rides that carry people, the signs between them and the cannon beside the surf. Rides
 * are judged by how far the train or the rider has moved from a place noted before the tap. The
 * tests that go over several days close the game once during the ride and otherwise after it, and
 * expect riders in their seats and everything back at its start. Riders are looked up again after
 * each Open.
 */
namespace Wrenfold.Tests;

public sealed class ParkRideTests() : InPlace("park")
{
    static WFSocket Seat(string path) => The<WFSocket>(path);

    static float Train => At("train/head").X;

    [Fact]
    public void ATrainComesBackWithItsRidersAlsoAfterANight()
    {
        Open("Surf", 1);
        var home = Train;
        for (var day = 0; day < 3; day++)
        {
            // Only the first day seats her. On the later days she must still be there from the day
            // before.
            if (day == 0) BringIn(Person("granny-at-the-fair"), Seat("train/seat-2/seat").WorldPosition + new Vector2(0, 0.3f));
            var rider = Person("granny-at-the-fair");
            Assert.Equal("seat", rider.DraggableObject.CurrentSocketParent?.Name);
            finger.Tap(At("train/head/ear"));
            stage.Wait(4);
            Assert.True(Math.Abs(Train - home) > 5);
            Assert.False(rider.IsInMenu());
            // Closed on its way on the second day.
            if (day != 1) stage.Wait(8);
            Assert.Equal("seat", rider.DraggableObject.CurrentSocketParent?.Name);
            Open("Surf", 1);
            stage.Wait(2);
            Assert.InRange(Train, home - 0.1f, home + 0.1f);
        }
    }

    [Theory, InlineData("seat-3/front"), InlineData("seat-1/front"), InlineData("tail")]
    public void AnyPartOfTheTrainStartsIt(string part)
    {
        Open("Surf", 1);
        var home = Train;
        // Aims at the middle of the picture, as the position of a part need not lie where it is
        // drawn.
        finger.Tap(The<SpriteDisplay>($"train/{part}").Bounds.Centre.Flat()).Rest(4);
        Assert.True(Math.Abs(Train - home) > 5);
    }

    [Fact]
    public void ASignToAnotherRidePutsTheTrayAway()
    {
        Open("Rides", 0.5f);
        Cameras.SetCameraXPosition(At("to-the-wheel").X);
        Tray.ShowMenu();
        stage.Wait(1);
        // Taken once the tray is open and the view has settled, so the change below comes from the
        // sign.
        var before = Cameras.CameraTransform!.Position.X;
        finger.Tap(At("to-the-wheel")).Rest(0.5f);
        Assert.NotEqual(before, Cameras.CameraTransform.Position.X);
        Assert.False(Tray.IsVisible);
    }

    [Fact]
    public void ASignLeadsNoFurtherThanTheRoomInAVeryWideWindow()
    {
        Open("Rides", 0.5f);
        // Worked out from left to right: a height of 900 gives 28800 / 9 = 3200. Written as 32 / 9
        // first, whole numbers would cut it to 3.
        Screen.Width = Screen.Height * 32 / 9;
        stage.Wait(1);
        finger.Tap(At("to-the-wheel")).Rest(0.5f);
        Assert.InRange(WFCameraBounds.Instance!.Rect.xMax, 0, Cameras.currentRoom!.rightLimit + 0.01f);
    }

    [Fact]
    public void WhoeverIsDroppedMakesBigEyes()
    {
        Open("Surf", 1);
        var surfer = Person("surfer");
        Carry(surfer, surfer.WorldPosition + new Vector2(0, 3));
        stage.Wait(1);
        Assert.Contains("surprised", surfer.Face!.interior!.Sprite!.Name);
    }

    [Fact]
    public void SurfersArePhotographedAndSurfOnTheNextDay()
    {
        Open("Surf", 0.1f);
        BringIn(Person("granny-at-the-fair"), Seat("wave/place-1").WorldPosition + new Vector2(0, 0.3f));
        for (var day = 0; day < 3; day++)
        {
            Assert.Equal("place-1", Person("granny-at-the-fair").DraggableObject.CurrentSocketParent?.Name);
            // Her height on the resting wave is measured anew each day. It is the base for the
            // rise after the tap and for the return after the next opening.
            var low = Person("granny-at-the-fair").WorldPositionY;
            finger.Tap(At("wave/water") + new Vector2(-1.6f, 1.5f));
            stage.Wait(1.5f);
            Assert.True(Person("granny-at-the-fair").WorldPositionY > low + 0.5f);
            // Day 1 ends 1.5 seconds after the tap, before the picture is asked for, and still has
            // to leave her low and seated.
            if (day != 1)
            {
                stage.Wait(5);
                Assert.True(The<SpriteDisplay>("photo-parrot/screen").Sprite!.Texture.IsMadeInPlay);
            }
            Open("Surf", 0.1f);
            stage.Wait(2);
            Assert.InRange(Person("granny-at-the-fair").WorldPositionY, low - 0.1f, low + 0.1f);
        }
    }

    [Fact]
    public void AnElephantShootsWhatCanBeCarriedAway()
    {
        static List<WFDraggableObject> Shots() => Scenes.All<WFDraggableObject>().FindAll(static thing => thing.Name.Contains("shot-pompon"));

        Open("Surf", 1);
        for (var shot = 1; shot <= 3; shot++)
        {
            finger.Tap(At("elephant-cannon") + new Vector2(0, 1.2f));
            stage.Wait(3);
            // Three balls for each tap: 3, 6 and 9. None of the earlier ones may be gone yet.
            Assert.Equal(3 * shot, Shots().Count);
        }
        Assert.All(Shots(), static ball => Assert.InRange(ball.WorldPositionY, 0, 3));
        var first = Shots()[0];
        Carry(first, At("elephant-cannon") + new Vector2(-4, 0.3f));
        Assert.InRange(first.WorldPositionX, At("elephant-cannon").X - 4.5f, At("elephant-cannon").X - 3.5f);
        // Nobody has to tidy them up, not even the next day.
        Open("Surf", 1);
        // The balls must vanish by themselves in this time, including the one that was carried
        // away.
        stage.Wait(45);
        Assert.Empty(Shots());
    }
}
