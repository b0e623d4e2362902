/*
 * Seats an adult who is no visitor, opens the room again and checks that seat and guest still work
 * apart from each other. Both tests start with LeaveSomebodyOvernight; one then presses something
 * and waits for an effect, the other takes the guest off the seat and gives the left hand a toy.
 * Rooms and object paths come from the InlineData rows.
 */
namespace Wrenfold.Tests;

/// <summary>Whoever is somewhere since yesterday has foam, hands and a head of their own. What they sit in takes none of that for a part of itself.</summary>
public sealed class YesterdaysGuestsTests() : InPlace("")
{
    WFECharacterController LeaveSomebodyOvernight(string place, string room, string seat)
    {
        Visit(place, room);
        var guest = WFECharacterController.characters.Find(static one => one is { bodyType: CharacterBodyType.Adult, IsVisitor: false })!;
        guest.PullOutFromMenu();
        // Empties the seat first, so that an earlier occupant cannot be why Receive fails.
        The<WFSocket>(seat).DiscardAll();
        Assert.True(The<WFSocket>(seat).Receive(guest.DraggableObject));
        stage.Wait(1);
        Open(room);
        Go(room, Cameras.currentRoom!.ShareOf(At(seat).X));
        // Looked up by name after Open, so callers do not work with the reference from before.
        return Person(guest.Name);
    }

    [Theory]
    [InlineData("hospital", "Recovery", "duck-tub/places", "duck-tub/foam", "duck-tub/splash")]
    [InlineData("police", "PoliceGarage", "frame/seats/front-far", "street-gate/shutter/button", "frame/exhaust")]
    [InlineData("beach", "Promenade", "seahorse/stand", "seahorse/button", "seahorse/water")]
    [InlineData("beach", "Pier", "lanternfish/seat", "lanternfish/door/open", "lanternfish/wake")]
    public void NobodyFoamsWhereWaterOrSmokeShouldShow(string place, string room, string seat, string pressed, string effect)
    {
        LeaveSomebodyOvernight(place, room, seat);
        Go(room, Cameras.currentRoom!.ShareOf(At(pressed).X));
        stage.Wait(3);
        finger.Tap(At(pressed));
        // Looked up on every try; while there is no live particle system the pattern does not
        // match and the wait goes on.
        stage.WaitUntil(() => The<WFEInstantiateParticleSystem>(effect).particleSys.Live() is { IsPlaying: true });
    }

    [Theory]
    [InlineData("police", "BasementRoom", "party/guest", "home/things/teddy-bear")]
    [InlineData("hospital", "Lobby", "lift/cabin", "hospital/lobby/hospital-balloon")]
    public void TheirHandsHoldThingsAgainAsSoonAsTheyHaveLeft(string place, string room, string seat, string toy)
    {
        var guest = LeaveSomebodyOvernight(place, room, seat);
        guest.DraggableObject.CurrentSocketParent!.Discard(guest.DraggableObject);
        // Moves only X: a seat at X 5 puts the guest at X 2, at the same height.
        guest.WorldPosition = At(seat) with { X = At(seat).X - 3 };
        stage.Wait(1);
        var hand = guest.socketData.leftHand!;
        Assert.True(hand.Collider is { Works: true });
        Assert.True(hand.Receive(Resources.Get<Template>(toy)!.Copy(new Vector3(hand.WorldPosition, 0)).First<WFDraggableObject>()!));
        stage.Wait(1);
        // Checked a second after Receive, so a toy that was accepted and then dropped fails too.
        Assert.Equal(1, hand.Count);
    }
}
