/*
 * Follows luggage, tickets and paper through the check-in, the security room and the waiting room.
 * A test puts something into a socket or presses a button, lets the stage run as long as the
 * machine needs, and then checks where things went and often that nothing stands in anything else.
 * Belt is a shared goal: suitcases that the scale or the hippo takes in turn up in it. Several
 * tests open a room again halfway, to see that a machine finishes, remembers or forgets as it
 * should.
 */
using Wrenfold.Custom.Airport;

namespace Wrenfold.Tests;

/// <summary>From the scale to the gate: suitcases, tickets and paper.</summary>
public sealed class CheckInTests() : InPlace("airport")
{
    static WFSocket Belt => The<WFSocket>("security-belt/suitcases");

    /// <summary>
    /// Only the part after the last slash of the sprite's name counts; a display without a sprite
    /// gives the fallback instead of throwing.
    /// </summary>
    static string Shown(string path) => The<SpriteDisplay>(path).Sprite?.Name.Split('/')[^1] ?? "";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheScaleSendsASuitcaseToTheBeltAlsoWhenTheGameIsClosed(bool closed)
    {
        Open("CheckIn");
        var before = Belt.Count;
        // The wait is short, so the weighing is caught while it runs: beak open, needle off zero.
        Carry(Thing("luggage"), At("pelican/pan") + new Vector2(0, 0.5f), wait: 1);
        Assert.True(The<Transform>("pelican/beak-wide").Object.IsShown);
        Assert.NotEqual(0, The<Transform>("pelican/needle").LocalAngles.Z, 1f);
        // Closing the game in the middle must neither lose the suitcase nor add it twice.
        if (closed) Open("CheckIn");
        stage.Wait(3);
        Assert.Equal(0, The<Transform>("pelican/needle").LocalAngles.Z, 1f);
        Assert.Equal(before + 1, Belt.Count);
        float[] places = [.. Belt.DraggablesList.Select(static one => one.WorldPositionX).Order()];
        // Neighbours are compared in sorted order: places 1, 2 and 2.5 would fail, as 0.5 is not
        // above 0.8.
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.8f, "One suitcase stands in another."));
        Assert.False(The<Transform>("pelican/beak-wide").Object.IsShown);
    }

    [Fact]
    public void TheBeltCarriesSuitcasesPastTheDogAndSendsThemHome()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("Security", 0.4f);
            var count = Belt.Count;
            Assert.True(count > 0);
            var last = Belt.DraggablesList.MinBy(static one => one.WorldPositionX)!;
            TapOn("belt-lever");
            var seen = false;
            // The dog is looked at every 0.1 seconds for 5 seconds, because one look at the end
            // could miss its pleased face.
            for (var step = 0; step < 50; step++)
            {
                stage.Wait(0.1f);
                seen |= The<Transform>("customs-dog/pleased").Object.IsShown;
            }
            Assert.Equal(day == 1, seen);
            var places = Belt.DraggablesList.ConvertAll(static one => one.WorldPositionX);
            places.Sort();
            for (var i = 1; i < places.Count; i++) Assert.True(places[i] - places[i - 1] > 0.9f);
            // A swipe to the left stops it, the next one brings them back.
            if (day == 1) continue;
            // Only day 2 comes this far, since day 1 leaves its suitcases on the belt for the next
            // opening.
            var lever = At("belt-lever/middle") + new Vector2(0, 0.3f);
            finger.Down(lever).Move(lever - new Vector2(0.6f, 0), 0.2f).Up();
            finger.Down(lever).Move(lever - new Vector2(0.6f, 0), 0.2f).Up();
            stage.Wait(9);
            Assert.True(Belt.Count < count);
            // The suitcase that stood furthest left before the belt ran must now lie between 78
            // and 106, where they are sent home to.
            Assert.InRange(last.WorldPositionX, 78, 106);
        }
    }

    [Theory]
    [InlineData("Security", "tray-table/tray")]
    [InlineData("Security", "tray-powder")]
    [InlineData("CheckIn", "x-ray-dog/for-things")]
    public void ASuitcaseFitsWhereEverythingElseDoes(string room, string place)
    {
        Open(room);
        var suitcase = Thing("luggage");
        // Whatever lies there is carried off first, so that a refusal could not come from a full
        // place.
        if (The<WFSocket>(place).FirstChild is { } other) Carry(other, At(place) + new Vector2(0, -1.5f));
        Assert.True(The<WFSocket>(place).Receive(suitcase));
    }

    [Theory]
    [InlineData("bags/suitcase")]
    [InlineData("airport/gifts/won-luggage")]
    public void ASuitcaseFromElsewhereIsLookedThroughAndFindsRoomAboveTheSeats(string kind)
    {
        Open("Cabin");
        var suitcase = Resources.Get<Template>(kind)!.Copy(At("Cabinet-open").At(0)).First<WFDraggableObject>()!;
        Assert.True(Belt.Receive(suitcase));
        // Receive on the belt already has to show the verdict, with no frame in between.
        Assert.True(suitcase.Transform.Child("verdict")!.Object.IsShown);
        Belt.Discard(suitcase);
        var bin = The<WFSocket>("Cabinet-open/inside/bin");
        Assert.True(bin.Receive(suitcase));
        stage.Wait(1);
        Assert.Same(bin, suitcase.CurrentSocketParent);
    }

    [Fact]
    public void TheScaleSwallowsASuitcaseAlsoWhenAnotherHandLetsGoOfSomethingThere()
    {
        Open("CheckIn");
        var (before, pan) = (Belt.Count, The<WFSocket>("pelican/pan"));
        // Both arrive with no frame in between. The count may rise by one only, for the suitcase;
        // the cap does not go to the belt.
        Assert.True(pan.Receive(Thing("luggage")) && pan.Receive(Thing("cap")));
        stage.Wait(4);
        Assert.Equal(before + 1, Belt.Count);
    }

    [Fact]
    public void WhatIsWeighedStandsOnTheScaleAndNotInTheAirBesideIt()
    {
        Open("CheckIn");
        var (cap, pan) = (Thing("cap"), The<WFSocket>("pelican/pan"));
        // ShareOf turns the pan's X into the share of the room that Go expects, which brings the
        // pan into view.
        Go("CheckIn", Cameras.currentRoom!.ShareOf(pan.WorldPositionX));
        cap.WorldPosition = pan.WorldPosition + new Vector2(3.5f, 0);
        cap.BeginDrop();
        stage.Wait(1);
        // Let go 1 to the left of the pan's middle, the cap has to end up with its left edge
        // inside the pan's own.
        Carry(cap, pan.WorldPosition + new Vector2(-1, 1));
        Assert.Same(pan, cap.CurrentSocketParent);
        Assert.InRange(cap.Physics.DraggableCollider!.Bounds.Left, pan.Collider!.Bounds.Left - 0.01f, pan.WorldPositionX);
    }

    [Fact]
    public void SuitcasesThatArriveByThemselvesDoNotHideOneAnother()
    {
        Open("CheckIn");
        var pan = The<WFSocket>("pelican/pan");
        foreach (var suitcase in Scenes.All<WFDraggableObject>().FindAll(static one => one.Name == "luggage" && one.WorldPositionX is > 80 and < 100))
        {
            Assert.True(pan.Receive(suitcase));
            // Each suitcase gets 2.5 seconds to be swallowed, so the pan is free for the next.
            stage.Wait(2.5f);
        }
        stage.Wait(1);
        // The belt has no room for them all; more than two must wait here, outside any socket and
        // apart.
        AssertApart(388, 398);
        // The belt sends those home that found room.
        Open("Security", 0.4f);
        var lever = At("belt-lever/middle") + new Vector2(0, 0.3f);
        // The rest of 14 seconds is for the belt to carry them all out, which the empty list then
        // confirms.
        finger.Down(lever).Move(lever - new Vector2(0.6f, 0), 0.2f).Up().Rest(14);
        Assert.Empty(Belt.DraggablesList);
        AssertApart(78, 106);

        static void AssertApart(float left, float right)
        {
            // Suitcases in a socket are left out, so only those standing freely in the range are
            // compared.
            float[] places = [.. Scenes.All<WFDraggableObject>().FindAll(one => one.Name == "luggage" && one.CurrentSocketParent == null && one.WorldPositionX > left && one.WorldPositionX < right).Select(static one => one.WorldPositionX).Order()];
            Assert.True(places.Length > 2);
            Assert.All(places.Zip(places.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, 0.8f, 20));
        }
    }

    [Fact]
    public void WhatTwoHandsLayBeforeTheXRayDogAtOnceComesOutOfIt()
    {
        Open("CheckIn");
        var (suitcase, cap) = (Thing("luggage"), Thing("cap"));
        // Both places are filled in the same frame, and neither thing may keep the other inside.
        Assert.True(The<WFSocket>("x-ray-dog/for-suitcases").Receive(suitcase) && The<WFSocket>("x-ray-dog/for-things").Receive(cap));
        stage.Wait(5);
        Assert.All([suitcase, cap], static one => Assert.InRange(one.WorldPositionX, 99, 102));
    }

    [Fact]
    public void SuitcasesThatComeOutOfTheXRayDogHideNoneOfThoseBefore()
    {
        Open("CheckIn", 0.8f);
        var suitcases = Scenes.All<WFDraggableObject>().FindAll(static one => one.Name == "luggage" && one.Object.IsShown)[..3];
        foreach (var one in suitcases)
        {
            Assert.True(The<WFSocket>("x-ray-dog/for-suitcases").Receive(one));
            stage.Wait(6);
        }
        var places = suitcases.ConvertAll(static one => one.WorldPositionX).Order().ToArray();
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.5f));
    }

    [Fact]
    public void WhatIsLaidOntoTheFarEndOfTheBeltIsLookedThroughToo()
    {
        Open("CheckIn", 1);
        Carry(Thing("sunglasses"), At("conveyor") + new Vector2(1, 0.8f), wait: 3);
        // After 3 seconds the verdict is there while the conveyor still runs; 3 more and it must
        // have stopped.
        Assert.Equal("good", Shown("x-ray/lamp"));
        Assert.True(The<WFEObjectAnimation>("conveyor").isPlaying);
        stage.Wait(3);
        Assert.False(The<WFEObjectAnimation>("conveyor").isPlaying);
    }

    [Fact]
    public void TheMonitorForgetsOvernightWhatTheDogSaw()
    {
        Open("CheckIn");
        Carry(Thing("luggage"), At("x-ray-dog/for-things") + new Vector2(0, 0.5f), wait: 2.5f);
        Assert.Equal("good", Shown("x-ray/lamp"));
        Open("CheckIn");
        Assert.Equal("", Shown("x-ray/lamp"));
    }

    [Fact]
    public void APackedSuitcaseIsNotEmptyTheNextDay()
    {
        Open("Security");
        var suitcase = Belt.FirstChild!;
        suitcase.Object.First<WFEScannedSuitcase>()!.Open();
        Assert.True(suitcase.Object.FirstBelow<WFSocket>(inactiveToo: true)!.Receive(Thing("cap")));
        suitcase.Object.First<WFEScannedSuitcase>()!.Close();
        Open("Security");
        stage.Wait(0.5f);
        // Single also fails if a second suitcase shows the good verdict.
        Assert.Single(Belt.DraggablesList, static one => one.Transform.Child("verdict")!.Object.First<SpriteDisplay>()!.Sprite!.Name.EndsWith("good"));
    }

    [Fact]
    public void TheSnifferStillKnowsInTheMorningWhatLiesBeforeHim()
    {
        Open("Security", 0.3f);
        var suitcase = Belt.FirstChild!;
        var toy = Thing("cap");
        // The sniffer goes by the name: a cap called bear alarms him.
        toy.Name = "bear";
        suitcase.Object.First<WFEScannedSuitcase>()!.Open();
        Assert.True(suitcase.Object.FirstBelow<WFSocket>(inactiveToo: true)!.Receive(toy));
        suitcase.Object.First<WFEScannedSuitcase>()!.Close();
        suitcase.WorldPositionX = At("nose-at-work").X;
        Open("Security", 0.3f);
        stage.Wait(0.5f);
        Assert.True(The<Transform>("nose-at-work").Parent!.Child("alarmed")!.Object.Active);
    }

    [Fact]
    public void TheHippoSendsASuitcaseHome()
    {
        Open("Security", 0);
        var suitcase = Belt.FirstChild!;
        Carry(suitcase, At("hippo/mouth"));
        // The mouth is empty right after the swallowing; the suitcase then has 35 seconds to reach
        // the belt.
        Assert.Equal(0, The<WFSocket>("hippo/mouth").Count);
        stage.Wait(35);
        Assert.Contains(suitcase, Belt.DraggablesList);
    }

    [Fact]
    public void TheBeltWaitsForWhoeverLeaves()
    {
        Open("Security", 0);
        TapOn("belt-lever", 0.5f);
        Go("CheckIn", 0);
        // The first places are taken only after a moment in the other room, so that the halt
        // itself is not measured.
        stage.Wait(0.2f);
        var places = Belt.DraggablesList.ConvertAll(static one => one.WorldPositionX);
        stage.Wait(2);
        Assert.Equal(places, Belt.DraggablesList.ConvertAll(static one => one.WorldPositionX));
        Go("Security", 0);
        stage.Wait(1);
        Assert.NotEqual(places, Belt.DraggablesList.ConvertAll(static one => one.WorldPositionX));
    }

    [Fact]
    public void TheArchBlinksForWhoeverCarriesABear()
    {
        Open("Security", 0);
        var boy = Person("boy-with-wings");
        Carry(boy, At("archway/stand"));
        stage.Wait(0.3f);
        Assert.True(The<Transform>("archway/window").Object.IsShown && The<Transform>("bones-child").Object.IsShown);
        stage.Wait(7);
        Assert.False(The<Transform>("archway/window").Object.IsShown || The<Transform>("archway/lamps-red").Object.IsShown);
        // The letters of bear occur in ring-bearer, yet a name like that must not set off the
        // arch; the toy in his hand does.
        boy.Name = "ring-bearer";
        Assert.Equal(0, Blinks());
        var bear = Resources.Get<Template>("home/things/teddy-bear")!.Copy(boy.WorldPosition3).First<WFDraggableObject>()!;
        Assert.True(boy.socketData.leftHand!.Receive(bear));
        // Between 1 and 19 of 20 looks means that the red lamps were seen both lit and dark.
        Assert.InRange(Blinks(), 1, 19);

        int Blinks()
        {
            // He is first taken 3 to the side, so that stepping onto the stand counts as a new
            // arrival.
            Carry(boy, At("archway/stand") + new Vector2(3, 0));
            Carry(boy, At("archway/stand"));
            var blinks = 0;
            for (var step = 0; step < 20; step++)
            {
                stage.Wait(0.1f);
                blinks += The<Transform>("archway/lamps-red").Object.IsShown ? 1 : 0;
            }
            return blinks;
        }
    }

    [Fact]
    public void ATicketIsPrintedTakenAndRead()
    {
        Open("CheckIn", 0.25f);
        for (var day = 1; day <= 2; day++)
        {
            if (day == 2) Open("CheckIn", 0.25f);
            for (var print = 0; print < 6; print++)
            {
                TapOn("ticket-machine/button");
                Assert.NotNull(Heard("printer"));
                stage.Wait(1.2f);
                // The fresh ticket is told from earlier ones by its place in the slot, within 0.1.
                var ticket = Scenes.All<WFDraggableObject>().Find(static one => one.Name.Contains("golden-ticket") && Vector2.Distance(one.WorldPosition, new(86.919f, 2.47f)) < 0.1f)!;
                Carry(ticket, new(86 + print * 0.4f, 0.8f));
                Assert.True(ticket.WorldPositionY < 1.95f);
            }
        }
        var mine = Scenes.All<WFDraggableObject>().Find(static one => one.Name.Contains("golden-ticket"))!;
        Go("WaitingRoom", 0);
        // The camera is in the waiting room already, so only the ticket is moved.
        RoomHop.To(mine.Object, new(165, 0.8f), withCamera: false);
        stage.Wait(1);
        Carry(mine, At("ticket-scanner/reader"));
        stage.Wait(6);
        Assert.True(The<Transform>("ticket-scanner/monitor").Object.IsShown);
        Assert.Equal(1, The<Transform>("ticket-scanner/result").LocalScale.Y, 0.01f);
        Carry(mine, new(165, 0.8f));
        Assert.False(The<Transform>("ticket-scanner/monitor").Object.IsShown);
    }

    [Fact]
    public void ATicketThatNobodyHasTakenHoldsUpTheNextOneAlsoTomorrow()
    {
        Open("CheckIn", 0.25f);
        TapOn("ticket-machine/button", 1.2f);
        Open("CheckIn", 0.25f);
        TapOn("ticket-machine/button", 1.2f);
        // The second press must add nothing, since the first ticket still sits in the slot after
        // the reopening.
        var ticket = Assert.Single(Scenes.All<WFDraggableObject>(), static one => one.Name.Contains("golden-ticket"));
        Carry(ticket, new(86, 0.8f));
        // A ticket that was taken has its full size; the slot is then free and the next press
        // prints the second.
        Assert.Equal(1, ticket.Scale.X);
        TapOn("ticket-machine/button", 1.2f);
        Assert.Equal(2, Scenes.All<WFDraggableObject>().Count(static one => one.Name.Contains("golden-ticket")));
    }

    [Fact]
    public void ABlankSheetComesOutPrintedAndTheNextOneToo()
    {
        Open("CheckIn", 1);
        for (var sheet = 0; sheet < 2; sheet++)
        {
            var pack = MiddleOf(The<WFClickSpawner>("paper-pack"));
            // Pressing the pack makes a sheet that the finger carries on to the tray in the same
            // gesture.
            finger.Down(pack).Rest(0.3f).Move(At("printer/tray"), 0.5f).Rest(0.2f).Up();
            stage.Wait(4);
            var printed = The<WFSocket>("printer/tray").FirstChild!;
            Assert.EndsWith("printed", printed.Sprites!.MainSprite!.Sprite!.Name);
            Open("CheckIn", 1);
            Assert.EndsWith("print-done", The<SpriteDisplay>("printer/print").Sprite!.Name);
            // The printed sheet is taken away, or the next one would find the tray occupied.
            Carry(The<WFSocket>("printer/tray").FirstChild!, new(101 + sheet, 0.8f));
        }
        Assert.True(The<Transform>("paper-pack/full").Object.IsShown);
    }
}
