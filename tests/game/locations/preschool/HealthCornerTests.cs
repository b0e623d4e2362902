/*
 * Examines children in the health corner: scanning and curing, listening to the heart, and
 * measuring height. Scan holds the scanner on a patient and leaves the finger down, so the caller
 * can look at the screen first and must then lift the finger itself. A cure is a chain in which
 * scan, card, syrup and next scan depend on one another. Several tests open the room again to see
 * what a new day keeps.
 */
namespace Wrenfold.Tests;

public sealed class HealthCornerTests() : InPlace("preschool")
{
    static WFSocket CardTray => The<WFSocket>("printer/tray");

    static WFCPreschoolHealthMachine Octopus => The<WFCPreschoolHealthMachine>("octopus");

    void Scan(WFECharacterController patient, float seconds)
    {
        finger.Down(The<WFCPreschoolHealthMachineScanner>("scanner")).Move(MiddleOf(patient)).Rest(seconds);
    }

    [Fact]
    public void AScanPrintsACardAndItsSyrupHelps()
    {
        // The three days differ in how the patient is found: carried near the scanner on the
        // first, with both hands full on the second, and as the evening left him on the third.
        for (var day = 1; day <= 3; day++)
        {
            Open("HealthCorner", 0.9f);
            var patient = Person("boy-with-blond-hair");
            if (day == 1) Carry(patient, At("scanner") + new Vector2(7.3f, -2.9f));
            Go("HealthCorner", 0.1f);
            // The 2 is the index of the ailment; the screen must later show the picture at the
            // same index of conditions1.
            WFCPreschoolPatients.Instance!.AddPatient(WFUtilities.GetIdentifier(patient)!.ID, 2);
            if (day == 2)
                foreach (var (hand, toy) in patient.socketData.Hands.Zip((string[])["teddy-bear", "thermometer"])) Assert.True(hand.Receive(Thing(toy)));

            // A short contact is none.
            Scan(patient, 1);
            // While the scanner touches the patient the screen is lit, even if the contact is too
            // short. It goes dark within a second of letting go, and the scanner is back at its
            // rim.
            Assert.True(Octopus.screen1!.Enabled);
            finger.Up().Rest(1);
            Assert.False(Octopus.screen1.Enabled);
            var home = At("scanner-rim");
            Assert.Equal(home.X, At("scanner").X, 0.01f);

            Scan(patient, 3);
            // The name is cut at its first space, so whatever follows the card's own name does not
            // matter.
            Assert.Equal("drop-card", CardTray.FirstChild!.Name.Split(' ')[0]);
            Assert.Same(Octopus.conditions1[2], Octopus.screen1.Sprite);
            finger.Up().Rest(1);

            // The wrong syrup comes first: after "leaf" the scan must print the same card again,
            // and only "drop" leads to the card of a healthy child.
            foreach (var (syrup, card) in (ReadOnlySpan<(string, string)>)[("leaf", "drop-card"), ("drop", "well-card")])
            {
                finger.Down(The<WFClickSpawner>("octopus/syrup-" + syrup)).Move(patient.socketData.mouth!.WorldPosition, 0.6f).Rest(2).Up().Rest(1);
                Scan(patient, 3);
                Assert.Equal(card, CardTray.FirstChild!.Name.Split(' ')[0]);
                // The card that still lay there has fallen out, and the mouth has shut behind it.
                Assert.Same(The<WFCPreschoolPrinter>("octopus/printer").frames[0], The<SpriteDisplay>("octopus/printer").Sprite);
                finger.Up().Rest(1);
            }
        }
    }

    [Fact]
    public void WhoeverStandsFarAwayComesIntoViewWhenTheScannerIsHeldAtTheEdge()
    {
        Open("HealthCorner", 0);
        stage.Wait(1);
        var patient = Person("boy-with-blond-hair");
        Assert.True(patient.IsInMenu());
        // Held 0.2 inside the right edge, the scanner makes the view move along. The patient
        // leaves the tray once his place comes into view.
        finger.Down(The<WFCPreschoolHealthMachineScanner>("scanner")).Move(new(Cameras.GameCamera!.View.Right - 0.2f, 4)).Rest(2);
        Assert.False(patient.IsInMenu());
        finger.Move(MiddleOf(patient)).Rest(3).Up();
        Assert.Equal(1, CardTray.Count);
    }

    [Fact]
    public void AHeartIsHeardWhereTheDiscOfTheStethoscopeLies()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("HealthCorner");
            var boy = Person("boy-with-blond-hair");
            var listener = Thing("heart-listener");
            finger.Down(MiddleOf(listener)).Rest(0.3f);
            Assert.Null(Heard("heart-beat"));
            // Moves the finger by the gap between disc and boy, so that the disc and not the
            // finger lands on him. With the finger at 5, the disc at 4 and the boy at 8, the
            // finger goes to 9.
            finger.Move(finger.Place + MiddleOf(boy) - At("heart-listener/disc")).Rest(0.5f);
            Assert.NotNull(Heard("heart-beat"));
            finger.Move(finger.Place - new Vector2(1.5f, 0)).Rest(0.3f);
            Assert.Null(Heard("heart-beat"));
            finger.Move(finger.Place + new Vector2(1.5f, 0)).Rest(0.3f);
            Assert.NotNull(Heard("heart-beat"));
            finger.Up().Rest(0.3f);
            Assert.Null(Heard("heart-beat"));
            if (day == 1) Carry(boy, new(At("giraffe").X - 4, 0.6f));
        }
    }

    [Theory]
    [InlineData("HealthCorner", "giraffe/stand", "wind-up")]
    [InlineData("BathRoom", "small-toilet/seat", "flush")]
    public void WhoeverIsTakenOutOfTheTrayElsewhereLeavesTheirPlaceUnheard(string room, string place, string sound)
    {
        Open(room, 0.9f);
        var child = Person("boy-with-blond-hair");
        child.PullOutFromMenu();
        var seat = The<WFSocket>(place);
        // Whoever sits there already has to go first, or the place might refuse the child.
        seat.DiscardAll();
        Assert.True(seat.Receive(child.DraggableObject));
        stage.Wait(1);
        Go("Classroom");
        ShowTray(child.GetGroupString());
        Lift(child);
        finger.Move(WFCameraBounds.Instance!.WorldPosition, 0.3f);
        // The child is lifted from the tray in another room, and the seat left behind must still
        // learn that it is empty.
        Assert.Equal(0, seat.Count);
        Assert.Equal(1, Heard(sound)!.Placed);
    }

    [Fact]
    public void TheRulerRestsOnEachHead()
    {
        Open("HealthCorner", 0.9f);
        stage.Wait(1.5f);
        var child = Person("boy-with-blond-hair");
        var ruler = At("giraffe/ruler").Y;
        Assert.Equal(child.DraggableObject.Physics.DraggableCollider!.Bounds.Top, ruler, 0.05f);
        Carry(child, new(At("giraffe").X - 3, 0.6f));
        // Once the child is gone the ruler must sink by more than 0.2, so it followed the head and
        // did not just happen to stand there.
        Assert.True(At("giraffe/ruler").Y < ruler - 0.2f);

        finger.Tap(The<WFCPreschoolEyeBoard>("eye-chart")).Rest(1);
        Assert.True(The<WFCPreschoolEyeBoard>("eye-chart").rolledUp);
        Open("HealthCorner", 0.9f);
        Assert.Equal(1, The<Transform>("eye-chart/sheet").LocalScale.Y);

        // Closed while the giraffe still answers to a tap, it measures as before.
        var lowest = The<Transform>("giraffe/ruler").LocalPosition;
        // The day ends 0.1 seconds into the giraffe's answer. A position saved in mid-movement
        // would show up as a shifted ruler.
        finger.Tap(The<WFClickableObject>("giraffe")).Rest(0.1f);
        Open("HealthCorner", 0.9f);
        Assert.Equal(lowest, The<Transform>("giraffe/ruler").LocalPosition);
    }
}
