/*
 * Tries out the police yard: the dig pit, the dog house, the slide down the long dog, the pet
 * carousel and the hydrant that rings for what pets leave. Tests bring a pet to a thing, let time
 * pass and read sockets, positions and counts. Many do so twice over, once with the view staying
 * and once after looking away with Go or starting a new day with Open, since the outcome must hold
 * unwatched too. The waits are therefore part of what is tested.
 */
using Wrenfold.Custom.Police;

namespace Wrenfold.Tests;

public sealed class StationYardTests() : InPlace("police")
{
    static WFCPoliceSand Pit => The<WFCPoliceSand>("dig-pit");

    /// <summary>
    /// The content of the first filled hole, or null when all are empty. It is searched anew at
    /// each use, so after DigUp it no longer gives the treasure just taken.
    /// </summary>
    static WFDraggableObject? Treasure => Pit.insideSocket.Find(hole => hole.Count > 0)?.FirstChild;

    /// <summary>A dog digs wherever something lies, and a finger takes it.</summary>
    void DigUp()
    {
        // Inside and outside sockets pair up by index. Something must be buried: with no filled
        // hole FindIndex gives -1, and the next line throws.
        var at = Pit.insideSocket.FindIndex(hole => hole.Count > 0);
        var spot = Pit.outsideSocket[at];
        // Hidden sprites mean that it is still buried and needs the dog; a treasure already in
        // sight is taken at once.
        if (!Treasure!.Sprites!.Active)
        {
            Carry(Pet("dog"), spot.WorldPosition);
            Assert.Equal(1, spot.Count);
        }
        var found = Treasure!;
        Assert.True(found.Sprites!.Active);
        // The hole's index shifts the target, so things from different holes are put down at
        // different spots: hole 0 at 62, hole 3 at 65.
        Carry(found, new(60 + 2 + at, 0.8f));
        Assert.Null(found.CurrentSocketParent);
    }

    /// <summary>One after the other, also when the game is left while one is on its way, and again when they were thrown away.</summary>
    [Fact]
    public void SevenTreasuresComeOverSeveralDays()
    {
        Open("StationYard", 0);
        stage.Wait(0.5f);
        var found = new HashSet<string>();
        // After rounds 0, 2, 4 and 6 the room is opened again 5 seconds into the wait and then
        // gets 17 more; after rounds 1, 3 and 5 it just stays open for 92. Both ways must bring
        // the next treasure. Round 7 ends the loop.
        for (var treasure = 0; treasure < 8; treasure++)
        {
            Assert.NotNull(Treasure);
            found.Add(Treasure.Name + Treasure.Object.Parent!.Path);
            DigUp();
            Assert.Null(Treasure);
            if (treasure == 7) break;
            if (treasure % 2 == 0)
            {
                stage.Wait(5);
                Open("StationYard", 0);
                stage.Wait(17);
            }
            else stage.Wait(92);
        }
        Assert.Empty(Pit.spawners);
        Open("StationYard", 0);
        stage.Wait(1);
        Scenes.All<WFDraggableObject>().Find(one => one.Name == "treasure")!.DestroyMe();
        stage.Wait(23);
        Assert.NotNull(Treasure);
    }

    [Fact]
    public void WhatIsBuriedIsThereTomorrow()
    {
        Open("StationYard", 0);
        stage.Wait(0.5f);
        finger.Tap(Pit.outsideSocket[3].WorldPosition + new Vector2(-0.4f, 0.05f)).Rest(0.5f);
        // The first check comes before any reopening, the second after one, and DigUp after two,
        // so the treasure must stay hidden in its hole through both days.
        for (var day = 0; day < 2; day++)
        {
            Assert.False(Treasure!.Sprites!.Active);
            Open("StationYard", 0);
            stage.Wait(0.5f);
        }
        DigUp();
    }

    [Fact]
    public void ADogSleepsBehindTheLockedDoor()
    {
        Open("StationYard", 0.2f);
        WFCPoliceDogHouse House() => The<WFCPoliceDogHouse>("dog-house/den");
        var place = "dog-house/den/place";
        // One round goes from shut to open and back to shut, with a reopening after each of the
        // first two taps to show that the state is kept. The second round needs the first to have
        // closed the door, and runs without the sleepy dog.
        for (var round = 0; round < 2; round++)
        {
            Assert.False(((IHoldable)The<WFSocket>(place)).Works);
            finger.Tap(The<WFClickableObject>("dog-house/den/turn")).Rest(1);
            Open("StationYard", 0.2f);
            Assert.True(House().beforeOpen);
            finger.Tap(House().WorldPosition + new Vector2(-0.5f, 0.8f)).Rest(1);
            Open("StationYard", 0.2f);
            Assert.True(((IHoldable)The<WFSocket>(place)).Works);
            if (round == 0)
            {
                // Hidden behind the door, it did not go to the tray for good.
                Assert.Equal(1, The<WFSocket>(place).Count);
                Carry(Pet("sleepy-dog"), new(60 + 12, 0.8f));
            }
            finger.Tap(House().WorldPosition + new Vector2(-0.5f, 0.8f)).Rest(1);
            Assert.False(House().beforeOpen);
        }
    }

    [Theory, InlineData(0), InlineData(0.7f), InlineData(4)]
    public void APetRidesDownTheLongDog(float leftAfter)
    {
        Open("StationYard", 0.44f);
        BringIn(Pet("dog"), At("long-dog/way") + new Vector2(0, 0.2f));
        Assert.Equal(1, The<WFSocket>("long-dog/way/seat").Count);
        if (leftAfter > 0)
        {
            stage.Wait(leftAfter);
            Open("StationYard", 0.25f);
            stage.Wait(1);
        }
        else
        {
            // Looks every tenth of a second, for 7 seconds at most, so that the landing effect is
            // checked just after the seat empties, while it still plays.
            for (var wait = 0; wait < 70 && The<WFSocket>("long-dog/way/seat").Count > 0; wait++) stage.Wait(0.1f);
            Assert.True(The<WFEInstantiateParticleSystem>("long-dog/way/landing").particleSys!.IsPlaying);
        }
        Assert.Equal(0, The<WFSocket>("long-dog/way/seat").Count);
        // The seat itself travels with the pet, so it must also be back at its start.
        Assert.Equal(0, The<WFSocket>("long-dog/way/seat").LocalPositionX, 0.01f);
    }

    /// <summary>Also when nobody watched the end.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhoeverSlidDownSitsAtTheEnd(bool looksAway)
    {
        Open("StationYard", 0.44f);
        var dog = Pet("dog");
        BringIn(dog, At("long-dog/way") + new Vector2(0, 0.2f));
        if (looksAway)
        {
            stage.Wait(1);
            Go("StationYard", 0);
        }
        stage.Wait(looksAway ? 8 : 7);
        // Looks back before the checks below, because somebody out of view can be in the tray, and
        // IsInMenu would then be true.
        if (looksAway) Go("StationYard", 0.5f);
        Assert.False(dog.IsInMenu());
        Assert.Equal(CharState.Sitting, dog.charState);
        Assert.Equal(At("long-dog/way/landing").X, dog.WorldPositionX, 1f);
    }

    [Fact]
    public void WhoSlidesDownNextSitsBesideTheFirst()
    {
        Open("StationYard", 0.44f);
        var dog = Pet("dog");
        var cat = Resources.Get<Template>("pets/cat")!.Copy(new Vector3(At("long-dog/way") + new Vector2(2, -1), 0)).First<WFEPetController>()!;
        foreach (var pet in new[] { dog, cat })
        {
            BringIn(pet, At("long-dog/way") + new Vector2(0, 0.2f));
            stage.Wait(8);
        }
        Assert.True(MathF.Abs(dog.WorldPositionX - cat.WorldPositionX) > 1);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void AHatFliesOffOnlyWhereItIsSeen(bool looksAway)
    {
        Open("StationYard", 0.44f);
        var dog = Pet("dog");
        BringIn(dog, At("long-dog/way") + new Vector2(0, 0.2f));
        var hat = Resources.Get<Template>("pets/cap")!.Copy(new Vector3(dog.WorldPosition, 0)).First<WFDraggableObject>()!;
        // The hat goes straight into the dog's hat socket, without a finger, when the ride has
        // already begun. After 8 seconds it must still be there only if nobody looked.
        Assert.True(dog.socketData.hat!.Receive(hat));
        if (looksAway) Go("StationYard", 0);
        stage.Wait(8);
        Assert.Equal(looksAway, hat.CurrentSocketParent != null);
    }

    /// <summary>Not even a ride that is still going on keeps it.</summary>
    [Theory, InlineData(0.44f, "long-dog/way"), InlineData(0.6f, "baskets/left/place")]
    public void ARiderCanBeCalledIntoAnotherRoom(float share, string ride)
    {
        Open("StationYard", share);
        var dog = Pet("dog");
        BringIn(dog, At(ride) + new Vector2(0, 0.2f));
        // The share also tells the two rides apart: at 0.6 it is the basket, which turns only
        // after a press on the button.
        if (share == 0.6f) finger.Tap(The<WFClickableObject>("pet-carousel/button"));
        Go("PoliceGarage");
        TakeOut(dog, WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Assert.False(dog.IsInMenu());
        Assert.Null(dog.DraggableObject.CurrentSocketParent);
    }

    [Fact]
    public void ADogGoesRoundInABasket()
    {
        Open("StationYard", 0.6f);
        var basket = The<WFSocket>("pet-carousel/baskets/left/place");
        var dog = Pet("dog");
        BringIn(dog, basket.WorldPosition);
        Assert.Equal(1, basket.Count);
        var before = dog.WorldPosition;
        finger.Tap(The<WFClickableObject>("pet-carousel/button")).Rest(3);
        Assert.True(Vector2.Distance(before, dog.WorldPosition) > 0.5f);
    }

    [Fact]
    public void WhatPetsLeaveRingsUntilItIsClearedAway()
    {
        var cleared = 0;
        // A pet may leave nothing within 118 seconds, so there are two days to try. A count of 4
        // means that nothing lies about; such a day is skipped, and one day with a full round of
        // ringing and clearing is enough.
        for (var day = 0; day < 2; day++)
        {
            Open("StationYard", 0.7f);
            BringIn(Pet("dog"), new(60 + 27, 0.8f));
            WFClickSpawner Spawner() => The<WFClickSpawner>("bag-hydrant/poops");
            Assert.False(The<WFEObjectAnimation>("bag-hydrant/ringing").isPlaying);
            // Later than this the calendar opens.
            for (var second = 0; second < 118 && Spawner().AvailItemsCount == 4; second++) stage.Wait(1);
            if (Spawner().AvailItemsCount == 4) continue;
            Open("StationYard", 0.7f);
            stage.Wait(0.5f);
            Assert.True(The<WFEObjectAnimation>("bag-hydrant/ringing").isPlaying);
            Carry(Thing("poop"), At("bag-hydrant/mouth") + new Vector2(0, 0.2f));
            Assert.Equal(4, Spawner().AvailItemsCount);
            Assert.False(The<WFEObjectAnimation>("bag-hydrant/ringing").isPlaying);
            cleared++;
        }
        Assert.True(cleared > 0, "The dog has left nothing on either day.");
    }

    /// <summary>Few children watch a dog for so long. It has been put down, or slid onto the lawn.</summary>
    [Theory, InlineData(false, false), InlineData(false, true), InlineData(true, false)]
    public void WhatAPetLeavesIsThereWhenTheChildComesBack(bool slides, bool isNextDay)
    {
        var share = slides ? 0.5f : 0.7f;
        Open("StationYard", share);
        BringIn(Pet("dog"), slides ? At("long-dog/way") + new Vector2(0, 0.2f) : new(60 + 27, 0.8f));
        if (slides) stage.Wait(7);
        if (isNextDay) Open("StationYard", 0);
        else Go("StationYard", 0);
        stage.Wait(119);
        Go("StationYard", share);
        stage.Wait(3);
        // One of the 4 must be out, though the view was elsewhere for 119 seconds. A sliding pet
        // got 7 seconds first to reach the lawn.
        Assert.Equal(3, The<WFClickSpawner>("bag-hydrant/poops").AvailItemsCount);
    }
}
