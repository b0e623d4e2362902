/*
 * Pulls the banana boat and the windsurf board over the water by finger, and checks who rides
 * along, where the water ends and what is heard. Places are measured from where the vessel or a
 * buoy is, not from fixed points. In some tests the finger is still down during the check, because
 * the state under pull is what matters.
 */
using Wrenfold.Custom.Beach;

namespace Wrenfold.Tests;

/// <summary>What a finger pulls over the water, and who is in it.</summary>
public sealed class BoatTests() : InPlace("beach")
{
    [Theory]
    [InlineData("things/bananaboat", "seat", "girl-with-a-shell", -0.3f)]
    [InlineData("things/windsurf", "stand", "surfer", 0.1f)]
    public void WhoeverIsAboardSailsAlongAlsoWhenTheGameIsClosedOnTheWay(string vessel, string place, string name, float hull)
    {
        Open("Pier", 0.63f);
        // The seat may already be taken when the room opens, so the person is brought only if it
        // is empty.
        if (The<WFSocket>($"{vessel}/{place}").Count == 0) BringIn(Person(name), At($"{vessel}/{place}"));
        Assert.Equal(name, The<WFSocket>($"{vessel}/{place}").FirstChild?.Name);
        var start = At(vessel).X;
        // The finger travels 2.6, from 1.4 left of the vessel to 4 left of it. The vessel has to
        // follow by 1 to 3.2.
        finger.Down(At(vessel) + new Vector2(-1.4f, hull)).Rest(0.1f).Move(At(vessel) + new Vector2(-4, 0), 0.5f);
        Assert.True(Shows("moving") && !Shows("still"));
        Assert.InRange(At(vessel).X, start - 3.2f, start - 1);

        // A finger still pulls.
        Open("Pier", 0.63f);
        stage.Wait(1);
        var x = At(vessel).X;
        Assert.InRange(x, start - 3.2f, start - 1);
        Assert.Equal(name, The<WFSocket>($"{vessel}/{place}").FirstChild?.Name);
        // The joint belongs to the pull. It must be gone after the new start, or the vessel would
        // still hang on a finger of the day before.
        Assert.Null(The<PulledVessel>(vessel).Object.First<TargetJoint>());
        Assert.True(Shows("still") && !Shows("moving"));
        Assert.InRange(Person(name).WorldPositionX, x - 1.6f, x + 1.6f);

        // Now the finger goes 2 to the right and lets go, and the vessel has to follow and come to
        // rest.
        finger.Down(At(vessel) + new Vector2(-1.4f, hull)).Rest(0.1f).Move(At(vessel) + new Vector2(0.6f, 0), 0.5f).Up().Rest(2);
        Assert.InRange(At(vessel).X, x + 1, x + 3);
        Assert.True(Shows("still") && !Shows("moving"));

        bool Shows(string picture) => The<Transform>($"{vessel}/{picture}").Object.IsShown;
    }

    [Theory]
    [InlineData("last-buoy", 6)]
    [InlineData("first-buoy", -9)]
    public void AtTheEndOfItsWaterABoatSlipsOutOfTheFinger(string buoy, float way)
    {
        Open("Pier", way > 0 ? 0.9f : 0.5f);
        var (boat, end) = (The<WFCBeachBoat>("things/bananaboat"), At(buoy).X);
        // The sign of way is the direction, and its size sets the distances. For 6, the boat
        // starts 2 before the buoy and the finger aims 3 past it; for -9, it is 3 and 4.5, towards
        // the left.
        boat.WorldPositionX = end - way / 3;
        The<WFCWindsurfBoard>("things/windsurf").WorldPositionX = way > 0 ? 208 : 214;
        stage.Frames(3);
        finger.Down(boat.WorldPosition + new Vector2(-1.5f, -0.3f)).Rest(0.1f).Move(new(end + way / 2, boat.WorldPositionY), 1).Rest(1);
        // Multiplying by the sign makes the water that is left positive at either end: a boat one
        // unit short gives 1 both times. The finger is still down, beyond the buoy, and the boat
        // may not follow it.
        Assert.InRange((end - boat.WorldPositionX) * Math.Sign(way), 0.05f, 1.5f);
        finger.Up();
    }

    [Theory]
    [InlineData("things/bananaboat", "boat")]
    [InlineData("things/windsurf", "wind")]
    public void ItIsHeardHoweverOftenItIsPushed(string vessel, string sound)
    {
        Open("Pier", 0.63f);
        // Each push must be heard 0.3 seconds later, even if the sound of the last one has not
        // ended. Two seconds after the sixth it has to be silent.
        for (var push = 0; push < 6; push++)
        {
            finger.Tap(At(vessel) + new Vector2(-1.2f, 0.1f)).Rest(0.3f);
            Assert.NotNull(Heard(sound));
        }
        stage.Wait(2);
        Assert.Null(Heard(sound));
    }
}
