/*
 * Plays through the classroom, corridor, music room and cafeteria with a simulated finger and then
 * reads the state of the things touched. A test opens a room, taps or carries something, lets
 * stage time pass and checks sprites, sockets, positions or flags. Opening a room again begins
 * another day, so a test that opens twice asks what was kept and what was reset. Things are looked
 * up by path again after such an opening, since the references of the day before belong to the
 * earlier room. The waits matter, as many checks hold only once a movement has ended, or only
 * while it is still under way.
 */
namespace Wrenfold.Tests;

/// <summary>What stands in classroom, corridor, music room and cafeteria, also on a day after one that ended in the middle of it.</summary>
public sealed class SchoolRoomsTests() : InPlace("school")
{
    [Fact]
    public void TheProjectorShowsSlidesAndIsOffInTheMorning()
    {
        // No round puts the screen back, so the checks at the head of days 2 and 3 also prove that
        // the evening before left nothing behind. Each day uses another switch: the remote
        // control, then the projector, then the screen itself.
        for (var day = 1; day <= 3; day++)
        {
            Open("Classroom", 0.35f);
            Assert.False(Shows("slide-screen/slide"));
            Assert.Equal(1, The<Transform>("slide-screen/sheet").LocalScale.Y);
            Assert.True(CanBeTaken(Thing("drawing-fish")));
            // The ring of the screen does the same.
            if (day == 3) finger.Tap(The<BoxCollider>("slide-screen").Bounds.Centre.Flat());
            // The remote control rests behind its middle.
            else if (day == 1) finger.Tap(The<Transform>("remote/sound").Position.Flat());
            else TapOn("projector", 0.2f);
            // Day 2 stops right after the tap, before the 2.5 seconds the slide is given, so day 3
            // follows a day that ended while the screen was still on its way.
            if (day == 2) continue;
            stage.Wait(2.5f);
            Assert.True(Shows("slide-screen/slide"));
            // It hangs behind the sheet.
            Assert.False(CanBeTaken(Thing("drawing-fish")));
            // The display is kept and its sprite read anew after each tap. Left must change the
            // sprite and right must bring back the very first one, which shows that the two
            // buttons step in opposite directions.
            var (slide, first) = (The<SpriteDisplay>("slide-screen/slide"), The<SpriteDisplay>("slide-screen/slide").Sprite);
            TapOn("remote/left", 0.2f);
            Assert.NotEqual(first, slide.Sprite);
            TapOn("remote/right", 0.2f);
            Assert.Equal(first, slide.Sprite);
        }
    }

    [Fact]
    public void ACounterServesTheNextDishAndPushesTheLastOneAside()
    {
        Open("Cafeteria", 0.4f);
        var place = The<WFSocket>("servery/button-3/place");
        for (var press = 0; press < 4; press++)
        {
            // Read before the tap, because afterwards the place lists another dish and the old one
            // could no longer be reached through it.
            var last = place.DraggablesList[0];
            TapOn("servery/button-3", 0.2f);
            stage.Wait(1.5f);
            // Assert.Single fails unless the place holds exactly one dish, and returns it. This
            // way one line rules out an empty place, two dishes on top of each other and the old
            // dish still being there.
            Assert.NotEqual(last, Assert.Single(place.DraggablesList));
            Assert.Equal(place.WorldPositionX, place.DraggablesList[0].WorldPositionX, 0.1f);
            // With a tolerance, NotEqual passes only if the two differ by more than it: a dish
            // pushed from 2.0 to 2.3 would fail, one pushed to 2.8 passes.
            Assert.NotEqual(place.WorldPositionX, last.WorldPositionX, 0.5f);
        }
    }

    [Fact]
    public void TheCookBehindHerCounterEatsWhatIsHeldBeforeHerMouth()
    {
        Open("Cafeteria", 0.4f);
        var meal = The<WFSocket>("servery/button-3/place").FirstChild!.Object.First<WFEFoodItem>()!;
        var (whole, mouth) = (meal.currentState, Person("school-cook").Object.AllBelow<WFHovering>().Find(static hover => hover.hoverTag == "DefaultHover\\CharMouth")!);
        // The finger stays down through the check that follows, so the meal has to change while it
        // is held. Letting go first would test something else.
        finger.Down(MiddleOf(meal.Object.First<WFDraggableObject>()!)).Move(mouth.WorldPosition).Rest(1.5f);
        Assert.NotEqual(whole, meal.currentState);
        finger.Up();
    }

    /// <summary>They are wider than it.</summary>
    [Theory, InlineData("pets/cat"), InlineData("people/child-girl")]
    public void WhoeverIsLetGoIntoALockerIsNotBehindIt(string who)
    {
        Open("Corridor", 0);
        TapOn("locker-honey-2/door", 0.2f);
        stage.Wait(0.7f);
        var locker = At("locker-honey-2");
        // The guest starts 4 to the right of the locker and 1.2 below it, clear of the open door,
        // and has a moment to settle before it is carried in.
        var guest = Resources.Get<Template>(who)!.Copy((locker + new Vector2(4, -1.2f)).At(0)).First<Creature>()!;
        stage.Wait(0.3f);
        Carry(guest, locker + new Vector2(0, 0.5f));
        // Two endings are fine: the guest has become a child of the locker, or it stands lower
        // than the locker's own point and thus before it. The message gives the offset from the
        // locker.
        Assert.True(guest.Transform.IsWithin(The<Transform>("locker-honey-2")) || guest.WorldPositionY < locker.Y, $"It stands at {guest.WorldPosition - locker}.");
    }

    [Fact]
    public void NothingGetsThroughTheDoorOfALockerIntoTheBagBehindIt()
    {
        Open("Corridor", 0);
        var (locker, bag) = (At("locker"), Thing("backpack"));
        TapOn("locker/door", 0.2f);
        stage.Wait(0.5f);
        // The bag goes in while the door is open, and the second tap shuts the door on it. Its
        // being within the locker is checked first, as the try with the books means nothing
        // without a bag behind the door.
        Carry(bag, locker + new Vector2(0, 0.95f));
        TapOn("locker/door", 0.2f);
        stage.Wait(0.5f);
        Assert.True(bag.Transform.IsWithin(The<Transform>("locker")), $"It lies at {bag.WorldPosition}.");
        var books = Resources.Get<Template>("home/things/books")!.Copy((locker + new Vector2(1.2f, -1)).At(0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        // This aims 0.05 below the point where the bag was let go, with the door between. Had any
        // socket taken the books, CurrentSocketParent would not be null a second later.
        finger.Drag(books, locker + new Vector2(0, 0.9f));
        stage.Wait(1);
        Assert.Null(books.CurrentSocketParent);
    }

    [Fact]
    public void AChildLooksOverTheCounterAndTheDishesOnIt()
    {
        Open("Cafeteria", 0.4f);
        var girl = Person("pupil-with-bows");
        // The stand is emptied first, so that no dish takes the room the girl needs.
        The<WFSocket>("servery/stand").DiscardAll();
        stage.Wait(1);
        BringIn(girl, At("servery/stand") + new Vector2(0, 0.8f));
        // Makes sure that she really is in the stand. Otherwise the height of her mouth would be
        // measured wherever she happened to be dropped.
        Assert.Equal("stand", girl.DraggableObject.CurrentSocketParent?.Name);
        var mouth = girl.Object.AllBelow<WFHovering>().Find(static hover => hover.hoverTag == "DefaultHover\\CharMouth")!;
        Assert.True(mouth.WorldPositionY > At("servery/top").Y + 0.6f, $"Her mouth is at {mouth.WorldPosition}.");
    }

    [Fact]
    public void TheDrawerKeepsWhatFitsAndShutsItIn()
    {
        Open("Classroom", 0);
        TapOn("side-drawer", 0.2f);
        stage.Wait(0.5f);
        Carry("pen-red", At("side-drawer/inside"));
        var pen = The<WFDraggableObject>("pen-red");
        Assert.Equal("inside", pen.CurrentSocketParent?.Name);
        // The drawer is left as it is with the pen inside, so the next day has to bring back both
        // its position and its content.
        Open("Classroom", 0);
        stage.Wait(0.5f);
        Assert.Equal(2.3f, The<Transform>("side-drawer").LocalPosition.X, 0.01f);
        TapOn("side-drawer", 0.2f);
        stage.Wait(0.5f);
        // After this tap the collider of the inside sits more than 5 up from its usual owner,
        // while the socket still holds the pen: it is kept, though the place to grasp or fill has
        // moved off.
        Assert.True(The<BoxCollider>("side-drawer/inside").Offset.Y > 5);
        Assert.Equal("inside", The<WFDraggableObject>("pen-red").CurrentSocketParent?.Name);
    }

    [Theory]
    [InlineData("blue")]
    [InlineData("yellow")]
    public void ThePenGivesTheMark(string colour)
    {
        Open("Classroom", 0);
        Carry("pen-" + colour, At("paper"));
        // Checks the two other marks as well: for blue, the expected values are true, false,
        // false. A pen that switched on all marks would fail.
        foreach (var known in (string[])["blue", "red", "yellow"]) Assert.Equal(known == colour, Shows("paper/" + known));
        stage.Wait(0.5f);
        // The pen was let go over the paper, yet half a second later it sits in the socket of its
        // own colour.
        Assert.Equal("place-" + colour, The<WFDraggableObject>("pen-" + colour).CurrentSocketParent?.Name);
    }

    [Fact]
    public void AFingerPlaysThePianoAlsoBySliding()
    {
        Open("MusicRoom", 0);
        var played = new List<string>();
        // The handlers must be attached before the finger moves. They note the names in the order
        // of the presses, so the list shows skipped, repeated and swapped keys alike.
        foreach (var key in The<Transform>("piano").Object.AllBelow<WFClickableObject>()) key.OnPointerDown += (_, _) => played.Add(key.Name);
        finger.Drag(At("piano/key 4"), At("piano/key 7"));
        Assert.Equal(["key 4", "key 5", "key 6", "key 7"], played);
    }

    [Fact]
    public void TwoLoudspeakersAreNoLouderThanOneRadio()
    {
        Open("MusicRoom", 1);
        TapOn("speakers", 0.2f);
        // Adds up the volumes of only those sources that are playing, for example 0.5 and 0.5. A
        // silent speaker would not count, and two at full volume would give 2.
        Assert.Equal(1, The<WFCSchoolSpeakers>("speakers").Object.AllBelow<SoundSource>().FindAll(static one => one.IsPlaying).Sum(static one => one.Volume));
    }

    [Fact]
    public void TheMetronomeKeepsTheBeatAfterAPauseButNotTheNextDay()
    {
        Open("MusicRoom");
        TapOn("metronome", 0.2f);
        World.Pause(true);
        World.Pause(false);
        // Going to the room by camera stays within the same day, unlike Open further down, which
        // begins a new one. The beat must outlast the first and not the second.
        Cameras.GoToRoom("MusicRoom", 0.5f, 0);
        Assert.True(IsSwinging());
        Open("MusicRoom");
        Assert.False(IsSwinging());

        bool IsSwinging()
        {
            // The first second lets the movement get going or come to rest. Then two readings half
            // a second apart are compared, and any difference counts as swinging.
            stage.Wait(1);
            var neck = The<Transform>("metronome/neck");
            var angle = neck.LocalAngles.Z;
            stage.Wait(0.5f);
            return angle != neck.LocalAngles.Z;
        }
    }

    [Fact]
    public void OneBellStartsAllAndAnotherStopsThem()
    {
        Open("Corridor", 1);
        TapOn("bell-2", 0.2f);
        All(true);
        Open("Corridor", 1);
        All(true);
        TapOn("bell-3", 0.2f);
        All(false);

        static void All(bool ring)
        {
            // Comparing pairs ties sound and animation together: a bell that rings without moving,
            // or moves in silence, fails either way.
            foreach (var bell in (string[])["bell-1", "bell-2", "bell-3"]) Assert.Equal((ring, ring), (The<WFCSchoolAlarmSound>(bell).isOn, The<WFEClickObjectAnimation>(bell).isPlaying));
        }
    }

    [Fact]
    public void ATapOnTheOpenDoorOfALockerShutsItBesideAShutOne()
    {
        Open("Corridor", 0);
        var (beside, door) = (The<WFEDoor>("locker-honey/door"), The<WFEDoor>("locker-brick/door"));
        foreach (var isOpen in (bool[])[true, false])
        {
            // The middle is asked for in each round, because the door lies elsewhere once it is
            // open. The first tap opens it and the second shuts it, while the neighbour has to
            // stay shut both times.
            finger.Tap(MiddleOf(door));
            stage.Wait(0.8f);
            Assert.Equal((false, isOpen), (beside.isOpen, door.isOpen));
        }
    }

    [Fact]
    public void TheClockRunsOnAfterANightAndItsFaceStaysInPlace()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open("Corridor");
            // Only the first day taps the clock. On days 2 and 3 the hand must turn by itself,
            // from what was kept overnight.
            if (day == 1) TapOn("school-clock", 0.2f);
            stage.Wait(1.1f);
            var hand = The<Transform>("school-clock/hand-minute");
            var before = hand.Angles.Z;
            stage.Wait(0.5f);
            Assert.NotEqual(before, hand.Angles.Z);
            // The limits lie 0.042 to either side of -0.141, the place where the eye rests once
            // the clock is stopped below. An eye that drifted a little each day would leave them.
            Assert.InRange(The<Transform>("eyes-left/eye").LocalPosition.X, -0.183f, -0.099f);
        }
        TapOn("school-clock", 0.2f);
        stage.Wait(0.5f);
        Assert.Equal(-0.141f, The<Transform>("eyes-left/eye").LocalPosition.X, 0.001f);
    }

    [Fact]
    public void AWonSweetGoesToItsShelfWhateverIsShown()
    {
        Open("Cafeteria", 0);
        stage.Wait(1.5f);
        TapOn("button-cone", 0.2f);
        Assert.True(Shows("penguin/closed"));
        Win("won-chocolate");
        Assert.False(Shows("penguin/closed"));
        // A child who presses on while it flies loses nothing.
        TapOn("button-cone", 0.2f);
        Assert.True(Shows("penguin/closed"));
        // Another kind is chosen while the sweet is still on its way, and the 3 seconds then let
        // it arrive at a page that is not being shown.
        TapOn("button-stick", 0.2f);
        stage.Wait(3);
        Check();
        Open("Cafeteria", 0);
        stage.Wait(2);
        finger.Tap(At("wing-right/arrow"));
        Check();

        void Check()
        {
            var place = At("won-chocolate") - At("penguin");
            // Measured from the penguin and rounded to two digits, so that -0.7213 and -0.72 count
            // as the same place and the pairs can be compared exactly.
            Assert.Equal((-0.72, 0.94), (Math.Round(place.X, 2), Math.Round(place.Y, 2)));
            foreach (var spot in (string[])["place-1", "place-2", "place-3"]) Assert.Equal(1, The<Transform>("won-chocolate/" + spot).Children.Count);
        }
    }

    [Fact]
    public void APageWithoutSweetsOfTheChosenKindIsClosed()
    {
        Open("Cafeteria", 0);
        stage.Wait(1.5f);
        Win("won-strawberry");
        Assert.False(Shows("penguin/closed"));
        Open("Cafeteria", 0);
        stage.Wait(1.5f);
        // The new day starts on a page with nothing won, and one tap on the arrow leads to the
        // page with the strawberry. The tap comes after the check, so the last one has no effect
        // on the result.
        foreach (var isClosed in (bool[])[true, false])
        {
            Assert.Equal(isClosed, Shows("penguin/closed"));
            finger.Tap(At("wing-right/arrow"));
        }
    }

    void Win(string name)
    {
        // The parent is read before FreeTransform, so that AllocateGift gets the shelf the sweet
        // had at the start. Only 0.3 seconds pass here: callers that need the sweet to have
        // arrived must wait longer themselves.
        var gift = The<WFGiftItem>(name);
        var shelf = gift.Object.Parent;
        gift.Active = true;
        WFUtilities.FreeTransform(gift.Object);
        gift.AllocateGift(0, shelf);
        stage.Wait(0.3f);
    }
}
