/*
 * Follows pizzas from the board through topping, baking, burning and slicing until they lie raw on
 * the board again, and checks the oven, alarm, clock and tubs around them. Look turns what is
 * visible on a pizza into one line of text, so a whole state is compared at once, also after a
 * reopening. BakeWhatLiesOnTheBoard and Slice do the steps that several tests share, and most
 * waits are chosen against the same course of baking: raw, baked, burnt. TravellingPizzaTests
 * takes pizzas to the mall and back with the cook and borrows Parts for its counting.
 */
using Wrenfold.Custom.Bakery;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

public sealed class PizzaTests() : InPlace("bakery")
{
    const string OnBoard = "dough-place/bakery-pizza";

    static readonly Color Burnt = new(0.7f, 0.5f, 0.4f);

    /// <summary>
    /// Prefers the pizza on the board. If none is there, it takes the first that has toppings or is
    /// baked, and First throws when no such pizza exists; a plain raw one elsewhere is not found.
    /// </summary>
    static WFCCreatePizzaHandler Pizza => The<WFCCreatePizzaHandler>(OnBoard) ?? Scenes.All<WFCCreatePizzaHandler>().First(pizza => pizza.ingredients.Count > 0 || pizza.cooked);

    static Vector2 Mouth => At("dragonoven/mouth") + new Vector2(1.35f, 0);

    static WFSocket Oven => The<WFSocket>("dragonoven/oven");

    /// <summary>
    /// Gives the direct children only, as a list of their own that can be searched and counted. It
    /// is internal because TravellingPizzaTests uses it too.
    /// </summary>
    internal static List<Transform> Parts(Transform whole)
    {
        var parts = new List<Transform>();
        foreach (var part in whole.Children) parts.Add(part);
        return parts;
    }

    /// <summary>What is seen on it, each with its number of parts.</summary>
    static string Look(WFCCreatePizzaHandler pizza) =>
        string.Join(' ', Parts(pizza.toppings!.Transform).FindAll(layer => layer.Object.IsShown).Select(layer => $"{layer.Name}:{Parts(layer).Count(part => part.Object.Active)}"))
        + (pizza.cooked ? " baked " + pizza.foodItem!.currentState : "");

    void Top(string what) => Bring(At("tub-" + what) + new Vector2(0, 0.3f), Pizza.Transform.Position.Flat() + new Vector2(0.2f, 0.1f));

    /// <summary>
    /// One whole drag: the rests after pressing and before letting go give the game time to pick
    /// the thing up and to notice what it is over.
    /// </summary>
    void Bring(Vector2 from, Vector2 to) => finger.Down(from).Rest(0.3f).Move(to, 0.5f).Rest(0.2f).Up().Rest(0.6f);

    void EmptyOven()
    {
        // Remove changes the list that is being walked, so the loop runs over a copy.
        foreach (var there in Oven.DraggablesList.ToArray())
        {
            Oven.Remove(there);
            there.Object.Remove();
        }
        stage.Frames(3);
    }

    void BakeWhatLiesOnTheBoard()
    {
        // The room begins with a pizza in the oven, and Receive below must find the place free.
        EmptyOven();
        var pizza = Pizza.Object.First<WFDraggableObject>()!;
        // The pizza has to leave its old socket before the oven can take it.
        pizza.CurrentSocketParent!.Remove(pizza);
        Assert.True(Oven.Receive(pizza));
        stage.Wait(0.5f);
        // The tap on the mouth starts the baking, and its rest of 0.5 already counts: a test that
        // then waits 4 looks at the pizza after 4.5.
        finger.Tap(Mouth).Rest(0.5f);
    }

    [Fact]
    public void ItRainsWhenTheAlarmRingsAlsoOnTheNextDay()
    {
        for (var day = 0; day < 2; day++)
        {
            Open("PizzaRoom", 0.5f);
            The<ContentMachine>("smokealarm").GoTo("OnTrigger");
            stage.Wait(1);
            // Asks for the effect below the drops, whose living particles are then compared with
            // the height of the view: all must be within 5 of its middle, so the rain is where it
            // can be seen.
            var drops = The<Transform>("smokealarm/rain/drops").Object.FirstBelow<ParticleEffect>();
            Assert.True(drops is { Count: > 0 });
            var view = WFCameraBounds.Instance!.WorldPosition;
            Assert.All(drops.Living.ToArray(), drop => Assert.InRange(drop.Place.Y, view.Y - 5, view.Y + 5));
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void APressOnTheRawPizzaOrBesideItShutsTheMouth(float beside)
    {
        Open("PizzaRoom", 0.5f);
        // Pressed on the pizza itself for 0, and 1 to the left of it for 1.
        finger.Tap(Oven.WorldPosition - new Vector2(beside, 0)).Rest(0.5f);
        Assert.Equal(0, The<WFEClickObjectAnimation>("dragonoven/mouth").index);
    }

    [Fact]
    public void NoPizzaLiesBeforeTheMiddleOfATub()
    {
        Open("PizzaRoom", 0.1f);
        var tubs = Scenes.All<WFClickSpawner>().FindAll(static tub => tub.Name.StartsWith("tub-"));
        Assert.Equal(12, tubs.Count);
        // Whatever is hit at the middle of a tub has to be the tub's own clickable; a pizza lying
        // in front would be found instead.
        Assert.All(tubs, static tub => Assert.Equal(tub.Object.First<WFClickableObject>(), Cameras.GetObjectAtPosition(MiddleOf(tub))));
    }

    [Fact]
    public void ToppingsSauceAndCheeseLieWhereTheyWerePutAlsoInTheMorning()
    {
        Open("PizzaRoom", 0);
        Top("ham");
        Top("egg");
        Bring(MiddleOf(The<WFDraggableObject>("saucer")), Pizza.Transform.Position.Flat());
        finger.Down(Pizza.Transform.Position.Flat() + new Vector2(0, -1.5f)).Up();
        // The crank is held, not tapped: the cheese comes from turning it for a while.
        finger.Down(At("grinder/crank") + new Vector2(0, 0.1f)).Rest(2.2f).Up().Rest(0.5f);
        Assert.Equal(["topping-ham", "topping-egg", "topping-cheese"], Pizza.ingredients);
        // The bottle needs a moment over it.
        finger.Down(MiddleOf(The<WFDraggableObject>("saucer"))).Rest(0.3f).Move(Pizza.Transform.Position.Flat(), 0.5f).Rest(1.5f).Up().Rest(0.6f);
        // Look follows the order of the layers on the pizza, not that of the hand: sauce comes
        // first here although it is poured last. It is also missing from ingredients above.
        const string look = "topping-sauce:6 topping-cheese:6 topping-ham:6 topping-egg:6";
        Assert.Equal(look, Look(Pizza));
        Assert.Equal("sauce-place", The<WFDraggableObject>("saucer").CurrentSocketParent!.Name);
        for (var day = 0; day < 2; day++)
        {
            Open("PizzaRoom", 0);
            Assert.Equal(look, Look(Pizza));
        }
    }

    [Fact]
    public void ADayThatEndsWhileSauceIsPouredFindsTheBottleInItsPlace()
    {
        Open("PizzaRoom", 0);
        // The finger is never lifted, so the game closes with the bottle in the air.
        finger.Down(MiddleOf(The<WFDraggableObject>("saucer"))).Rest(0.3f).Move(Pizza.Transform.Position.Flat(), 0.5f).Rest(0.2f);
        Open("PizzaRoom", 0);
        Assert.Equal("sauce-place", The<WFDraggableObject>("saucer").CurrentSocketParent?.Name);
    }

    [Fact]
    public void AToppingThatWasPutAwayIsStillThereWhenItsPlaceIsSeenAgain()
    {
        Open("PizzaRoom", 0.3f);
        finger.Down(At("tub-ham") + new Vector2(0, 0.3f)).Rest(0.3f);
        // Only the topping under the finger is moving, which is how the new one is told from the
        // others.
        var ham = Scenes.All<WFDraggableObject>().Find(static thing => thing.IsMoving)!;
        finger.Move(At("tub-ham") + new Vector2(0, 2)).Up().Rest(1);
        var place = The<WFSocket>("dough-place");
        place.RemoveAll();
        // With room for one and the old content gone, the place can hold nothing but this ham.
        place.maxAcceptedItems = 1;
        Assert.True(place.Receive(ham, new(place.socketTag, Vector2.Zero, 0, false)));
        // Switching the place off and on plays its leaving and entering the view; the long wait
        // then gives any delayed clearing away the time to show itself.
        place.Object.Active = false;
        stage.Wait(1);
        place.Object.Active = true;
        stage.Wait(26);
        Assert.Equal(ham, place.FirstChild);
    }

    [Fact]
    public void AForgottenPizzaBurnsUntilTheAlarmRingsAndIsEatenAllTheSame()
    {
        Open("PizzaRoom");
        Pizza.AddIngredient("topping-ham");
        // The added ending does not matter: Look shows the layer as topping-olive further down.
        Pizza.AddIngredient("topping-olive(Clone)");
        BakeWhatLiesOnTheBoard();
        var pizza = Oven.FirstChild!.Object.First<WFCCreatePizzaHandler>()!;
        // Raw at 4.5, baked at 6, burnt with the alarm ringing at 14, counted from the tap on the
        // mouth.
        stage.Wait(4);
        Assert.False(pizza.cooked);
        Assert.NotEqual(0, The<Transform>("bakeclock/hand").LocalAngles.Z);
        stage.Wait(1.5f);
        // A whole baked pizza has six parts of each topping and state 5.
        Assert.Equal("topping-olive:6 topping-ham:6 baked 5", Look(pizza));
        Assert.Equal(Color.White, pizza.slicesTint);
        stage.Wait(8);
        Assert.Equal(("OnTrigger", Burnt), (The<ContentMachine>("smokealarm").Current, pizza.slicesTint));

        finger.Tap(Mouth).Rest(0.6f);
        Carry(pizza.Object.First<WFDraggableObject>()!, new(At("dragonoven").X, 1));
        Assert.False(The<WFEInstantiateParticleSystem>("dragonoven/smoke").particleSys!.IsEmitting);
        Slice(pizza, 2);
        var slice = Scenes.All<WFDraggableObject>().First(thing => thing.Name.StartsWith("pizza-slice"));
        Assert.Equal(Burnt, slice.Sprites!.MainSprite!.Color);
        Assert.True(slice.Object.AllBelow<Transform>().Exists(part => part.Name == "topping-ham"));
        Assert.False(slice.Object.AllBelow<Transform>().Exists(part => part.Name == "topping-egg"));
        // Each slice takes one part of every topping and lowers the state by one: two slices make
        // 6 into 4 and 5 into 3.
        const string look = "topping-olive:4 topping-ham:4 baked 3";
        Assert.Equal(look, Look(pizza));

        for (var day = 0; day < 2; day++)
        {
            Open("PizzaRoom");
            stage.Wait(1);
            // The handler from the day before belongs to the closed room, so the baked one is
            // looked up again.
            pizza = Scenes.All<WFCCreatePizzaHandler>().First(one => one.cooked);
            Assert.Equal((look, Burnt, 0), (Look(pizza), pizza.slicesTint, pizza.slicesEaten));
            Assert.Equal(2, Slices().Count);
        }
        Slices()[0].DestroyMe();
        Slice(pizza, 4);
        // All six slices are off and nothing of the pizza is drawn, yet it is reset only after the
        // last slice is gone, which the loop below brings about.
        Assert.Null(pizza.Object.FirstBelow<SpriteDisplay>());
        while (Slices() is [var next, ..]) next.DestroyMe();
        Assert.Equal((false, "", Color.White), (pizza.cooked, Look(pizza), pizza.slicesTint));
        // The empty pizza needs this time to return to the board, raw and with its picture.
        stage.Wait(32);
        Assert.Equal("dough-place", pizza.Object.First<WFDraggableObject>()!.CurrentSocketParent?.Name);
        Assert.True(pizza.Object.AllBelow<Transform>().Exists(part => part.Name == "food_sprite"));
    }

    static List<WFDraggableObject> Slices() => Scenes.All<WFDraggableObject>().FindAll(thing => thing.Name.StartsWith("pizza-slice"));

    void Slice(WFCCreatePizzaHandler pizza, int count)
    {
        // Each drag pulls one slice off the pizza and drops it before the oven, from 3 left of it
        // in steps of 0.8: the fourth lands at -3 + 3 * 0.8 = -0.6.
        for (var i = 0; i < count; i++)
            Bring(pizza.Transform.Position.Flat() + new Vector2(0, 0.1f), new(At("dragonoven").X - 3 + i * 0.8f, 0.6f));
    }

    [Fact]
    public void TheRainPutsOutWhatBurnsUntilTheNextLog()
    {
        Open("PizzaRoom");
        Pizza.AddIngredient("topping-ham");
        BakeWhatLiesOnTheBoard();
        var (flames, fire) = (The<WFEInstantiateParticleSystem>("dragonoven/burning").particleSys!, The<WFEFire>("dragonoven/belly/fire"));
        stage.Wait(14);
        Assert.Equal((true, true), (flames.IsEmitting, fire.fireHealth > 0));
        // By now the rain from the alarm has fallen long enough to end both the flames and the
        // fire in the belly.
        stage.Wait(10);
        Assert.Equal((false, false), (flames.IsEmitting, fire.fireHealth > 0));
        finger.Tap(fire.WorldPosition).Rest(2);
        Assert.True(fire.fireHealth > 0);
    }

    [Fact]
    public void WhereAPizzaWasSharedOutThereIsRoomForTheNextOne()
    {
        Open("PizzaRoom", 0.1f);
        // All three are fetched beforehand, because Pizza looks at the board at each call and
        // would give the other pizza once that lies there.
        var (place, pizza, next) = (The<WFSocket>("dough-place"), Pizza, Oven.FirstChild!);
        pizza.AddIngredient("topping-ham");
        // Makes it baked at once, without the oven.
        pizza.RebuildCookedPizza();
        for (var i = 0; i < 6; i++) Bring(place.WorldPosition, place.WorldPosition + new Vector2(0.5f + i * 0.8f, -3.6f));
        Assert.Equal(6, Slices().Count);
        // The shared out pizza has not come back yet, so the board must take the next one.
        Carry(next, place.WorldPosition);
        Assert.Equal(next, place.FirstChild);
        while (Slices() is [var slice, ..]) slice.DestroyMe();
        stage.Wait(32);
        Assert.False(pizza.cooked);
        Assert.True(pizza.Object.AllBelow<Transform>().Exists(static part => part.Name == "food_sprite"));
    }

    [Fact]
    public void HalfBakedInTheEveningItBakesOnInTheMorning()
    {
        Open("PizzaRoom");
        Pizza.AddIngredient("topping-corn");
        BakeWhatLiesOnTheBoard();
        stage.Wait(3);
        Open("PizzaRoom");
        var pizza = Oven.FirstChild!.Object.First<WFCCreatePizzaHandler>()!;
        // No "baked" in the text: the pizza is still raw in the morning, and it gets no new tap on
        // the mouth before it is done.
        Assert.Equal("topping-corn:6", Look(pizza));
        stage.Wait(5.5f);
        Assert.True(pizza.cooked);
        // Out in time, it does not burn.
        finger.Tap(Mouth).Rest(0.6f);
        Carry(pizza.Object.First<WFDraggableObject>()!, new(At("dragonoven").X, 1));
        // Longer than it took the forgotten pizza to burn after it was baked, but this one is out
        // of the oven.
        stage.Wait(10);
        Assert.Equal(Color.White, pizza.slicesTint);
        Assert.Equal("still", The<ContentMachine>("smokealarm").Current);
    }

    [Fact]
    public void TheClockCountsOnWhenTheGameComesBackFromTheBackground()
    {
        Open("PizzaRoom");
        Pizza.AddIngredient("topping-corn");
        BakeWhatLiesOnTheBoard();
        stage.Wait(1);
        // Pausing and resuming stands for the way to the background and back; the hand must have
        // left 0 afterwards.
        World.Pause(true);
        World.Pause(false);
        stage.Wait(1);
        Assert.NotEqual(0, The<Transform>("bakeclock/hand").LocalAngles.Z);
    }

    [Theory]
    [InlineData("dragonoven/oven", "log-pile/pool/Log")]
    [InlineData("dragonoven/belly/log-place", "family-table/middle/milk")]
    [InlineData("pizza-counter/dough-place", "family-table/middle/milk")]
    public void MachinesTakeOnlyWhatTheyAreFor(string place, string thing)
    {
        Open("PizzaRoom");
        var (socket, wrong) = (The<WFSocket>(place), The<WFDraggableObject>(thing));
        // There are two ways to refuse: the thing has no tag for this socket, or the socket's own
        // question says to ignore it. The second is asked only when the tags do match.
        Assert.True(wrong.ContainsSocketTag(socket.socketTag) == null || socket.draggableIgnoreInterogations.Invoke(wrong, wrong.WorldPosition));
    }
}

/// <summary>
/// Takes a pizza along with the cook through other rooms and days, and checks that toppings and
/// baking stay on it and that shared out ones find their way home. TakeAlong needs the pizza free
/// of its socket, so the tests remove it first.
/// </summary>
public sealed class TravellingPizzaTests() : InPlace("bakery")
{
    [Theory]
    [InlineData(false, null)]
    [InlineData(false, "bags/shopping-bag")]
    [InlineData(true, null)]
    [InlineData(true, "bags/shopping-bag")]
    public void EverythingStaysOnIt(bool baked, string? bag)
    {
        Open("PizzaRoom", 0);
        var pizza = Scenes.All<WFCCreatePizzaHandler>().Find(one => one.Object.Parent!.Name == "dough-place")!;
        pizza.AddIngredient("topping-prawn");
        // CookPiza runs only after SearchRecipe has found something for the topping. If it found
        // nothing, the pizza would stay raw and the check of cooked below would fail.
        if (baked && pizza.SearchRecipe()) pizza.CookPiza();
        var thing = pizza.Object.First<WFDraggableObject>()!;
        thing.CurrentSocketParent!.Remove(thing);
        TakeAlong(Cook(), thing, bag);
        foreach (var (place, room) in new[] { ("mall", "GroundFloor"), ("bakery", "PizzaRoom") })
        {
            Visit(place, room);
            stage.Wait(1);
            // Looked up below the cook, so this also proves that he still has it. Inactive objects
            // are included, since a pizza in the tray or in a bag need not be active.
            pizza = Cook().Object.FirstBelow<WFCCreatePizzaHandler>(inactiveToo: true)!;
            Assert.Equal(baked, pizza.cooked);
            // For the same reason the layers are judged by their own Active and not by IsShown as
            // in Look.
            var shown = Assert.Single(PizzaTests.Parts(pizza.toppings!.Transform), static layer => layer.Object.Active);
            Assert.Equal(("topping-prawn", 6), (shown.Name, PizzaTests.Parts(shown).Count(static part => part.Object.Active)));
        }
    }

    [Fact]
    public void FlourIsStillDustyTheNextDay()
    {
        // Opened twice before the tap, so the flour is that of the second day.
        for (var day = 0; day < 2; day++) Open("PizzaRoom", 0.8f);
        finger.Tap(MiddleOf(The<WFClickableObject>("things/flour"))).Rest(0.2f);
        Assert.Single(Scenes.All<ParticleEffect>(), static puff => puff.Name.StartsWith("touched-flour") && puff.Count > 0);
    }

    /// <summary>Its first place is that of a room which is not there.</summary>
    [Fact]
    public void SharedOutInAnotherPlaceItIsAtHomeAgainTheNextDay()
    {
        Open("PizzaRoom", 0);
        var pizza = Scenes.All<WFCCreatePizzaHandler>().Find(one => one.Object.Parent!.Name == "dough-place")!;
        pizza.AddIngredient("topping-prawn");
        pizza.RebuildCookedPizza();
        stage.Wait(0.2f);
        var thing = pizza.Object.First<WFDraggableObject>()!;
        thing.CurrentSocketParent!.Remove(thing);
        TakeAlong(Cook(), thing);
        Visit("mall", "GroundFloor");
        Cook().PullOutFromMenu();
        stage.Wait(1);
        pizza = Scenes.All<WFCCreatePizzaHandler>()[0];
        // Takes a spawner that can still give a slice in each round; after six the pizza is shared
        // out completely, far from its board.
        for (var i = 0; i < 6; i++) Assert.True(pizza.Object.AllBelow<WFClickSpawner>().Find(static one => one.canSpawn)!.GenerateNewItemOffsetedAndDrop(i, 0));
        stage.Wait(1);
        for (var day = 0; day < 2; day++)
        {
            Open("GroundFloor");
            stage.Wait(1);
        }
        // After two mornings in the mall the empty pizza must not be left there, not even
        // inactive.
        Assert.Empty(Scenes.All<WFCCreatePizzaHandler>(inactiveToo: true));
        Visit("bakery", "PizzaRoom", 0);
        stage.Wait(1);
        // Two raw pizzas are what the room should have: the traveller has come home once and has
        // not been doubled.
        Assert.Equal(2, Scenes.All<WFCCreatePizzaHandler>().Count(static one => !one.cooked));
    }

    static WFECharacterController Cook() => WFECharacterController.characters.Find(static person => person.Name.StartsWith("pizza-cook"))!;
}
