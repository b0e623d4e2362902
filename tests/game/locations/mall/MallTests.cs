using Wrenfold.Custom.Airport;

namespace Wrenfold.Tests;

/// <summary>What a child does in the mall, today and tomorrow.</summary>
public sealed class MallTests() : InPlace("mall")
{
    [Fact]
    public void TheKioskNeverRunsDry()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open("GroundFloor", 1);
            var tray = The<WFSocket>("sweets/tray");
            for (var press = 1; press <= 7; press++)
            {
                var last = tray.FirstChild;
                finger.Tap(The<WFCMallButton>("sweets/star")).Rest(1);
                Assert.Equal(1, tray.Count);
                Assert.NotSame(last, tray.FirstChild);
            }
            // Each that made room for the next can be seen and taken.
            stage.Wait(1);
            var lying = Scenes.All<WFEFoodItem>().Where(sweet => sweet.Name.StartsWith("sweet-") && sweet.Object.Parent != tray.Object).Select(static sweet => sweet.WorldPositionX).Order().ToList();
            Assert.True(lying.Count > 2);
            Assert.All(lying.Zip(lying.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.2f));
        }
    }

    [Fact]
    public void ItsGlassBreaksAtTheThirdKnockAndMendsAlsoOverNight()
    {
        Open("GroundFloor", 1);
        var dome = The<WFCMallBreak>("sweets/dome");
        foreach (var isWhole in (bool[])[true, true, false])
        {
            finger.Tap(dome).Rest(0.5f);
            Assert.Equal(isWhole, dome.breakThis!.Enabled);
        }
        stage.Wait(15);
        Assert.True(dome.breakThis!.Enabled);

        for (var knock = 1; knock <= 3; knock++) finger.Tap(dome).Rest(0.5f);
        Open("GroundFloor", 1);
        dome = The<WFCMallBreak>("sweets/dome");
        Assert.False(dome.breakThis!.Enabled);
        stage.Wait(16);
        finger.Tap(dome).Rest(0.5f);
        Assert.True(dome.breakThis!.Enabled);
        Assert.Equal(1, dome.clickCount);
    }

    [Fact]
    public void ItsWindowFollowsTheFingerToBothEnds()
    {
        Open("GroundFloor", 1);
        var window = The<WFCApartmentHomelessDoor>("sweets/window");
        finger.Down(window).Move(window.WorldPosition + new Vector2(-3, 1));
        Assert.Equal(window.minX, window.WorldPositionX, 0.001f);
        finger.Move(finger.Place + new Vector2(2.6f, 0)).Up();
        Assert.InRange(window.WorldPositionX, window.minX + 0.1f, window.maxX - 0.1f);
    }

    [Fact]
    public void TheNextBiscuitComesWhenOneIsGoneAndSeedPacketsComeFull()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("GroundFloor", 0.8f);
            var plate = The<WFSocket>("cake-stand/plate");
            stage.Wait(5);
            var first = plate.FirstChild!;
            first.DestroyMe();
            stage.Wait(5);
            Assert.Equal(1, plate.Count);

            var box = The<WFClickSpawner>("seed-box");
            finger.Down(box).Move(box.WorldPosition + new Vector2(-1, -1.8f)).Up().Rest(1);
            var packet = box.SpawnedDraggable!.Object.First<WFESeeds>()!;
            Assert.Equal(3, packet.numberOfSeeds);
            packet.numberOfSeeds = 0;
            packet.DestroyMe();
            CarryOff(plate.FirstChild!);
        }
    }

    [Fact]
    public void AnAppleThatRipenedOvernightFallsInTheMorning()
    {
        Open("Plaza", 1);
        var tree = The<WFConstantSpawner>("apple-crate");
        var twig = tree.spawnTargets[0];
        WFPoolManager.Instance!.InPlay(tree.templatesToSpawn).First().DestroyMe();
        stage.WaitUntil(() => twig.Children.Count > 0, 40);
        Assert.Equal(1, twig.Children.Count);
        Open("Plaza", 1);
        stage.Wait(4);
        twig = The<WFConstantSpawner>("apple-crate").spawnTargets[0];
        var apple = twig.Children[0].Object.First<WFDraggableObject>()!;
        Assert.True(apple.WorldPositionY < twig.Position.Y - 1);

        // Taken out, it makes room for the next one.
        Carry(apple, apple.WorldPosition + new Vector2(2, -1.5f));
        stage.Wait(20);
        Assert.NotSame(apple, twig.Children[0].Object.First<WFDraggableObject>());
        Assert.True(apple.Object.IsShown);
    }

    [Fact]
    public void WhoeverClimbsOnTheBicycleHasAPlaceThere()
    {
        Open("TopFloor", 1);
        var saddle = The<WFSocket>("exercise-bicycle/saddle");
        Carry("girl", saddle.WorldPosition);
        // The one who sat there yesterday gets off today.
        for (var day = 1; day <= 3; day++)
        {
            var girl = The<WFDraggableObject>("girl");
            var hands = The<WFECharacterController>("girl").visualData.handsRenderer!.Transform;
            Assert.Same(girl, saddle.FirstChild);
            Assert.Equal("child", girl.Object.Parent!.Name);
            Assert.Equal(Vector2.Zero, girl.LocalPosition);
            Assert.True(hands.LocalPosition.Y > 0.05f);
            Go("ToyShop");
            Assert.Equal(0, hands.LocalPosition.Y);
            Go("TopFloor", 1);
            Assert.True(hands.LocalPosition.Y > 0.05f);
            if (day == 3) Carry("girl", saddle.WorldPosition + new Vector2(-3, -1.5f));
            else
            {
                Open("TopFloor", 1);
                saddle = The<WFSocket>("exercise-bicycle/saddle");
            }
            if (day == 3) Assert.Equal((0, 0f), (saddle.Count, hands.LocalPosition.Y));
        }
    }

    [Fact]
    public void ABabyLiesInThePramAndWhoeverIsLargerSitsOnTop()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("Plaza", 1);
            var (pram, basket) = (The<WFSocket>("pram/seat"), The<SpriteDisplay>("pram/basket").SortingOrder);
            Assert.True(pram.SortingOrder < basket);
            Assert.Equal(7, pram.FirstChild!.LocalRotation, 0.01f);
            Carry("baby", pram.WorldPosition + new Vector2(1.5f, -1));
            Assert.Equal(0, pram.Count);
            Carry("granny", pram.WorldPosition);
            Assert.Equal("granny", pram.FirstChild?.Name);
            Assert.True(pram.SortingOrder > basket);
            Carry("granny", pram.WorldPosition + new Vector2(-3, -0.6f));
            Carry("baby", pram.WorldPosition);
        }
    }

    [Fact]
    public void ADollRidesInThePramWhenTheBabyIsOut()
    {
        Open("Plaza", 1);
        var pram = At("pram/seat");
        Carry("baby", pram + new Vector2(1.5f, -1));
        var bear = Resources.Get<Template>("home/things/teddy-bear")!.Copy((pram + new Vector2(-1.5f, -2)).At(0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        Carry(bear, pram + new Vector2(0, 0.3f));
        Assert.Contains("/pram/", bear.Object.Path);
        Open("Plaza", 1);
        Assert.True(CanBeTaken(The<Transform>("pram/mattress").Object.FirstBelow<WFDraggableObject>()!));
    }

    /// <summary>Only seats that exclude each other make the first one get up.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheWhaleCarriesTwoUnlessItsSeatsExcludeEachOther(bool exclude)
    {
        Open("Plaza", 0.6f);
        var (back, tail) = (The<WFSocket>("fountain/back-seat"), The<WFSocket>("fountain/tail-seat"));
        if (exclude)
            foreach (var seat in new[] { back, tail }) seat.Object.Add<WFCHomeCommonSocket>().discardAll = true;
        Carry("mother", back.WorldPosition);
        Assert.Equal("mother", back.FirstChild?.Name);
        Carry("granny", tail.WorldPosition);
        Assert.Equal((exclude ? 0 : 1, "granny"), (back.Count, tail.FirstChild?.Name));
        Assert.Equal(exclude ? CharState.Standing : CharState.Sitting, The<WFECharacterController>("mother").charState);
    }

    [Fact]
    public void TheWhaleThrowsConfettiThatComesDownAgain()
    {
        Open("Plaza", 0.6f);
        var confetti = The<WFEInstantiateParticleSystem>("fountain/scraps").particleSys!;
        finger.Tap(At("fountain") + new Vector2(0, 1)).Rest(0.5f);
        var highest = confetti.Living.ToArray().Max(static scrap => scrap.Place.Y);
        Assert.True(highest > confetti.Transform.Position.Y + 0.5f);
        stage.Wait(5);
        Assert.Equal(0, confetti.Count);
    }

    [Fact]
    public void TheDoorsOpenForWhoeverComesAndCloseBehindThem()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("Plaza", 0);
            var (doors, doorway) = (The<WFEClickObjectAnimation>("entrance/doors"), The<WFSocket>("entrance/doorway"));
            bool IsOpen() => The<Transform>("doors/open").Object.Active;

            var guard = MiddleOf(The<WFDraggableObject>("guard"));
            finger.Down(guard).Rest(0.1f).Move(doorway.WorldPosition + new Vector2(0, 1.2f), 0.5f).Rest(1);
            Assert.True(IsOpen());
            // Let go, he stands behind the glass.
            finger.Up().Rest(2);
            Assert.Equal("guard", doorway.FirstChild?.Name);
            Assert.False(IsOpen());

            // Things don't interest them, and a tap opens them as well.
            finger.Tap(doorway.WorldPosition + new Vector2(1.3f, 2.5f)).Rest(1);
            Assert.True(IsOpen());
            finger.Tap(doorway.WorldPosition + new Vector2(1.3f, 2.5f)).Rest(1.5f);
            Assert.False(IsOpen());
            Carry("guard", doorway.WorldPosition + new Vector2(-3.8f, -0.3f));
            Assert.Equal(0, doorway.Count);
        }
    }

    [Fact]
    public void TheArrowAtTheDoorsLeadsInside()
    {
        Open("Plaza", 0);
        finger.Tap(The<WFRoomNavigator>("entrance/way-in")).Rest(0.5f);
        Assert.False(The<Transform>("doors/shut").Object.Active);
        stage.Wait(3);
        Assert.Equal("GroundFloor", Cameras.currentRoom!.RoomName);
        Assert.True(The<Transform>("doors/shut").Object.Active);
    }

    [Fact]
    public void TheMatRingsForWhoeverStepsOnIt()
    {
        Open("TopFloor", 0.5f);
        var mat = The<WFCMallSoundManager>("mat");
        Assert.False(mat.IsPlaying());
        Carry("girl", mat.WorldPosition + new Vector2(0, 0.3f));
        Assert.True(mat.IsPlaying());
    }

    [Fact]
    public void TheFirstTwoThingsLieSideBySideInTheCart()
    {
        Open("GroundFloor", 0);
        var basket = The<WFSocket>("shopping-cart/basket");
        Carry("teddy-bear", basket.WorldPosition + new Vector2(0.1f, 0.2f));
        Assert.Equal(new Vector2(-0.25f, 0.12f), The<WFDraggableObject>("teddy-bear").LocalPosition);
        Assert.Equal(1, The<WFCMallFirstReceive>("shopping-cart/basket").receivesToDestroy);

        // It counts on the next day, and then leaves things where they are put.
        Open("GroundFloor", 0);
        basket = The<WFSocket>("shopping-cart/basket");
        Assert.Equal(1, basket.Count);
        var middle = basket.WorldPosition + new Vector2(0.15f, 0.2f);
        foreach (var isLaidOut in (bool[])[true, false])
        {
            Carry("teddy-bear", middle + new Vector2(2.5f, -0.3f));
            Carry("teddy-bear", middle);
            Assert.Equal(isLaidOut, The<WFDraggableObject>("teddy-bear").LocalPosition == new Vector2(-0.25f, 0.12f));
        }
    }

    [Theory]
    [InlineData("GroundFloor", 0, "pet-cushion/seat", "cat", true)]
    [InlineData("GroundFloor", 0, "pet-cushion/seat", "bird", false)]
    [InlineData("TopFloor", 1, "exercise-bicycle/saddle", "cat", false)]
    public void PetsKnowTheirPlaces(string room, float share, string place, string pet, bool isTheirs)
    {
        Open(room, share);
        var socket = The<WFSocket>(place);
        var guest = Resources.Get<Template>("pets/" + pet)!.Copy((socket.WorldPosition + new Vector2(1.7f, -0.4f)).At(0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        Carry(guest, socket.WorldPosition);
        Assert.Equal(isTheirs ? 1 : 0, socket.Count);
    }

    [Fact]
    public void TheDuckAnswersInFrontOfTheFountain()
    {
        Open("Plaza");
        var duck = The<WFClickableObject>("duck/body");
        stage.WaitUntil(() => duck.WorldPositionY < 1.55f, 25);
        Assert.Equal(duck, Cameras.GetObjectAtPosition(duck.WorldPosition + new Vector2(0, 0.4f)));
    }
}
