namespace Wrenfold.Tests;

/// <summary>A drum kit that plays whoever sits down, and a pet shop that shows who lives there.</summary>
public sealed class DrumsAndPetsTests() : InPlace("mall")
{
    static WFDraggableObject Thing(string name, WFBehaviour near) => Places.Thing(name, near.WorldPosition);

    [Fact]
    public void WhoeverSitsDownAtTheDrumsPlaysWithBothHands()
    {
        Open("TopFloor", 0.7f);
        var drums = Scenes.First<WFCMallDrums>()!;
        var stool = drums.socket.GetTarget<WFSocket>()!;
        var (girl, bag) = (Thing("girl", drums), Thing("bag-rose", drums));
        var hand = girl.Object.First<WFECharacterController>()!.socketData.leftHand!;
        Assert.True(hand.Receive(bag));
        Assert.False(drums.leftStick!.Object.Active);

        Carry(girl, stool.WorldPosition);
        for (var day = 1; day <= 3; day++)
        {
            Assert.Same(girl, stool.FirstChild);
            Assert.True(drums.leftStick!.Object.Active && drums.rightStick!.Object.Active && drums.soundManager!.IsPlaying());
            Assert.InRange(Vector2.Distance(drums.leftStick.Position.Flat(), hand.WorldPosition), 0, 0.2f);
            Assert.Equal((0, false), (hand.Count, hand.Works));
            if (day == 3) break;
            Open("TopFloor", 0.5f);
            drums = Scenes.First<WFCMallDrums>()!;
            stool = drums.socket.GetTarget<WFSocket>()!;
            girl = Thing("girl", drums);
            hand = girl.Object.First<WFECharacterController>()!.socketData.leftHand!;
        }
        // Nobody drums from the tray.
        Go("GroundFloor");
        Assert.False(drums.leftStick!.Object.Active || drums.soundManager!.IsPlaying());
        Go("TopFloor");
        Assert.True(drums.leftStick.Object.Active && drums.soundManager.IsPlaying());
        // By the head: the rest of her is behind the drum.
        var head = girl.Object.First<WFECharacterController>()!.Head!.Bounds.Centre.Flat();
        finger.Down(head).Rest(0.1f).Move(head + new Vector2(2, -2.2f), 0.6f).Rest(0.2f).Up().Rest(1);
        Assert.False(drums.leftStick.Object.Active || drums.soundManager.IsPlaying());
        Assert.True(hand.Works && hand.Receive(Thing("bag-rose", drums)));
    }

    [Fact]
    public void TheBoardsShowWhoCameLast()
    {
        Open("GroundFloor", 0);
        var shop = Scenes.First<WFCMallPetLogo>()!;
        var middle = shop.items[1];
        Sprite? Logo(WFEPetController.PetBodyType pet) => Array.Find(shop.pets, row => row.pet == pet).newLogo;
        WFSocket Bed() => middle.socket!.GetTarget<WFSocket>()!;

        Carry(Thing("dog", shop), Bed().WorldPosition);
        Assert.Same(Logo(WFEPetController.PetBodyType.Dog), middle.logo!.Sprite);
        Carry(Bed().FirstChild!, Bed().WorldPosition + new Vector2(0, -1.8f));
        Assert.Same(Logo(WFEPetController.PetBodyType.Dog), middle.logo.Sprite);

        Open("GroundFloor", 0);
        shop = Scenes.First<WFCMallPetLogo>()!;
        middle = shop.items[1];
        Assert.Same(Logo(WFEPetController.PetBodyType.Dog), middle.logo!.Sprite);
        Carry(Thing("bird", shop), Bed().WorldPosition);
        Assert.Same(Logo(WFEPetController.PetBodyType.Bird), middle.logo.Sprite);
    }
}
