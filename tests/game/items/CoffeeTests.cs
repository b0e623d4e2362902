/*
 * Pours coffee and tea with two fingers, one holding the cup and one the pot, and follows a cup
 * through filling, drinking, hanging up and breaking. Take is the basic grip, Pour and
 * HoldPotOverCup build on it, and Coffee reads how full a cup is. The machine, the latte and the
 * lemonade have tests of their own. Cups and glasses are looked up by name at each use, since Open
 * brings up the room anew for the next day.
 */
using Wrenfold.Custom.Home;

namespace Wrenfold.Tests;

/// <summary>The corner with the coffee machine: pots, cups that hang and break, and what is left of a glass the next day.</summary>
public sealed class CoffeeTests : AtHome
{
    static WFECoffeeCup Cup => Thing("coffee-cup").Object.First<WFECoffeeCup>()!;

    static Vector2 Hook => Place("cup-shelf", "hook-1").WorldPosition;

    /// <summary>
    /// A spot in the air 5 to the left of the first hook, where cup and pot can meet away from the
    /// shelf.
    /// </summary>
    static Vector2 Free => new(Place("cup-shelf", "hook-1").WorldPositionX - 5, 4.5f);

    /// <summary>
    /// How full the cup is, as a horizontal scale from 0 to 1.
    /// </summary>
    static float Coffee(WFECoffeeCup cup) => cup.growThis!.LocalScale.X;

    /// <summary>
    /// Leaves the thing in the hand and returns the finger, so the caller decides when to let go.
    /// </summary>
    Finger Take(Finger hand, string thing, Vector2 to) => hand.Down(MiddleOf(Thing(thing))).Rest(0.1f).Move(to).Rest(0.1f);

    /// <summary>The second hand holds the cup under the pot.</summary>
    Finger Pour(float seconds)
    {
        var other = Take(stage.Finger(1), "coffee-cup", Free);
        Take(finger, "coffee-pot", Free + new Vector2(0.3f, 0.6f)).Rest(seconds);
        return other;
    }

    [Fact]
    public void CoffeeRisesWhileThePotIsHeldOverACupAndIsDrunk()
    {
        Open("Kitchen", 0.43f);
        var other = Pour(0.6f);
        var half = Coffee(Cup);
        Assert.InRange(half, 0.1f, 0.6f);
        var look = Thing("coffee-pot").Transform.Children[0];
        // The pot's picture tips by 62 degrees to pour. Moved away, it must be upright and back in
        // its own place.
        Assert.Equal(62, look.LocalAngles.Z, 1f);
        finger.Move(finger.Place + new Vector2(2, 0)).Rest(0.5f);
        Assert.Equal((0, Vector3.Zero), (look.LocalAngles.Z, look.LocalPosition));
        var left = Coffee(Cup);
        // A little may still flow while the pot leaves the cup, hence the margin of 0.3 above the
        // earlier reading.
        Assert.InRange(left, half, half + 0.3f);
        finger.Move(Free + new Vector2(0.3f, 0.6f)).Rest(2);
        Assert.Equal(1, Coffee(Cup));
        finger.Up();

        // Full, it does not stay on its hook.
        other.Move(Hook + new Vector2(0, -0.25f)).Up();
        stage.Wait(1);
        Assert.Equal(0, Place("cup-shelf", "hook-1").Count);
        TakeOut(Person("grandma"), new(Cup.WorldPositionX - 3, 0.5f));
        Take(finger, "coffee-cup", Person("grandma").socketData.mouth!.WorldPosition).Rest(1.5f);
        // Drinking takes time: after about a second and a half some coffee is left, and after as
        // long again there is none.
        Assert.InRange(Coffee(Cup), 0.1f, 0.6f);
        finger.Rest(1.5f);
        Assert.Equal(0, Coffee(Cup));
        finger.Move(Hook + new Vector2(0, -0.25f)).Rest(0.2f).Up().Rest(1);
        Assert.Equal(1, Place("cup-shelf", "hook-1").Count);
        // The empty cup may hang, and its picture is then tilted by 60 degrees.
        Assert.Equal(60, Thing("coffee-cup").Sprites!.MainSprite!.Transform.LocalAngles.Z, 1f);
    }

    /// <summary>
    /// Side says where the pot stands and pours from, -1 for left and 1 for right of the cup.
    /// </summary>
    [Theory, InlineData("whistling-teapot", -1), InlineData("garden-teapot", 1)]
    public void TeaIsPouredIntoEveryCup(string name, int side)
    {
        Open("Kitchen", 0.43f);
        // Far from all other cups.
        var (pot, free) = (The<WFDraggableObject>(name), new Vector2(Hook.X - 2, 0.8f));
        // Frees the pot from its socket and makes it a plain thing of the kitchen before placing
        // it. BeginDrop then lets it come to rest where the finger can fetch it.
        pot.CurrentSocketParent?.Remove(pot);
        WFUtilities.SetParent(pot.Object, The<Transform>("Kitchen/things").Object);
        pot.WorldPosition = free + new Vector2(side * 1.5f, 0);
        pot.BeginDrop();
        stage.Wait(0.5f);
        var hand = Take(stage.Finger(1), "coffee-cup", free);
        finger.Down(MiddleOf(Thing(name))).Rest(0.1f).Move(free + new Vector2(side * 0.2f, 0.6f)).Rest(1);
        Assert.InRange(Coffee(Cup), 0.1f, 1);
        // Takes the filled cup out to the other side, so that the paper cup can take its place
        // under the pot, which is held there all the while.
        hand.Move(free - new Vector2(side * 3, 0)).Up();
        Take(hand, "paper-cup", free);
        finger.Rest(2);
        Assert.InRange(Thing("paper-cup").Object.First<WFECup>()!.scale, 0.1f, 1);
    }

    void HoldPotOverCup()
    {
        var mouth = MiddleOf(Cup.Object.FirstBelow<WFHovering>()!);
        var spout = Thing("coffee-pot").Object.First<WFEKettle>()!.targetPoint!.Position.Flat();
        // Aims the spout, not the middle of the pot, at the cup's opening. With the middle at (2,
        // 1), the spout at (2.6, 1.4) and the opening at (5, 3), the finger goes to (4.4, 2.6).
        // The pot is let go afterwards.
        Take(finger, "coffee-pot", mouth + MiddleOf(Thing("coffee-pot")) - spout).Rest(1).Up();
    }

    [Fact]
    public void ACupThatHangsTakesNoCoffee()
    {
        Open("Kitchen", 0.43f);
        HoldPotOverCup();
        Assert.Equal(0, Coffee(Cup));
        Open("Kitchen", 0.43f);
        Assert.Equal(1, Place("cup-shelf", "hook-1").Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACupThatFellTooFarHangsInItsPlaceAgain(bool gameCloses)
    {
        Open("Kitchen", 0.43f);
        var place = Thing("coffee-cup").WorldPosition;
        var column = new Vector2(Hook.X - 4.4f, 5.6f);
        // The same column twice: from 3 the cup survives, from 5.6 it breaks.
        Take(finger, "coffee-cup", column with { Y = 3 }).Up().Rest(2);
        Assert.False(Cup.isBroken);
        Take(finger, "coffee-cup", column).Up().Rest(2);
        Assert.Equal((true, "coffee-cup/broken"), (Cup.isBroken, Thing("coffee-cup").Sprites!.MainSprite!.Sprite!.Name[^17..]));
        HoldPotOverCup();
        // A broken cup takes no coffee, though the pot is held over it.
        Assert.Equal(0, Coffee(Cup));
        // Both ways must lead to the same end: the cup mends and returns by itself within 40
        // seconds, or it is found whole after reopening.
        if (gameCloses) Open("Kitchen", 0.43f);
        else stage.Wait(40);
        var cup = Thing("coffee-cup");
        Assert.Equal((false, "coffee-cup/whole", 1, true), (Cup.isBroken, cup.Sprites!.MainSprite!.Sprite!.Name[^16..], cup.Sprites.MainSprite.Color.A, cup.Physics.DraggableCollider!.Works));
        Assert.Equal(0, Vector2.Distance(place, cup.WorldPosition), 0.05f);
    }

    [Fact]
    public void TheMachineWorksOnlyWithItsPot()
    {
        Open("Kitchen", 0.43f);
        var machine = Scenes.All<WFCHomeCoffeeMaker>()[0];
        bool IsLit() => machine.Object.AllBelow<SpriteDisplay>().Exists(static one => one.Name == "lamps");
        void Press() => finger.Tap(machine.buttonClickable!.WorldPosition).Rest(0.5f);
        Press();
        Assert.True(IsLit());
        Take(finger, "coffee-pot", Free);
        // Lifting the pot off puts the lamps out without a press, and a press without the pot does
        // not light them.
        Assert.False(IsLit());
        finger.Up().Rest(1);
        Press();
        Assert.False(IsLit());
        // A guest's cup is not filled here.
        var cup = Resources.Get<Template>("hotel/lobby/hotel-latte")!.Copy(Free.At(0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        finger.Down(cup).Rest(0.1f).Move(machine.coffeePotsocket!.WorldPosition + new Vector2(0, 0.2f), 0.4f).Rest(0.2f).Up().Rest(1);
        Assert.Null(cup.CurrentSocketParent);
        Take(finger, "coffee-pot", machine.coffeePotsocket!.WorldPosition + new Vector2(0, 0.3f)).Up().Rest(1);
        Press();
        Assert.True(IsLit());
    }

    [Fact]
    public void AGlassOfCoffeeIsFullAgainAfterAWhileAndOvernight()
    {
        Open("Kitchen", 0.43f);
        // A local function, so that it also finds the latte that is there after reopening.
        WFEFoodItem Latte() => Thing("latte").Object.First<WFEFoodItem>()!;
        for (var sips = 0; sips < 3; sips++) Latte().ConsumeFood(true);
        Assert.Equal((0, "latte/sip-3"), (Latte().currentState, Thing("latte").Sprites!.MainSprite!.Sprite!.Name[^11..]));
        // Brackets the refill: after 89 seconds the glass is still empty, after 91 it is full.
        // Overnight it is full without that wait.
        stage.Wait(89);
        Assert.Equal(0, Latte().currentState);
        stage.Wait(2);
        Assert.Equal((3, "latte/full"), (Latte().currentState, Thing("latte").Sprites!.MainSprite!.Sprite!.Name[^10..]));
        Latte().ConsumeFood(true);
        Open("Kitchen", 0.43f);
        Assert.Equal(3, Latte().currentState);
    }

    [Fact]
    public void LemonadeTipsAgainstTheMovementAndCalmsDown()
    {
        Open("Kitchen", 0);
        var glass = Thing("lemonade").Object.First<WFEGlass>()!;
        finger.Down(MiddleOf(Thing("lemonade"))).Rest(0.1f);
        Assert.Equal(0, glass.shake);
        finger.Move(finger.Place + new Vector2(1, -1));
        var surface = glass.meshrender!.Mesh!.Vertices;
        // A movement to the right tips the surface the other way, and one to the left turns the
        // sign around. The slope is read off two corners of the mesh, whose heights differ by 0.16
        // times 0.85, or 0.136.
        Assert.Equal(-0.08f, glass.shake, 0.001f);
        Assert.Equal(0.16f * 0.85f, surface[2].Y - surface[3].Y, 0.001f);
        finger.Move(finger.Place + new Vector2(-1, 0));
        Assert.Equal(0.08f, glass.shake, 0.001f);
        finger.Up().Rest(0.3f);
        Assert.Equal(0, glass.shake);
    }
}
