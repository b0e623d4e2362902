/*
 * Checks the room with the counters: the bread cupboard, the people who serve, the seller's hands,
 * and the wrapper and the bin. Things are moved by finger or by Carry, and the sockets then tell
 * where they ended up. Open begins a new day, while Go only changes the room, so the tests use the
 * one to see what a night keeps and the other to see what a visit elsewhere does.
 */
using Wrenfold.Custom.Bakery;

namespace Wrenfold.Tests;

public sealed class ShopTests() : InPlace("bakery")
{
    const string Cupboard = "breadcupboard/";

    [Fact]
    public void WhatIsHeldShowsItsPlaceAndTheDoorsShutBreadIn()
    {
        Open("Counter", 0.1f);
        var (croissant, place) = (The<WFDraggableObject>(Cupboard + "place-croissant/croissant"), The<WFSocket>(Cupboard + "place-croissant"));
        // Both are read before the croissant is lifted: home is where it is carried back to, and
        // lain is the height at which its ghost must appear.
        var (home, lain) = (croissant.WorldPosition, croissant.Sprites!.MainSprite!.Bounds.Centre);
        // The finger stays down, because the ghost in the empty place is there only while the
        // croissant is held.
        finger.Down(MiddleOf(croissant)).Rest(0.3f).Move(home + new Vector2(3, -1.5f), 0.6f);
        var ghost = place.Object.FirstBelow<SpriteDisplay>()!;
        // The ghost is the croissant's own picture at a quarter of its strength, at the height
        // where the croissant lay.
        Assert.Equal(0.25f, ghost.Color.A, 0.01f);
        Assert.Equal(croissant.Sprites!.MainSprite!.Sprite, ghost.Sprite);
        Assert.Equal(lain.Y, ghost.Bounds.Centre.Y, 0.02f);
        finger.Up().Rest(1);
        Assert.Null(place.Object.FirstBelow<SpriteDisplay>());
        // Gifts are no bread.
        Carry("wrapped-gift", At(Cupboard + "place-croissant"));
        Assert.Equal(0, place.Count);
        Carry(croissant, home);
        Assert.Equal(croissant, place.FirstChild);

        finger.Tap(At("breadcupboard") + new Vector2(0, 3.26f)).Rest(0.5f);
        // The doors were just shut by a tap. Each day tries to pull the croissant through them,
        // and the press opens them instead, so they are shut again before the night. The second
        // day shows that they stay shut until morning.
        for (var day = 0; day < 2; day++)
        {
            Assert.True(The<Transform>(Cupboard + "doors").Object.IsShown);
            Carry("place-croissant/croissant", At("breadcupboard") + new Vector2(4, -0.5f));
            Assert.Equal(1, The<WFSocket>(Cupboard + "place-croissant").Count);
            // That was a press on the doors.
            finger.Tap(At("breadcupboard") + new Vector2(0, 3.26f)).Rest(0.5f);
            Open("Counter", 0.1f);
        }
    }

    [Theory]
    [InlineData("drinks-counter", "drinks-counter", 0.8f)]
    [InlineData("shop-counter", "shop-counter/body", 0.3f)]
    public void WhoeverServesStandsBehindTheCounterAndLooksOverIt(string counter, string front, float share)
    {
        Open("Counter", share);
        var (stand, body) = (The<WFSocket>(counter + "/stand"), The<SpriteDisplay>(front));
        var place = stand.Object.First<SortGroup>()!;
        // Sorting orders can be compared only within one layer, so the layers must match before
        // the lower order means standing behind.
        Assert.Equal(body.SortingLayer, place.SortingLayer);
        Assert.True(place.SortingOrder < body.SortingOrder);
        foreach (var kind in (ReadOnlySpan<string>)["adult-woman", "child-girl", "baby-girl"])
        {
            // Frees the stand for the next guest. The list is copied first, because removing
            // someone may change it during the loop.
            foreach (var last in stand.DraggablesList.ToArray()) last.Object.RemoveNow();
            var guest = Resources.Get<Template>("people/" + kind)!.Copy(stand.Transform.Position).First<WFECharacterController>()!.DraggableObject;
            stage.Frames(10);
            Assert.True(stand.Receive(guest));
            stage.Wait(1);
            // Measured from the counter's top edge: if that is at 1, the guest's top must be
            // between 1.9 and 3. The baby is held to the same range as the woman.
            Assert.InRange(guest.Physics.DraggableCollider!.Bounds.Top - body.Bounds.Top, 0.9f, 2);
        }
    }

    [Fact]
    public void TheSellerHasOneHandAtTheTill()
    {
        Open("Counter", 0.3f);
        var seller = Person("cake-seller");
        Assert.False(seller.socketData.leftHand!.Collider!.Works);
        Assert.True(seller.socketData.rightHand!.Collider!.Works);
        Go("CakeStudio");
        // Away from the till only equality is asked for: the left hand must do whatever the right
        // one does.
        Assert.Equal(seller.socketData.rightHand.Collider.Works, seller.socketData.leftHand.Collider.Works);
        // Coming back must switch the left hand off again, though nobody has moved her.
        Go("Counter", 0.3f);
        Assert.False(seller.socketData.leftHand.Collider.Works);
        Carry(seller, At("shop-counter") + new Vector2(4.6f, -1.1f));
        Assert.True(seller.socketData.leftHand.Collider.Works);
        // Drags her from the middle of what is seen of her back to the stand, to show that being
        // put there counts as well as having been there.
        finger.Drag(seller.DraggableObject.Physics.SeenBounds.Centre.Flat(), At("shop-counter/stand") + new Vector2(0.2f, 2.7f)).Rest(1);
        Assert.False(seller.socketData.leftHand.Collider.Works);
    }

    [Fact]
    public void AGiftKeepsWhatIsWrappedOverNightAndTheBinSendsThingsHome()
    {
        Open("Counter", 0.25f);
        Carry("place-cookie/cookie", At("wrapper/place") + new Vector2(0, 0.4f));
        finger.Tap(At("wrapper/bow")).Rest(0.5f);
        // The tap on the bow puts the box where the cookie was, so the first child of the place is
        // now the box.
        var box = The<WFSocket>("wrapper/place").FirstChild!;
        Assert.StartsWith("giftBox", box.Name);
        Open("Counter", 0.25f);
        // Looked up again after the night instead of relying on the box of the day before.
        box = The<WFSocket>("wrapper/place").FirstChild!;
        // The search leaves out the box itself. If nothing is wrapped, the name is null and the
        // assert fails.
        Assert.Equal("cookie", box.Object.AllBelow<WFDraggableObject>().Find(thing => thing != box)?.Name);

        Go("Counter", 0.45f);
        var lid = The<Transform>("bakery-frog-bin/lid-open").Object;
        // The short 0.1 catches the lid while it is open. A second later it must be shut and the
        // bin empty.
        Carry(box, At("bakery-frog-bin/inside") + new Vector2(0, 0.4f), 0.1f);
        Assert.True(lid.Active);
        stage.Wait(1);
        Assert.False(lid.Active);
        Assert.Equal(0, The<WFSocket>("bakery-frog-bin/inside").Count);
        stage.Wait(32);
        // After the 32 seconds the cookie has to be back in its own place, and no longer in the
        // box.
        Assert.Equal("place-cookie", The<WFDraggableObject>("cookie").CurrentSocketParent?.Name);
    }

    [Fact]
    public void EveryGuestOfABirthdayGetsAPresent()
    {
        Open("Counter", 0.25f);
        string[] sweets = ["cookie", "doughnut", "cupcake", "waffle"];
        foreach (var (i, sweet) in sweets.Index())
        {
            Carry($"place-{sweet}/{sweet}", At("wrapper/place") + new Vector2(0, 0.4f));
            finger.Tap(At("wrapper/bow")).Rest(0.5f);
            // Takes the box away so that the wrapper is free for the next sweet. The places are
            // 1.1 apart, at -2.5, -1.4, -0.3 and 0.8 from the counter.
            Carry(The<WFSocket>("wrapper/place").FirstChild!, At("shop-counter") + new Vector2(1.1f * i - 2.5f, -1.2f));
        }
        // Starts at the parent, so a box is not taken for its own content.
        var wrapped = Scenes.All<WFDraggableObject>().FindAll(static thing => thing.Object.Parent?.FirstAbove<WFEMallGiftBox>() != null);
        // Both sides are sorted, because the order in which the scene lists things does not
        // matter. A missing or doubled sweet fails.
        Assert.Equal(sweets.Order(), wrapped.Select(static thing => thing.Name).Order());
    }
}
