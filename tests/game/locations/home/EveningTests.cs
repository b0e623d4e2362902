/*
 * Tries what becomes of people, pets and things when they are let go near bins, hands, seats and
 * the letter box. Most tests open a room, place somebody with Stands or Carry, drag a thing there
 * and then ask which socket or person holds it. Others call a socket or a state change directly,
 * where the finger's way would add nothing to the check.
 */
namespace Wrenfold.Tests;

/// <summary>The family is washed and sits together.</summary>
public sealed class EveningTests : AtHome
{
    /// <summary>Looks at somebody who stands on the floor there.</summary>
    T Stands<T>(T one, Vector2 place) where T : Creature
    {
        // Handing the creature back lets a test place somebody and keep them in one expression.
        BringIn(one, place);
        return one;
    }

    [Fact]
    public void NothingOfWhatWasThrownAwayShowsUntilItIsBack()
    {
        Open("Bathroom", 0.5f);
        var duck = Thing("duck");
        bool IsSeen() => duck.Object.AllBelow<SpriteDisplay>().Exists(static picture => picture.Enabled);
        duck.DestroyMe();
        stage.Wait(1);
        Assert.False(IsSeen());
        Assert.Null(Cameras.GetObjectAtPosition(duck.WorldPosition + new Vector2(0.25f, 0.4f)));
        // DestroyMe only takes the duck away for a while: after 1 it can be neither seen nor
        // touched, and after 35 more it must be both again.
        stage.Wait(35);
        Assert.All(duck.Object.AllBelow<SpriteDisplay>(), static picture => Assert.True(picture.Enabled));
        Assert.Same(duck, Cameras.GetObjectAtPosition(duck.WorldPosition));
    }

    [Fact]
    public void ABinTakesTwoThingsAtOnce()
    {
        Open("Bathroom", 0.55f);
        // The search covers the loaded scenes, so the bin is chosen by the room above it; one
        // without a room is passed over.
        var bin = Scenes.All<WFETrash>().Find(static one => one.Object.FirstAbove<WFRoom>()?.Name == "Bathroom")!;
        WFDraggableObject[] things = [Thing("duck"), Thing("sponge")];
        // Both things go in before any time passes, so the second arrives while the first is still
        // inside.
        foreach (var thing in things) bin.socket!.Receive(thing);
        stage.Wait(3);
        Assert.Equal(0, bin.socket!.Count);
        Assert.All(things, thing => Assert.False(thing.Transform.IsWithin(bin.Transform)));
    }

    [Fact]
    public void WhoeverStandsBeforeABinIsGivenTheThing()
    {
        Open("Bathroom", 0.55f);
        var bin = Scenes.All<WFETrash>().Find(static one => one.Object.FirstAbove<WFRoom>()?.Name == "Bathroom")!;
        var father = Stands(Person("father"), new(bin.WorldPositionX, 0.9f));
        var duck = Thing("duck");
        // The duck is let go over the bin, yet father, who stands at the same spot, has to get it.
        finger.Drag(MiddleOf(duck), bin.WorldPosition + new Vector2(0, 0.4f)).Rest(1);
        Assert.Same(father, duck.Object.FirstAbove<WFECharacterController>());
    }

    [Fact]
    public void WhoeverStandsBeforeALetterBoxKeepsNoLetterOut()
    {
        Open("FrontYard");
        var (brother, mail) = (Person("big-brother").DraggableObject, Place("letter-box", "mail"));
        var slot = mail.Collider!.Bounds.Centre.Flat();
        // The room must be open before the slot can be found. Its x is then turned into a share of
        // the room, so that the second visit shows it.
        Go("FrontYard", WFCameraManager.Instance!.currentRoom!.ShareOf(slot.X));
        brother.WorldPosition = slot with { Y = 0.5f };
        brother.BeginDrop();
        stage.Wait(0.6f);
        Carry(Thing("envelope"), slot with { Y = 2.7f });
        Assert.Same(mail.Object, Thing("envelope").Object.Parent);
    }

    [Fact]
    public void HandsInTheTubStayEmpty()
    {
        Open("Bathroom", 0.3f);
        var seat = Place("bathtub", "places");
        var sister = (WFECharacterController)seat.FirstChild!.Object.First<Creature>()!;
        // The list is copied first, because destroying a duck may change it, and a list that
        // changes during foreach throws.
        foreach (var duck in Place("bathtub", "surface").DraggablesList.ToArray()) duck.DestroyMe();
        var sponge = Thing("sponge");
        finger.Drag(MiddleOf(sponge), sister.socketData.leftHand!.WorldPosition).Rest(1);
        Assert.Null(sponge.Object.FirstAbove<WFECharacterController>());
    }

    /// <summary>Whatever hangs from a hand carries nobody.</summary>
    [Fact]
    public void ALongTowelLiftsNobodyOffTheFloor()
    {
        Open("Bathroom", 0.55f);
        var girl = Stands(Person("big-sister"), new(WFCameraBounds.Instance!.WorldPositionX + 1, 0.6f));
        // Measured from her own position, so that only a change of what carries her counts, and
        // not where she stands.
        float Sole() => girl.DraggableObject.Physics.SupportBottom - girl.WorldPositionY;
        var sole = Sole();
        var towel = Resources.Get<Template>("towel")!.Copy(girl.WorldPosition.At(0)).First<WFDraggableObject>()!;
        Assert.True(girl.socketData.leftHand!.Receive(towel));
        stage.Wait(0.5f);
        // Pulled down like this, the towel would move the sole if it counted as part of what she
        // stands on. The two state changes make her pose be set anew before the sole is measured
        // again.
        towel.WorldPositionY -= 1;
        // As on the way over a seat.
        girl.ChangeState(CharState.Sitting, false);
        girl.ChangeState(CharState.Standing, false);
        Assert.Equal(sole, Sole(), 0.01f);
    }

    [Fact]
    public void ATowelIsSmallerInAHandAndAsLargeAsBeforeOnItsRail()
    {
        Open("Bathroom", 0.5f);
        var towel = Thing("towel");
        // The rail's place is noted before the towel leaves it, since later the towel's middle is
        // in father's hand.
        var (rail, father) = (MiddleOf(towel), Stands(Person("father"), new(towel.WorldPositionX + 3, 0.6f)));
        finger.Drag(MiddleOf(towel), father.socketData.leftHand!.WorldPosition).Rest(1);
        Assert.Equal((father.socketData.leftHand, 0.6f), (towel.CurrentSocketParent, towel.Sprites!.Scale.X));
        finger.Drag(MiddleOf(towel), rail).Rest(1);
        // The picture shrinks to 0.6 in the hand and must return to 1, not stay small or be scaled
        // a second time.
        Assert.Equal(("place", 1), (towel.CurrentSocketParent!.Name, towel.Sprites.Scale.X));
    }

    [Fact]
    public void AHandHoldsOnePet()
    {
        Open("LivingRoom", 1);
        var father = Stands(Person("father"), new(Pet("cat").WorldPositionX - 3, 0.9f));
        var hand = father.socketData.leftHand!;
        foreach (var pet in (ReadOnlySpan<WFEPetController>)[Pet("cat"), Pet("bird")]) finger.Drag(MiddleOf(pet), hand.WorldPosition).Rest(1);
        // The bird is let go at a hand that already holds the cat; it must neither join the cat
        // nor take its place.
        Assert.Equal((1, "cat"), (hand.Count, hand.FirstChild!.Name));
    }

    [Theory]
    [InlineData("pets/dog")]
    [InlineData("baby-brother")]
    [InlineData("father")]
    public void EverybodySitsOnTheFootstool(string name)
    {
        Open("LivingRoom", 0.35f);
        var middle = WFCameraBounds.Instance!.WorldPositionX;
        var stool = Resources.Get<Template>("footstool")!.Copy(new Vector3(middle, 0.9f, 0)).FirstBelow<WFSocket>()!;
        var one = Resources.Get<Template>(name)!.Copy(new Vector3(middle - 4, 0.9f, 0)).First<Creature>()!;
        stage.Wait(1);
        Carry(one, stool.WorldPosition);
        // The socket holds the draggable part of a creature, so that is what has to be compared.
        Assert.Same(one.DraggableObject, stool.FirstChild);
    }
}
