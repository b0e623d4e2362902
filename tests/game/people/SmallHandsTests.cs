/*
 * Plays through touches that last longer, come faster or end sooner than intended, and checks what
 * the home makes of them. Each test opens a room, sets up the person, thing or door it needs and
 * drives the finger inherited from AtHome. Stage time has to pass before the asserts, since
 * bubbles, steps and the moving view change only as frames run.
 */
namespace Wrenfold.Tests;

/// <summary>Small hands rest where they do not mean to, tap twice and let go too early.</summary>
public sealed class SmallHandsTests : AtHome
{
    [Fact]
    public void AFingerThatStillRestsLeavesTheBubbleOpen()
    {
        Open("LivingRoom", 0.35f);
        var grandma = Person("grandma");
        var bubble = grandma.Object.FirstBelow<WFEEmotions>()!;
        Lift(grandma);
        finger.Move(finger.Place + new Vector2(0.05f, 0)).Rest(1);
        Assert.True(bubble.IsActive);
        finger.Rest(1.5f);
        Assert.True(bubble.IsActive);
        // Another finger taps elsewhere while the first is still down, so it is this tap that
        // closes the bubble and not the lifting of the first finger.
        stage.Finger(1).Down(finger.Place + new Vector2(0, 3)).Rest(0.5f).Up();
        Assert.False(bubble.IsActive);
        finger.Up();
    }

    [Fact]
    public void WhoIsTappedOnSkatesStaysThere()
    {
        Open("LivingRoom");
        var father = Person("father");
        TakeOut(father, new(Cameras.CameraTransform!.Position.X, 0.8f));
        Tray.HideMenu(true);
        stage.Wait(0.5f);
        var skates = Resources.Get<Template>("clothes/roller-skates")!.Copy(father.WorldPosition.At(0)).First<WFDraggableObject>()!;
        stage.Frames(1);
        Assert.True(father.socketData.shoes!.Receive(skates));
        stage.Wait(0.5f);
        // Read only once the skates are on and time has passed, so that a later difference comes
        // from the taps. The comparison rounds to one decimal.
        var place = father.WorldPositionX;
        for (var i = 0; i < 2; i++) finger.Tap(MiddleOf(father));
        stage.Wait(1);
        Assert.Equal(place, father.WorldPositionX, 1);
    }

    [Theory]
    [InlineData(0.3f, 1)]
    [InlineData(0.7f, -1)]
    public void WhatIsLetGoWhileTheRoomMovesStaysInView(float share, int way)
    {
        Open("LivingRoom", share);
        var ball = Thing("soccer-ball");
        var middle = WFCameraBounds.Instance!.WorldPosition;
        ball.WorldPosition = middle with { Y = 0.9f };
        stage.Frames(2);
        finger.Down(ball.Physics.DraggableCollider!.Bounds.Centre.Flat()).Rest(0.2f).Move(middle + new Vector2(6.3f * way, 0.5f));
        var before = WFCameraBounds.Instance.WorldPositionX;
        finger.Rest(0.5f).Up().Rest(1.5f);
        var view = WFCameraBounds.Instance.Rect;
        // Multiplying by way lets one check serve both directions: a view going from 10 to 9 with
        // way -1 gives -1 * -1 = 1. Without it the ball could be in view merely because nothing
        // moved.
        Assert.True((WFCameraBounds.Instance.WorldPositionX - before) * way > 0.5f);
        Assert.InRange(ball.WorldPositionX, view.xMin, view.xMax);
    }

    [Fact]
    public void ADoorLeadsOnAgainWhoeverComesBackSoon()
    {
        Open("Hall");
        var door = Scenes.All<WFRoomNavigator>().Find(static door => door.goToRoom?.RoomName == "LivingRoom" && door.Object.FirstAbove<WFRoom>()?.Name == "Hall")!;
        for (var times = 0; times < 2; times++)
        {
            // The second pass is back in the hall only 0.6 after the first tap. Going to the
            // door's own share of the room brings the door into view.
            Cameras.GoToRoom("Hall", WFGeneralGameManager.Instance!.ReturnReferencedRoom("Hall")!.ShareOf(door.WorldPositionX), 0);
            stage.Frames(2);
            finger.Tap(door.EventCollider!.Bounds.Centre.Flat());
            stage.Wait(0.6f);
            Assert.Equal("LivingRoom", Cameras.currentRoom!.RoomName);
        }
    }
}
