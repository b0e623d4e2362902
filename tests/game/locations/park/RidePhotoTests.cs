/*
 * Follows riders of the big wheel, the pictures taken of them and the size they have in its eggs.
 * The peacock is tapped before somebody is carried to a seat. Seats make their riders smaller, so
 * the tests compare sizes in the seat, after leaving it, after a change of rooms and after opening
 * the game again. Prints are counted in the whole scene, without the spare ones that wait in the
 * printer's pool.
 */
namespace Wrenfold.Tests;

public sealed class RidePhotoTests() : InPlace("park")
{
    static Sprite? Screen => The<SpriteDisplay>("photo-parrot-with-arrows/screen").Sprite;

    static WFSocket Seat(int cart) => The<WFSocket>($"wheel/cart-{cart}/seat");

    /// <summary>
    /// The pattern only gives the printer a name and matches whatever is found, so the 0 at the end
    /// is never the result. Prints below the pool are spare paper and do not count.
    /// </summary>
    static int Prints => The<WFClickSpawner>("photo-parrot-with-arrows/printer") is var printer
        ? Scenes.All<WFETextureSaver>().Count(print => !print.Transform.IsWithin(printer.Transform.Child("pool")!)) : 0;

    void Press(string control) => finger.Tap(At("photo-parrot-with-arrows/" + control));

    [Fact]
    public void WhoeverRidesTheBigWheelTakesAPictureHome()
    {
        Open("Rides", 0.55f);
        stage.Wait(1);
        finger.Tap(The<WFClickableObject>("peacock/body"));
        var rider = Person("granny-at-the-fair");
        Carry(rider, Seat(0).WorldPosition + new Vector2(0, 0.3f));
        Assert.Equal(Seat(0), rider.DraggableObject.CurrentSocketParent);

        Press("screen");
        Press("button");
        // No picture has been taken on the wheel yet, so screen and button together bring out
        // nothing.
        Assert.Equal(0, Prints);
        finger.Tap(The<WFClickableObject>("peacock/body"));
        // Long enough for a ride, at whose end the rider must still sit in the same seat.
        stage.Wait(45);
        Assert.Equal(Seat(0), rider.DraggableObject.CurrentSocketParent);

        Go("Rides", 0.85f);
        Press("screen");
        Assert.True(Screen!.Texture.IsMadeInPlay);
        Press("button");
        stage.Wait(0.2f);
        // Nobody tears it off before it is out.
        Assert.Contains(Scenes.All<WFETextureSaver>(), static print => print.Object.First<WFPhysics>() is { DraggableCollider.Works: false });
        stage.Wait(1);
        Assert.DoesNotContain(Scenes.All<WFETextureSaver>(), static print => print.Object.First<WFPhysics>() is { DraggableCollider.Works: false });
        // Printing uses the picture up, so the screen is empty again.
        Assert.Null(Screen);
        Assert.Equal(1, Prints);
        // The button alone is enough, and more often than there is paper.
        for (var i = 0; i < 9; i++)
        {
            Press("button");
            stage.Wait(1.2f);
            // One print is there before the loop, so the first press makes at least 2 and the
            // sixth at least 7. From then on the number may not grow past 8, however often the
            // button is pressed.
            Assert.InRange(Prints, Math.Min(i + 2, 7), 8);
            // None hangs before another.
            Assert.Single(The<Transform>("photo-parrot-with-arrows/printer/paper").Object.AllBelow<WFDraggableObject>());
        }
    }

    [Fact]
    public void WhatSomebodyTakesOnTheBigWheelIsAsLargeAsEverAfterwards()
    {
        Open("Rides", 0.55f);
        finger.Tap(The<WFClickableObject>("peacock/body"));
        var (rider, sweet) = (Person("granny-at-the-fair"), Thing("lollipop"));
        Carry(rider, Seat(0).WorldPosition + new Vector2(0, 0.3f));
        // Given straight to the hand, so the test does not depend on where a finger would have to
        // let go.
        Assert.True(rider.socketData.rightHand!.Receive(sweet));
        stage.Wait(1);
        // In the hand the sweet shrinks with its rider. Once she has left the seat it must be back
        // at 1, neither small nor enlarged.
        Assert.Equal(rider.Transform.WorldScale.X, sweet.Transform.WorldScale.X, 0.01f);
        Seat(0).Discard(rider.DraggableObject);
        stage.Wait(1);
        Assert.Equal(1, sweet.Transform.WorldScale.X, 0.01f);
    }

    [Fact]
    public void RidersKeepTheirSeatsOverNight()
    {
        Open("Rides", 0.55f);
        finger.Tap(The<WFClickableObject>("peacock/body"));
        Carry(Person("granny-at-the-fair"), Seat(0).WorldPosition + new Vector2(0, 0.3f));
        for (var day = 0; day < 2; day++)
        {
            stage.Wait(2);
            Open("Rides", 0.55f);
            stage.Wait(1);
            Assert.Equal("seat", Person("granny-at-the-fair").DraggableObject.CurrentSocketParent?.Name);
            // An egg has no room for somebody of full size.
            Assert.InRange(Person("granny-at-the-fair").Scale.X, 0.5f, 0.7f);
        }
    }

    [Fact]
    public void APetOnTheBigWheelStaysAsSmallAsItsEgg()
    {
        Open("Rides", 0.55f);
        finger.Tap(The<WFClickableObject>("peacock/body"));
        var dog = Resources.Get<Template>("pets/dog")!.Copy((Seat(0).WorldPosition + new Vector2(2, -1)).At(0)).First<WFEPetController>()!;
        // A copy gets a name of its own, by which it can be found after the game is opened again.
        dog.Object.Name = "rider";
        stage.Wait(0.5f);
        Carry(dog, Seat(0).WorldPosition + new Vector2(0, 0.3f));
        var size = dog.Transform.WorldScale.X;
        Assert.InRange(size, 0.5f, 0.7f);
        Go("TicketHall");
        Go("Rides", 0.55f);
        // Compared exactly: shrinking once more on each return would give a smaller number.
        Assert.Equal(("seat", size), (dog.DraggableObject.CurrentSocketParent?.Name, dog.Transform.WorldScale.X));
        Open("Rides", 0.55f);
        stage.Wait(1);
        Assert.Equal(("seat", size), (Pet("rider").DraggableObject.CurrentSocketParent?.Name, Pet("rider").Transform.WorldScale.X));
    }

    [Fact]
    public void ABabyInTheArmsOfARiderIsNoSmallerTheNextDay()
    {
        Open("Rides", 0.55f);
        finger.Tap(The<WFClickableObject>("peacock/body"));
        var rider = Person("granny-at-the-fair");
        Carry(rider, Seat(0).WorldPosition + new Vector2(0, 0.3f));
        var baby = Resources.Get<Template>("people/baby-boy")!.Copy(rider.WorldPosition.At(0)).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        Assert.True(rider.socketData.leftHand!.Receive(baby));
        stage.Wait(1);
        Open("Rides", 0.55f);
        stage.Wait(1);
        var held = Person("granny-at-the-fair").socketData.leftHand!.DraggablesList[0];
        // The baby's own scale must stay 1. Were the rider's smaller size kept as the baby's, it
        // would be below that.
        Assert.Equal(1, held.Scale.X, 0.01f);
    }
}
