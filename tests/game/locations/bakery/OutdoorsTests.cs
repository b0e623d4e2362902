/*
 * Covers the playground and the shop front: the helicopter with its remote, the growing toys, the
 * milk slide, the doors and the balloons. The tests tap or hold at world positions and compare
 * places, scales and visibility after a wait. Go leads to another room within the same day, while
 * a second Open plays the next morning, and several things must come to rest differently after
 * each.
 */
using Wrenfold.Custom;
using Wrenfold.Custom.Bakery;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>Before the bakery and behind it.</summary>
public sealed class OutdoorsTests() : InPlace("bakery")
{
    static WFCRoamingHelicopter Helicopter => The<WFCRoamingHelicopter>("things/cupcopter");

    static bool RemoteShows => The<Transform>("bakery-remote").Object.IsShown;

    /// <summary>
    /// Aims at the middle of the collider that takes the touch, not at the object's own position.
    /// The object needs an EventCollider, or this throws.
    /// </summary>
    void Tap(string path, float wait = 0.5f) => finger.Tap(The<WFClickableObject>(path).EventCollider!.Bounds.Centre.Flat()).Rest(wait);

    [Fact]
    public void TheHelicopterObeysItsRemoteUntilItRoamsAgain()
    {
        Open("Playground", 1);
        var home = Helicopter.LocalPosition;
        // Long enough for the helicopter to have set off on its own; leaving the room then puts it
        // back at its first place.
        stage.Wait(32);
        Assert.NotEqual(home, Helicopter.LocalPosition);
        Go("BakersFlat");
        Assert.Equal(home, Helicopter.LocalPosition);
        Go("Playground", 1);
        Tap("things/cupcopter");
        Assert.False(Helicopter.Roaming);
        Assert.True(RemoteShows);
        var before = Helicopter.LocalPosition;
        finger.Down(At("bakery-remote/left")).Rest(1).Up().Rest(0.2f);
        // Left is towards smaller X, so the difference is positive when it obeys. Holding for 1
        // moves it between 1.2 and 2.2.
        Assert.InRange(before.X - Helicopter.LocalPosition.X, 1.2f, 2.2f);
        // No flight that was planned before takes it away.
        before = Helicopter.LocalPosition;
        stage.Wait(31);
        Assert.Equal(before, Helicopter.LocalPosition);
        // At the speed measured above, 15 would carry it at least 18 to the left. That it stands
        // near X 3 shows that it stops at an edge.
        finger.Down(At("bakery-remote/left")).Rest(15).Up().Rest(0.2f);
        Assert.InRange(Helicopter.LocalPosition.X, 2.8f, 3.2f);
        Open("Playground", 1);
        // Both must hold for this to pass: the remote is hidden and the helicopter roams again.
        Assert.False(RemoteShows || !Helicopter.Roaming);
        Go("Playground", 0);
        Tap("things/cupcopter");
        Assert.True(RemoteShows);
        Go("BakersFlat");
        Assert.False(RemoteShows);
        // With the remote gone, the view must stay where it is and not go on after the helicopter.
        var place = WFCameraBounds.Instance!.WorldPositionX;
        stage.Wait(2);
        Assert.Equal(place, WFCameraBounds.Instance!.WorldPositionX, 0.01f);
    }

    [Fact]
    public void WhatComesOutOfTheBoxGrowsAndNeverRunsOut()
    {
        Open("Playground", 1);
        for (var toy = 0; toy < 8; toy++)
        {
            Tap("growbox", 1.5f);
            // Assert.All also passes on an empty list; the count after the loop proves that there
            // were toys to look at.
            Assert.All(Scenes.All<WFDraggableObject>().FindAll(thing => thing.Name.StartsWith("growing-")), thing => Assert.Equal(Vector2.One, thing.Sprites!.Scale));
        }
        // Eight taps leave four or five toys, so older or surplus ones are cleared away while the
        // box goes on giving.
        Assert.InRange(Scenes.All<WFDraggableObject>().Count(thing => thing.Name.StartsWith("growing-")), 4, 5);
    }

    [Fact]
    public void EverybodySlidesIntoTheMilkOneAfterTheOther()
    {
        Open("Playground", 0);
        var slide = The<WFSocket>("milkslide/start");
        foreach (var kind in new[] { "people/child-girl", "people/adult-man" })
        {
            var guest = Resources.Get<Template>(kind)!.Copy(new Vector3(At("milkslide").X + 3, 0.6f, 0)).First<WFECharacterController>()!;
            stage.Frames(10);
            Carry(guest, slide.WorldPosition);
            stage.Wait(1);
            Assert.Same(slide, guest.DraggableObject.CurrentSocketParent);
            // The guest still belongs to the start socket but sits 1.15 below it, at the place
            // where the slide ends. The comparer allows a distance of 0.05.
            Assert.Equal(new Vector2(0.32f, -1.15f), slide.Transform.ToLocal(guest.WorldPosition3).Flat(), (a, b) => Vector2.Distance(a, b) < 0.05f);
            Assert.Equal(CharState.Standing, guest.charState);
            // In the second round this also shows that the first guest has made room.
            Assert.Equal(1, slide.Count);
        }
    }

    [Fact]
    public void TheShopDoorsStandInTheMorningWhereTheyWereGoing()
    {
        Open("ShopFront");
        Tap("breadhouse/doors", 0.3f);
        Open("ShopFront");
        // Closed 0.3 after the tap, the doors must not be found halfway but exactly at the end of
        // their way.
        Assert.Equal(-0.15f, The<Transform>("doors/left").LocalPosition.X, 0.001f);
        Tap("breadhouse/doors", 1.2f);
        Assert.Equal(0.916f, The<Transform>("doors/right").LocalPosition.X, 0.001f);
    }

    [Fact]
    public void BalloonsBeforeTheShopPopAndGrowBack()
    {
        Open("ShopFront", 0);
        Tap("bakery-balloons/balloon-1", 1);
        Assert.False(The<SpriteDisplay>("bakery-balloons/balloon-1").Enabled);
        stage.Wait(25);
        Assert.True(The<SpriteDisplay>("bakery-balloons/balloon-1").Enabled);
        Tap("bakery-balloons/balloon-1", 0.1f);
        Open("ShopFront", 0);
        // The game closed 0.1 after the tap, so this would catch a balloon saved at a scale in
        // between.
        Assert.Equal(Vector2.One, The<Transform>("bakery-balloons/balloon-1").LocalScale.Flat());
        Tap("bakery-balloons/balloon-1", 1);
        Assert.False(The<SpriteDisplay>("bakery-balloons/balloon-1").Enabled);
    }
}
