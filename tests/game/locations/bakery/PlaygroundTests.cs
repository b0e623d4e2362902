/*
 * Plays the bakery's playground by finger and by simulated time, and checks the helicopter with
 * its arrows, the milk slide and the box that grows toys. A test opens the room, makes its
 * gestures, lets time pass with Wait, Rest or Frames, and then reads the live objects. Helicopter
 * and Arrows are looked up anew at every use, so a test can go on using them after it opens the
 * room again. The waits are part of what is checked, since many asserts hold only before or after
 * a certain time.
 */
using Wrenfold.Custom.Bakery;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

public sealed class PlaygroundTests() : InPlace("bakery")
{
    static WFCRoamingHelicopter Helicopter => The<WFCRoamingHelicopter>("cupcopter");

    /// <summary>
    /// The remote's face is taken as present; without one, the first use of Arrows throws.
    /// </summary>
    static SceneObject Arrows => The<WFCRoamingHelicopterRemote>("remote").face!;

    void TapHelicopter() => finger.Tap(Helicopter.Object.First<WFClickableObject>()!);

    [Fact]
    public void TheHelicopterFliesByItselfAfterARestAndWaitsAtHomeForWhoeverLeaves()
    {
        Open("Playground", 0.5f);
        stage.Wait(2);
        // The compare is exact, so two seconds after opening the rest must not be over yet.
        Assert.Equal(Helicopter.roamFrom, Helicopter.LocalPosition);
        // With the two seconds above this makes 44, by which time the helicopter must have left
        // its place.
        stage.Wait(42);
        Assert.NotEqual(Helicopter.roamFrom, Helicopter.LocalPosition);
        // Changing the room sends it home within a second, and the 30 seconds after that show that
        // it does not set out again while the view is elsewhere.
        Cameras.GoToRoom("BakersFlat", 0.5f, 0);
        stage.Wait(1);
        Assert.Equal(Helicopter.roamFrom, Helicopter.LocalPosition);
        stage.Wait(30);
        Assert.Equal(Helicopter.roamFrom, Helicopter.LocalPosition);
    }

    [Fact]
    public void AFingerSteersItAsFarAsTheEdgeAndNoRestTakesItAway()
    {
        Open("Playground", 0.3f);
        stage.Wait(1);
        Assert.False(Arrows.IsShown);
        TapHelicopter();
        stage.Wait(0.3f);
        Assert.True(Arrows.IsShown);
        // The finger stays down for 20 seconds, which has to be enough to reach the limit from
        // wherever the helicopter was. It must stop there, to within 0.01.
        finger.Down(The<WFClickableObject>("remote/face/right").WorldPosition).Rest(20);
        Assert.Equal(Helicopter.roomRightLimit, Helicopter.LocalPosition.X, 0.01f);
        finger.Up();
        // Read only after the finger is up. The 40 seconds that follow are nearly the 44 that sent
        // an untouched helicopter off in the first test, yet this one may not move at all.
        var place = Helicopter.LocalPosition;
        stage.Wait(40);
        Assert.Equal(place, Helicopter.LocalPosition);

        // The next morning it roams again.
        Open("Playground", 0.3f);
        stage.Wait(1);
        // Opening the room ends the steering: the helicopter roams, and the arrows are hidden
        // until the next tap.
        Assert.True(Helicopter.Roaming);
        Assert.False(Arrows.IsShown);
        TapHelicopter();
        stage.Wait(0.3f);
        Assert.True(Arrows.IsShown);
    }

    [Fact]
    public void ItWaitsWhereAChildHasSteeredItAndFliesOnWhenTheGameComesBack()
    {
        Open("Playground", 0.3f);
        TapHelicopter();
        stage.Wait(0.3f);
        finger.Down(The<WFClickableObject>("remote/face/right").WorldPosition).Rest(2).Up();
        var place = Helicopter.LocalPosition;
        // Guards the checks below: had the steering not moved it, staying put could not be told
        // from going home.
        Assert.NotEqual(Helicopter.roamFrom, place);
        // Goes away and comes back. A steered helicopter keeps its place in both rooms, unlike an
        // untouched one, which returns to roamFrom, while the arrows vanish in both.
        foreach (var room in (string[])["BakersFlat", "Playground"])
        {
            Cameras.GoToRoom(room, 0.5f, 0);
            stage.Wait(1);
            Assert.Equal(place, Helicopter.LocalPosition);
            Assert.False(Arrows.IsShown);
        }

        WFSharing.Instance.Save(this);
        stage.Wait(1);
        Assert.True(Helicopter.Roaming);
        // It must set out from the steered place and not from home. With place.X at 5, X has to
        // lie between 5.1 and 8 one second after the save.
        Assert.InRange(Helicopter.LocalPosition.X, place.X + 0.1f, place.X + 3);
    }

    [Fact]
    public void ArrowsBeforeTheMillSteerInsteadOfLettingTheMillHaveThePress()
    {
        Open("Playground", 0.3f);
        stage.Wait(1);
        TapHelicopter();
        stage.Wait(0.3f);
        // Flies down first, so that there is room to rise. A second on the upper arrow must then
        // gain more than one unit, which fails if something behind the arrow takes the press.
        finger.Down(The<WFClickableObject>("remote/face/down").WorldPosition).Rest(1).Up();
        var low = Helicopter.LocalPosition.Y;
        finger.Down(The<WFClickableObject>("remote/face/up").WorldPosition).Rest(1).Up();
        Assert.True(Helicopter.LocalPosition.Y > low + 1);
    }

    [Fact]
    public void TheViewGoesWithTheHelicopterButNotWhileThatOnlyHovers()
    {
        Open("Playground", 0.3f);
        TapHelicopter();
        stage.Wait(2);
        // Holds the camera's transform and not a copied position, so each later read of
        // view.Position gives the current place.
        var view = Cameras.CameraTransform!;
        Assert.Equal(Helicopter.WorldPositionX, view.Position.X, 0.1f);
        // Dragging from 4 right of the view to 4 left of it pushes the view to the right. After a
        // second's rest it must still be more than one unit past the hovering helicopter, so
        // hovering does not pull it back.
        finger.Down(new Vector2(view.Position.X + 4, 0.3f)).Move(new(view.Position.X - 4, 0.3f)).Up().Rest(1);
        Assert.True(view.Position.X > Helicopter.WorldPositionX + 1);
        // Steering does bring the view back. This is measured with the finger still down, while
        // the helicopter is being steered.
        finger.Down(The<WFClickableObject>("remote/face/left").WorldPosition).Rest(1.5f);
        Assert.Equal(Helicopter.WorldPositionX, view.Position.X, 0.5f);
        finger.Up();
    }

    [Fact]
    public void TheArrowsStayBehindWhileTheBearIsWashed()
    {
        Open("Playground", 0.3f);
        TapHelicopter();
        // Calls the button's click directly, so the start of the minigame does not depend on where
        // the bear stands in the view.
        Scenes.All<MinigameStartButton>().Find(static one => one.Object.Name == "bear")!.Clicked();
        stage.Wait(1);
        Assert.False(AreSeen());
        MinigameStarter.Instance!.StopMinigame();
        stage.Wait(0.5f);
        Assert.True(AreSeen());

        // Being shown is not enough: the arrows must also be less than 4 units above or below the
        // camera. Arrows at height 10 with the camera at 0 count as unseen, even if IsShown is
        // true.
        static bool AreSeen() => Arrows.IsShown && MathF.Abs(Arrows.Transform.Position.Y - Cameras.CameraTransform!.Position.Y) < 4;
    }

    [Fact]
    public void EverybodySlidesIntoTheMilkOneAfterTheOther()
    {
        Open("Playground", 0.2f);
        stage.Wait(1);
        var (top, milk) = (The<WFSocket>("milkslide/start"), The<WFSocket>("milkslide/end"));
        // Round 0 drops the girl right on the start. Round 1 takes her out of the milk again and
        // drops her 1.7 to the left of it, since the offset is 1.7 times the round.
        for (var round = 0; round < 2; round++)
        {
            var girl = Person("girl-in-the-milk");
            // The second time by the ladder.
            Carry(girl, top.WorldPosition - new Vector2(1.7f * round, 0));
            stage.Wait(3);
            // After three seconds the start has to be free again, with the girl in the milk and
            // back on her feet.
            Assert.Equal(0, top.Count);
            Assert.Contains(girl.DraggableObject, milk.DraggablesList);
            Assert.Equal(CharState.Standing, girl.charState);
        }
    }

    [Fact]
    public void ThreePeopleStandInTheMilkBesideEachOther()
    {
        Open("Playground", 0.2f);
        stage.Wait(1);
        var (top, milk) = (The<WFSocket>("milkslide/start"), The<WFSocket>("milkslide/end"));
        // Picks people who sit in no socket. FindAll builds its list before the loop, so moving
        // the first guest does not change who comes second.
        foreach (var guest in Scenes.All<WFECharacterController>().FindAll(static one => one.DraggableObject.CurrentSocketParent == null).Take(2))
        {
            guest.DraggableObject.WorldPosition = top.WorldPosition;
            // Hands the guest to the socket without a finger and insists that it accepts. The
            // three seconds that follow let one slide end before the next begins.
            Assert.True(top.Receive(guest.DraggableObject));
            stage.Wait(3);
        }
        var places = milk.DraggablesList.Select(static one => one.Object.First<Creature>()!.PlaceInWorld!.Value.X).Order().ToArray();
        // Only two were sent, so one person must have been in the milk from the start. The count
        // comes first because Assert.All passes on an empty list of pairs.
        Assert.Equal(3, places.Length);
        // Zipping the sorted places with themselves moved on by one pairs neighbours: 1, 2 and 3.1
        // give gaps of 1 and 1.1, both wide enough.
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.8f));
    }

    [Fact]
    public void WhatComesOutOfTheBoxGrowsAndNeverRunsOut()
    {
        Open("Playground", 1);
        for (var toy = 0; toy < 8; toy++)
        {
            // A rest of 1.5 seconds must be enough for a toy to grow up, because the next line
            // wants each one at exactly full scale.
            finger.Tap(At("growbox") + new Vector2(0, 0.8f)).Rest(1.5f);
            Assert.All(Scenes.All<WFDraggableObject>().FindAll(thing => thing.Name.StartsWith("grown-")), thing => Assert.Equal(Vector2.One, thing.Sprites!.Scale));
        }
        // Eight taps may leave no more than six toys, so older ones have to go as new ones come.
        // The lower bound also keeps the scale check from passing on nothing.
        Assert.InRange(Scenes.All<WFDraggableObject>().Count(thing => thing.Name.StartsWith("grown-")), 4, 6);
    }

    [Fact]
    public void AToyFromTheBoxGrowsEvenlyThoughAHandTakesItAndLetsGo()
    {
        Open("Playground", 1);
        finger.Down(At("growbox") + new Vector2(0, 0.8f));
        // Looked up while the finger is still down, so the toy is caught small, at half its size
        // or less.
        var toy = Assert.Single(Scenes.All<WFDraggableObject>(), static thing => thing.Name.StartsWith("grown-"));
        var size = toy.Sprites!.Scale.X;
        Assert.InRange(size, 0, 0.5f);
        for (var frame = 0; frame < 60; frame++)
        {
            // The hand lets go in the middle of the growth, which may neither jump nor start over.
            if (frame == 6) finger.Up();
            else stage.Frames(1);
            // The last size is the lower bound for the next: after 0.4, a frame with 0.38 fails,
            // and so does anything above 1.
            Assert.InRange(toy.Sprites.Scale.X, size, 1);
            size = toy.Sprites.Scale.X;
        }
        Assert.Equal(1, size);
    }

    [Fact]
    public void AToyPulledOutOfTheBoxComesWithTheFingerAndOneThatIsTappedLiesBeforeIt()
    {
        Open("Playground", 1);
        var box = At("growbox") + new Vector2(0, 0.8f);
        var aside = box - new Vector2(3, 0);
        finger.Down(box).Rest(0.2f).Move(aside).Rest(0.5f);
        // The finger still holds the toy, so it is found by its movement. Single also fails if
        // anything else is moving.
        var toy = Assert.Single(Scenes.All<WFDraggableObject>(), static thing => thing.IsMoving);
        Assert.StartsWith("grown-", toy.Name);
        Assert.InRange((toy.WorldPosition - aside).Length(), 0, 1);
        finger.Up().Rest(1).Tap(box).Rest(1);
        var other = Assert.Single(Scenes.All<WFDraggableObject>(), thing => thing != toy && thing.Name.StartsWith("grown-"));
        // The tapped toy was not pulled anywhere, so it has to come down by itself to a place
        // lower than the box's own, which is in front of it.
        Assert.True(other.Physics.SupportBottom < At("growbox").Y);
    }
}
