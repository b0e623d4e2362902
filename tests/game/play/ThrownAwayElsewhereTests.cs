/*
 * Takes a thing from where it belongs, has an adult carry it in the right hand to another place,
 * destroys it there, then visits the first place again and checks that it is restored. The tests
 * bring the thing out themselves and pass it to ThrowAwayIn, directly or through ThrowAwayAtHome.
 * Objects are looked up anew after each Visit, through local functions such as Crops(), so no
 * check rests on a reference from before.
 */
using Wrenfold.Custom.Airport;
using Wrenfold.Custom.FarmHouse;
using Wrenfold.Custom.Police;

namespace Wrenfold.Tests;

/// <summary>What was taken along and thrown away in another place is at home the next day, as good as new.</summary>
public sealed class ThrownAwayElsewhereTests() : InPlace("")
{
    void ThrowAwayAtHome(WFDraggableObject thing) => ThrowAwayIn("home", "Terrace", thing);

    void ThrowAwayIn(string place, string room, WFDraggableObject thing)
    {
        // Only the name is kept, because the person is looked up again by it after the visit. An
        // adult with an empty right hand must exist, or this line throws.
        var name = WFECharacterController.characters.Find(static one => one.socketData.rightHand!.Count == 0 && one.bodyType == CharacterBodyType.Adult)!.Name;
        Assert.True(Person(name).socketData.rightHand!.Receive(thing));
        stage.Wait(0.5f);
        Person(name).ForceAddToMenu(false, true, false);
        Visit(place, room);
        var hand = Person(name).socketData.rightHand!;
        // From here on thing is whatever the hand holds after the visit, not the object that was
        // passed in.
        thing = hand.FirstChild!;
        hand.Remove(thing);
        thing.DestroyMe();
    }

    [Fact]
    public void ACropCanGrowAgain()
    {
        static WFClickSpawner Crops() => Scenes.First<WFCNewSeeder>()!.flowersSpawner!;

        Visit("farm", "Field");
        // Read before a crop comes out, so the final check asks for the full count, not one less.
        var all = Crops().itemsLeft;
        Assert.True(Crops().GenerateNewItem());
        ThrowAwayAtHome(Crops().SpawnedDraggable!);
        Visit("farm", "Field");
        Assert.Equal(all, Crops().itemsLeft);
    }

    [Fact]
    public void APrintedSheetIsBlank()
    {
        Visit("airport", "CheckIn");
        var pack = Scenes.First<WFCAirportPaperPack>()!;
        Assert.True(pack.spawner!.GenerateNewItem());
        var sheet = pack.spawner.SpawnedDraggable!;
        // The printed picture is set by hand, so a sheet that came back with it would fail the
        // comparison with blankPaper.
        sheet.Sprites!.MainSprite!.Sprite = Scenes.First<WFCAirportPrinter>()!.printedPaper;
        ThrowAwayAtHome(sheet);
        Visit("airport", "CheckIn");
        pack = Scenes.First<WFCAirportPaperPack>()!;
        Assert.All(pack.spawner!.poolTransform!.Object.AllBelow<WFDraggableObject>(inactiveToo: true), one => Assert.Equal(pack.blankPaper, one.Sprites!.MainSprite!.Sprite));
    }

    [Fact]
    public void AToyCanBeWonAgain()
    {
        static WFCMallClawMachine Machine() => Scenes.First<WFCMallClawMachine>()!;

        Visit("mall", "Arcade");
        var toys = Machine().gifts.Count;
        stage.Wait(1);
        // The toy is looked for in the output only after this rest.
        finger.Tap(Machine().clickable!).Rest(7);
        ThrowAwayAtHome(Machine().output!.Object.FirstBelow<WFDraggableObject>()!);
        Visit("mall", "Arcade");
        Assert.Equal(toys, Machine().gifts.Count);
    }

    [Fact]
    public void ATreasureIsBuriedAgain()
    {
        static WFClickSpawner Spot() => The<WFClickSpawner>("dig-pit/buried-key");

        Visit("police", "StationYard", 0);
        Spot().spawnTarget = Scenes.First<WFCPoliceSand>()!.insideSocket[0].Transform;
        Assert.True(Spot().GenerateNewItem());
        ThrowAwayAtHome(Spot().SpawnedDraggable!);
        Visit("police", "StationYard", 0);
        Assert.Equal(1, Spot().AvailItemsCount);
        // Nothing here calls GenerateNewItem after the second visit: the count must fall from 1 to
        // 0 by itself during this wait.
        stage.Wait(8);
        Assert.Equal(0, Spot().AvailItemsCount);
    }

    [Fact]
    public void PopcornFillsItsBoxAgain()
    {
        static WFEPopcornBox Box() => Scenes.All<WFEPopcornBox>(inactiveToo: true).Find(static box => box.fillsItself)!;

        Visit("home", "Kitchen");
        Assert.True(Box().popcornSpawnerYellow!.GenerateNewItem());
        // With one piece out the level is 4; once that piece is destroyed in the mall, it must be
        // 5.
        Assert.Equal(4, Box().currLevel);
        ThrowAwayIn("mall", "Plaza", Box().popcornSpawnerYellow!.SpawnedDraggable!);
        Visit("home", "Kitchen");
        Assert.Equal(5, Box().currLevel);
    }
}
