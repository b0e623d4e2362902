using Wrenfold.Core;
using Wrenfold.Custom;
using Wrenfold.Custom.Petstore;

namespace Wrenfold.Tests;

public sealed class PetStoreTests() : InPlace("petstore")
{
    void Tap(string path, float wait = 0.3f) => finger.Tap(The<Collider>(path).Bounds.Centre.Flat()).Rest(wait);

    static Sprite? CoatOf(string pet) => Pet(pet).visualData.bodyRenderers[1].Sprite;

    [Fact]
    public void ACatKeepsItsNewCoatInEveryPostureAndOnOtherDays()
    {
        Open("PetShop", 0.4f);
        var hat = The<WFCPetstorePatternChanger>("wizardhat");
        Tap("wizardhat/arrow-right");
        Carry(Pet("cat"), hat.socket!.WorldPosition + new Vector2(0, 0.2f));
        Assert.Equal((true, 0), (hat.isSmthInSocket, hat.current));
        Tap("wizardhat/arrow-left");
        Assert.Equal(hat.catPatterns.Count - 1, hat.current);
        Tap("wizardhat/arrow-right");
        Tap("wizardhat/arrow-right");
        Tap("wizardhat/arrow-down", 0.1f);
        // Taken out at once, it is still as good as new.
        Carry(Pet("cat"), new(133, 0.7f));
        Assert.Equal((false, 1), (hat.isSmthInSocket, Pet("cat").visualData.bodyRenderers[1].Color.A));
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal("art/pets/cat-coats/spots", CoatOf("cat")?.Name);
            Open("PetShop", 0.4f);
        }
        Carry(Pet("cat"), The<WFSocket>("wizardhat/inside").WorldPosition);
        Assert.Equal(("art/pets/cat-coats/spots-sitting", 1), (CoatOf("cat")?.Name, The<WFCPetstorePatternChanger>("wizardhat").current));
    }

    [Fact]
    public void NoTwoBallsOutsideTheHenHoldTheSameToyAndSheNeverRunsOut()
    {
        Open("PetShop", 0);
        for (var round = 0; round < 13; round++)
        {
            Tap("henmachine/star", 1.3f);
            if (round == 5)
            {
                // The next one is on its way when the game ends.
                Tap("henmachine/star", 0.2f);
                Open("PetShop", 0);
                stage.Wait(0.5f);
            }
            var machine = The<WFCPetstoreSurpriseMachine>("henmachine/star");
            var toys = WFPoolManager.Instance!.InPlay(machine.Object.First<WFClickSpawner>()!.templatesToSpawn).Select(static ball => ball.Object.FirstBelow<WFSprites>()!.Transform.Children[1].Object.First<SpriteDisplay>()!.Sprite!.Name).ToList();
            Assert.Equal(Math.Min(round < 5 ? round + 1 : round + 2, 9), Math.Min(9, toys.Count));
            Assert.Equal(toys.Distinct().Count(), toys.Count);
            Assert.Equal(12, machine.availableToySprites.Count + machine.usedToySprites.Count);
        }
    }

    [Fact]
    public void ABallOfTheHenKeepsItsColourInAHand()
    {
        Open("PetShop", 0);
        Tap("henmachine/star", 1.3f);
        var ball = The<Transform>("henmachine/star/nest").Object.FirstBelow<WFDraggableObject>()!;
        var shell = ball.Sprites!.MainSprite!;
        var color = shell.Color;
        Assert.NotEqual(Color.White, color);
        Carry(ball, new(130, 0.7f));
        Assert.Equal(color, shell.Color);
    }

    [Fact]
    public void EachBallOfTheHenHasTheColourOfTheUppermostInItsTummy()
    {
        Open("PetShop", 0);
        // With the tenth one an old ball comes back.
        for (var press = 0; press < 12; press++)
        {
            var uppermost = The<Transform>("henmachine/balls").Object.AllBelow<SpriteDisplay>().FindLast(static part => part.Name != "lid")!;
            Tap("henmachine/star", 1.3f);
            Assert.Equal(uppermost.Color, The<Transform>("henmachine/star/nest").Object.AllBelow<WFDraggableObject>()[^1].Sprites!.MainSprite!.Color);
        }
    }

    [Theory]
    [InlineData("PetShop", "henmachine/balls/ball-5", "henmachine/star/nest")]
    [InlineData("PetClinic", "printer/sheet", "printer/slot")]
    public void ATapOnWhatAMachineHoldsBringsOneOut(string room, string held, string target)
    {
        Open(room, 0);
        finger.Tap(The<SpriteDisplay>(held).Bounds.Centre.Flat()).Rest(2.5f);
        Assert.Single(The<Transform>(target).Object.AllBelow<WFDraggableObject>());
    }

    [Fact]
    public void ABagComesAlongWhoeverPullsAtItsEnd()
    {
        Open("PetStreet", 0.2f);
        var bag = The<SpriteDisplay>("bagpost/tongue").Bounds;
        finger.Down(new Vector2(bag.Centre.X, bag.Min.Y + 0.1f)).Move(new Vector2(bag.Centre.X - 1, bag.Min.Y));
        Assert.True(The<WFClickSpawner>("bagpost/tongue").SpawnedDraggable?.IsMoving);
    }

    [Fact]
    public void AHydrantRunsUntilItIsShutAndItsPuddleDries()
    {
        Open("PetStreet", 0);
        SpriteDisplay Puddle() => The<SpriteDisplay>("hydrant/puddle");
        Assert.Equal(0, Puddle().Color.A);
        Tap("hydrant/nut", 3);
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal((1, true), (Puddle().Color.A, The<WFEInstantiateParticleSystem>("hydrant/jet").particleSys!.IsPlaying));
            Open("PetStreet", 0);
            stage.Wait(0.5f);
        }
        Tap("hydrant/nut", 2);
        Assert.Equal((1, false), (Puddle().Color.A, The<WFEInstantiateParticleSystem>("hydrant/jet").particleSys!.IsPlaying));
        stage.Wait(4);
        Assert.Equal(0, Puddle().Color.A);
    }

    [Fact]
    public void OfAFickleHydrantOneSideRunsAtMost()
    {
        Open("PetStreet", 1);
        var hydrant = The<WFCPetstoreHydrantPuddles>("fickle-hydrant/touch");
        var seen = new HashSet<string>();
        for (var tap = 0; tap < 20; tap++)
        {
            Tap("fickle-hydrant/touch", 0.2f);
            // Both caps may turn, but no water runs yet.
            Assert.DoesNotContain(Scenes.All<SoundSource>(), static source => source is { IsPlaying: true, Clip.Name: "tap" });
            Tap("fickle-hydrant/touch", 1.6f);
            seen.Add(string.Join(' ', hydrant.parts.Select(static part => part.isOpened)));
        }
        Assert.Equal(["False False", "False True", "True False"], seen.Order());
    }

    [Fact]
    public void ADogIsBusyOnTheGrassAndTheLastHeapIsNeverOut()
    {
        Open("PetStreet", 0.9f);
        WFClickSpawner Heaps() => The<WFClickSpawner>("potty/heaps");
        var spot = The<WFSocket>("potty/grass/spot").WorldPosition;
        // Taken away before it is done.
        Carry(Pet("teal-dog"), spot);
        Carry(Pet("teal-dog"), new(78, 1.5f));
        stage.Wait(4);
        Assert.Equal(5, Heaps().AvailItemsCount);
        for (var visit = 1; visit <= 7; visit++)
        {
            Carry(Pet("teal-dog"), spot);
            stage.Wait(3);
            Assert.Equal(Math.Max(1, 5 - visit), Heaps().AvailItemsCount);
            Carry(Pet("teal-dog"), new(78, 1.5f));
            if (visit != 4) continue;
            Open("PetStreet", 0.9f);
            stage.Wait(1);
        }
    }

    [Fact]
    public void ABalloonFliesOffInTheColourOfTheFlatOne()
    {
        Open("PetShop", 0.8f);
        Carry(Thing("loose-sky"), The<WFSocket>("balloonpump/nozzle").WorldPosition + new Vector2(0, 0.1f));
        stage.Wait(3);
        var balloon = WFPoolManager.Instance!.InPlay(The<WFClickSpawner>("balloonpump/flying").templatesToSpawn).Single();
        Assert.Equal(Color.Parse("#5CB8FF"), balloon.Transform.Children[0].Children[0].Object.First<SpriteDisplay>()!.Color);
        Assert.True(balloon.WorldPositionY > 5);
        // Half swollen in the evening.
        Tap("balloonpump", 0.5f);
        Open("PetShop", 0.8f);
        stage.Wait(3);
        Assert.Equal(2, WFPoolManager.Instance!.InPlay(The<WFClickSpawner>("balloonpump/flying").templatesToSpawn).Count());
        for (var i = 0; i < 12; i++) Tap("balloonpump", 1.8f);
        Assert.Equal(7, WFPoolManager.Instance!.InPlay(The<WFClickSpawner>("balloonpump/flying").templatesToSpawn).Count());
    }

    [Fact]
    public void WhoIsBehindTheCurtainsInTheEveningIsThereInTheMorning()
    {
        Open("PetShop", 0.5f);
        Carry(Pet("cat"), The<WFSocket>("booth/pet").WorldPosition + new Vector2(0, 0.1f));
        Tap("booth/curtains/left", 0.8f);
        Assert.True(The<WFSocket>("booth/pet").Active);
        Tap("booth/curtains/right", 1.2f);
        Assert.False(The<WFSocket>("booth/pet").Active);
        for (var day = 2; day <= 3; day++)
        {
            Open("PetShop", 0.5f);
            stage.Wait(1);
            Assert.False(The<WFSocket>("booth/pet").Active);
        }
        Tap("booth/curtains/left", 1.2f);
        Assert.Equal(("pet", CharState.Sitting), (Pet("cat").DraggableObject.CurrentSocketParent?.Name, Pet("cat").charState));
    }

    [Fact]
    public void AFingerFindsTheNarrowStripOfAnOpenCurtain()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("PetShop", 0.5f);
            finger.Tap(At("booth/curtains/left") + new Vector2(0.25f, -1.5f)).Rest(0.8f);
            Assert.Equal(1, The<WFECurtainSliding>("booth/curtains/left").Width);
            // Drawn it covers no more than one sees.
            finger.Tap(At("booth/curtains/left") + new Vector2(1.45f, -0.8f)).Rest(0.8f);
            Assert.Equal(1, The<WFECurtainSliding>("booth/curtains/left").Width);
            finger.Tap(At("booth/curtains/left") + new Vector2(0.25f, -1.5f)).Rest(0.8f);
        }
    }

    [Fact]
    public void TheBadgeOpensShutCurtainsBeforeWhoeverIsBehindThem()
    {
        Open("PetShop", 0.5f);
        Carry(Pet("cat"), The<WFSocket>("booth/pet").WorldPosition + new Vector2(0, 0.1f));
        Tap("booth/curtains/left", 0.8f);
        Tap("booth/curtains/right", 1.2f);
        Tap("booth/badge", 2);
        Assert.Equal(0.1f, The<WFECurtainSliding>("booth/curtains/left").Width, 0.01f);
        Assert.True(Pet("cat").Object.IsShown);
    }

    [Fact]
    public void TheVetHearsAHeartAsLongAsSomebodyLiesThere()
    {
        Open("PetClinic", 0.6f);
        Carry(Pet("dog"), The<WFSocket>("examtable/patient").WorldPosition);
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal((true, true), (The<WFCPetstoreHeartRateMonitorSound>("examtable/patient").petOn, The<Transform>("screen/line-on").Object.Active));
            Open("PetClinic", 0.6f);
            stage.Wait(0.5f);
        }
        Carry(Pet("dog"), new(250, 0.7f));
        Assert.False(The<Transform>("screen/line-on").Object.Active);
    }

    [Fact]
    public void NoHeartBeatsForAPatientWhoHasGoneToAnotherPlace()
    {
        Open("PetClinic", 0.6f);
        Carry(Pet("dog"), The<WFSocket>("examtable/patient").WorldPosition);
        CarryOff(Pet("dog").DraggableObject);
        Open("PetClinic", 0.6f);
        stage.Wait(0.5f);
        Assert.False(The<Transform>("screen/line-on").Object.Active);
        Carry(Pet("cat"), The<WFSocket>("examtable/patient").WorldPosition);
        Assert.True(The<Transform>("screen/line-on").Object.Active);
    }

    [Fact]
    public void APictureThatWasBeingPrintedInTheEveningIsThereInTheMorning()
    {
        Open("PetClinic", 0.6f);
        Tap("printer", 0.5f);
        Assert.Empty(The<Transform>("printer/slot").Object.AllBelow<WFDraggableObject>());
        Open("PetClinic", 0.6f);
        stage.Wait(1);
        Assert.Single(The<Transform>("printer/slot").Object.AllBelow<WFDraggableObject>());
        Tap("printer", 2.5f);
        Assert.Single(The<Transform>("printer/slot").Object.AllBelow<WFDraggableObject>());
    }

    [Fact]
    public void LampsRunAndFlashInTurn()
    {
        Open("PetStreet", 0.8f);
        var lamps = The<Transform>("long-lamp-string/wire/lamps").Object.AllBelow<SpriteDisplay>(inactiveToo: true);
        int Most()
        {
            var steps = 0;
            for (var (frame, last) = (0, lamps.Count(static lamp => lamp.Enabled)); frame < 30; frame++)
            {
                stage.Frames(1);
                var now = lamps.Count(static lamp => lamp.Enabled);
                steps = Math.Max(steps, Math.Abs(now - last));
                last = now;
            }
            return steps;
        }
        foreach (var most in (int[])[1, 0, 10, 0, 1])
        {
            finger.Tap(new Vector2(74, 5.95f)).Rest(0.2f);
            Assert.Equal(most, Most());
        }
    }
}
