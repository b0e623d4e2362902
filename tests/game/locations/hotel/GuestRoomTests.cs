/*
 * Plays out a guest's stay in the hotel room with a simulated finger and clock, then reads
 * visibility, sockets and positions by object path. Each test opens GuestRoom, mostly at a view
 * between 0 and 1, moves people and things with Carry or taps them, lets stage.Wait pass game time
 * and asserts the outcome. Opening the room a second time within a test stands for the next day,
 * so whatever is asserted straight afterwards has to come from kept state. Objects are therefore
 * looked up again after a reopening, which the static properties do by themselves on each use.
 */
using Wrenfold.Custom;
using Wrenfold.Custom.Hotel;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>What guests do in their room.</summary>
public sealed class GuestRoomTests() : InPlace("hotel")
{
    /// <summary>
    /// Looked up anew at each use, so after a second Open it gives the girl of the reopened room
    /// and not the one from before.
    /// </summary>
    static WFECharacterController Girl => Person("girl-with-a-swim-ring");

    /// <summary>
    /// Folding is read from which of the two looks, Open or Close, is visible. A person in the bed
    /// blocks the change in both directions: a sleeper keeps it open and a sitter keeps it folded.
    /// An empty bed folds at a tap, and that state outlasts the night.
    /// </summary>
    [Fact]
    public void AFoldedBedStaysFoldedOvernightAndNobodyIsShutIn()
    {
        Open("GuestRoom", 0);
        stage.Wait(1);
        Carry(Girl, At("hippo-bed/sleeping/near"));
        Assert.Equal(CharState.Sleeping, Girl.charState);
        Assert.True(Shows("sleeping/near-cover"));
        Assert.False(Shows("sleeping/far-cover"));
        finger.Tap(At("hippo-bed/Open/top") + new Vector2(0, 0.4f));
        Assert.NotNull(Heard("drop-soft"));
        stage.Wait(1);
        // The text is what a failure would report. The expected result is the opposite: a second
        // after the tap the bed is still open, because somebody sleeps in it.
        Assert.True(Shows("hippo-bed/Open"), "it folds up with a sleeper");

        // Moving her to the other bed empties this one, so the next tap may fold it. The cover has
        // to follow her, appearing there and vanishing here.
        Carry(Girl, At("hotel-bed/near"));
        Assert.True(Shows("hotel-bed/near-cover"));
        Assert.False(Shows("sleeping/near-cover"));
        TapOn("hippo-bed", 1);
        Assert.True(Shows("hippo-bed/Close"));
        Assert.False(Shows("hippo-bed/Open"));

        Open("GuestRoom", 0);
        stage.Wait(1);
        Assert.True(Shows("hippo-bed/Close"));
        Assert.False(Shows("hippo-bed/Open"));
        Assert.True(Shows("hotel-bed/near-cover"));
        // The jaw seat is used while the bed is folded. Sitting there must block unfolding just as
        // sleeping blocked folding above.
        Carry(Girl, At("hippo-bed/jaw-seat"));
        Assert.Equal(CharState.Sitting, Girl.charState);
        finger.Tap(At("hippo-bed/Close/head") + new Vector2(-1.5f, 0.6f));
        stage.Wait(1);
        Assert.True(Shows("hippo-bed/Close"), "it unfolds below a sitter");
    }

    [Fact]
    public void ThePillowInFrontLeavesTheFaceOfWhoeverLiesBehindItFree()
    {
        Open("GuestRoom", 0.4f);
        Carry(Girl, At("hotel-bed/far"));
        // Makes sure she really lies on the far side, behind the pillow. From any other socket the
        // overlap check below would prove nothing.
        Assert.Equal("far", Girl.DraggableObject.CurrentSocketParent!.Name);
        var head = Girl.Head!.Bounds;
        // Only a box a third of the head's size around its centre has to be free, so the pillow
        // may still cover the rim of the head but not the face.
        Assert.False(Box.Around(head.Centre, head.Size / 3).Overlaps2D(The<SpriteDisplay>("hotel-bed/pillow-near").Bounds));
    }

    /// <summary>
    /// The ring has one sprite for a standing wearer and another for a lying one. The sprite seen
    /// before she goes to bed is the reference to which it must return after being taken off in bed
    /// and put on again at the edge.
    /// </summary>
    [Fact]
    public void ASwimRingTakenOffInBedHasItsFarSideAgain()
    {
        Open("GuestRoom", 0.4f);
        var ring = Girl.socketData.accesory!.FirstPresent!;
        var look = ring.Sprites!.MainSprite!;
        var worn = look.Sprite;
        Carry(Girl, At("hotel-bed/near"));
        Assert.NotEqual(worn, look.Sprite);
        // Taken off while she still lies down, which is when the ring carries its changed sprite.
        // Taking it off after she sat up would miss the case.
        Carry(ring, Girl.WorldPosition + new Vector2(0, 4));
        Carry(Girl, At("hotel-bed/edge"));
        // Handing it straight to the socket tests the acceptance and the sprite without depending
        // on where a finger would let go.
        Assert.True(Girl.socketData.accesory!.Receive(ring));
        Assert.Equal(worn, look.Sprite);
    }

    /// <summary>
    /// The girl takes the lip seat first, so the baby dropped on the same spot needs another place.
    /// It must not end up on a seat that goes with the folded bed.
    /// </summary>
    [Fact]
    public void WhoeverFindsTheLipTakenDoesNotSitWhereOnlyAFoldedBedHasASeat()
    {
        Open("GuestRoom", 0);
        Carry(Girl, At("hippo-bed/lip-seat"));
        Assert.Equal(CharState.Sitting, Girl.charState);
        var baby = Resources.Get<Template>("people/baby-boy")!.Copy(new Vector3(Girl.WorldPosition.X - 3, 0.6f, 0)).First<WFECharacterController>()!;
        stage.Wait(0.5f);
        Carry(baby, At("hippo-bed/lip-seat"));
        // Visibility is the measure here: a seat that belongs to the folded look would be out of
        // sight while the bed is open, and the baby with it.
        Assert.True(baby.Object.IsShown);
    }

    /// <summary>
    /// The bed starts closed and refuses a sleeper, takes her once a tap has opened it, and keeps
    /// both the open wing and the sleeper overnight. A tap while she sleeps must leave it open.
    /// </summary>
    [Fact]
    public void TheRedBedTakesSomebodyOnlyWhileItIsOpen()
    {
        Open("GuestRoom");
        stage.Wait(1);
        var bed = At("ladybird-bed/sleeper");
        Carry(Girl, bed);
        Assert.NotEqual(CharState.Sleeping, Girl.charState);
        // She is set down three units to the side first, so that the tap goes to the bed and the
        // next Carry is a fresh attempt to lie down.
        Carry(Girl, bed + new Vector2(3, -0.8f));
        TapOn("ladybird-bed", 1);
        Carry(Girl, bed);
        Assert.Equal(CharState.Sleeping, Girl.charState);
        Open("GuestRoom");
        stage.Wait(1);
        Assert.Equal(CharState.Sleeping, Girl.charState);
        Assert.True(Shows("ladybird-bed/wing-open") && Shows("ladybird-bed/cover"));
        finger.Tap(At("ladybird-bed/head") + new Vector2(-0.2f, 0.1f));
        stage.Wait(1);
        Assert.True(The<WFCRedbed>("ladybird-bed").open);
    }

    /// <summary>
    /// The last value says whether the bed folds. For those that do, the second tap must throw the
    /// slippers off; the hotel bed has to keep them.
    /// </summary>
    [Theory]
    [InlineData("hippo-bed", 0, true)]
    [InlineData("hotel-bed", 0.1f, false)]
    [InlineData("ladybird-bed", 0.4f, true)]
    public void ThingsLieOnEveryBedAndSlideOffThoseThatFold(string bed, float view, bool folds)
    {
        Open("GuestRoom", view);
        stage.Wait(1);
        // This bed is closed at first and needs a tap before anything can lie on it. The hippo bed
        // is already open, so an extra tap would fold it too early.
        if (bed == "ladybird-bed") finger.Tap(At(bed) + new Vector2(0, 1.5f)).Rest(1);
        var (slippers, top) = (Thing("slippers"), At(bed + "/things"));
        Carry(slippers, top + new Vector2(0.9f, 0.6f));
        // The lower edge of the slippers must rest within 0.1 of the marked surface, which shows
        // that they lie on the bed before it is tapped.
        Assert.Equal(top.Y, slippers.Physics.SupportBottom, 0.1f);
        finger.Tap(At(bed) + new Vector2(0.2f, 2)).Rest(2);
        Assert.True(slippers.Object.IsShown);
        // The bed's own Y is the dividing line. With folds true the slippers must have dropped
        // below it, with folds false they must still be at or above it.
        Assert.Equal(folds, slippers.Physics.SupportBottom < At(bed).Y);
    }

    /// <summary>
    /// The hanging part and the main sprite change together: spread on a bed the blanket shows both
    /// in their first form, elsewhere the part is hidden and the sprite is another. The first
    /// sprite serves as the reference for the return to a bed.
    /// </summary>
    [Fact]
    public void ABlanketIsSpreadOnABedAndFoldedElsewhere()
    {
        Open("GuestRoom", 0);
        stage.Wait(1);
        var blanket = Thing("throw");
        Assert.True(Shows("throw/look/hang"));
        var spread = blanket.Sprites!.MainSprite!.Sprite;
        Carry(blanket, new(blanket.WorldPosition.X, 1));
        Assert.False(Shows("throw/look/hang"));
        Assert.NotEqual(spread, blanket.Sprites.MainSprite.Sprite);
        Carry(blanket, At("hotel-bed/foot"));
        Assert.True(Shows("throw/look/hang"));
        Assert.Equal(spread, blanket.Sprites.MainSprite.Sprite);
    }

    /// <summary>
    /// Joins the names of all visible pictures. A dark screen gives an empty string, and two
    /// pictures at once would give a joined name such as "seanight", which matches no expected
    /// channel.
    /// </summary>
    string Channel => string.Concat(new[] { "sea", "night", "dance" }.Where(name => Shows($"hotel-television/{name}")));

    /// <summary>
    /// Every second tap switches off, and each switching on moves one channel further, so seven
    /// taps give sea, off, night, off, dance, off and sea again.
    /// </summary>
    [Fact]
    public void ATapOnTheTelevisionTurnsItOnAndOffAndTheChannelsComeInTurn()
    {
        Open("GuestRoom", 0.6f);
        stage.Wait(1);
        foreach (var channel in new[] { "sea", "", "night", "", "dance", "", "sea" })
        {
            TapOn("hotel-television", 0.5f);
            Assert.Equal(channel, Channel);
        }
        // The set is on sea after the seventh tap, so one tap on the remote brings night. It is
        // still on six seconds later, unlike a set that was started by waving.
        finger.Tap(At("remote") + new Vector2(0, 0.1f));
        stage.Wait(6);
        Assert.Equal("night", Channel);
        // Being switched on does not outlast the night.
        Open("GuestRoom", 0.6f);
        stage.Wait(1);
        Assert.Equal("", Channel);
    }

    /// <summary>
    /// The side from which the remote points decides: held to the right of the screen it does
    /// nothing, to the left it turns the set on and each further wave can change the channel. After
    /// release the picture lasts more than four seconds but less than six or so.
    /// </summary>
    [Theory]
    [InlineData("remote")]
    [InlineData("second-remote")]
    public void ARemoteThatIsWavedFromTheLeftChangesChannelsUntilAWhileAfterItIsPutAway(string name)
    {
        Open("GuestRoom", 0.6f);
        stage.Wait(1);
        var screen = At("hotel-television");
        Carry(name, new(screen.X + 2, 1));
        stage.Wait(6);
        // Three seconds of holding the remote on the right side, long enough to show that lifting
        // and aiming alone do not start the set.
        finger.Down(At(name) + new Vector2(0, 0.1f)).Rest(0.3f).Move(screen + new Vector2(2, 1), 0.3f).Rest(3);
        Assert.Equal("", Channel);
        finger.Move(screen + new Vector2(-2, 1), 0.3f);
        stage.Wait(1.5f);
        Assert.NotEqual("", Channel);
        var shown = new HashSet<string>();
        for (var i = 0; i < 12; i++)
        {
            // The offset alternates between -2.5 for even i and -1.5 for odd i, so the finger
            // swings to and fro without leaving the left side.
            finger.Move(screen + new Vector2(i % 2 - 2.5f, 1), 0.5f);
            shown.Add(Channel);
        }
        // Repeats vanish in the set, so twelve waves only need to pass through three pictures. A
        // dark moment between them would add an empty string as a fourth entry.
        Assert.Equal(3, shown.Count);
        finger.Up();
        stage.Wait(4);
        Assert.NotEqual("", Channel);
        stage.Wait(2);
        Assert.Equal("", Channel);
    }

    /// <summary>
    /// The remote travels in the girl's hand to the mall and back, and afterwards it must still
    /// find the television of the room it has returned to.
    /// </summary>
    [Theory]
    [InlineData("remote")]
    [InlineData("second-remote")]
    public void ARemoteThatWasInAnotherPlaceStillTurnsTheTelevisionOn(string name)
    {
        Open("GuestRoom", 0.6f);
        // Only the name is kept, because each Visit leads to another place where the girl has to
        // be looked up again.
        var guest = Girl.Name;
        Girl.PullOutFromMenu();
        Assert.True(Girl.socketData.rightHand!.Receive(The<WFDraggableObject>(name)));
        stage.Wait(1);
        Visit("mall", "Plaza");
        BringIn(Person(guest), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Visit("hotel", "GuestRoom", 0.6f);
        var screen = At("hotel-television");
        BringIn(Person(guest), new(screen.X + 2, 0.8f));
        // The finger takes the remote out of her hand, and brings it to the left side of the
        // screen, from where waving works.
        finger.Down(MiddleOf(The<WFDraggableObject>(name))).Rest(0.3f).Move(screen + new Vector2(-2, 1)).Rest(1.5f);
        Assert.NotEqual("", Channel);
    }

    /// <summary>
    /// Gives the contents in the socket's own order, hidden pieces included. The order matters, as
    /// the arrows step through it.
    /// </summary>
    static string[] Packed => [.. Place("clothes-case", "clothes").DraggablesList.Select(thing => thing.Name)];

    /// <summary>
    /// Lists the visible pieces only, so comparing it with a single name also proves that no second
    /// piece is showing.
    /// </summary>
    static string OnDisplay => string.Join(' ', Place("clothes-case", "clothes").DraggablesList.Where(thing => thing.Object.IsShown).Select(thing => thing.Name));

    /// <summary>
    /// With pieces 0 to 3 the case starts at 0, left wraps round to 3 and right returns to 0.
    /// Taking out the piece on show falls back to the one before it, again 3.
    /// </summary>
    [Fact]
    public void ASuitcaseShowsItsClothesOneByOne()
    {
        Open("GuestRoom", 0.8f);
        stage.Wait(1);
        var names = Packed;
        Assert.Equal(4, names.Length);
        Assert.Equal(names[0], OnDisplay);
        TapOn("clothes-case/left", 0.5f);
        Assert.Equal(names[3], OnDisplay);
        TapOn("clothes-case/right", 0.5f);
        Assert.Equal(names[0], OnDisplay);

        var dress = Thing(names[0]);
        Carry(dress, new(At("clothes-case").X - 2, 1));
        Assert.Equal(names[3], OnDisplay);
        Assert.Equal(WFEClothing.ClothStateType.Folded, dress.Object.First<WFEClothing>()!.ClothState);
        // A remote is no clothing, so the count must stay at the three pieces that are left.
        Carry("remote", At("clothes-case/clothes"));
        Assert.Equal(3, Packed.Length);

        Open("GuestRoom", 0.8f);
        stage.Wait(1);
        Assert.Equal(3, Packed.Length);
        // Which piece was on show is not kept: the display was at names[3] the day before and now
        // begins with the first of the remaining three.
        Assert.Equal(names[1], OnDisplay);
        dress = Thing(names[0]);
        Carry(dress, At("clothes-case/clothes"));
        Assert.Equal(names[0], OnDisplay);
        Assert.Equal(WFEClothing.ClothStateType.Standing, dress.Object.First<WFEClothing>()!.ClothState);
    }

    /// <summary>
    /// The case already holds sandals, so a second pair of the same name tests that the newcomer
    /// itself is shown and not merely something called the same.
    /// </summary>
    [Fact]
    public void ASuitcaseShowsWhatComesAlsoBesideItsLike()
    {
        Open("GuestRoom", 0.8f);
        stage.Wait(1);
        // Searches inactive objects too, and tells the two pairs apart by the path, which contains
        // "Pool" for the one wanted.
        var own = Scenes.All<WFDraggableObject>(inactiveToo: true).Find(static one => one.Name == "sandals" && one.Object.Path.Contains("Pool"))!;
        // Set directly, since it starts in another part of the hotel where the finger of this view
        // could not fetch it.
        own.WorldPosition = new(At("clothes-case").X - 2, 1);
        stage.Wait(0.5f);
        Carry(own, At("clothes-case/clothes"));
        Assert.Equal(2, Packed.Count(static name => name == "sandals"));
        Assert.True(own.Object.IsShown);
    }

    /// <summary>
    /// The food is hidden by switching off the object of its sprites, so that is what gets read. It
    /// must be hidden on the first day and after reopening, appear when the cover is lifted, and
    /// vanish when it is put back.
    /// </summary>
    [Fact]
    public void BreakfastWaitsUnderItsCoverAlsoTomorrow()
    {
        Open("GuestRoom", 0.9f);
        stage.Wait(1);
        Assert.False(Thing("glass").Sprites!.Object.IsShown);
        Open("GuestRoom", 0.9f);
        stage.Wait(1);
        Assert.False(Thing("glass").Sprites!.Object.IsShown);
        var cover = Thing("cloche");
        Carry(cover, new(cover.WorldPosition.X, 0.8f));
        Assert.True(Thing("glass").Sprites!.Object.IsShown);
        Assert.True(Thing("croissant").Sprites!.Object.IsShown);
        Carry(cover, At("tea-wagon/tray") + new Vector2(0, 0.2f));
        Assert.False(Thing("glass").Sprites!.Object.IsShown);
    }

    /// <summary>
    /// Food that is renewed while the cover is on must stay hidden, and once uncovered it must be
    /// as visible, as large and as easy to touch as the first one.
    /// </summary>
    [Fact]
    public void ANewBreakfastWaitsUnderTheCoverOfTheOldOne()
    {
        Open("GuestRoom", 0.9f);
        stage.Wait(1);
        var (cover, croissant) = (Thing("cloche"), Thing("croissant"));
        var size = Touched();
        Carry(cover, new(cover.WorldPosition.X, 0.8f));
        // The same reference is read again further down, so the croissant has to come back as this
        // very object.
        croissant.DestroyMe();
        Carry(cover, At("tea-wagon/tray") + new Vector2(0, 0.2f));
        // Leaves time for the new croissant to arrive under the closed cover.
        stage.Wait(40);
        Assert.False(croissant.Sprites!.Object.IsShown);
        Carry(cover, new(cover.WorldPosition.X, 0.8f));
        stage.Wait(40);
        Assert.True(croissant.Sprites.Object.IsShown && croissant.Sprites.Scale == Vector2.One && croissant.Physics.DraggableCollider!.Works);
        Assert.Equal(size, Touched());

        // Reads the size afresh at each call, once before the croissant is destroyed and once
        // after its return. The cast demands a box collider.
        Vector2 Touched() => ((BoxCollider)croissant.Physics.DraggableCollider!).Size;
    }

    /// <summary>
    /// Two more things are put on the open tray, so the cover has to find its place on a fuller
    /// one. The glass going out of sight proves that it did.
    /// </summary>
    [Fact]
    public void TheCoverGoesOnHoweverMuchWasPutBesideTheBreakfast()
    {
        Open("GuestRoom", 0.9f);
        stage.Wait(1);
        var (cover, tray) = (Thing("cloche"), At("tea-wagon/tray") + new Vector2(0, 0.2f));
        Carry(cover, new(cover.WorldPosition.X, 0.8f));
        foreach (var name in (string[])["tangerine", "juice"]) Carry(Thing(name), tray);
        Carry(cover, tray);
        Assert.False(Thing("glass").Sprites!.Object.IsShown);
    }

    /// <summary>
    /// Hiding depends on the cover alone: food taken off the covered tray shows itself and can be
    /// touched again, and another object put in after the cover has gone hides nothing.
    /// </summary>
    [Fact]
    public void NothingButTheCoverHidesTheBreakfast()
    {
        Open("GuestRoom", 0.9f);
        stage.Wait(1);
        var (tray, glass) = (The<WFSocket>("tea-wagon/tray"), Thing("glass"));
        tray.Discard(glass);
        Assert.True(glass.Sprites!.Object.IsShown && glass.Physics.DraggableCollider!.Works);
        tray.Discard(Thing("cloche"));
        // The key of a room has a number, too.
        Assert.True(tray.Receive(The<WFDraggableObject>("key-sun")));
        Assert.True(Thing("croissant").Sprites!.Object.IsShown);
    }

    /// <summary>
    /// Successive taps on the chain lead from all nine lamps, through a pattern with about half of
    /// them lit and a third effect, to none. The reading light follows both the wall switch and
    /// taps on its own shade.
    /// </summary>
    [Fact]
    public void TheLightsHaveFourEffectsAndASwitchKeepsItsLamp()
    {
        Open("GuestRoom", 0.7f);
        stage.Wait(1);
        int Lit() => The<WFCHotelLights>("light-chain").sprites.Count(lamp => lamp!.Enabled);
        Assert.Equal(9, Lit());
        TapOn("light-chain", 0.1f);
        // Nine lamps cannot be halved evenly, so 4 or 5 are lit depending on the moment of the
        // count.
        Assert.InRange(Lit(), 4, 5);
        TapOn("light-chain");
        TapOn("light-chain", 1);
        Assert.Equal(0, Lit());
        TapOn("light-switch");
        Assert.False(Shows("reading-light/light"));
        for (var tap = 0; tap < 2; tap++)
        {
            finger.Tap(The<SpriteDisplay>("reading-light/shades").Bounds.Centre.Flat());
            // The switch has just turned the lamp off, so the first tap on the shade lights it and
            // the second puts it out, which is the state expected after reopening.
            Assert.Equal(tap == 0, Shows("reading-light/light"));
        }
        Open("GuestRoom", 0.7f);
        stage.Wait(1);
        Assert.Equal(0, Lit());
        Assert.False(Shows("reading-light/light"));
    }

    /// <summary>
    /// Each door opens by itself, shown by "second", but a tap on one door while both are open
    /// returns both to "first".
    /// </summary>
    [Fact]
    public void TheDoorsOfTheCupboardCloseTogether()
    {
        Open("GuestRoom", 0.7f);
        stage.Wait(1);
        TapOn("left-door", 0.6f);
        Assert.True(Shows("left-door/second") && Shows("right-door/first"));
        TapOn("right-door", 0.6f);
        Assert.True(Shows("left-door/second") && Shows("right-door/second"));
        TapOn("left-door", 0.8f);
        Assert.True(Shows("left-door/first") && Shows("right-door/first"));
    }

    /// <summary>
    /// Follows one roll through its whole round: sheet by sheet until empty, out of the holder,
    /// into the toilet, and back into the holder as a full one after flushing.
    /// </summary>
    [Fact]
    public void ARoseRollGivesItsSheetsDropsOutAndIsFullAgainOnceFlushed()
    {
        Open("GuestRoom", 1);
        stage.Wait(1);
        var holder = The<WFCHotelPaperHolder>("hotel-paper-holder/holder");
        Assert.NotEqual(Color.White, holder._full!.Color);
        // maxPiece falls by one with each tap, so it is compared with the loop's own countdown
        // before every pull.
        for (var left = holder.maxPiece; left > 0; left--)
        {
            Assert.Equal(left, holder.maxPiece);
            finger.Tap(holder.WorldPosition - new Vector2(0, 0.2f));
            stage.Wait(1);
        }
        Assert.Equal(0, holder.paper_socket!.Count);
        Assert.False(holder._full.Enabled);

        // No other roll is near, so this one comes back full.
        var toilet = Scenes.All<WFCToilet>()[0];
        Assert.True(toilet.toiletSocket!.Receive(Scenes.All<WFEToiletPaper>().Find(static roll => roll.isEmpty)!.GetObject<WFDraggableObject>()!));
        // The long rest covers both the flushing and the return of the roll.
        finger.Tap(toilet.button!).Rest(35);
        Assert.Equal((5, true), (holder.maxPiece, holder._full.Enabled));
    }

    /// <summary>
    /// Plates and biscuits pile up over six rounds, because nothing is cleared away. Each new plate
    /// must still carry exactly one biscuit; Single fails on none as well as on two.
    /// </summary>
    [Fact]
    public void EachNewPlateHasABiscuitHoweverManyLieAbout()
    {
        Open("GuestRoom", 0.5f);
        // The socket that holds the plate is a sibling of "plates", hence the step up to the
        // parent and down again.
        var place = The<Wrenfold.Custom.Hotel.WFCSetPlateSocket>("plates").Transform.Parent!.Child("plate")!.Object.First<WFSocket>()!;
        Cameras.SetCameraXPosition(place.WorldPositionX);
        stage.Wait(1);
        for (var taken = 1; taken <= 6; taken++)
        {
            var plate = place.FirstChild!;
            var biscuit = Assert.Single(plate.Object.AllBelow<WFEFoodItem>()).GetObject<WFDraggableObject>()!;
            // The distance grows with each round, biscuits from 1.4 to 3.4 to the right and plates
            // from 1.5 to 4 to the left, which keeps them off the socket. The nine seconds give
            // the next plate time to come.
            finger.Drag(biscuit, new(place.WorldPositionX + 1 + 0.4f * taken, 0.6f)).Rest(0.5f);
            finger.Drag(plate, new(place.WorldPositionX - 1 - 0.5f * taken, 0.6f)).Rest(9);
        }
    }

    [Fact]
    public void NobodyHumsOnTheToiletFromTheTray()
    {
        Open("GuestRoom", 1);
        var guest = Person("girl-with-a-swim-ring");
        BringIn(guest, At("toilet/seat") + new Vector2(0, 0.1f));
        Assert.True(Hums());
        Go("GuestRoom", 0);
        // The tuple is evaluated from left to right, so the menu is checked at once and the
        // humming is listened for afterwards.
        Assert.Equal((true, false), (guest.IsInMenu(), Hums()));

        bool Hums()
        {
            // Waits in steps of 0.1 for up to seven seconds and stops as soon as the sound is
            // heard, so only the silent case takes the full time.
            for (var wait = 0; wait < 70 && Heard("hm") == null; wait++) stage.Wait(0.1f);
            return Heard("hm") != null;
        }
    }

    [Fact]
    public void TheHippoDoesNotBiteOffTheHeadOfABird()
    {
        Open("GuestRoom", 0);
        var bird = Resources.Get<Template>("pets/bird")!.Copy(At("hippo-bed").At(0)).First<Creature>()!;
        stage.Frames(2);
        Assert.True(The<WFSocket>("hippo-bed/sleeping/far").Receive(bird.DraggableObject));
        stage.Wait(1);
        // The centre of the head must lie below the lower edge of the bed's upper part, or the
        // hippo's jaw would cut across it.
        Assert.True(bird.Head!.Bounds.Centre.Y < The<SpriteDisplay>("hippo-bed/Open/top").Bounds.Bottom);
    }
}
