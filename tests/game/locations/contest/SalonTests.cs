/*
 * Works the hen over the hatchery seat, and beside it the basin, the drawer and the chair of the
 * Salon. A usual round is Seat, a press on the button that brings the nest down, presses on the
 * arrow that change the hair, and a second press that lifts the nest. A nest at local height 0 is
 * up, and a guest whose collider works can be picked up again. Hair compares styles by sprite name
 * and people are looked up by name, so both can be followed across a reopened scene.
 */
using Wrenfold.Custom.BeautyContest;

namespace Wrenfold.Tests;

/// <summary>Other people's hair, and clean one.</summary>
public sealed class SalonTests() : InPlace("contest")
{
    /// <summary>
    /// The default rest is enough for an arrow; the button is mostly given 1.2, so that the hen
    /// arrives before the next step.
    /// </summary>
    void Press(string button, float rest = 0.3f) => finger.Tap(The<WFClickableObject>($"hatchery/{button}")).Rest(rest);

    /// <summary>
    /// The order matters: the seat is emptied, the person leaves the tray and then the old socket,
    /// and only then does the seat receive them. The final check stops a test at once when the seat
    /// refuses.
    /// </summary>
    static void Seat(WFECharacterController person, string seat)
    {
        var place = The<WFSocket>(seat);
        place.DiscardAll();
        person.PullOutFromMenu();
        person.DraggableObject.CurrentSocketParent?.Remove(person.DraggableObject);
        Assert.True(place.Receive(person.DraggableObject));
    }

    static string Hair(WFECharacterController person) => person.visualData.hairRenderer!.Sprite!.Name;

    [Fact]
    public void EverybodyButBabiesLeavesWithTheHairOfSomebodyElse()
    {
        Open("Salon");
        stage.Wait(2);
        var styled = new Dictionary<string, string>();
        // The names are copied before the loop, because seating the next person discards the one
        // before, and the list of characters should not be walked while that happens.
        foreach (var name in WFECharacterController.characters.Where(static one => one.bodyType != CharacterBodyType.Baby && !one.IsInMenu()).Select(static one => one.Name).ToArray())
        {
            var person = Person(name);
            Seat(person, "hatchery/seat");
            stage.Wait(1);
            var before = Hair(person);
            Press("button", 1.2f);
            Press("arrow-right");
            Press("button", 1.2f);
            Assert.NotEqual(before, Hair(person));
            Assert.True(person.DraggableObject.Physics.DraggableCollider!.Works);
            styled[name] = Hair(person);
        }
        // With nobody to style, the loops would pass without having checked anything.
        Assert.NotEmpty(styled);
        Open("Salon");
        stage.Wait(2);
        foreach (var (name, hair) in styled) Assert.Equal(hair, Hair(Person(name)));

        // A night under the hen: free in the morning, and nothing hangs down.
        Press("button", 1.2f);
        Open("Salon");
        stage.Wait(2);
        Assert.Equal(0, The<Transform>("hatchery/nest").LocalPosition.Y);
        Assert.False(The<Transform>("egg/hair").Object.Active);
        var guest = The<WFSocket>("hatchery/seat").FirstChild!.Object.First<WFECharacterController>()!;
        Assert.True(guest.DraggableObject.Physics.DraggableCollider!.Works);
    }

    /// <summary>
    /// The second press comes after 0.2, while the hen is still on her way. Were it obeyed, she
    /// would go up again and the hair under the egg would be hidden.
    /// </summary>
    [Fact]
    public void AnImpatientSecondPressDoesNotSendTheHenBack()
    {
        Open("Salon");
        stage.Wait(2);
        Press("button", 0.2f);
        Press("button", 1.2f);
        Assert.True(The<Transform>("egg/hair").Object.Active);
    }

    [Fact]
    public void WhatIsLetGoAtWhoeverSitsUnderTheHenFallsSideBySideToTheirFeet()
    {
        Open("Salon");
        stage.Wait(2);
        Press("button", 1.2f);
        WFDraggableObject[] things = [Thing("contest-scissors"), Thing("shampoo")];
        // Both things are let go at the same point, one above the middle of the sitter, so they
        // would cover each other if they did not fall apart.
        foreach (var thing in things) Carry(thing, MiddleOf(The<WFSocket>("hatchery/seat").FirstChild!) + Vector2.UnitY);
        // Lying below the hatchery's own height means at the feet and not on the lap; being
        // takeable means that neither blocks the other.
        Assert.All(things, thing => Assert.True(thing.Physics.SupportBottom < At("hatchery").Y && CanBeTaken(thing)));
    }

    /// <summary>In a window that is hardly wider than high the button is in view and the chair is not: its guest waits in the tray.</summary>
    [Fact]
    public void TheHenDoesNotFollowItsGuestIntoTheTray()
    {
        Open("Salon", 1);
        (Screen.Width, Screen.Height) = (1280, 1024);
        Go("Salon", 1);
        // The guest is in the tray but still the first child of the seat, so an occupied socket
        // alone does not tell the hen that somebody sits there.
        Assert.True(The<WFSocket>("hatchery/seat").FirstChild!.Object.First<Creature>()!.IsInMenu());
        Press("button", 1.2f);
        Assert.Equal(0, The<Transform>("hatchery/nest").LocalPosition.Y);
    }

    /// <summary>
    /// Here the hen is already down when the window narrows, so she has to notice that her guest
    /// has gone and give back the collider.
    /// </summary>
    [Fact]
    public void TheHenRisesWhenHerGuestGoesIntoTheTray()
    {
        Open("Salon");
        stage.Wait(2);
        Press("button", 1.2f);
        Assert.NotEqual(0, The<Transform>("hatchery/nest").LocalPosition.Y);
        (Screen.Width, Screen.Height) = (1280, 1024);
        Go("Salon", 1);
        var guest = The<WFSocket>("hatchery/seat").FirstChild!.Object.First<Creature>()!;
        Assert.Equal((true, 0), (guest.IsInMenu(), The<Transform>("hatchery/nest").LocalPosition.Y));
        Assert.True(guest.DraggableObject.Physics.DraggableCollider!.Works);
    }

    [Fact]
    public void WhoeverTriedTheHairOfOthersFindsTheirOwnAgainTheNextDay()
    {
        Open("Salon");
        stage.Wait(2);
        // Groups the grown people by the hair they wear now. The lookup is built at once, so later
        // changes of hair do not alter it.
        var grown = WFECharacterController.characters.Where(static one => one.bodyType != CharacterBodyType.Baby).ToLookup(Hair);
        // Takes somebody whose hair nobody else wears. If two people share one style and a third
        // has another, the third is chosen; a shared style could be found again through the other
        // wearer.
        var (name, own) = grown.Where(static same => same.Count() == 1).Select(static same => (same.First().Name, same.Key)).First();
        Seat(Person(name), "hatchery/seat");
        stage.Wait(1);
        Press("button", 1.2f);
        Press("arrow-right");
        Press("button", 1.2f);
        Assert.NotEqual(own, Hair(Person(name)));

        Open("Salon");
        stage.Wait(2);
        Seat(Person(name), "hatchery/seat");
        stage.Wait(1);
        Press("button", 1.2f);
        // grown.Count is the number of different styles, not of people: with five styles the arrow
        // is pressed at most five times, and the loop ends early once the own hair shows.
        for (var tried = 0; tried < grown.Count && Hair(Person(name)) != own; tried++) Press("arrow-right");
        Assert.Equal(own, Hair(Person(name)));
    }

    [Fact]
    public void FoamIsRinsedOutAfterAWhile()
    {
        Open("Salon", 0);
        stage.Wait(2);
        var boy = Person("boy-behind-the-curtain");
        Seat(boy, "shellbasin/seat");
        var foam = new SceneObject("foam");
        // Longer than the waits below, which add up to 10.5 before the foam has to be gone, so
        // that it cannot simply have run out.
        foam.Add<ParticleEffect>().Duration = 30;
        boy.addShampoo(foam, null, 30);
        stage.Wait(4);
        Assert.True(boy.hasShampooPS);
        finger.Tap(The<WFClickableObject>("shellbasin/button")).Rest(1);
        Assert.True(boy.hasShampooPS);
        // The water that runs on does not reach the tray.
        Go("ShopStreet");
        stage.Wait(3);
        Assert.True(boy.hasShampooPS);
        Go("Salon", 0);
        stage.Wait(2.5f);
        Assert.False(boy.hasShampooPS);
        // The next tap turns the water off.
        finger.Tap(The<WFClickableObject>("shellbasin/button")).Rest(2);
        Assert.False(The<WFEInstantiateParticleSystem>("shellbasin/button").particleSys!.IsPlaying);
    }

    [Fact]
    public void NobodyIsShutInTheDrawer()
    {
        Open("Salon");
        stage.Wait(1);
        var drawer = Scenes.First<WFCBeautyContestSalonDrawer>()!;
        Press(drawer.drawerClosedClickable!);
        var boy = Person("galaxy-boy");
        BringIn(boy, At("vanity/open/board") + new Vector2(0, 0.1f));
        Assert.Equal("board", boy.Object.Parent!.Name);
        // The boy lies on the board inside the open drawer at this point, so shutting it would
        // hide him if he were not put out first.
        Press(drawer.drawerOpenedClickable!);
        Assert.Equal((false, true), (drawer.openedDrawerGO!.Active, boy.Object.IsShown));

        // Takes the place of the class's Press within this test: it aims at the middle of the
        // given front instead of a hatchery button.
        void Press(WFClickableObject front) => finger.Tap(MiddleOf(front)).Rest(0.6f);
    }

    /// <summary>Its head and the arm of the chair hide a little of that.</summary>
    [Fact]
    public void ABabyDoesNotHoldItsDuckAboveItsHead()
    {
        Open("Salon");
        var seat = The<WFSocket>("salonchair/seat");
        var baby = Resources.Get<Template>("people/baby-boy")!.Copy(seat.WorldPosition3).First<WFECharacterController>()!;
        var duck = Resources.Get<Template>("home/bathroom/duck")!.Copy(seat.WorldPosition3).First<WFDraggableObject>()!;
        stage.Frames(2);
        var hand = baby.socketData.rightHand!;
        Assert.True(hand.Receive(duck));
        Seat(baby, "salonchair/seat");
        stage.Wait(1);
        // Measured between the origins of duck and hand; a duck that hangs below the hand passes
        // too.
        Assert.True(duck.WorldPositionY - hand.WorldPositionY < 0.5f);
    }
}
