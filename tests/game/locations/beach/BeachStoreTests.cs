/*
 * Plays the beach store: the cones and the spoon for ice cream, the freezer with its boards, and
 * the shop door. Gestures are placed relative to named objects, and Shows then tells which
 * pictures are seen. Where a gesture has several steps, the finger stays down between them, so
 * their order and the rests matter.
 */
namespace Wrenfold.Tests;

public sealed class BeachStoreTests() : InPlace("beach")
{
    [Fact]
    public void AChildGetsIceCreamAndConesNeverRunOut()
    {
        Open("BeachStore", 0.6f);
        for (var i = 0; i < 8; i++)
        {
            // Gives the top of the stack time to fill again. Without a new cone, FirstChild is
            // null and Carry has nothing to take.
            stage.Wait(2);
            var cone = The<WFSocket>("cones/top").FirstChild!;
            Carry(cone, At("cones") + new Vector2(0.6f + i * 0.5f, -1), 0.5f);
        }
        stage.Wait(2);
        var whole = The<WFSocket>("cones/top").FirstChild!;
        var spoon = The<WFDraggableObject>("spoon_icecream");
        // Rests in the tub until the spoon is full. The finger is not lifted, because the same
        // gesture goes on to the cone below.
        finger.Down(MiddleOf(spoon)).Rest(0.2f).Move(At("icecounter/blueberry") + new Vector2(0.2f, 0.5f), 0.5f).Rest(0.9f);
        Assert.False(spoon.Object.First<WFESilverware>()!.isEmpty);
        Assert.Equal(Color.Parse("#B79BEA"), spoon.Object.First<WFESilverware>()!.foodSprite!.Color);
        // Holding the full spoon over the cone moves the ice cream across: afterwards the cone
        // shows its scoop and the spoon is empty.
        finger.Move(MiddleOf(whole), 0.5f).Rest(1.5f).Up().Rest(0.5f);
        Assert.True(whole.Object.First<WFEIcecreamHandler>()!.scoopsIcecreamFoodItem!.Enabled);
        Assert.True(spoon.Object.First<WFESilverware>()!.isEmpty);
    }

    [Fact]
    public void AFingerPullsAConeOutOfTheMiddleOfTheStack()
    {
        Open("BeachStore", 0.6f);
        var middle = At("cones") + new Vector2(0, 1);
        for (var i = 0; i < 8; i++)
        {
            // Each cone goes 0.4 further to the right than the last, from 0.8 to 3.6.
            var wanted = middle + new Vector2(0.8f + i * 0.4f, -1.8f);
            finger.Down(middle).Rest(0.2f).Move(wanted, 0.5f).Rest(0.2f).Up().Rest(0.6f);
            var cone = The<WFClickSpawner>("cones/stack").SpawnedDraggable!;
            // The cone must lie within 0.4 of where the finger let go, so it has really left the
            // stack.
            Assert.Equal(wanted.X, cone.Physics.DraggableCollider!.Bounds.Centre.X, 0.4f);
        }
    }

    [Fact]
    public void NobodyIsShutInTheFreezer()
    {
        Open("BeachStore", 0);
        finger.Tap(At("icebear") + new Vector2(0, 1)).Rest(0.6f);
        // Clears the board, so that the boy can take the strawberry's place.
        Carry("board-1/strawberry", At("icebear") + new Vector2(3, -1.2f));
        var boy = Person("boy-with-a-bucket");
        BringIn(boy, At("icebear/board-1") + new Vector2(0, 0.05f));
        Assert.Equal("board-1", boy.Object.Parent!.Name);
        finger.Tap(At("icebear/door") + new Vector2(0.26f, 0)).Rest(1);
        // Shutting the door hides the board but not the boy, so he must have been put out.
        Assert.Equal((false, true), (Shows("icebear/board-1"), boy.Object.IsShown));
    }

    [Fact]
    public void TheFreezerHidesItsShelvesAndTheShopDoorFallsShut()
    {
        Open("BeachStore", 0);
        Assert.False(Shows("icebear/board-1"));
        finger.Tap(At("icebear") + new Vector2(0, 1)).Rest(0.6f);
        Assert.True(Shows("icebear/board-1") && Shows("board-1/strawberry"));
        Carry("board-1/strawberry", At("icebear") + new Vector2(3, -1.2f));
        Open("BeachStore", 0);
        // The freezer was left open, and the night must not shut it.
        Assert.True(Shows("icebear/board-2"));
        Go("BeachStore", 1);
        Assert.True(Shows("shop-door/first"));
        finger.Tap(At("shop-door") + new Vector2(0, 1)).Rest(0.6f);
        Assert.True(Shows("shop-door/second"));
        // Unlike the freezer, the shop door does not keep its state: leaving for the sand and
        // coming back is enough to find it shut.
        Go("Sand");
        Go("BeachStore", 1);
        Assert.True(Shows("shop-door/first") && !Shows("shop-door/second"));
    }
}
