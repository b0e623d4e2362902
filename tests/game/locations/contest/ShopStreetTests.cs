/*
 * Turns the pages of the two cabinets in the ShopStreet, takes stickers to a wall or a shop front,
 * and tries the signs and the basket beside them. Page tells which page of a cabinet lies in the
 * middle, so the tests let a page come to rest before asking. What has to last is checked by
 * opening the scene again and looking the objects up anew.
 */
using Wrenfold.Custom.BeautyContest;

namespace Wrenfold.Tests;

/// <summary>The three shops, and what one takes home from the cabinets beside them.</summary>
public sealed class ShopStreetTests() : InPlace("contest")
{
    /// <summary>
    /// The page in view is the direct child at local position 0, 0. In a window any child counts,
    /// elsewhere its name has to start with "page". Single throws when there is none or more than
    /// one, as when a page is still sliding.
    /// </summary>
    static string Page(string cabinet) => Scenes.All<Transform>()
        .Single(page => page.Parent == The<Transform>(cabinet) && page.LocalPosition is { X: 0, Y: 0 } && (page.Name.StartsWith("page") || cabinet.EndsWith("window"))).Name;

    [Fact]
    public void TheGiftCabinetGoesRoundAndKeepsItsPage()
    {
        Open("ShopStreet", 1);
        stage.Wait(2);
        // Six different pages: the seventh press shows "rolls" again, which proves the ring
        // closed. The three presses to the left then run back over the same order, ending at
        // "presents".
        foreach (var page in new[] { "rolls", "bags", "hatboxes", "presents", "bows", "baskets", "rolls" }) Press("arrow-right", page);
        foreach (var page in new[] { "baskets", "bows", "presents" }) Press("arrow-left", page);
        // From any page to the first one of the next kind.
        Press("wheel", "bows");
        Open("ShopStreet", 1);
        stage.Wait(2);
        Assert.Equal("bows", Page("giftcabinet/window"));
        Assert.Equal(270, The<Transform>("giftcabinet/wheel").LocalAngles.Z, 0.1f);
        // No rest follows, so the scene is reopened while the page is still turning from "bows" to
        // "baskets".
        finger.Tap(The<WFClickableObject>("giftcabinet/arrow-right"));
        // A night in the middle of a page ends where it was going.
        Open("ShopStreet", 1);
        stage.Wait(2);
        Assert.Equal("baskets", Page("giftcabinet/window"));

        void Press(string button, string page)
        {
            finger.Tap(The<WFClickableObject>($"giftcabinet/{button}")).Rest(0.6f);
            Assert.Equal(page, Page("giftcabinet/window"));
        }
    }

    [Fact]
    public void AStickerStaysWhereItIsStuck()
    {
        Open("ShopStreet", 1);
        stage.Wait(2);
        // Going left from the first page leads to the third, so this cabinet is a ring as well;
        // the next tap returns to the first, where the star is.
        finger.Tap(The<WFClickableObject>("stickers/arrow-left")).Rest(0.3f);
        Assert.Equal("page-3", Page("stickers"));
        finger.Tap(The<WFClickableObject>("stickers/arrow-right")).Rest(0.3f);
        finger.Down(The<WFClickableObject>("page-1/star").WorldPosition).Rest(0.3f);
        // IsMoving picks out the sticker in the finger's hold; Single also fails if the press
        // produced two.
        var sticker = Scenes.All<WFDraggableObject>().Single(static one => one.Name.StartsWith("Sticker") && one.IsMoving);
        var wall = new Vector2(122.6f, 5.2f);
        // The room changes while the finger is still down, so the sticker is carried from the
        // street into the Salon.
        Cameras.GoToRoom("Salon", 0, 0);
        finger.Rest(0.5f).Move(wall, 0.5f).Rest(0.2f).Up().Rest(2);
        Assert.InRange(Vector2.Distance(sticker.WorldPosition, wall), 0, 0.4f);
        Open("Salon", 0);
        stage.Wait(3);
        sticker = Scenes.All<WFDraggableObject>().Single(static one => one.Name.StartsWith("Sticker") && one.Object.IsShown);
        Assert.InRange(Vector2.Distance(sticker.WorldPosition, wall), 0, 0.4f);
    }

    [Fact]
    public void AStickerStaysOnTheFrontOfAShop()
    {
        Open("ShopStreet", 0.9f);
        stage.Wait(2);
        // The place is given relative to the shop, so that it stays on its front if the shop is
        // moved.
        var place = At("ShopStreet/things/paintshop") + new Vector2(1.3f, 1);
        finger.Down(The<WFClickableObject>("page-1/star").WorldPosition).Rest(0.3f);
        var sticker = Scenes.All<WFDraggableObject>().Single(static one => one.Name.StartsWith("Sticker") && one.IsMoving);
        finger.Move(place, 0.5f).Rest(0.2f).Up().Rest(2);
        Assert.InRange(Vector2.Distance(sticker.WorldPosition, place), 0, 0.4f);
    }

    [Fact]
    public void EverySignHasItsOwnTricksAndHangsAsBefore()
    {
        Open("ShopStreet", 0.42f);
        stage.Wait(2);
        var lion = The<WFCBeautyContestSalonLogo>("lionsign");
        var rabbit = The<Transform>("rabbitsign/rabbit");
        var blade = The<Transform>("lionsign/blade-1");
        Tap(lion);
        Assert.True(The<Transform>("lionsign/lion-2").Object.Active);
        // The lion's second trick comes with a second tap, once the first has had time to end.
        stage.Wait(3);
        Tap(lion);
        Assert.NotEqual(0, blade.LocalAngles.Z);
        Tap(The<WFCBeautyContestMakeupStoreLogo>("things/rabbitsign"));
        Assert.NotEqual(0, rabbit.LocalAngles.Z);
        // The blade and the rabbit are still turned when the scene reopens; the checks below want
        // them exactly at 0.
        Open("ShopStreet");
        stage.Wait(2);
        Assert.Equal(0, The<Transform>("rabbitsign/rabbit").LocalAngles.Z);
        Assert.Equal(0, The<Transform>("lionsign/blade-1").LocalAngles.Z);
        Assert.True(The<Transform>("lionsign/lion").Object.Active);

        // Aims 0.4 above the sign's origin and waits just 0.2, so that the turn is still under way
        // when the angles are read.
        void Tap(WFBehaviour sign) => finger.Tap(sign.WorldPosition + new Vector2(0, 0.4f)).Rest(0.2f);
    }

    [Fact]
    public void ABasketIsCarriedByItsFrontWithWhatLooksOutOfIt()
    {
        Open("ShopStreet", 0.95f);
        var (basket, crown) = (The<WFDraggableObject>("area/contest-basket"), The<WFDraggableObject>("area/crown"));
        Carry(crown, basket.WorldPosition + new Vector2(0, 0.3f));
        // Grips the basket below its origin, away from the crown, which has to stay inside and
        // travel along.
        Take(basket.WorldPosition - new Vector2(0, 0.15f));
        Assert.Equal("inside", crown.CurrentSocketParent?.Name);
        Assert.Equal(basket.WorldPositionX, crown.WorldPositionX, 0.1f);
        // Grips the crown 0.08 under its top edge, the part that looks out of the basket, and this
        // time pulls it out alone.
        Take(new(crown.WorldPositionX, crown.Physics.SeenBounds.Top - 0.08f));
        Assert.Null(crown.CurrentSocketParent);

        void Take(Vector2 at) => finger.Down(at).Rest(0.3f).Move(at - new Vector2(1.8f, 0), 0.5f).Rest(0.2f).Up().Rest(1);
    }
}
