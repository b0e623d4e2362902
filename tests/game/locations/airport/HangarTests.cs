/*
 * Works through the hangar's panel of cars, paints and stickers, and the service vehicles around
 * the plane. A choice on the panel has to reach the plane wherever it is shown, and gifts widen
 * what can be chosen. The vehicle tests follow the loader, the truck and the luggage between belt
 * and hold. Many load the game or change rooms in the middle of a movement, since the result must
 * be the same as if it had been watched to its end; after a load, objects are looked up again.
 */
using Wrenfold.Custom.Airport;
using Wrenfold.Engine;

namespace Wrenfold.Tests;

/// <summary>Paint, stickers, gifts from the sky, and what drives to the plane.</summary>
public sealed class HangarTests() : InPlace("airport")
{
    /// <summary>
    /// Reads the colour at the moment of the call, so it can be compared before and after a load.
    /// </summary>
    static Color Of(string path) => The<SpriteDisplay>(path).Color;

    [Fact]
    public void AColourIsMixedPouredSprayedAndKept()
    {
        Open("Hangar");
        TapOn("tab-paint");
        TapOn("paints/right", 0.3f);
        TapOn("paints/button");
        // Small hands reach for the gun before it is full.
        finger.Down(MiddleOf(Thing("paint-gun"))).Rest(0.2f).Move(new(475.6f, 4)).Rest(0.2f).Up();
        stage.Wait(5);
        var honey = Of("colours/colour-1");
        Assert.Equal(honey, Of("paint-gun/look/paint"));
        Go("Hangar", 0.6f);
        var gun = Thing("paint-gun");
        // Held at the plane for three seconds, so that the spray covers it.
        finger.Down(MiddleOf(gun)).Rest(0.2f).Move(new(475.6f, 4)).Rest(3).Up().Rest(1);
        // Day 1 checks the colour as just sprayed, day 2 as loaded from the save.
        for (var day = 1; day <= 2; day++)
        {
            foreach (var plane in new[] { "Hangar/things/aeroplane/paint", "Hangar/things/aeroplane/wing", "Apron/things/aeroplane/paint", "window-plane/look/paint", "top-screen/plane/look" }) Assert.Equal(honey, Of(plane));
            Open("Hangar");
        }
    }

    [Fact]
    public void AStickerFliesOntoThePlaneAndTheEmptyPlaceTakesItOff()
    {
        Open("Hangar");
        TapOn("tab-stickers");
        TapOn("pictures/right", 0.3f);
        TapOn("pictures/button", 0.5f);
        // Loaded half a second after the press, so the sticker must be in its final place whether
        // or not its flight was over.
        Open("Hangar");
        Assert.True(The<Transform>("worn/sticker-1").Object.IsShown);
        Assert.Equal(-5.475f, The<Transform>("worn/sticker-1").LocalPosition.X, 0.01f);
        Assert.True(The<Transform>("window-plane/sticker-1").Object.Active && The<Transform>("Apron/things/aeroplane/paint/sticker-1").Object.Active);
        TapOn("tab-stickers", 0.3f);
        // Pressed without paging first: after the load the panel stands at the empty place, which
        // takes the sticker off.
        TapOn("pictures/button", 0.3f);
        Assert.False(The<Transform>("worn/sticker-1").Object.IsShown || The<Transform>("window-plane/sticker-1").Object.Active);
        Assert.Null(Heard("whoosh"));
    }

    [Fact]
    public void GiftsComeDownUntilEverythingIsUnlocked()
    {
        Open("Hangar", 0.2f);
        var (colours, stickers) = (The<WFCAirportPaintUnlockableSaver>("peacock/colours"), The<WFCAirportStickerUnlockableSaver>("peacock/stickers"));
        // There are 8 colours and 6 stickers, 14 in all; 40 rounds are the limit if gifts fail to
        // come.
        for (var gift = 0; gift < 40 && colours.unlockedIndices.Count + stickers.unlockedIndices.Count < 14; gift++)
        {
            stage.Wait(12);
            // A load after three gifts must neither lose what was won nor stop further ones. The
            // savers are fetched again, since the old ones belong to the scene before.
            if (gift == 3)
            {
                Open("Hangar", 0.2f);
                (colours, stickers) = (The<WFCAirportPaintUnlockableSaver>("peacock/colours"), The<WFCAirportStickerUnlockableSaver>("peacock/stickers"));
                stage.Wait(12);
            }
            TapOn("sky-gift", 0.5f);
            // Small hands press twice.
            if (Scenes.All<WFCAirportGiftFromParachute>() is [var won, ..]) finger.Tap(won.WorldPosition).Rest(0.1f).Tap(won.WorldPosition);
        }
        // Sorted, because the gifts come in no fixed order. A prize entered twice by the double
        // press would make the list too long and fail here.
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7], colours.unlockedIndices.Order());
        Assert.Equal([0, 1, 2, 3, 4, 5], stickers.unlockedIndices.Order());
        TapOn("tab-paint");
        // Nine presses are one more than there are colours, so the row is pushed beyond its end
        // and must still show five.
        for (var press = 0; press < 9; press++)
        {
            TapOn("paints/left", 0.3f);
        }
        Assert.Equal(5, ShownColours);
    }

    [Fact]
    public void AColourThatIsWonDoesNotLieOnAnother()
    {
        Open("Hangar");
        TapOn("tab-paint");
        for (var press = 0; press < 6; press++)
        {
            TapOn("paints/right", 0.3f);
        }
        // Unlocked directly while the row is paged away from its start, where a new colour could
        // land on a place that is taken.
        The<WFCAirportPaintUnlockableSaver>("peacock/colours").Unlock(5);
        Assert.Equal((5, Of("colours/colour-0")), (ShownColours, Of("peacock/plane")));
    }

    [Fact]
    public void TheOpenTabWaitsForAChildWhoLooksElsewhereForAMoment()
    {
        Open("Hangar");
        Assert.Equal("cars", Shown());
        TapOn("tab-paint");
        // A pause is not a new start: the tab must stay, whereas a fresh opening shows the cars.
        WFGameManager.Instance!.ApplicationPause();
        stage.Wait(1);
        WFGameManager.Instance.ApplicationUnpause();
        stage.Wait(3);
        Assert.Equal("paints", Shown());

        // Fails when no screen or more than one is active, so it also proves that the screens
        // exclude each other.
        static string Shown() => Assert.Single(new[] { "cars", "paints", "pictures" }, static screen => The<Transform>("peacock/" + screen).Object.Active);
    }

    /// <summary>
    /// Colours that are paged out are kept to the left of x 400, so the position tells which can be
    /// seen.
    /// </summary>
    static int ShownColours => Enumerable.Range(0, 8).Count(static colour => The<Transform>($"colours/colour-{colour}").Position.X > 400);

    /// <summary>
    /// After 1.5 seconds the vehicles are still changing places, after 9 they have finished; both
    /// must load to the same picture.
    /// </summary>
    [Theory]
    [InlineData(1.5f)]
    [InlineData(9)]
    public void TheTruckComesWhereTheLoaderWasAlsoWhenTheGameIsClosed(float wait)
    {
        Open("Hangar");
        TapOn("cars/button", 4);
        var (loader, truck) = (The<Transform>("Hangar/things/giraffe-loader"), The<Transform>("Hangar/things/elephant-truck"));
        Assert.Equal(473.83f, loader.Position.X, 0.01f);
        TapOn("cars/right");
        TapOn("cars/button", wait);
        Open("Hangar", 0.6f);
        (loader, truck) = (The<Transform>("Hangar/things/giraffe-loader"), The<Transform>("Hangar/things/elephant-truck"));
        // Rounded to two decimals, because a comparison of tuples allows no tolerance.
        Assert.Equal((453, 473.83f), (loader.Position.X, MathF.Round(truck.Position.X, 2)));
        TapOn("Hangar/things/elephant-truck/pump", 7);
        Assert.False(The<Transform>("Hangar/things/elephant-truck/bar 5").Object.IsShown);
        Assert.True(The<Transform>("Hangar/things/elephant-truck/trunk-out").Object.IsShown);
        // The first press emptied the tank and left the trunk out; this one draws it in.
        TapOn("Hangar/things/elephant-truck/pump", 2);
        Assert.True(The<Transform>("Hangar/things/elephant-truck/trunk").Object.IsShown);
        // Leaving the room and coming back is what fills the tank again.
        Go("Apron");
        Go("Hangar");
        Assert.True(The<Transform>("Hangar/things/elephant-truck/bar 5").Object.IsShown);
    }

    [Fact]
    public void ALoaderThatDrivesAwayTakesNoLuggageAlong()
    {
        Open("Hangar");
        TapOn("cars/button", 4);
        var (belt, hold) = (The<WFSocket>("Hangar/things/giraffe-loader/luggage"), The<WFSocket>("Hangar/things/aeroplane/hold/inside"));
        var (suitcase, other) = (hold.DraggablesList[0], hold.DraggablesList[1]);
        // Taken out of the hold by hand, so one case is free to be dropped on the belt while the
        // other shows whether the hold is touched.
        hold.Remove(suitcase);
        suitcase.WorldPosition = new(471, 2);
        stage.Wait(1);
        TapOn("cars/button", 0.2f);
        // It drives already, and its lever answers no finger.
        finger.Tap(MiddleOf(The<WFClickableObject>("Hangar/things/giraffe-loader/down")));
        finger.Down(suitcase).Rest(0.2f).Move(belt.WorldPosition - new Vector2(1, 0), 0.3f).Up();
        stage.Wait(8);
        // Had the lever answered, the case in the hold would have gone down the belt.
        Assert.Equal([other], hold.DraggablesList);
        // The loader drives back to 453, so a case between 458 and 485 was left behind.
        Assert.InRange(suitcase.WorldPosition.X, 458, 485);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnEmptyTruckIsFilledWhileNobodyLooksAlsoWithItsHoseOut(bool overNight)
    {
        const string Truck = "Apron/things/elephant-truck/";
        Open("Apron", 0.8f);
        // Each round presses the pump only once, so the trunk is never drawn in by hand. Three
        // rounds show that filling works again and again.
        for (var time = 0; time < 3; time++)
        {
            Assert.True(The<Transform>(Truck + "bar 5").Object.IsShown);
            TapOn(Truck + "pump", 7);
            Assert.False(The<Transform>(Truck + "bar 5").Object.IsShown);
            if (overNight) Open("Apron", 0.8f);
            else
            {
                Go("Hangar");
                Go("Apron", 0.8f);
            }
        }
    }

    [Fact]
    public void LuggageRidesDownAndUpAgain()
    {
        Open("Apron", 0.25f);
        var (belt, hold) = (The<WFSocket>("Apron/things/giraffe-loader/luggage"), The<WFSocket>("Apron/things/aeroplane/hold/inside"));
        // Counted over both sockets, as the cases may be shared out between them at the start.
        var all = belt.Count + hold.Count;
        TapOn("Apron/things/giraffe-loader/up", 5);
        Assert.Equal((0, all), (belt.Count, hold.Count));
        // Stopped after 1.5 seconds, while cases are still on the belt, so that the load below
        // falls into the ride.
        TapOn("Apron/things/giraffe-loader/down", 1.5f);
        Assert.True(belt.Count > 0);
        // It runs on the next morning.
        Open("Apron", 0.25f);
        (belt, hold) = (The<WFSocket>("Apron/things/giraffe-loader/luggage"), The<WFSocket>("Apron/things/aeroplane/hold/inside"));
        stage.Wait(9);
        // Both are empty, since the cases have left the belt at its lower end.
        Assert.Equal((0, 0), (belt.Count, hold.Count));
        TapOn("Apron/things/giraffe-loader/down");
        var suitcase = Thing("luggage");
        Carry(suitcase, belt.WorldPosition);
        Assert.Equal([suitcase], belt.DraggablesList);
    }

    [Fact]
    public void LuggageWaitsInTheHoldWhileTheBeltIsFull()
    {
        Open("Apron", 0.25f);
        var (belt, hold) = (The<WFSocket>("Apron/things/giraffe-loader/luggage"), The<WFSocket>("Apron/things/aeroplane/hold/inside"));
        // Includes cases that are inactive, to gather enough. Each leaves its old socket first, so
        // that none is held by two at once.
        foreach (var one in Scenes.All<WFDraggableObject>(inactiveToo: true).FindAll(static one => one.Name == "luggage"))
        {
            one.CurrentSocketParent?.Remove(one);
            hold.Receive(one);
        }
        stage.Wait(1);
        // A copy, because the hold's own list empties while the belt runs.
        var all = hold.DraggablesList.ToArray();
        Assert.True(all.Length > 8);
        TapOn("Apron/things/giraffe-loader/down", 30);
        Assert.Equal((0, 0), (belt.Count, hold.Count));
        // However long they waited, the cases must come off upright, within 0.1.
        Assert.All(all, static one => Assert.Equal(0, one.LocalRotation, 0.1f));
    }
}
