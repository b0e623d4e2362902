/*
 * Checks that a skateboard carried onto the door mat presses the door bell once, and that
 * switching its physics off and on while it lies there adds no second ring.
 */
namespace Wrenfold.Tests;

public sealed class DoorMatTests() : InPlace("street")
{
    [Fact]
    public void WhoeverStepsOnTheMatRings()
    {
        Open("StreetFront", 1);
        var rings = 0;
        The<WFClickableObject>("door-bell").OnPointerDown += (_, _) => rings++;
        Carry(Thing("skateboard"), At("door-mat") + new Vector2(0, 0.8f));
        Assert.Equal(1, rings);
        // It wakes where it lies, as in the morning.
        var board = Thing("skateboard").Physics;
        board.Simulated = false;
        stage.Frames(2);
        board.Simulated = true;
        stage.Wait(0.5f);
        Assert.Equal(1, rings);
    }
}
