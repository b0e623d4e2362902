using Wrenfold.Custom;
using Wrenfold.Custom.Cinema;

namespace Wrenfold.Tests;

public sealed class FoyerPropsTests() : InPlace("cinema")
{
    [Fact]
    public void TheHedgehogHasAsManyQuillsAsThereAreStrawsLeftAndNeverRunsOut()
    {
        Open("Foyer", 0.2f);
        var hog = At("strawhog") + new Vector2(0, 0.25f);
        for (var straw = 0; straw < 9; straw++)
        {
            finger.Down(hog).Rest(0.2f).Move(new(hog.X + straw * 0.15f, 0.7f), 0.3f).Up().Rest(0.6f);
            var shown = Enumerable.Range(1, 6).Count(static one => The<SpriteDisplay>("strawhog/straw-" + one).Enabled);
            Assert.Equal(The<WFClickSpawner>("strawhog").AvailItemsCount, shown);
            Assert.Equal(straw < 5 ? 5 - straw : 1, Math.Max(1, shown));
        }
    }

    [Fact]
    public void ThePileOfMagazinesGivesOneToEachFingerAndTakesItBack()
    {
        Open("Foyer", 0.7f);
        var pile = The<BoxCollider>("magazine-rack/pile").Bounds.Centre.Flat();
        for (var taken = 0; taken < 8; taken++)
        {
            finger.Down(pile).Rest(0.2f).Move(new(pile.X - 1 + taken * 0.3f, 0.7f), 0.4f).Up().Rest(1);
            Assert.Equal(Math.Min(taken + 1, 5), OnFloor().Count);
        }
        Carry(OnFloor()[0], pile);
        Assert.Equal(4, OnFloor().Count);
        // One of those above as well, which is there again later.
        var shelved = The<WFDraggableObject>("magazine-rack/upper/space-magazine");
        Carry(shelved, pile);
        Assert.False(shelved.Sprites!.Active);
        stage.Wait(35);
        Assert.Equal("upper", shelved.Object.Parent?.Name);

        static List<WFDraggableObject> OnFloor() => Scenes.All<WFEMagazine>().FindAll(static one => one.WorldPositionY < 1.5f).ConvertAll(static one => one.Object.First<WFDraggableObject>()!);
    }

    [Fact]
    public void TheHenHoldsItsWingAsItWasLeft()
    {
        Open("Foyer", 0.2f);
        Tap();
        var raised = Angle();
        Open("Foyer", 0.2f);
        Assert.Equal(raised, Angle(), 1f);
        Tap();
        Assert.NotEqual(raised, Angle(), 20f);

        void Tap() => finger.Tap(The<BoxCollider>("hen/wing").Bounds.Centre.Flat()).Rest(1);
        static float Angle() => The<Transform>("hen/wing").LocalAngles.Z;
    }

    [Fact]
    public void EachDoorOfTheFridgeMovesByItselfAndStaysAsItWasLeft()
    {
        Open("Foyer", 0.6f);
        var (left, right) = (The<WFEDoor>("cinema-fridge/left"), The<WFEDoor>("cinema-fridge/right"));
        finger.Tap(MiddleOf(right)).Rest(0.3f);
        finger.Tap(MiddleOf(left));
        Assert.Equal((true, false), (left.isOpen, right.isOpen));
        Open("Foyer", 0.6f);
        (left, right) = (The<WFEDoor>("cinema-fridge/left"), The<WFEDoor>("cinema-fridge/right"));
        Assert.Equal((true, false), (left.isOpen, right.isOpen));
        finger.Tap(MiddleOf(left)).Rest(1.3f);
        finger.Tap(MiddleOf(right)).Rest(1.3f);
        Assert.Equal((false, true), (left.isOpen, right.isOpen));
    }

    [Fact]
    public void TheSafeOpensAtTheThirdTurnAndItsCoinIsThereTheNextDay()
    {
        Open("Foyer", 1);
        var knob = At("cinema-safe/door/front/knob");
        for (var turn = 1; turn <= 3; turn++)
        {
            Assert.False(The<WFCCinemaSafe>("cinema-safe").isOpen);
            finger.Tap(knob).Rest(0.5f);
        }
        Assert.True(The<WFCCinemaSafe>("cinema-safe").isOpen);
        Open("Foyer", 1);
        Assert.True(The<WFCCinemaSafe>("cinema-safe").isOpen);
        finger.Down(MiddleOf(The<WFDraggableObject>("cinema-safe/board/coin"))).Rest(0.2f).Move(new(knob.X, 0.7f), 0.4f).Up().Rest(1);
        Assert.Empty(The<Transform>("cinema-safe/board").Object.AllBelow<WFDraggableObject>());
        finger.Tap(At("cinema-safe") + new Vector2(-0.7f, 0.57f)).Rest(0.5f);
        Assert.False(The<WFCCinemaSafe>("cinema-safe").isOpen);
    }

    [Fact]
    public void TheDrawerHasAnotherBanknoteEachTimeItWasEmptied()
    {
        Open("Foyer", 1);
        var front = At("desk/drawer");
        for (var note = 0; note < 7; note++)
        {
            if (note == 3) Open("Foyer", 1);
            finger.Tap(front).Rest(0.8f);
            var money = The<Transform>("bills/inside").Object.AllBelow<WFDraggableObject>();
            Assert.Single(money);
            // It looks out above the front.
            finger.Down(front).Rest(0.2f).Move(new(front.X + note * 0.4f - 1, 0.7f), 0.4f).Up().Rest(0.5f);
            Assert.Empty(The<Transform>("bills/inside").Object.AllBelow<WFDraggableObject>());
            finger.Tap(front + new Vector2(0, -0.25f)).Rest(0.2f);
            Assert.NotNull(Heard("banknotes"));
            stage.Wait(0.6f);
            Assert.False(The<WFCCinemaPlayAnim>("desk/drawer").isOpen);
        }
    }

    [Fact]
    public void ABanknoteThatStaysInTheDrawerStaysAlone()
    {
        Open("Foyer", 1);
        var front = At("desk/drawer");
        for (var opened = 0; opened < 3; opened++)
        {
            finger.Tap(front).Rest(0.8f);
            Assert.Single(The<Transform>("bills/inside").Object.AllBelow<WFDraggableObject>());
            // Its front shuts it also before the note.
            finger.Tap(front + new Vector2(0, -0.25f)).Rest(0.8f);
            Assert.False(The<WFCCinemaPlayAnim>("desk/drawer").isOpen);
        }
    }

    [Theory]
    [InlineData("CinemaFront", "cinema-house/owl")]
    [InlineData("Foyer", "runaway")]
    public void WhatComesToLifeRestsTheNextDayAndAnswersAgain(string room, string thing)
    {
        Open(room, 1);
        Cameras.GoToRoom(room, Math.Clamp((At(thing).X - WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.leftLimit) / 27, 0, 1), 0);
        stage.Wait(0.5f);
        finger.Tap(At(thing) + new Vector2(0, 0.6f)).Rest(0.3f);
        Assert.False(The<AnimatorComponent>(thing).IsIn("Default"));
        Open(room, 1);
        Assert.True(The<AnimatorComponent>(thing).IsIn("Default"));
    }

    [Fact]
    public void AFireThatWasPutOutStaysOutUntilSomebodyLightsIt()
    {
        Open("MagicRoom", 1);
        for (var day = 0; day < 3; day++)
        {
            var fire = The<WFCCinemaStartStopFire>("fire-bowl");
            Assert.Equal(day % 2 == 0, fire.isOn);
            Assert.Equal(fire.isOn, fire.partInst!.particleSys!.IsEmitting);
            finger.Tap(At("fire-bowl") + new Vector2(0, 1)).Rest(0.3f);
            Open("MagicRoom", 1);
        }
    }

    [Fact]
    public void ACoinIsForTheTillAndNotForWhoeverStandsBehindIt()
    {
        Open("Foyer", 1);
        var drawer = The<WFSocket>("till/drawer");
        var coin = Resources.Get<Template>("mall/plaza/coin")!.Copy((drawer.WorldPosition with { Y = 1 }).At(0)).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        Carry(coin, drawer.Collider!.Bounds.Centre.Flat());
        Assert.True(drawer.Object.FirstAbove<WFCMallCashRegister>()!.isOpen);
    }

    [Fact]
    public void TheComputerWakesLeafsAndSleepsAlone()
    {
        Open("Foyer", 1);
        var screen = The<SpriteDisplay>("computer/screen");
        var before = screen.Sprite;
        for (var tap = 0; tap < 3; tap++)
        {
            finger.Tap(screen.Transform.Position.Flat() + new Vector2(0, 0.5f)).Rest(0.4f);
            Assert.True(screen.Enabled);
            Assert.Same(before, screen.Sprite);
        }
        finger.Tap(screen.Transform.Position.Flat() + new Vector2(0, 0.5f)).Rest(9);
        var next = screen.Sprite!.Name;
        Assert.NotEqual(before!.Name, next);
        Assert.True(screen.Enabled);
        stage.Wait(1.5f);
        Assert.False(screen.Enabled);
        finger.Tap(screen.Transform.Position.Flat() + new Vector2(0, 0.5f)).Rest(0.4f);
        Open("Foyer", 1);
        screen = The<SpriteDisplay>("computer/screen");
        Assert.False(screen.Enabled);
        finger.Tap(screen.Transform.Position.Flat() + new Vector2(0, 0.5f)).Rest(0.4f);
        Assert.True(screen.Enabled);
        Assert.Equal(next, screen.Sprite!.Name);
    }

    [Fact]
    public void TwoWhoArePutBehindTheDeskAtOnceBothStandThere()
    {
        Open("Foyer", 1);
        var (desk, other) = (Place("desk", "behind"), stage.Finger(1));
        var (first, second) = (Person("usher"), Person("boy-who-knows-every-film"));
        foreach (var one in desk.DraggablesList.ToArray()) desk.Discard(one);
        BringIn(first, desk.WorldPosition + new Vector2(-3.5f, 0));
        BringIn(second, desk.WorldPosition + new Vector2(3, 0));
        Lift(first);
        finger.Move(MiddleOf(first) + desk.WorldPosition + new Vector2(-0.8f, 1) - first.WorldPosition).Rest(0.2f);
        other.Down(MiddleOf(second)).Rest(0.2f).Move(MiddleOf(second) + desk.WorldPosition + new Vector2(0.8f, 1) - second.WorldPosition).Rest(0.2f);
        finger.Up().Rest(0.2f);
        other.Up().Rest(1.5f);
        Assert.Equal(2, desk.Count);
        Assert.Equal(first.WorldPositionY, second.WorldPositionY, 0.05f);
    }

    /// <summary>Children stand on something there, and only once.</summary>
    [Fact]
    public void AChildStandsNoHigherBesideSomebodyWhoMakesRoom()
    {
        Open("Foyer", 1);
        var (desk, other) = (Place("desk", "behind"), stage.Finger(1));
        foreach (var one in desk.DraggablesList.ToArray()) desk.Discard(one);
        var (usher, girl) = (Person("usher"), Resources.Get<Template>("people/child-girl")!.Copy((desk.WorldPosition + new Vector2(3, 0)).At(0)).First<WFECharacterController>()!);
        BringIn(usher, desk.WorldPosition + new Vector2(-3.5f, 0));
        var aside = desk.WorldPosition + new Vector2(0.8f, 1);
        BringTo(other, girl, aside);
        other.Up().Rest(1.5f);
        var height = girl.WorldPositionY;
        desk.Discard(girl.DraggableObject);
        BringIn(girl, desk.WorldPosition + new Vector2(3, 0));

        BringTo(finger, usher, desk.WorldPosition + new Vector2(-0.8f, 1));
        BringTo(other, girl, aside);
        finger.Up().Rest(0.2f);
        other.Up().Rest(1.5f);
        Assert.Equal(2, desk.Count);
        Assert.Equal(height, girl.WorldPositionY, 0.05f);

        void BringTo(Finger hand, WFECharacterController one, Vector2 place) =>
            hand.Down(MiddleOf(one)).Rest(0.2f).Move(MiddleOf(one) + place - one.WorldPosition).Rest(0.2f);
    }
}
