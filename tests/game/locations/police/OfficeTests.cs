using Wrenfold.Custom.Police;

namespace Wrenfold.Tests;

public sealed class OfficeTests() : InPlace("police")
{
    static WFCPoliceCoffeeMachine Machine => The<WFCPoliceCoffeeMachine>("coffee-machine");

    /// <summary>Also when the game was left in the middle of it.</summary>
    [Theory, InlineData(0), InlineData(0.3f), InlineData(2.5f)]
    public void EachPressBringsAFreshCupOfCoffee(float leftAfter)
    {
        Open("Office", 0.7f);
        for (var round = 0; round < 6; round++)
        {
            finger.Tap(The<WFClickableObject>("coffee-machine/button")).Rest(0.3f);
            Assert.True(Machine.isPouring);
            if (leftAfter > 0)
            {
                stage.Wait(leftAfter);
                Open("Office", 0.7f);
            }
            else stage.Wait(6);
            Assert.False(Machine.isPouring);
            var cup = The<WFSocket>("coffee-machine/holder").FirstChild!;
            Assert.True(cup.Object.First<WFECoffeeCup>()!.IsFull);
            if (round % 2 == 1) continue;
            Carry(cup, new(290 + 15, 1));
            Assert.Equal(0, The<WFSocket>("coffee-machine/holder").Count);
            Assert.Equal(0.896f, The<WFSocket>("coffee-machine/holder").LocalPositionY, 0.01f);
        }
    }

    /// <summary>Not even while another finger holds the last cup.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void TheCupStaysBelowTheSpoutUntilSomebodyTakesIt(bool isLastOneHeld)
    {
        Open("Office", 0.7f);
        finger.Tap(The<WFClickableObject>("coffee-machine/button")).Rest(6);
        var holder = The<WFSocket>("coffee-machine/holder");
        var (cup, place) = (holder.FirstChild!, holder.WorldPosition);
        var touch = stage.Finger(1).Down(MiddleOf(cup)).Rest(0.1f);
        if (isLastOneHeld)
        {
            finger.Tap(The<WFClickableObject>("coffee-machine/button")).Rest(6);
            touch.Move(new(290 + 15, 1));
        }
        touch.Up().Rest(6);
        Assert.Equal((1, !isLastOneHeld, place), (holder.Count, holder.FirstChild == cup, holder.WorldPosition));
    }

    [Fact]
    public void ACupThatWasPutBackMakesRoomForTheNext()
    {
        Open("Office", 0.7f);
        finger.Tap(The<WFClickableObject>("coffee-machine/button")).Rest(6);
        var (first, holder) = (The<WFSocket>("coffee-machine/holder").FirstChild!, The<WFSocket>("coffee-machine/holder"));
        Carry(first, new(290 + 15, 1));
        Carry(first, holder.WorldPosition);
        Assert.Equal("coffee-counter", first.Object.Parent?.Parent?.Name);
        finger.Tap(The<WFClickableObject>("coffee-machine/button")).Rest(6);
        var (old, fresh) = (first.Physics.SeenBounds, holder.FirstChild!.Physics.SeenBounds);
        Assert.True(old.Right < fresh.Left || old.Left > fresh.Right || old.Top < fresh.Bottom, $"{old} {fresh}");
    }

    [Fact]
    public void TheBlindIsLetDownByTheEndOfItsCord()
    {
        Open("Office", 0);
        var blind = The<WFCPoliceCurtainSliding>("window-blind/blind");
        finger.Tap(blind.Transform.ToWorld(new(0.967f, -2.36f, 0)).Flat()).Rest(1);
        Assert.Equal(blind.maxFloat, blind.Scale.Y);
    }

    [Fact]
    public void TheBoardsLampThatWasSwitchedOnStillBurnsTheNextDay()
    {
        Open("Office", 1);
        finger.Tap(The<WFClickableObject>("case-board")).Rest(1);
        Open("Office", 1);
        Assert.True(The<Transform>("case-board/lit").Object.Active);
    }

    [Fact]
    public void WhoeverSitsOnTheCoffeeMachineIsNotPutAwayWithIt()
    {
        Open("Office", 0.8f);
        var top = The<WFPlacementCollider>("coffee-machine/top");
        Carry(Pet("lizard"), top.WorldPosition + new Vector2(0, 0.1f));
        Assert.Same(top.Object, Pet("lizard").Object.Parent);
        finger.Tap(The<WFClickableObject>("hand-plate")).Rest(2);
        Assert.False(Machine.Active);
        Assert.True(CanBeTaken(Pet("lizard").DraggableObject));

        // In older worlds somebody was.
        finger.Tap(The<WFClickableObject>("hand-plate")).Rest(2);
        Carry(Pet("lizard"), top.WorldPosition + new Vector2(0, 0.1f));
        Machine.Active = The<WFCPoliceLiftDown>("secret-aquarium").isUp = false;
        Open("Office", 0.8f);
        Assert.True(Machine.Active && CanBeTaken(Pet("lizard").DraggableObject));
    }

    [Fact]
    public void WhoHidesBehindTheFishIsFoundAgainTomorrow()
    {
        var panel = "hand-plate";
        Open("Office", 0.8f);
        finger.Tap(The<WFClickableObject>(panel)).Rest(2);
        Assert.False(Machine.Active);
        Carry(Pet("lizard"), At("secret-aquarium/pillow"));
        var place = Pet("lizard").DraggableObject.CurrentSocketParent!.Name;
        // Left while it moves, and again while it is shut.
        finger.Tap(The<WFClickableObject>(panel)).Rest(0.3f);
        for (var day = 0; day < 2; day++)
        {
            Open("Office", 0.8f);
            stage.Wait(1);
            Assert.True(Machine.Active);
            Assert.Equal(0, The<Transform>("secret-aquarium/tank").LocalPosition.Y);
        }
        finger.Tap(The<WFClickableObject>(panel)).Rest(0.3f);
        Open("Office", 0.8f);
        stage.Wait(1);
        Assert.False(Machine.Active);
        Assert.Equal(-2.95f, The<Transform>("secret-aquarium/tank").LocalPosition.Y);
        Assert.Equal(place, Pet("lizard").DraggableObject.CurrentSocketParent?.Name);
        Carry(Pet("lizard"), new(290 + 22, 1));
        Assert.Null(Pet("lizard").DraggableObject.CurrentSocketParent);
    }

    /// <summary>Its shutter is down exactly while the machine is away, also when an update brought a new aquarium or a new niche.</summary>
    [Theory, InlineData("secret-aquarium"), InlineData("coffee-nook")]
    public void TheShutterGoesWithTheCoffeeMachine(string isNew)
    {
        Open("Office", 0.8f);
        finger.Tap(The<WFClickableObject>("hand-plate")).Rest(2);
        Days.Renew(piece: isNew);
        Open("Office", 0.8f);
        for (var round = 0; round < 3; round++)
        {
            stage.Wait(2);
            Assert.Equal(!Machine.Active, The<Transform>("coffee-nook/shut").Object.Active);
            finger.Tap(The<WFClickableObject>("hand-plate"));
        }
    }

    [Fact]
    public void ThePanelRefusesWhileCoffeeRuns()
    {
        Open("Office", 0.8f);
        finger.Tap(The<WFClickableObject>("coffee-machine/button")).Rest(0.5f);
        finger.Tap(The<WFClickableObject>("hand-plate")).Rest(0.5f);
        Assert.True(The<WFCPoliceLiftDown>("secret-aquarium").isUp);
        stage.Wait(6);
        finger.Tap(The<WFClickableObject>("hand-plate")).Rest(0.5f);
        Assert.False(The<WFCPoliceLiftDown>("secret-aquarium").isUp);
        Assert.Equal(0, The<WFSocket>("coffee-machine/holder").Count);
    }

    [Theory, InlineData(0), InlineData(0.5f), InlineData(2)]
    public void WhoeverIsScannedGetsASheetAndCanLeave(float leftAfter)
    {
        Open("Office", 0.2f);
        Carry(Person("detective"), At("scan-table/sleeper"));
        Assert.Equal(1, The<WFSocket>("scan-table/sleeper").Count);
        finger.Tap(The<WFClickableObject>("scan-table/button")).Rest(0.5f);
        if (leftAfter > 0)
        {
            stage.Wait(leftAfter);
            Open("Office", 0.2f);
        }
        stage.Wait(7);
        var sheet = The<WFSocket>("copy-printer/output").FirstChild!;
        Assert.StartsWith("paper_", sheet.Name);
        Assert.Equal(2.161f, sheet.WorldPositionY, 0.01f);
        // A tap does not send it back into the slot.
        finger.Tap(MiddleOf(sheet)).Rest(0.6f);
        Assert.Equal(2.161f, sheet.WorldPositionY, 0.01f);
        Carry(sheet, new(290 + 8, 1));
        Assert.Null(sheet.CurrentSocketParent);
        Carry(Person("detective"), new(290 + 3, 1));
        Assert.Equal(0, The<WFSocket>("scan-table/sleeper").Count);
    }

    [Fact]
    public void OfManyCopiesSixRemain()
    {
        Open("Office", 0.2f);
        Carry(Person("detective"), At("scan-table/sleeper"));
        finger.Tap(The<WFClickableObject>("scan-table/button")).Rest(7);
        Carry(Person("detective"), new(290 + 12, 0.8f));
        var sheet = The<WFSocket>("copy-printer/output").FirstChild!;
        Carry(sheet, At("scan-table/thing") + new Vector2(0, 0.2f));
        Assert.Same(sheet, The<WFSocket>("scan-table/thing").FirstChild);
        for (var copy = 1; copy <= 8; copy++)
        {
            finger.Tap(The<WFClickableObject>("scan-table/button")).Rest(7);
            Assert.Equal(Math.Min(copy, 6), The<WFSocket>("copy-printer/output").Count);
        }
        Assert.Same(sheet.Sprites!.MainSprite!.Sprite, The<WFSocket>("copy-printer/output").FirstChild!.Sprites!.MainSprite!.Sprite);
    }

    [Fact]
    public void APhotographOfWhoeverStandsOnTheStar()
    {
        Open("Office", 0.4f);
        for (var day = 1; day <= 2; day++)
        {
            Carry(Person("detective"), At("photo-stand/place"));
            if (day == 1) stage.Wait(3);
            else Open("Office", 0.4f);
            var photos = The<Transform>("photo-stand/paper/out").Object.AllBelow<WFDraggableObject>();
            Assert.Equal(day, photos.Count);
            Assert.All(photos, photo => Assert.Equal(3.33f, photo.WorldPositionY, 0.01f));
            Carry(Person("detective"), new(290 + 12, 0.8f));
            Assert.Equal(0, The<WFSocket>("photo-stand/place").Count);
        }
    }

    [Fact]
    public void APetOnTheStarIsOnItsPhotographToo()
    {
        Open("Office", 0.4f);
        var lizard = The<WFEPetController>("lizard");
        Carry(lizard.DraggableObject, At("photo-stand/place"));
        stage.Wait(3);
        var lens = The<Camera>("photo-stand/lens");
        Assert.Single(The<Transform>("photo-stand/paper/out").Object.AllBelow<WFDraggableObject>());
        Assert.True(lizard.Transform.IsWithin(lens.Only!));
        Assert.Equal(lizard.Head!.Transform.Position.Y, lens.Transform.Position.Y, lens.HalfHeight / 2);
    }

    [Fact]
    public void WhatLiesInALockerIsThereOnlyWhileItIsOpen()
    {
        Open("Office", 0.35f);
        stage.Wait(0.5f);
        for (var day = 0; day < 2; day++)
        {
            var place = The<WFSocket>("locker/door/inside");
            Assert.False(place.FirstChild!.Sprites!.Active);
            finger.Tap(place.WorldPosition + new Vector2(0, 0.4f)).Rest(1);
            Assert.True(place.FirstChild!.Sprites!.Active);
            Open("Office", 0.35f);
            stage.Wait(0.5f);
            Assert.True(The<WFSocket>("locker/door/inside").FirstChild!.Sprites!.Active);
            finger.Tap(The<WFSocket>("locker/door/inside").WorldPosition + new Vector2(-0.7f, 0.4f)).Rest(1);
        }
    }

    [Fact]
    public void WhatAFingerHasWhenItsLockerShutsIsSeenOutside()
    {
        Open("Office", 0.35f);
        stage.Wait(0.5f);
        var place = The<WFSocket>("locker/door/inside");
        finger.Tap(place.WorldPosition + new Vector2(0, 0.4f)).Rest(1);
        var thing = place.FirstChild!;
        finger.Tap(place.WorldPosition + new Vector2(-0.7f, 0.4f));
        finger.Down(thing).Rest(0.5f).Move(place.WorldPosition + new Vector2(2, -3), 0.3f).Up().Rest(1);
        Assert.Equal((0, true), (place.Count, thing.Sprites!.Active));
    }

    [Fact]
    public void ACupThatIsCalledBackOutOfAShutLockerIsSeenAgain()
    {
        Open("Office", 0.4f);
        finger.Tap(The<WFClickableObject>("coffee-machine/button")).Rest(6);
        var (cup, place) = (The<WFSocket>("coffee-machine/holder").FirstChild!, The<WFSocket>("locker/door/inside"));
        finger.Tap(place.WorldPosition + new Vector2(0, 0.4f)).Rest(1);
        Carry(place.FirstChild!, place.WorldPosition + new Vector2(3, -4));
        Carry(cup, place.WorldPosition);
        finger.Tap(place.WorldPosition + new Vector2(-0.7f, 0.4f)).Rest(1);
        Assert.Equal((place, false), (cup.CurrentSocketParent, cup.Sprites!.Active));
        cup.DestroyMe();
        finger.Tap(The<WFClickableObject>("coffee-machine/button")).Rest(6);
        Assert.Equal((cup, true), (The<WFSocket>("coffee-machine/holder").FirstChild, cup.Sprites.Active));
    }
}
