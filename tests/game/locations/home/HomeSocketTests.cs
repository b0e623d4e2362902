/*
 * Puts things and people into the special sockets of the home and checks who is accepted, where
 * they end up and what that changes around them. Bring and Carry move things as a player would,
 * while Receive hands them straight to a socket when the way there does not matter. Several tests
 * open the room again, because the order, pose or blocked hands must be the same in the morning;
 * sockets and things are then fetched anew. The last test builds a small location of its own
 * instead of opening a room of the home.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

/// <summary>Places of the home that take, arrange and use up things in their own way.</summary>
public sealed class HomeSocketTests : AtHome
{
    void Bring(WFDraggableObject thing, Vector2 to) => finger.Down(MiddleOf(thing)).Rest(0.3f).Move(to).Rest(0.2f).Up().Rest(1);

    [Fact]
    public void ShoesGoToTheNearestFreePlaceOfTheirRack()
    {
        Open("Hall", 0.2f);
        var rack = Place("shoe-rack", "places");
        Assert.Equal(5, rack.Count);
        var places = rack.Object.First<WFCHomeDetectSocketPositions>()!.positions;
        var shoes = Thing("trainers");
        Assert.Equal(places[0].transformObject, shoes.Transform.Parent);
        // Each pair stands on its board, and not on the rim that only fingers feel.
        Assert.All(rack.DraggablesList, static pair => Assert.Equal(pair.Transform.Parent!.Position.Y, pair.Sprites!.Renderers.Min(static shoe => shoe.Bounds.Bottom), 0.02f));
        Bring(shoes, places[7].transformObject!.Position.Flat() + new Vector2(0.2f, 0.2f));
        Assert.Equal(places[7].transformObject, shoes.Transform.Parent);
        // That one is taken, so they go beside it.
        Bring(shoes, places[3].transformObject!.Position.Flat() + new Vector2(-0.1f, 0.2f));
        // Place 3 is taken and the shoes were let go 0.1 to its left, so they land in index 2. The
        // scene counts from 1, which is why the morning check expects the name "place-3".
        Assert.Equal(places[2].transformObject, shoes.Transform.Parent);
        Open("Hall", 0.2f);
        shoes = Thing("trainers");
        Assert.Equal((5, "place-3"), (Place("shoe-rack", "places").Count, shoes.Object.Parent!.Name));
        Bring(shoes, shoes.WorldPosition + new Vector2(3.4f, -1.8f));
        Assert.Equal((4, null), (Place("shoe-rack", "places").Count, shoes.CurrentSocketParent));
    }

    /// <param name="share">Further to the right, Grandma sits out of view.</param>
    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.65f)]
    public void WhoeverLiesOnTheSofaHasItAlone(float share)
    {
        Open("LivingRoom", share);
        var boy = Person("little-brother");
        var (seats, bed) = (Place("sofa", "places"), Place("sofa", "sleeper"));
        Assert.Equal(2, seats.Count);
        Carry(boy, bed.WorldPosition + new Vector2(0.8f, -0.6f));
        // Lying down turns both sitters off the seats, and the next lines check that they stand on
        // the floor at least 0.3 below them.
        Assert.Equal((0, 1, CharState.Sleeping), (seats.Count, bed.Count, boy.charState));
        // The others stand on the floor, not on the cushions.
        Go("LivingRoom", 0.3f);
        foreach (var name in (ReadOnlySpan<string>)["grandma", "father"])
            Assert.Equal((CharState.Standing, true), (Person(name).charState, Person(name).WorldPositionY < seats.WorldPositionY - 0.3f));

        Open("LivingRoom", 0.3f);
        (seats, bed, boy) = (Place("sofa", "places"), Place("sofa", "sleeper"), Person("little-brother"));
        Assert.Equal((1, CharState.Sleeping), (bed.Count, boy.charState));
        // The other way round, sitting down empties the bed and makes the sleeper stand, also when
        // he has lain there since the day before.
        Carry(Person("grandma"), seats.WorldPosition - new Vector2(0.8f, 0));
        Assert.Equal((1, 0, CharState.Standing), (seats.Count, bed.Count, boy.charState));
    }

    [Fact]
    public void FoldedClothesPileUpAndCloseUp()
    {
        Open("Wardrobe", 0.1f);
        var pile = Place("clothes-stool", "pile");
        var foot = pile.WorldPositionY;
        WFDraggableObject[] clothes = [Thing("tee"), Thing("dress"), Thing("cardigan")];
        foreach (var one in clothes) Bring(one, new(pile.WorldPositionX, foot + 0.6f));
        Assert.Equal(clothes, pile.DraggablesList);
        float Bottom(WFDraggableObject one) => one.Physics.DraggableCollider!.Bounds.Bottom;
        Assert.Equal(foot, Bottom(clothes[0]), 0.1f);
        Assert.InRange(Bottom(clothes[1]), foot + 0.1f, foot + 0.6f);
        Assert.True(Bottom(clothes[2]) > Bottom(clothes[1]) + 0.1f);
        var top = clothes[2].WorldPositionY;
        // A tap on the middle one changes nothing, neither now nor tomorrow.
        finger.Down(MiddleOf(clothes[1])).Rest(0.2f).Up().Rest(1);
        string[] Upwards() => [.. pile.DraggablesList.OrderBy(static one => one.WorldPositionY).Select(static one => one.Name)];
        // Height and drawing order are separate, so both are read: a tap may leave the piece in
        // its place and still bring it to the front of the others.
        string[] Forwards() => [.. pile.DraggablesList.OrderBy(static one => one.SortingOrder).Select(static one => one.Name)];
        Assert.Equal(["tee", "dress", "cardigan"], Forwards());
        Open("Wardrobe", 0.1f);
        pile = Place("clothes-stool", "pile");
        Assert.Equal(["tee", "dress", "cardigan"], Upwards());
        clothes = [.. pile.DraggablesList];
        Assert.Equal(top, clothes[2].WorldPositionY, 0.01f);
        // The middle piece is taken out, so the cardigan has to sink by more than 0.1 to close the
        // gap.
        Bring(clothes[1], new(pile.WorldPositionX + 2.5f, 0.8f));
        Assert.Equal(2, pile.Count);
        Assert.True(clothes[2].WorldPositionY < top - 0.1f);
    }

    [Fact]
    public void WhatIsLetGoOnTopOfAHighPileOfClothesLiesThere()
    {
        Open("Wardrobe", 0.1f);
        var pile = Place("clothes-stool", "pile");
        foreach (var name in (string[])["tee", "dress", "cardigan", "hoodie", "raincoat"])
        {
            // The goal rises with the pile: an empty one starts at the socket's own height, later
            // rounds at the upper edge of the piece that was added last. Each is let go 0.3 above
            // that.
            var top = pile.Count == 0 ? pile.WorldPositionY : pile.DraggablesList[^1].Physics.DraggableCollider!.Bounds.Top;
            Bring(Thing(name), new(pile.WorldPositionX, top + 0.3f));
            Assert.Equal(name, pile.DraggablesList[^1].Name);
        }
        // There is no room for another one, which lies before the stool instead of behind the pile.
        var last = Thing("jumper");
        Bring(last, new(pile.WorldPositionX, pile.WorldPositionY + 0.6f));
        Assert.True(last.Physics.SupportBottom < pile.Object.Parent!.Transform.Position.Y);
    }

    [Theory]
    [InlineData("raincoat")]
    [InlineData("dress")]
    public void ClothesHangByTheirCollarAndLieFoldedElsewhere(string name)
    {
        Open("Wardrobe", 0.9f);
        var (hook, one) = (Place("scarf-hooks", "hook-1"), Thing(name));
        hook.DiscardAll();
        Assert.True(hook.Receive(one));
        Open("Wardrobe", 0.9f);
        (hook, one) = (Place("scarf-hooks", "hook-1"), Thing(name));
        Assert.Same(hook, one.CurrentSocketParent);
        string Shown() => one.Sprites!.MainSprite!.Sprite!.Name;
        Assert.EndsWith("standing", Shown());
        Vector2 floor = new(hook.WorldPositionX, 0.8f);
        // The finger stays down here, so the folded picture is already checked while the garment
        // is carried, along with its lower edge near the height of the finger. Letting go must not
        // change the picture.
        finger.Down(MiddleOf(one)).Rest(0.3f).Move(floor).Rest(0.5f);
        Assert.EndsWith("folded", Shown());
        Assert.Equal(floor.Y, WFUtilities.CalculateBoundsFromRenderers(one.Object).yMin, 0.15f);
        finger.Up().Rest(1);
        Assert.EndsWith("folded", Shown());
    }

    [Fact]
    public void TheFoamOfTheBathStaysThereWhileItsGuestWaitsInTheTray()
    {
        Open("Bathroom", 0.3f);
        var (bath, flakes) = (Place("bathtub", "places"), The<WFEInstantiateParticleSystem>("flakes").Transform);
        var bather = bath.FirstChild!;
        Assert.Equal(bather.Transform, flakes.Parent);
        Go("Kitchen");
        Assert.True(bather.Object.First<Creature>()!.IsInMenu());
        // The foam hangs on the bather while he is in the bath. When he goes to the tray it has to
        // move over to the bathtub, or it would leave the room with him, and it returns to him
        // when he does.
        Assert.Equal(bath.Transform, flakes.Parent);
        Go("Bathroom", 0.3f);
        Assert.Equal(bather.Transform, flakes.Parent);
    }

    [Fact]
    public void HandsAreEmptyInTheBathAndFreeAgainAfterwards()
    {
        Open("Bathroom", 0.3f);
        var person = Person("father");
        TakeOut(person, new(Place("bathtub", "places").WorldPositionX + 4.5f, 0.5f));
        var (hand, sponge) = (person.socketData.leftHand!, Thing("sponge"));
        Assert.True(hand.Receive(sponge));
        Carry(person, Place("bathtub", "places").WorldPosition + new Vector2(0.8f, 0.2f));
        // Sitting down in the bath empties the hand that held the sponge and switches its socket
        // off. The block must still be there when the room is opened again.
        Assert.Equal((CharState.Sitting, 0), (person.charState, hand.Count));
        Assert.False(hand.Works);
        Open("Bathroom", 0.3f);
        person = Person("father");
        hand = person.socketData.leftHand!;
        Assert.False(hand.Works);
        // Arguments of a chained call are worked out after the calls before them, so finger.Place
        // is already the spot where the finger went down on the hat. The move is counted from
        // there.
        finger.Down(person.socketData.hat!.WorldPosition).Rest(0.3f).Move(finger.Place + new Vector2(4.2f, -1)).Rest(0.2f).Up().Rest(1);
        Assert.True(hand.Works);
    }

    [Fact]
    public void WaterRunsWhileAMugStandsUnderTheTap()
    {
        Open("Bathroom", 0.5f);
        var place = Place("basin", "under-tap");
        bool Runs() => place.Object.First<WFCHomeOnReceiveObject>()!.items[0].Target!.Active;
        Assert.False(Runs());
        var mug = Thing("mug");
        var brush = mug.Object.FirstBelow<WFEToothbrush>()!;
        float Lift() => brush.WorldPositionY - mug.WorldPositionY;
        var lift = Lift();
        finger.Down(mug.WorldPosition + new Vector2(0.05f, 0.08f)).Rest(0.3f).Move(place.WorldPosition + new Vector2(0, 0.2f)).Rest(0.2f);
        finger.Up().Rest(1);
        Assert.Equal((1, true, true), (place.Count, Runs(), place.Object.First<WFCHomeSoundController>()!.isPlaying));
        Assert.Equal(0.65f, place.FirstChild!.Sprites!.Scale.X, 0.01f);
        // The toothbrush must shrink towards the mug together with it: a brush 0.4 above the mug
        // ends up 0.26 above it. Out of the basin, both size and distance return to what they
        // were.
        Assert.Equal(0.65f * lift, Lift(), 0.01f);
        finger.Down(mug.WorldPosition + new Vector2(0.05f, 0.08f)).Rest(0.3f).Move(place.WorldPosition + new Vector2(-0.4f, -3)).Rest(0.2f).Up().Rest(1);
        Assert.Equal((0, false, false), (place.Count, Runs(), place.Object.First<WFCHomeSoundController>()!.isPlaying));
        Assert.Equal(1, Thing("mug").Sprites!.Scale.X, 0.01f);
        Assert.Equal(lift, Lift(), 0.01f);
    }

    [Fact]
    public void TheFlapOpensForEachCupAndUsedOnesComeAgain()
    {
        Open("Kitchen", 0.75f);
        var place = Place("cup-dispenser", "place");
        // The remainder brings the angle into the range from -180 to 180 and Abs drops the side:
        // 292 becomes -68 and then 68, so a flap turned either way reads the same.
        float Flap() => MathF.Abs(MathF.IEEERemainder(Scenes.All<WFCHomeOnSpawnRotation>()[0].WorldRotation, 360));
        stage.Wait(1);
        var (cup, free) = (place.FirstChild!, place.WorldPosition + new Vector2(-1.4f, -4.2f));
        Assert.Equal(68, Flap(), 1f);
        // A cup that waits in the dispenser must not be stacked on. It may be once it has been
        // taken out.
        Assert.False(cup.Object.First<WFEStackable>()!.canStackOnTopOfThis);
        finger.Down(MiddleOf(cup)).Rest(0.2f).Move(free).Rest(0.1f);
        Assert.Equal(0, Flap(), 1f);
        finger.Up().Rest(4);
        Assert.True(cup.Object.First<WFEStackable>()!.canStackOnTopOfThis);
        Assert.Equal((1, 68), (place.Count, MathF.Round(Flap())));
        Bring(cup, Place("cup-dispenser", "used").WorldPosition);
        Assert.False(cup.Object.IsShown);
        // Whoever leaves them lying finds another one all the same.
        for (var taken = 0; taken < 6; taken++) finger.Drag(place.FirstChild!, free - new Vector2(0.5f * taken, 0)).Rest(4);
        Assert.Equal(1, place.Count);
    }

    [Fact]
    public void OnlyBabiesSleepInTheCot()
    {
        Open("ChildrenRoom", 0.1f);
        var cot = Place("cot", "sleeper");
        // True means that the socket ignores the candidate, so the single false at the end is the
        // baby, who may lie there. The teddy bear is turned away like the grown-ups.
        Assert.Equal([true, true, true, false], new[] { "father", "big-sister", "little-brother", "baby-brother" }.Select(name => cot.draggableIgnoreInterogations.Invoke(Person(name).DraggableObject, cot.WorldPosition)));
        Assert.True(cot.draggableIgnoreInterogations.Invoke(Thing("teddy-bear"), cot.WorldPosition));
    }

    [Fact]
    public void LettersSlideIntoTheirBox()
    {
        Open("FrontYard", 0.75f);
        var mail = Place("letter-box", "mail");
        var letter = new[] { "envelope", "newspaper" }.SelectMany(static name => Scenes.All<WFDraggableObject>().Where(thing => thing.Name == name)).First();
        letter.Active = true;
        Assert.True(mail.Receive(letter));
        stage.Wait(0.25f);
        // A quarter of a second after it was received the letter is still sliding and does not
        // work; after 0.85 seconds it has arrived and does.
        Assert.False(letter.Works);
        stage.Wait(0.6f);
        Assert.True(letter.Works);
        LiesInside();
        Open("FrontYard", 0.75f);
        LiesInside();

        static void LiesInside()
        {
            // The box is looked up here and not handed in, so that the same check holds for the
            // room before and after it is opened again.
            var mail = Place("letter-box", "mail");
            Assert.Equal(mail.Object.First<WFCHomeSlideReceived>()!.destination!.Position.Y, mail.FirstChild!.WorldPositionY, 0.01f);
        }
    }

    [Fact]
    public void APlatformBringsWhoeverStandsOnItDownToTheStageAndGoesUpAgain()
    {
        using var location = new Location();
        var plate = new SceneObject("platform");
        var platform = plate.Add<WFCStagePlatform>();
        platform.WorldPosition = location.Middle() with { Y = 9 };
        var socket = Location.Socket("socket", platform.WorldPosition);
        var guest = Location.Thing("guest", platform.WorldPosition);
        location.stage.Frames(2);
        Assert.True(socket.Receive(guest));
        platform.LowerPlatform(socket);
        // The checks follow one journey: after 1.5 seconds the socket travels with the platform
        // and still holds the guest, after 4 it has let go, and after 8 the platform is back at
        // height 9 while the guest has stayed below 3.
        location.stage.Wait(1.5f);
        Assert.Equal(platform.WorldPosition, socket.WorldPosition);
        Assert.Equal(1, socket.Count);
        location.stage.Wait(2.5f);
        Assert.Equal(0, socket.Count);
        location.stage.Wait(4);
        Assert.Equal(9, platform.WorldPositionY, 0.01f);
        Assert.True(guest.WorldPositionY < 3);
        platform.LowerPlatform(socket);
        location.stage.Wait(1);
        // The second journey is broken off after one second, with the platform under way.
        // Preparing a save has to put it back to 9 at once, so no height in between is kept.
        SaveCare.BeforeSave();
        Assert.Equal(9, platform.WorldPositionY, 0.01f);
    }
}
