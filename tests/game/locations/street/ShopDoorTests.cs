/*
 * Checks that a person held over a shop door, the finger still down, takes the camera into the
 * shop and stays out of the menu once released.
 */
namespace Wrenfold.Tests;

public sealed class ShopDoorTests() : InPlace("street")
{
    [Fact]
    public void WhoeverIsHeldAtTheDoorOfAShopComesIn()
    {
        Open("StreetFront");
        var guest = Person("street-painter");
        Lift(guest);
        finger.Move(MiddleOf(The<WFRoomNavigator>("noodle-house/door"))).Rest(1.5f);
        Assert.Equal("Restaurant", Cameras.currentRoom!.RoomName);
        finger.Up().Rest(1.5f);
        Assert.False(guest.IsInMenu());
    }
}
