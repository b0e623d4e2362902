/*
 * Checks the things a child comes across between the rides: a basket that empties itself, a hat
 * that finds its wearer, lights that follow a passer-by and a fall from a roof. The tests move
 * people and things by finger and then read sockets, sprites, scene paths and sorting orders.
 * Where something must happen during a carry, the person is lifted and the finger stays down while
 * the result is checked.
 */
namespace Wrenfold.Tests;

/// <summary>What answers between the games of the park.</summary>
public sealed class FairTests() : InPlace("park")
{
    [Fact]
    public void AFullPicnicBasketLetsEverythingHopOutAndCanBeFilledAgain()
    {
        Open("RainbowLawn");
        stage.Wait(1);
        var inside = The<WFSocket>("picnic-basket/inside");
        var moon = The<SpriteDisplay>("picnic-basket/moon");
        var glow = The<Transform>("picnic-basket/glow").Object;
        // The moon's picture while the basket is empty. It is remembered first, since the moon
        // must change with two things inside and come back to this one afterwards.
        var empty = moon.Sprite;
        // In the middle of it, then from right to left.
        foreach (var aside in new[] { 0, 0.3f })
        {
            Carry(Thing("melon"), inside.WorldPosition + new Vector2(aside, 0.2f));
            Carry(Thing("cupcake"), inside.WorldPosition + new Vector2(0, 0.2f));
            Assert.Equal(2, inside.Count);
            Assert.True(glow.Active);
            Assert.NotEqual(empty, moon.Sprite);
            // The third thing sets the emptying off, so the basket is never found with three
            // inside: the count goes from two to none.
            Carry(Thing("sandwich"), inside.WorldPosition + new Vector2(-aside, 0.2f));
            Assert.Empty(inside.DraggablesList);
            Assert.False(glow.Active);
            Assert.Equal(empty, moon.Sprite);
            Assert.Contains(moon.Transform.Parent!.Object.AllBelow<SpriteDisplay>(), picture => picture.Sprite!.Name.EndsWith("full-moon-face"));
            // Each is to be seen: they do not lie in one heap.
            float[] places = [.. new[] { "melon", "cupcake", "sandwich" }.Select(name => Thing(name).WorldPositionX).Order()];
            // Sorted, so neighbours are compared whatever thing lies where. Places 1, 1.5 and 2
            // pass; 1, 1.3 and 2 fail, as the first gap is only 0.3.
            Assert.True(places[1] - places[0] > 0.4f && places[2] - places[1] > 0.4f, string.Join(' ', places));
        }
    }

    [Fact]
    public void AHatHeldOverWhoeverSitsBesideTheHatStandIsForThem()
    {
        Open("TicketHall", 1);
        var girl = Person("roller-coaster-girl");
        BringIn(girl, At("park-bench") + new Vector2(-0.6f, 1.2f));
        Carry(Thing("cap"), At("park-bench") + new Vector2(2, -1));
        var hat = Thing("sun-hat");
        Carry(hat, At("roller-coaster-girl/look/figure/hat") + new Vector2(-0.15f, 0.1f));
        // The path through the scene tells who has the hat: it holds the name of whatever the hat
        // now hangs below.
        Assert.Contains(girl.Name, hat.Object.Path);
        Carry(hat, At("hat-stand/pole/middle"));
        Assert.Contains("hat-stand", hat.Object.Path);
    }

    [Fact]
    public void TheLightsOfTheGateDanceWhileSomebodyIsCarriedThrough()
    {
        Open("ParkGate", 0);
        stage.Wait(2);
        var lights = The<WFCMallAnim>("gate/lights");
        var seller = Person("balloon-seller");
        seller.WorldPosition = At("gate/passage") + new Vector2(-2.8f, -0.3f);
        stage.Wait(0.5f);
        Lift(seller);
        // The finger is not raised, so the seller is still being carried when the lights are
        // checked, first in the passage and then well beyond it.
        finger.Move(At("gate/passage") + new Vector2(0, 1.4f)).Rest(1.5f);
        Assert.True(lights.isActive);
        finger.Move(At("gate/passage") + new Vector2(3.8f, 1.4f)).Rest(2.5f);
        Assert.False(lights.isActive);
    }

    [Fact]
    public void WhoeverSlidesOffTheTicketHouseFallsBeforeIt()
    {
        Open("ParkGate", 0);
        stage.Wait(2);
        var seller = Person("balloon-seller");
        var roof = The<Transform>("gate/roof");
        seller.WorldPosition = roof.Position.Flat() + new Vector2(2.8f, -2.8f);
        stage.Wait(0.5f);
        Lift(seller);
        // Finger and seller are not at the same point. Adding the distance between them brings the
        // seller, not the finger, to the roof: with the finger 0.4 above, it must go 0.4 above the
        // goal. The short rest after letting go leaves the fall just begun.
        finger.Move(roof.Position.Flat() + new Vector2(0.1f, 0.5f) + finger.Place - seller.WorldPosition).Rest(0.5f).Up().Rest(0.15f);
        Assert.True(seller.WorldPosition.Y > 4);
        var house = roof.Parent!.Object.First<SortGroup>()!;
        // The check sits inside the condition, so it is made again each time the condition is
        // asked on the way down, and a single moment behind the house fails.
        stage.WaitUntil(() =>
        {
            Assert.True(seller.DraggableObject.SortingOrder > house.SortingOrder, $"hidden at {seller.WorldPosition.Y}");
            return seller.WorldPosition.Y <= 2;
        });
    }
}
