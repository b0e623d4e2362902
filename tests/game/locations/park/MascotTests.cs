/*
 * Holds a thing at the mascot's left hand and checks that the glove rises and later returns to
 * where it was. The pose is read from the joints of the arm and the height of the glove. The
 * second of three rounds is cut short by opening the game again in mid-wave.
 */
namespace Wrenfold.Tests;

public sealed class MascotTests() : InPlace("park")
{
    static HingeJoint Joint(string path) => The<HingeJoint>("mascot/look/" + path);

    static Vector2 Hand => At("mascot/look/arm-left/lower/glove");

    /// <summary>
    /// Both angle limits and the glove's motor, as one value that can be compared before and after.
    /// </summary>
    static (float, float, bool) Rest => (Joint("arm-left").LowerAngle, Joint("arm-left/lower").LowerAngle, Joint("arm-left/lower/glove").UseMotor);

    [Fact]
    public void ItWavesToWhateverComesNearItsHand()
    {
        Open("ParkGate", 0.55f);
        stage.Wait(2);
        for (var day = 0; day < 3; day++)
        {
            var (rest, low) = (Rest, Hand.Y);
            // The box is held there and not let go, so the mascot waves at something still in a
            // child's hand.
            finger.Down(MiddleOf(Thing("popcorn-box"))).Rest(0.3f).Move(The<WFSocket>("mascot/hand-left").WorldPosition);
            stage.Wait(1.5f);
            Assert.True(Hand.Y > low + 1, $"{Hand.Y} {low}");
            if (day == 1)
            {
                // Closed in the middle of it.
                finger.Up();
                Open("ParkGate", 0.55f);
            }
            else
            {
                stage.Wait(4);
                finger.Up();
            }
            stage.Wait(3);
            Assert.Equal(rest, Rest);
            Assert.InRange(Hand.Y, low - 0.2f, low + 0.2f);
        }
    }
}
