/*
 * Dresses people in a small dressing room and checks what the clothes do to sockets, pictures and
 * touch areas. The constructor gives each case one standing person, and the tests read that
 * person's sockets through body. A thing goes on either directly, with Receive and Discard on a
 * socket, or by way of the room, with PutOn, Take and the finger. Then the tests look at Count,
 * Works, FirstChild, sorting order or sprites, often after some waiting, because things fall, fold
 * and fade over time. Where a second wearer is needed, it is another Person with its own
 * socketData.
 */
namespace Wrenfold.Tests;

/// <summary>What clothes do to whoever wears them, and to each other.</summary>
public sealed class WearingTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so no clothes or people are carried
    /// over from one test to the next, and Dispose clears the room after each.
    /// </summary>
    readonly DressingRoom room = new();
    readonly WFECharacterController person;
    /// <summary>
    /// The same object as person.socketData, kept for short. Tests with a second wearer must go
    /// through that wearer's own socketData instead.
    /// </summary>
    readonly WFECharacterController.CharacterSocketData body;

    public WearingTests()
    {
        person = room.Person();
        body = person.socketData;
    }

    public void Dispose() => room.Dispose();

    [Fact]
    public void APairOfGlovesGoesOnAndComesOffTogether()
    {
        var mittens = room.Thing("mittens");
        // The pair is aimed at the right hand, yet the true object must end up on the left one.
        // The right socket then holds a second object for the other glove.
        room.PutOn(mittens, body.gloveRight!);
        Assert.Same(mittens, body.gloveLeft!.FirstChild);
        // The second glove exists just while the pair is worn. NeverSaved marks it, since a saved
        // copy would come back as a glove of its own.
        var second = body.gloveRight!.FirstChild!;
        Assert.True(second.Object.NeverSaved);

        // Whichever is taken, the finger holds the true one, and the hands are bare.
        room.finger.Down(second).Rest(0.3f).Move(DressingRoom.Middle + new Vector2(3, 0));
        Assert.True(mittens.IsMoving);
        Assert.Equal((0, 0), (body.gloveLeft.Count, body.gloveRight.Count));
        // Once the pair is let go, the second object has to be gone, or a single glove would be
        // left behind.
        room.finger.Up().Rest(0.5f);
        Assert.True(second.IsRemoved);
    }

    [Fact]
    public void GlovesThatCloseTheHandsOpenBothAgain()
    {
        var gloves = room.Thing("work-gloves");
        // The flag is set on this copy, so the test does not depend on how the template is set up.
        gloves.Object.First<WFEGloves>()!.disableHandSocket = true;
        // The hand is filled first, so that closing it has something to push out.
        Assert.True(body.leftHand!.Receive(room.Thing("cap", -3)));
        body.gloveRight!.Receive(gloves);
        // The cap has left the hand, and both hands are closed although the gloves were received
        // on one side.
        Assert.Equal((0, false, false), (body.leftHand.Count, body.leftHand.Works, body.rightHand!.Works));
        // Received on the right but discarded from the left, because the left socket is where the
        // true object of a pair sits.
        body.gloveLeft!.Discard(gloves);
        // Opening has to bring back the number of items a hand takes, here 2, as well as Works.
        // Restoring one without the other would leave a hand that looks open but holds too little.
        Assert.Equal((2, true, true), (body.leftHand.maxAcceptedItems, body.leftHand.Works, body.rightHand.Works));
    }

    [Theory]
    [InlineData("home/workshop/hammer")]
    [InlineData("home/workshop/fretsaw")]
    [InlineData("home/garden/sand-shovel")]
    [InlineData("home/kitchen/cup")]
    public void AHandTakesAThingByItsHandle(string name)
    {
        // Both hands are tried, because the thing has to point the other way in each.
        foreach (var hand in (WFSocket[])[body.leftHand!, body.rightHand!])
        {
            var thing = room.Thing(name);
            Assert.True(hand.Receive(thing));
            // The bounds are read after a second, when the thing has come to rest in the hand.
            room.stage.Wait(1);
            var (from, seen) = (hand.WorldPositionX, thing.Physics.SeenBounds);
            // A cup's handle sticks out of what a finger touches.
            Assert.InRange(from, seen.Left - 0.1f, seen.Right + 0.1f);
            // The rest of it points away from the body.
            Assert.Equal(from > person.WorldPositionX, seen.Centre.X > from);
        }
    }

    [Fact]
    public void ALongDressCoversTheShoesUntilItComesOff()
    {
        var (shoes, dress) = (room.Thing("trainers"), room.Thing("princess", -3));
        body.shoes!.Receive(shoes);
        var before = shoes.SortingOrder;
        body.outfit!.Receive(dress);
        var covered = shoes.SortingOrder;
        body.outfit.Discard(dress);
        // The order of the shoes goes from 54 down to 40 below the dress, and back to 54 when it
        // is discarded. A dress that forgot the old order would leave the shoes behind things they
        // should cover.
        Assert.Equal((54, 40, 54), (before, covered, shoes.SortingOrder));
    }

    [Fact]
    public void WhatAHandHoldsLiesBeforeScarfNecklaceAndBag()
    {
        Assert.True(body.leftHand!.Receive(room.Thing("top-hat")));
        // Nothing is taken off between the rounds. The wreath therefore meets the scarf at the
        // neck and has to replace it, while the satchel goes to a place that is still empty.
        foreach (var (name, place) in ((string, WFSocket)[])[("scarf", body.neck!), ("flower-wreath", body.neck!), ("satchel", body.accesory!)])
        {
            var worn = room.Thing(name, -3);
            place.Receive(worn);
            // Another one that is only tried on leaves everything as it was.
            var other = room.Thing(place == body.neck ? "pearls" : "swim-ring", -3);
            // The finger rests over the place long enough for the thing to be tried on, then
            // leaves and lets go four units left of the middle, so the trying-on has to be undone.
            room.Take(other).Move(place.WorldPosition).Rest(0.3f).Move(DressingRoom.Middle + new Vector2(-4, 0)).Rest(0.3f).Up().Rest(0.3f);
            Assert.Same(worn, place.FirstChild);
            // Trying on must not leave the sorting group of the place switched on, as that would
            // change how the worn thing is ordered against the hand.
            Assert.False(place.SortingGroup.Enabled);
            // Strictly less: with equal orders it would not be settled which of the two is drawn
            // in front.
            Assert.True(worn.SortingOrder < body.leftHand.SortingOrder);
        }
    }

    [Fact]
    public void AMaskMakesGlassesFallAndKeepsThemOff()
    {
        body.glasses!.Receive(room.Thing("sunglasses"));
        var mask = room.Thing("hero-mask", -3);
        room.PutOn(mask, body.mask!);
        // The mask does two things at once: it empties the glasses socket and closes it, so that
        // nothing new can be put there.
        Assert.Equal((1, 0, false), (body.mask!.Count, body.glasses.Count, body.glasses.Works));
        body.mask.Discard(mask);
        Assert.True(body.glasses.Works);
    }

    [Fact]
    public void GlassesOnTheFloorAreTakenAlsoFromBesideThemAndLeaveTheMouthFreeWhenWorn()
    {
        var glasses = room.Thing("sunglasses");
        var seen = glasses.Physics.SeenBounds;
        // The finger goes down above the picture by 0.4 of its height. For glasses 0.5 high that
        // is 0.2 over the top edge, so this works just because the touch area is larger than the
        // picture while they lie on the floor.
        room.finger.Down(new Vector2(seen.Centre.X, seen.Top + seen.Size.Y * 0.4f)).Rest(0.3f).Move(DressingRoom.Middle + new Vector2(2, 0));
        Assert.True(glasses.IsMoving);
        room.finger.Up().Rest(0.5f);
        body.glasses!.Receive(glasses);
        // When worn, the touch area shrinks to the height of the picture. If it stayed large, it
        // would cover the mouth below the glasses.
        Assert.Equal(glasses.Physics.SeenBounds.Size.Y, glasses.Physics.DraggableCollider!.Bounds.Size.Y, 0.01f);
    }

    [Theory]
    [InlineData("pink-wig")]
    [InlineData("blue-wig")]
    [InlineData("orange-wig")]
    public void BelowAWigTheWearerIsTakenByFaceAndChest(string name)
    {
        var wig = room.Thing(name);
        body.wig!.Receive(wig);
        var hair = wig.Physics.DraggableCollider!.Bounds;
        // The offsets are shares of the height, counted from the centre, where 0.5 is the edge.
        // Here 0.4 is a point a tenth of the height below the top, which belongs to the wig.
        Assert.Equal(wig, Finger.TakenAt!(hair.Centre.Flat() + new Vector2(0, hair.Size.Y * 0.4f)));
        // Both lower points are still inside the bounds of the wig, at 0.2 and 0.45 below its
        // centre, yet they must give the wearer. The bounds are thus wider than what really takes
        // the finger.
        Assert.Equal(person.DraggableObject, Finger.TakenAt!(hair.Centre.Flat() - new Vector2(0, hair.Size.Y * 0.2f)));
        Assert.Equal(person.DraggableObject, Finger.TakenAt!(hair.Centre.Flat() - new Vector2(0, hair.Size.Y * 0.45f)));
    }

    [Theory]
    [InlineData("haunted/clothes/ghost-hood")]
    [InlineData("wedding/clothes/bridal-veil")]
    public void AFaceInAHoodIsTakenAndNotTheHood(string name)
    {
        var hood = room.Thing(name);
        body.hat!.Receive(hood);
        var touched = hood.Physics.DraggableCollider!.Bounds;
        // The eyes stand for the opening of the hood. A touch area without a hole there would give
        // the hood and make its wearer hard to pick up.
        Assert.Equal(person.DraggableObject, Finger.TakenAt!(person.visualData.eyesOpenRenderer!.Bounds.Centre.Flat()));
        // Just under the upper edge, the cloth itself still has to answer to the finger.
        Assert.Equal(hood, Finger.TakenAt!(new(touched.Centre.X, touched.Top - 0.1f)));
    }

    [Fact]
    public void ANewOutfitTakesThePlaceOfTheOldOne()
    {
        var (first, second) = (room.Thing("tee"), room.Thing("dress", -3));
        room.PutOn(first, body.outfit!);
        room.PutOn(second, body.outfit!);
        // Single fails if the old outfit stays in the list beside the new one, and Same fails if
        // the new one was refused.
        Assert.Same(second, Assert.Single(body.outfit!.DraggablesList));
        room.stage.Wait(1);
        Assert.Equal(WFEClothing.ClothStateType.Folded, first.Object.First<WFEClothing>()!.ClothState);
        // Beside its wearer, where it hides nothing.
        Assert.True(MathF.Abs(first.WorldPositionX - person.WorldPositionX) > 0.6f);

        // A third outfit pushes off the second. The first still lies beside the wearer, so the
        // second has to find another spot and not land on top of it.
        room.PutOn(room.Thing("tee"), body.outfit!);
        room.stage.Wait(1);
        Assert.True(MathF.Abs(first.WorldPositionX - second.WorldPositionX) > 0.6f);
    }

    [Fact]
    public void AnOldDressDoesNotFallBehindAHat()
    {
        var dress = room.Thing("tee");
        room.PutOn(dress, body.outfit!);
        // Points from the person towards the middle of the view: 1 if they stand left of it,
        // otherwise -1.
        var side = person.WorldPositionX < WFCameraBounds.Instance!.WorldPositionX ? 1 : -1;
        // The hat is put 0.85 to that side, near where a pushed-off garment would lie. One that
        // came down at 0.7 would be just 0.15 from the hat and fail the last check.
        var hat = room.Thing("top-hat", 0.85f * side);
        room.PutOn(room.Thing("dress", -3), body.outfit!);
        room.stage.Wait(1);
        Assert.True(MathF.Abs(dress.WorldPositionX - hat.WorldPositionX) > 0.6f);
    }

    [Theory]
    [InlineData("adult-woman", "tee", true)]
    [InlineData("adult-woman", "baby-romper", false)]
    [InlineData("baby-boy", "tee", false)]
    [InlineData("baby-boy", "baby-romper", true)]
    public void OnlyWhatFitsIsPutOn(string kind, string outfit, bool fits)
    {
        var other = room.Person(kind, -2.5f);
        room.PutOn(room.Thing(outfit), other.socketData.outfit!);
        // A garment of the wrong size leaves the count at 0, for a grown-up as well as for a baby.
        // The two fitting rows show that the same drop does work.
        Assert.Equal(fits ? 1 : 0, other.socketData.outfit!.Count);
    }

    [Fact]
    public void ACastStaysOnItsLegUntilAnotherOneTakesItsPlace()
    {
        var shoes = room.Thing("trainers", -4);
        body.shoes!.Receive(shoes);
        var (first, second, other) = (room.Thing("leg-cast"), room.Thing("leg-cast", -3), room.Thing("leg-cast", 4));
        // Drops a cast at the shoes' place, moved sideways by aside, and returns its WFELegCast.
        // The side decides the leg: a positive aside gives the left one, a negative aside the
        // right one.
        WFELegCast Fasten(WFDraggableObject cast, float aside)
        {
            room.PutOn(cast, body.shoes, new(aside, 0));
            return cast.Object.First<WFELegCast>()!;
        }
        Assert.Equal((true, true), ShownShoes());
        // One cast for each leg, so that the next one on the left has to choose which to replace.
        var (left, right) = (Fasten(first, 0.2f), Fasten(other, -0.2f));
        Assert.Equal((true, true, true, false), (left.IsWornBy(person), right.IsWornBy(person), left.IsOnLeft, right.IsOnLeft));
        // The casts do not take up the shoes socket. The shoes stay in it and are still counted,
        // but each cast hides the shoe on its own leg.
        Assert.Equal((shoes, 1, (false, false)), (body.shoes.FirstChild, body.shoes.Count, ShownShoes()));

        // Dropped on the left again: the first cast has to go, and the one on the right must stay.
        var next = Fasten(second, 0.2f);
        room.stage.Wait(1);
        Assert.Equal((false, true, true), (left.IsWorn, right.IsWorn, next.IsWorn));
        // It must hang under the floor and no longer under the person, or it would be carried
        // along with them.
        Assert.Equal("floor", first.Object.Parent!.Name);
        // Pushed off the leg, it lies beside it, and not at the other end of the room.
        Assert.InRange(MathF.Abs(first.WorldPositionX - person.WorldPositionX), 0.5f, 3);
        // It no longer follows its old wearer.
        var place = first.WorldPosition;
        // Changes of posture rearrange what is worn. A cast still known to the person would be
        // moved or hidden by one of these.
        foreach (var posture in (ReadOnlySpan<CharState>)[CharState.Sleeping, CharState.Sitting, CharState.Standing]) person.ChangeState(posture, true);
        Assert.Equal((place, true), (first.WorldPosition, first.Sprites!.Active));

        // Taking the left cast away brings back the left shoe alone, since the right leg is still
        // covered.
        room.Take(second).Move(DressingRoom.Middle + new Vector2(3, 0));
        Assert.Equal((true, false, (true, false)), (second.IsMoving, next.IsWorn, ShownShoes()));

        (bool, bool) ShownShoes()
        {
            var pair = shoes.Object.First<WFEShoes>()!.shoesStates;
            return (pair.LeftRenderer!.Enabled, pair.RightRenderer!.Enabled);
        }
    }

    [Theory]
    [InlineData("leg-cast", 0.2f)]
    [InlineData("bandage", -0.2f)]
    public void ACastThatIsOnlyTappedStaysOnItsLeg(string name, float aside)
    {
        var shoes = room.Thing("trainers", -4);
        body.shoes!.Receive(shoes);
        var thing = room.Thing(name);
        room.PutOn(thing, body.shoes, new(aside, 0));
        // Position and touch bounds are noted before the tap. The bounds give the point to tap,
        // the position shows afterwards whether the cast has moved.
        var (cast, place, seen) = (thing.Object.First<WFELegCast>()!, thing.WorldPosition, thing.Physics.DraggableCollider!.Bounds);
        // Its upper half is above the place of the shoes.
        room.finger.Tap(new Vector2(seen.Centre.X, seen.Top - 0.05f)).Rest(1);
        // The leg is checked as well as the wearer: a tap that took the cast off and put it back
        // on the other side would otherwise pass.
        Assert.Equal((true, aside > 0, shoes), (cast.IsWornBy(person), cast.IsOnLeft, body.shoes.FirstChild));
        Assert.InRange(Vector2.Distance(place, thing.WorldPosition), 0, 0.01f);
    }

    [Fact]
    public void ACastShowsItselfOnTheLegUnderTheFinger()
    {
        var cast = room.Thing("leg-cast");
        room.Take(cast);
        // The finger does not hold the cast at its own position, so that distance is added. If the
        // finger is 0.3 above the cast, feet is 0.3 above the shoes' place, and the cast itself
        // arrives exactly there.
        var feet = room.finger.Place + body.shoes!.WorldPosition - cast.WorldPosition;
        // Finds the preview anew each time, because it may be another object after a move. The
        // result is positive to the right of the feet, and a missing preview makes the call fail.
        float Side() => person.Object.AllBelow<Transform>().Find(part => part.Name.EndsWith("(Preview)"))!.Position.X - body.shoes.WorldPositionX;
        room.finger.Move(feet + new Vector2(0.2f, 0)).Rest(0.2f);
        Assert.InRange(Side(), 0.1f, 1);
        room.finger.Move(feet - new Vector2(0.2f, 0)).Rest(0.2f);
        Assert.InRange(Side(), -1, -0.1f);
        // Three units away no leg is near. The preview has to vanish, and the carried cast must be
        // fully opaque again.
        room.finger.Move(feet + new Vector2(3, 0)).Rest(0.5f);
        Assert.DoesNotContain(person.Object.AllBelow<Transform>(), part => part.Name.EndsWith("(Preview)"));
        Assert.Equal(1, cast.Sprites!.MainSprite!.Color.A);
    }

    [Fact]
    public void ABandageGoesAroundAHeadOrALeg()
    {
        var bandage = room.Thing("bandage");
        // Joins the names of the parts that have a sprite. Comparing with a single name therefore
        // also proves that no second shape is shown at the same time.
        string Shown(SceneObject thing) => string.Join(" ", thing.AllBelow<SpriteDisplay>().Where(part => part.Sprite != null).Select(part => part.Name));
        room.PutOn(bandage, body.hat!);
        Assert.Equal((1, "around-head"), (body.hat!.Count, Shown(bandage.Object)));

        var from = MiddleOf(bandage);
        // As the bandage is held off its own position, the finger moves by the way from bandage to
        // shoes, plus 0.2 towards the left leg.
        room.finger.Down(from).Rest(0.3f).Move(from + body.shoes!.WorldPosition - bandage.WorldPosition + new Vector2(0.2f, 0)).Rest(0.3f);
        var preview = person.Object.AllBelow<Transform>().Find(part => part.Name.EndsWith("(Preview)"))!;
        // While it is still on the finger, the bandage itself is a roll, and the preview on the
        // leg already has the shape it will take.
        Assert.Equal(("roll", "around-leg"), (Shown(bandage.Object), Shown(preview.Object)));
        var place = preview.Position.Flat();
        room.finger.Up().Rest(0.3f);
        Assert.True(bandage.Object.First<WFELegCast>()!.IsWornBy(person));
        // Worn on a leg it fills no socket: the hat's place is empty again, and the shoes' place
        // stays empty.
        Assert.Equal((0, 0, "around-leg"), (body.hat.Count, body.shoes.Count, Shown(bandage.Object)));
        // It must land where the preview promised, within 0.01.
        Assert.InRange(Vector2.Distance(place, bandage.WorldPosition), 0, 0.01f);

        // Another cast takes its place, and it is a roll again.
        room.PutOn(room.Thing("leg-cast", -3), body.shoes, new(0.2f, 0));
        Assert.Equal("roll", Shown(bandage.Object));
    }

    [Fact]
    public void ABandageKnowsNothingOfItsFirstWearerAnyMore()
    {
        var (bandage, next) = (room.Thing("bandage"), room.Person("adult-man", -2.5f));
        room.PutOn(bandage, body.shoes!, new(0.2f, 0));
        Assert.True(bandage.Object.First<WFELegCast>()!.IsWornBy(person));
        // Passed on from one wearer to the other directly, without being put down on the floor in
        // between.
        room.PutOn(bandage, next.socketData.shoes!, new(0.2f, 0));
        Assert.True(bandage.Object.First<WFELegCast>()!.IsWornBy(next));
        // The first wearer changes posture after giving the bandage away. If they still kept a
        // link to it, lying down could hide it on the leg of the second.
        person.ChangeState(CharState.Sleeping, false);
        Assert.True(bandage.Sprites!.Object.IsShown);
    }

    [Fact]
    public void SkatesRollTheWayTheFingerWent()
    {
        body.shoes!.Receive(room.Thing("roller-skates"));
        var height = person.WorldPositionY;
        var from = person.WorldPositionX;
        var head = person.WorldPosition + new Vector2(0, 2.6f);
        // The finger goes one unit left and 0.3 up, and lets go without a rest, so the person
        // still has speed when released.
        room.finger.Down(head).Rest(0.2f).Move(head + new Vector2(-1, 0.3f)).Up();
        room.stage.Wait(1);
        // They must roll farther than the finger took them, at least 2.5 against 1. The height has
        // to stay within 0.1, although the finger also went up.
        Assert.InRange(person.WorldPositionX, from - 8, from - 2.5f);
        Assert.InRange(person.WorldPositionY, height - 0.1f, height + 0.1f);
    }

    [Fact]
    public void SkatesLeaveWhoSitsOnTheSeat()
    {
        // Both anchor flags are set, so the seat decides where its sitter is, across and in
        // height.
        var seat = Location.Socket("seat", DressingRoom.Middle + new Vector2(3, -2), place => (place.socketTag, place.GoToAnchorX, place.GoToAnchorY) = (new(@"Default\CharSitArea"), true, true));
        Assert.True(seat.Receive(person.DraggableObject));
        // The place is read after sitting down. Skates lift or shift nobody who sits: putting them
        // on and taking them off must both leave this position exactly equal.
        var (place, skates) = (person.WorldPosition, room.Thing("roller-skates", -3));
        body.shoes!.Receive(skates);
        Assert.Equal(place, person.WorldPosition);
        body.shoes.Discard(skates);
        Assert.Equal(place, person.WorldPosition);
    }

    /// <summary>What is worn and can be touched must not keep its place from the next thing.</summary>
    [Theory]
    [InlineData("cap", "sun-hat", "hat")]
    [InlineData("hero-mask", "cat-face", "mask")]
    [InlineData("sunglasses", "round-glasses", "glasses")]
    [InlineData("scarf", "medal", "neck")]
    [InlineData("pink-wig", "blue-wig", "wig")]
    [InlineData("mittens", "rubber-gloves", "left-glove")]
    [InlineData("satchel", "backpack", "accessory")]
    [InlineData("cape", "bags/backpack", "accessory")]
    public void OneThingReplacesAnother(string worn, string next, string name)
    {
        // The socket is found by its name, so one test serves all places. A wrong name in a row
        // gives null and fails at the next step.
        var place = person.Object.AllBelow<WFSocket>().Find(socket => socket.Name == name)!;
        Assert.True(place.Receive(room.Thing(worn)));
        var other = room.Thing(next, -3);
        // The first thing is received directly, but the second comes by way of the room, so the
        // worn one could get in the way of the touch.
        room.PutOn(other, place);
        Assert.Same(other, Assert.Single(place.DraggablesList));
    }

    [Theory]
    [InlineData("crown", true)]
    [InlineData("cap", false)]
    public void AWigStaysToBeSeenUnderACrown(string hat, bool shows)
    {
        body.wig!.Receive(room.Thing("pink-wig"));
        body.mask!.Receive(room.Thing("moustache", -3));
        body.hat!.Receive(room.Thing(hat, -4));
        // The crown leaves the wig to be seen and the cap hides it. The person's own hair is
        // expected to be the safe sprite in both cases.
        Assert.Equal((shows, person.visualData.hairSafeSprite), (body.wig.Object.IsShown, person.visualData.hairRenderer!.Sprite));
    }

    [Fact]
    public void AWigThatIsGivenToSomebodyInACapDoesNotVanishUnderIt()
    {
        // The order matters. A cap put on over a wig hides it, as in the test above, but a wig
        // given to somebody who already wears the cap has to stay visible.
        body.hat!.Receive(room.Thing("cap"));
        var wig = room.Thing("pink-wig", -3);
        room.PutOn(wig, body.wig!);
        Assert.True(wig.Object.IsShown);
    }

    [Fact]
    public void FlowersAreAWreathOnTheHeadAndAChainAroundTheNeck()
    {
        var flowers = room.Thing("flower-wreath");
        // Lists the parts that have a sprite, so each check also proves that the other two shapes
        // are gone.
        string Shown() => string.Join(" ", flowers.Sprites!.Object.AllBelow<SpriteDisplay>().Where(part => part.Sprite != null).Select(part => part.Name));
        Assert.Equal("lying", Shown());
        room.PutOn(flowers, body.hat!);
        Assert.Equal((1, "wreath"), (body.hat!.Count, Shown()));
        // Goes from head to neck without lying down between, so the head has to let go of it in
        // the same move.
        room.PutOn(flowers, body.neck!);
        Assert.Equal((0, 1, "chain"), (body.hat.Count, body.neck!.Count, Shown()));
        body.neck.Discard(flowers);
        Assert.Equal("lying", Shown());
    }

    [Theory]
    [InlineData("cap")]
    [InlineData("scarf")]
    [InlineData("flower-wreath")]
    public void WhatIsWornOnHeadOrNeckHangsOnAHook(string name)
    {
        // Has the hook's tag and no other setup, so the count below depends on the thing itself
        // accepting that tag.
        var hook = Location.Socket("hook", DressingRoom.Middle + new Vector2(3, 0), static place => place.socketTag = new(@"Home\Hook"));
        room.PutOn(room.Thing(name), hook);
        Assert.Equal(1, hook.Count);
    }

    static WFSocket DarkSeat()
    {
        var seat = Location.Socket("seat", DressingRoom.Middle + new Vector2(3, -2), static place => (place.socketTag, place.maxAcceptedItems) = (new(@"Default\CharSitArea"), -1));
        // The shader is a new Material, so tests can tell a shaded picture from an ordinary one by
        // comparing references.
        seat.Object.Add<WFEShadingCharacters>().shader = new Material(Material.Plain);
        return seat;
    }

    [Fact]
    public void NothingIsTakenFromWhoeverSitsInTheDark()
    {
        var seat = DarkSeat();
        var (outfit, cap) = (room.Thing("tee", -3), room.Thing("cap", -4));
        body.outfit!.Receive(outfit);
        body.hat!.Receive(cap);
        seat.Receive(person.DraggableObject);
        // A worn thing stops working as soon as its wearer sits in the dark, though it was put on
        // before.
        Assert.False(cap.Works);
        seat.Discard(person.DraggableObject);
        // What was out of reach before stays so, and leaves its wearer to the finger.
        Assert.Equal((true, true, false), (cap.Works, cap.Physics.DraggableCollider!.Enabled, outfit.Physics.DraggableCollider!.Enabled));
    }

    /// <summary>Also when it was given to them there, and they have been out of view since.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhatANewHatPushesOffSomebodyInTheDarkIsLitAndCanBeTaken(bool givenThere)
    {
        var seat = DarkSeat();
        var (cap, next) = (room.Thing("cap", -3), room.Thing("sun-hat", -4));
        var look = cap.Sprites!.MainSprite!;
        var ordinary = look.SharedMaterial;
        // The two cases differ in order: the cap is either worn into the dark, or received by
        // somebody who already sits there.
        if (!givenThere) body.hat!.Receive(cap);
        seat.Receive(person.DraggableObject);
        if (givenThere)
        {
            body.hat!.Receive(cap);
            Assert.NotSame(ordinary, look.SharedMaterial);
            // Going out of view and back must not bring back the ordinary material while the
            // person is still in the dark.
            person.VisibilityStatusChanged(false);
            person.VisibilityStatusChanged(true);
        }
        Assert.NotSame(ordinary, look.SharedMaterial);
        body.hat!.Receive(next);
        // Pushed off, the cap has no socket any more. It must get back exactly the material it had
        // before, and work again, though its wearer is still shaded.
        Assert.Equal((null, true, ordinary), (cap.CurrentSocketParent, cap.Works, look.SharedMaterial));
    }

    [Fact]
    public void AGlassShowsHowFullItIsAlsoInTheDarkAndAfterwards()
    {
        var seat = DarkSeat();
        var glass = room.Thing("home/drinks/glass", -3);
        var (water, front) = (glass.Object.FirstBelow<WFEWaterSpriteController>()!.Object.First<SpriteDisplay>()!, glass.Sprites!.MainSprite!);
        var (liquid, ordinary) = (water.SharedMaterial, front.SharedMaterial);
        // A condition for the rest: if water and glass shared one material, the later checks could
        // not tell which of them had changed.
        Assert.NotSame(liquid, ordinary);
        body.rightHand!.Receive(glass);
        seat.Receive(person.DraggableObject);
        // The glass is shaded, but the water keeps its own material, without which its level could
        // not be drawn.
        Assert.Equal((liquid, false), (water.SharedMaterial, front.SharedMaterial == ordinary));
        seat.Discard(person.DraggableObject);
        Assert.Equal((liquid, ordinary), (water.SharedMaterial, front.SharedMaterial));
    }

    [Fact]
    public void AUsedDiaperIsFreshInEverySaveAndComesBack()
    {
        var baby = room.Person("baby-girl", -2.5f);
        var diaper = room.Thing("care/diaper");
        // All three are noted before use, as sprite and position both change when the baby gets
        // the diaper.
        var (look, fresh, place) = (diaper.Sprites!.MainSprite!, diaper.Sprites.MainSprite!.Sprite, diaper.WorldPosition);
        room.PutOn(diaper, baby.socketData.outfit!);
        Assert.NotSame(fresh, look.Sprite);
        Assert.InRange(diaper.WorldPositionX, baby.WorldPositionX - 0.1f, baby.WorldPositionX + 0.1f);
        // Saved right after use, while the diaper still lies on the baby. Its picture has to be
        // the fresh one by the time Save returns, without any waiting.
        WFSharing.Instance.Save(this);
        Assert.Same(fresh, look.Sprite);
        room.stage.Wait(3);
        Assert.InRange(Vector2.Distance(place, diaper.WorldPosition), 0, 0.1f);
        // Back at its place it must also be opaque and switched on, or it would be there but could
        // not be seen or used a second time.
        Assert.Equal((1, true), (look.Color.A, diaper.Object.First<WFEDiaper>()!.Enabled));
    }

    [Fact]
    public void ADiaperThatABabyTakesInItsHandIsUsedToo()
    {
        var baby = room.Person("baby-girl", -2.5f);
        var diaper = room.Thing("care/diaper");
        var (look, fresh) = (diaper.Sprites!.MainSprite!, diaper.Sprites.MainSprite!.Sprite);
        // Aimed 0.6 below the outfit's place, within reach of the hands, where it has to count as
        // used just the same.
        room.PutOn(diaper, baby.socketData.outfit!, new(0, -0.6f));
        Assert.NotSame(fresh, look.Sprite);
    }

    [Fact]
    public void ADiaperThatIsOnlyCarriedPastABabyStaysWhereItIsPut()
    {
        var baby = room.Person("baby-girl", -2.5f);
        var diaper = room.Thing("care/diaper");
        var (look, fresh) = (diaper.Sprites!.MainSprite!, diaper.Sprites.MainSprite!.Sprite);
        // The finger rests over the baby for a moment but lets go three units right of the middle.
        // Hovering alone must not use up the diaper.
        room.Take(diaper).Move(baby.socketData.outfit!.WorldPosition).Rest(0.2f).Move(DressingRoom.Middle + new Vector2(3, -1)).Rest(0.2f).Up().Rest(0.5f);
        Assert.Same(fresh, look.Sprite);
        Assert.InRange(diaper.WorldPositionX, DressingRoom.Middle.X + 2, DressingRoom.Middle.X + 4);
    }

    /// <summary>Plaits belong to the hair, so only their ends can be taken.</summary>
    [Fact]
    public void PlaitsTakeTheColourOfTheHair()
    {
        var plaits = room.Thing("plaits");
        var (look, own) = (plaits.Sprites!.MainSprite!, plaits.Sprites.MainSprite!.Color);
        room.PutOn(plaits, body.wig!);
        Assert.Equal((1, person.visualData.hairRenderer!.Color), (body.wig!.Count, look.Color));
        room.finger.Down(plaits.Object.AllBelow<BoxCollider>().Find(part => part.Name == "sprite_decor")!.Bounds.Centre.Flat()).Rest(0.3f).Move(DressingRoom.Middle + new Vector2(3, 0));
        // Their own colour is back as soon as they leave the head, while the finger still holds
        // them.
        Assert.Equal((true, 0, own), (plaits.IsMoving, body.wig.Count, look.Color));
    }

    [Fact]
    public void WhoeverEatsTheEggFindsTheMask()
    {
        var egg = room.Thing("food/surprise-egg");
        // The mask is hidden inside the egg, so a search among active objects would not find it.
        var mask = egg.Object.FirstBelow<WFEMask>(inactiveToo: true)!;
        var (look, whole) = (egg.Sprites!.MainSprite!, egg.Sprites.MainSprite!.Sprite);
        // Two seconds at the mouth: the egg has been bitten, but the mask must not show yet.
        room.Take(egg).Move(body.mouth!.WorldPosition).Rest(2);
        Assert.NotSame(whole, look.Sprite);
        Assert.False(mask.Object.IsShown);
        // With another 3.5 seconds, the egg has been at the mouth for 5.5 in all, enough to finish
        // it before the finger lets go.
        room.finger.Rest(3.5f).Up().Rest(2);
        Assert.Equal((false, true, "floor"), (egg.IsMoving, mask.Object.IsShown, mask.Object.Parent?.Name));
        // The mask has to be a full thing of its own by now, which can be picked up and worn.
        room.PutOn(mask.DraggableObject, body.mask!);
        Assert.Equal(1, body.mask!.Count);
    }

    /// <summary>The hand of somebody who stands close by is under the finger, too.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    public void ATapLeavesAThingWithWhoeverHoldsIt(float seconds)
    {
        var neighbour = room.Person(aside: 2);
        var cap = room.Thing("cap");
        body.rightHand!.Receive(cap);
        // Moves the neighbour so that their left hand comes 0.2 left of the hand with the cap.
        // With the hands at 1.0 and 2.5 the shift is 1.0 - 0.2 - 2.5 = -1.7, which brings the
        // second to 0.8.
        neighbour.WorldPosition += body.rightHand.WorldPosition - new Vector2(0.2f, 0) - neighbour.socketData.leftHand!.WorldPosition;
        room.stage.Wait(0.5f);
        // With 0 seconds this is a tap, with 0.5 a short hold. Neither moves the finger, so the
        // cap must not change hands.
        room.finger.Down(cap).Rest(seconds).Up().Rest(0.5f);
        Assert.Same(body.rightHand, cap.CurrentSocketParent);
        Assert.Equal(0, neighbour.socketData.leftHand.Count);
    }

    /// <summary>A finger finds it also a little below.</summary>
    [Fact]
    public void AFoldedGarmentLiesOnTheBottomOfATray()
    {
        var tray = Resources.Get<Template>("airport/security/tray")!.Copy(new Vector3(DressingRoom.Middle.X - 2, 2, 0)).First<WFSocket>()!;
        var tee = room.Thing("tee");
        room.PutOn(tee, tray, new(0, 0.5f));
        room.stage.Wait(0.5f);
        Assert.Equal(tray, tee.CurrentSocketParent);
        // The lower edge of the picture is compared, not the position, so a folded garment that
        // floats above the tray or sinks into it fails.
        Assert.Equal(tray.WorldPositionY, tee.Physics.SeenBounds.Bottom, 0.01f);
    }
}
