/*
 * Tries torches, binoculars and an old telephone of the home, held by the finger or put into
 * people's sockets by Carry. Fetch brings a person into view so that a socket can be reached.
 * Tests then read what the gadget shows, such as its beam, scale or angle, and several reopen the
 * room to see whether that lasts overnight, looking everything up again afterwards.
 */
namespace Wrenfold.Tests;

/// <summary>The torches and the binoculars of the attic, in the hand of a finger and in those of people.</summary>
public sealed class GadgetTests : AtHome
{
    WFECharacterController Fetch(string name)
    {
        var person = Person(name);
        BringIn(person, new(WFCameraBounds.Instance!.WorldPositionX, 0.5f));
        return person;
    }

    [Fact]
    public void ARayTorchShootsWhileItIsHeld()
    {
        Open("Attic", 0.7f);
        var beam = Thing("ray-torch").Object.First<LineDisplay>()!;
        finger.Down(MiddleOf(Thing("ray-torch")));
        // Counts the moments at which the beam switches on, not the frames it stays on. The 54
        // frames of a thirtieth make 1.8 seconds, in which two shots fit.
        var (beams, shone) = (0, false);
        for (var frame = 0; frame < 54; frame++)
        {
            stage.Wait(1 / 30f);
            if (beam.Enabled && !shone) beams++;
            shone = beam.Enabled;
        }
        Assert.Equal(2, beams);
        finger.Up().Rest(3);
        Assert.False(beam.Enabled);
    }

    [Fact]
    public void ARayTorchPointsWhereTheHandDoesAlsoOvernight()
    {
        Open("Attic", 0.7f);
        Carry(Thing("ray-torch"), Fetch("big-brother").socketData.rightHand!.WorldPosition);
        for (var day = 1; day <= 3; day++)
        {
            Assert.Equal("right-hand", Thing("ray-torch").CurrentSocketParent?.Name);
            // A negative scale means mirrored. It is checked on the first day and after two
            // reopenings, so it must neither get lost nor flip back with each load.
            Assert.Equal(-1, Thing("ray-torch").Scale.X);
            Open("Attic", 0.7f);
        }
        // So it does for the finger that takes it out of there.
        finger.Down(MiddleOf(Thing("ray-torch"))).Rest(0.5f);
        Assert.Equal(-1, Thing("ray-torch").Scale.X);
    }

    [Fact]
    public void SomebodyTalksInAReceiverAtAHeadAndItHangsAsItWas()
    {
        Open("Hall", 0.8f);
        var phone = Scenes.All<WFEPhone>().Find(static one => one.type == WFEPhone.PhoneTypes.OldPhone)!;
        var (thing, look) = (phone.Object.First<WFDraggableObject>()!, phone.Object.FirstBelow<SpriteDisplay>()!.Transform);
        var (head, size) = (Fetch("father").socketData.hat!, look.LocalScale);
        finger.Down(MiddleOf(thing)).Rest(0.4f);
        // Over the forehead, and at the ears.
        foreach (var (side, height) in new[] { (0.4f, -0.3f), (-0.4f, -0.3f), (0.6f, -0.7f), (-0.6f, -0.7f) })
        {
            // Adding the distance between finger and receiver makes up for where it was gripped,
            // so the receiver itself, not the finger, comes to the wanted spot.
            finger.Move(head.WorldPosition + new Vector2(side, height) + finger.Place - thing.WorldPosition).Rest(0.4f);
            Assert.True(phone.isNotMuted);
            // Angles are read from 0 to 360, so a turn the other way appears as 360 minus
            // rotatePos. The spots change sides each time, which makes the receiver turn over at
            // every move.
            Assert.Equal(side < 0 ? phone.rotatePos : 360 - phone.rotatePos, look.LocalAngles.Z);
        }
        finger.Up().Rest(1);
        Assert.Equal((false, Vector3.Zero, size), (phone.isNotMuted, look.LocalAngles, look.LocalScale));
    }

    [Fact]
    public void ATorchShinesInAHandAndATapPutsItOutAlsoOvernight()
    {
        Open("Attic", 0.7f);
        bool Shines()
        {
            // Distinct leaves one value only if all the lights agree, and it must equal the beam's
            // own. A torch without any light would fail too, as the list would be empty.
            var beam = Thing("torch").Object.First<WFEFlashLight>()!.lightSprite!;
            // Also into the dark.
            Assert.Equal([beam.Enabled], beam.Object.AllBelow<SceneLight>().Select(static light => light.Enabled).Distinct());
            return beam.Enabled;
        }

        finger.Tap(MiddleOf(Thing("torch"))).Rest(0.5f);
        Assert.False(Shines());
        var brother = Fetch("big-brother");
        // The tap has just put the torch out, so it is being placed in the hand that lights it.
        Carry(Thing("torch"), brother.socketData.leftHand!.WorldPosition);
        Assert.Equal((brother.socketData.leftHand, true), (Thing("torch").CurrentSocketParent, Shines()));
        Open("Attic", 0.7f);
        Assert.True(Shines());
        finger.Tap(MiddleOf(Thing("torch"))).Rest(0.5f);
        Assert.False(Shines());
        Open("Attic", 0.7f);
        stage.Wait(0.5f);
        Assert.False(Shines());
        finger.Tap(MiddleOf(Thing("torch"))).Rest(0.5f);
        Assert.True(Shines());
        // Held longer than a tap and pulled out of the hand, it goes out when dropped, though it
        // was shining there.
        finger.Down(MiddleOf(Thing("torch"))).Rest(0.3f).Move(finger.Place + new Vector2(1.5f, 0)).Rest(0.2f).Up().Rest(1);
        Assert.False(Shines());
    }

    [Fact]
    public void EyesBlinkBehindTheBinocularsAlsoTheNextDay()
    {
        Open("Attic", 0.7f);
        var brother = Fetch("big-brother");
        Carry(Thing("binoculars"), brother.socketData.glasses!.WorldPosition);
        Assert.Equal(brother.socketData.glasses, Thing("binoculars").CurrentSocketParent);
        for (var day = 0; day < 2; day++)
        {
            var eyes = Thing("binoculars").Object.First<WFEBinocular>()!.enableThis!.Object;
            Assert.True(eyes.IsShown);
            // Long enough for the eyes to have begun blinking by themselves.
            stage.Wait(4.5f);
            Assert.True(eyes.First<AnimatorComponent>()!.IsIn("Blinking"));
            Open("Attic", 0.7f);
        }
        // The brother is looked up again after the last Open. In a hand the binoculars must change
        // from the lying look to the held one.
        Carry(Thing("binoculars"), Person("big-brother").socketData.rightHand!.WorldPosition);
        var glass = Thing("binoculars").Object.First<WFEBinocular>()!;
        Assert.Equal((true, false), (glass.inhand!.Object.Active, glass.lying!.Object.Active));
    }
}
