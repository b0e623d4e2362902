/*
 * Works the fixtures of several rooms by finger and checks how they look at once, after some stage
 * time and after the room is opened again, which stands for the next morning. Local functions such
 * as Painting, Curtain and Cot search the scene on each call, so a check after Open reads the room
 * that is open then. Drag is the shared way to carry a thing; its rests give the pick-up, the move
 * and the fall time to happen before anything is asserted.
 */
using Wrenfold.Custom.Home;

namespace Wrenfold.Tests;

/// <summary>What hangs on the walls and stands by the beds of the home.</summary>
public sealed class HomeFixtureTests : AtHome
{
    void Drag(WFDraggableObject thing, Vector2 to) =>
        finger.Down(MiddleOf(thing)).Rest(0.2f).Move(to).Rest(0.2f).Up().Rest(1);

    [Fact]
    public void WhatADummyWoreHangsOnItAgain()
    {
        Open("Wardrobe", 0.4f);
        // Each thing is noted with its socket before it is destroyed, because the same objects are
        // asked forty seconds later whether they are back in those sockets.
        var worn = Scenes.All<WFECharacterMannequin>().SelectMany(static dummy => dummy.Object.AllBelow<WFDraggableObject>()).Select(static thing => (Thing: thing, Place: thing.CurrentSocketParent)).ToList();
        Assert.NotEmpty(worn);
        foreach (var (thing, _) in worn) thing.DestroyMe();
        stage.Wait(40);
        Assert.All(worn, static one => Assert.Same(one.Place, one.Thing.CurrentSocketParent));
    }

    [Fact]
    public void APaintingSwingsAndShowsTheSamePictureInTheMorning()
    {
        Open("LivingRoom", 0.1f);
        static WFCHomePainting Painting() => Scenes.All<WFCHomePainting>().Single(static one => one.Name == "painting");
        float Angle() => MathF.Abs(Maths.AngleBetween(0, Painting().LocalRotation));
        // Assert.Single also demands that exactly one frame is active, so each reading of the name
        // checks that no two pictures show together.
        string Shown() => Assert.Single(Painting().frames, static frame => frame.Active).Name;
        var seen = Shown();
        for (var i = 0; i < 3; i++)
        {
            finger.Tap(MiddleOf(Painting()));
            var widest = 0f;
            // The stage moves on one frame per round, so this finds the widest of thirty readings,
            // to whichever side the painting swings.
            for (var j = 0; j < 30; j++, stage.Frames(1)) widest = MathF.Max(widest, Angle());
            Assert.InRange(widest, 4, 25);
            stage.Wait(12);
            Assert.InRange(Angle(), 0, 1);
            seen += " " + Shown();
        }
        // One name from before the taps and one after each of the three: the third tap leads back
        // to the first picture.
        Assert.Equal("boat mountain flowers boat", seen);
        // A fourth tap shows the mountain, which has to outlast two openings of the room. The last
        // tap then goes on to the flowers, so the order continues from the picture that was kept.
        finger.Tap(MiddleOf(Painting()));
        for (var day = 2; day <= 3; day++)
        {
            Open("LivingRoom", 0.1f);
            Assert.Equal("mountain", Shown());
        }
        finger.Tap(MiddleOf(Painting()));
        Assert.Equal("flowers", Shown());
    }

    [Fact]
    public void WhoIsStillAwakeFromAPressStaysAwakeForTheNext()
    {
        Open("LivingRoom", 0.1f);
        // The second check comes 2.4 seconds after the first press and 1.2 after the second; the
        // third comes 2 seconds after the second press and finds the sleeper back asleep. The
        // first press alone would therefore be used up by the second check, so a new press has to
        // start the time again.
        foreach (var (isPressed, isAwake) in new[] { (true, true), (true, true), (false, false) })
        {
            if (isPressed) finger.Tap(MiddleOf(The<ContentMachine>("sofa/head")));
            stage.Wait(isPressed ? 1.2f : 0.8f);
            Assert.Equal(isAwake, The<Transform>("sofa/head/awake").Object.Active);
        }
    }

    [Fact]
    public void ADrawingMovesInItsFrame()
    {
        Open("ChildrenRoom", 0.15f);
        WFSocket Frame() => The<WFCHomeOnReceiveDrawing>().Object.First<WFSocket>()!;
        // Backgrounds come first, then foregrounds, joined by spaces. A display without a sprite
        // gives "none", so an empty frame with one of each reads "none none".
        string World() => string.Join(' ', The<WFCHomeDrawingPreview>().backgroundSRs.Concat(The<WFCHomeDrawingPreview>().foregroundSRs).Select(static display => display.Sprite?.Name ?? "none"));
        string State() => Thing("drawing-rocket").Object.First<ContentMachine>()!.Current;
        // From the wall above it, so that the view does not scroll.
        Thing("drawing-rocket").WorldPosition = Frame().WorldPosition + new Vector2(0, 1.9f);
        Drag(Thing("drawing-rocket"), Frame().WorldPosition + new Vector2(0, 0.4f));
        for (var day = 1; day <= 3; day++)
        {
            Assert.Equal(("drawing-rocket", "moves", "art/home/drawing-frame/night set/alien"), (Frame().FirstChild?.Name, State(), World()));
            Open("ChildrenRoom", 0.15f);
        }
        Drag(Thing("drawing-rocket"), Frame().WorldPosition + new Vector2(0, -3));
        Assert.Equal((0, "still", "none none"), (Frame().Count, State(), World()));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("park/fair/ride-photo")]
    [InlineData("police/office/photo_booth")]
    public void APhotographHasAWorldInTheFrameToo(string? fromElsewhere)
    {
        Open("ChildrenRoom", 0.15f);
        static WFCHomeDrawingPreview Preview() => The<WFCHomeDrawingPreview>();
        Scenes.All<WFClickSpawner>().Find(static paper => paper.Object.FirstAbove<WFEPhotoCamera>() != null)!.GenerateNewItem();
        // Without a path the print is the one the camera's spawner has just made; otherwise a
        // template is copied into the room. Either kind goes straight into the socket and has to
        // get the same background.
        var print = (fromElsewhere == null ? Scenes.All<WFETextureSaver>().Find(static print => print.Name == "photograph")!.Object : Resources.Get<Template>(fromElsewhere)!.Copy(Preview().Transform.Position)).First<WFDraggableObject>()!;
        Assert.True(The<WFCHomeOnReceiveDrawing>().Object.First<WFSocket>()!.Receive(print));
        stage.Wait(0.2f);
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal("art/home/drawing-frame/party", Assert.Single(Preview().backgroundSRs).Sprite?.Name);
            Open("ChildrenRoom", 0.15f);
        }
    }

    [Fact]
    public void AnAlarmClockWakesAllBeds()
    {
        Open("Bedroom", 0.2f);
        var beds = The<WFCHomeWakeUp>().rsockets.ConvertAll(static bed => bed.GetTarget<WFSocket>()!);
        // The girl lies there already.
        var (father, girl) = (Person("father"), Person("little-cousin"));
        Assert.True(beds[0].Receive(father.DraggableObject));
        stage.Wait(1);
        Assert.False(father.AreEyesOpen || girl.AreEyesOpen);
        finger.Tap(MiddleOf(The<WFCHomeWakeUp>()));
        stage.WaitUntil(() => father.AreEyesOpen);
        stage.WaitUntil(() => girl.AreEyesOpen);
        // The bed's socket may sit on the father's parent or one level higher, so the higher
        // object is compared when the parent has none. The alarm opens his eyes but leaves him
        // sleeping in his bed.
        Assert.Equal((CharState.Sleeping, beds[0].Object), (father.charState, father.Object.Parent!.First<WFSocket>()?.Object ?? father.Object.Parent.Parent));
    }

    [Fact]
    public void ADrawnCurtainDarkensTheRoomUntilItIsOpened()
    {
        Open("Bedroom", 0.35f);
        WFCHomeCurtainDarkness Curtain() => Scenes.All<WFCHomeCurtainDarkness>().Find(static one => one.Name == "curtain-left" && one.darkness.Live() != null)!;
        float Dark() => Curtain().darkness!.MainSprite!.Color.A;
        void Pull(float by)
        {
            // The start is kept, since the curtain may change under the finger. Fifteen equal
            // steps lead from it to the full distance, so a pull of 1 advances by 1/15 each time.
            var from = MiddleOf(Curtain());
            finger.Down(from).Rest(0.1f);
            for (var i = 1; i <= 15; i++) finger.Move(from + new Vector2(by * i / 15, 0));
            finger.Up().Rest(0.3f);
        }
        Assert.Equal(0, Dark());
        Pull(1);
        Assert.Equal(1, Dark());
        Open("Bedroom", 0.35f);
        Assert.Equal((1, 1), (Dark(), Curtain().Scale.X));
        Pull(-1);
        Assert.Equal(0, Dark());

        // No rest follows the tap, so the curtain is caught under way, at 0.9 or less. Opening the
        // room at that moment has to show it fully drawn.
        finger.Tap(MiddleOf(Curtain()));
        Assert.InRange(Dark(), 0, 0.9f);
        Open("Bedroom", 0.35f);
        Assert.Equal((1, 1), (Dark(), Curtain().Scale.X));
        finger.Tap(MiddleOf(Curtain())).Rest(0.6f);
        Assert.Equal(0, Dark());
    }

    [Fact]
    public void TheSunLiesOnTheFloorWhereNoCurtainIsDrawn()
    {
        Open("LivingRoom", 0.35f);
        WFCHomeCurtainDarkness Curtain(string side) => Scenes.All<WFCHomeCurtainDarkness>().Find(one => one.Name == side && one.light.Live() != null)!;
        (float Left, float Right) Sun() => (Curtain("curtain-left").light!.MainSprite!.Color.A, Curtain("curtain-right").light!.MainSprite!.Color.A);
        Assert.Equal((1, 1), Sun());
        finger.Tap(MiddleOf(Curtain("curtain-left"))).Rest(0.6f);
        Assert.Equal((0, 1), Sun());
        finger.Tap(MiddleOf(Curtain("curtain-right"))).Rest(0.6f);
        Open("LivingRoom", 0.35f);
        Assert.Equal((0, 0), Sun());
        finger.Tap(MiddleOf(Curtain("curtain-left"))).Rest(0.6f);
        Assert.Equal((1, 0), Sun());
    }

    [Fact]
    public void ATapBelowTheKitchenWindowDrawsNoCurtain()
    {
        Open("Kitchen", 0);
        var sun = Scenes.All<SpriteDisplay>().Find(static one => one.Object.Path == "Kitchen/things/window/open/sunbeam")!;
        // The first tap goes to the middle of the sunbeam and must change nothing; the second, 0.8
        // above the position of the clickable object that the beam belongs to, hides it.
        finger.Tap(sun.Bounds.Centre.Flat()).Rest(0.5f);
        Assert.True(sun.Object.IsShown);
        finger.Tap(sun.Object.FirstAbove<WFClickableObject>()!.WorldPosition + new Vector2(0, 0.8f)).Rest(0.5f);
        Assert.False(sun.Object.IsShown);
    }

    [Fact]
    public void ATelephoneShowsWhoIsThereWhileItsHandsetIsOff()
    {
        Open("Hall", 0.9f);
        WFSocket Fork() => The<WFCHomeWallPhoneScreen>().Object.First<WFSocket>()!;
        bool Shows() => The<WFCHomeWallPhoneScreen>().rPhoneScreenAnimation.Target!.IsShown;
        Assert.False(Shows());
        Drag(Thing("handset"), new(Fork().WorldPosition.X + 1, 1));
        for (var day = 1; day <= 3; day++)
        {
            Assert.True(Shows() && The<WFCHomeWallPhoneScreen>().rPhoneScreenAnimation.Target!.First<WFEObjectAnimation>()!.isPlaying);
            Open("Hall", 0.9f);
        }
        Drag(Thing("handset"), Fork().WorldPosition);
        Assert.Equal((1, false), (Fork().Count, Shows()));
    }

    [Fact]
    public void AnOldReceiverThatIsLetGoAtTheTelephoneTakesThePlaceOfItsHandset()
    {
        Open("Hall", 0.7f);
        var fork = The<WFCHomeWallPhoneScreen>().Object.First<WFSocket>()!;
        // Two rounds try both directions: the receiver pushes the handset out, then the handset,
        // now lying free, pushes the receiver out. The fork holds one thing each time.
        foreach (var (put, other) in (ReadOnlySpan<(string, string)>)[("receiver", "handset"), ("handset", "receiver")])
        {
            Drag(Thing(put), fork.WorldPosition);
            Assert.Equal((put, 1), (fork.FirstChild!.Name, fork.Count));
            Assert.True(Thing(other).DoNotHaveASocketParent());
        }
    }

    [Fact]
    public void AHandsetThatMakesRoomFallsBelowItsTelephone()
    {
        Open("Hall", 0.6f);
        var (handset, receiver) = (Thing("handset"), Thing("receiver"));
        var fork = handset.WorldPosition;
        var middle = MiddleOf(receiver);
        // The finger holds the receiver at its middle, so the same offset is added to the goal:
        // held 0.2 above its position, it is let go 0.2 above the fork, and the receiver's own
        // position meets the fork.
        finger.Down(middle).Rest(0.3f).Move(fork + middle - receiver.WorldPosition, 0.6f).Rest(0.2f).Up().Rest(1.5f);
        Assert.InRange(handset.WorldPositionX, fork.X - 2, fork.X + 2);
    }

    [Fact]
    public void ABlanketCoversWhoeverLiesInTheCot()
    {
        Open("ChildrenRoom", 0.1f);
        WFCHomeBed Cot() => The<WFCHomeBed>();
        Assert.True(Cot().blanket!.IsShown);
        var baby = Person("baby-brother");
        Drag(baby.DraggableObject, new(Cot().WorldPosition.X + 2, 0.5f));
        Assert.False(Cot().blanket!.IsShown);
        Open("ChildrenRoom", 0.1f);
        Assert.False(Cot().blanket!.IsShown);
        Drag(Person("baby-brother").DraggableObject, Cot().WorldPosition);
        Assert.True(Cot().blanket!.IsShown);

        // He leaves from the tray to another place.
        Visit("mall", "Plaza");
        // Leaving by travel must uncover the cot just as dragging him out does; the check comes
        // after the return, when the room is opened without him.
        BringIn(Person("baby-brother"), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Visit("home", "ChildrenRoom", 0.1f);
        Assert.False(Cot().blanket!.IsShown);
    }
}
