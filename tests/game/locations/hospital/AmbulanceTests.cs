/*
 * Tries the ambulance drive of the hospital by finger: the oxygen mask, the stretcher, the
 * wheelchairs, the siren, the medicine and the ambulance's door. Where something must last, the
 * test changes it, opens the place again and checks the same state a second time. Patients get
 * onto the stretcher directly through its socket, after leaving the one they were in, so that
 * those tests don't depend on carrying them there.
 */
using Wrenfold.Custom.Hospital;

namespace Wrenfold.Tests;

public sealed class AmbulanceTests() : InPlace("hospital")
{
    static WFCFireStationOxygenTank Air => The<WFCFireStationOxygenTank>("air-bottle/air/hose");

    /// <summary>
    /// Listens for the sound itself and not for a flag; a source without a clip doesn't match the
    /// pattern.
    /// </summary>
    static bool Breathes => Scenes.All<SoundSource>().Exists(static source => source is { IsPlaying: true, Clip.Name: "mask-breath" });

    [Fact]
    public void AMaskBreathesWhileItsBottleIsOpenAlsoTheNextDay()
    {
        Open("AmbulanceDrive", 1);
        var patient = Person("grandpa-in-pyjamas");
        patient.DraggableObject.CurrentSocketParent?.Remove(patient.DraggableObject);
        The<WFSocket>("stretcher/high/sleeper").Receive(patient.DraggableObject);
        stage.Wait(1);
        finger.Down(At("air/rest/air-mask")).Rest(0.2f).Move(patient.socketData.mouth!.WorldPosition, 0.5f).Rest(0.2f).Up().Rest(1.5f);
        Assert.True(Air.isEquiped);
        // The mask alone is silent, also after reopening. The sound needs the open bottle too, and
        // then it has to last in the same way.
        Assert.False(Breathes);
        Open("AmbulanceDrive", 1);
        stage.Wait(1);
        Assert.True(Air.isEquiped);
        Assert.False(Breathes);

        finger.Tap(The<WFClickableObject>("air-bottle")).Rest(1);
        Assert.True(Breathes);
        Open("AmbulanceDrive", 1);
        stage.Wait(1);
        Assert.True(Breathes);
        Assert.True(Air.Object.First<AnimatorComponent>()!.IsIn("breathes"));
    }

    [Fact]
    public void AnEmptyWheelchairBeforeTheDoorLeavesItsArrowToTheFinger()
    {
        Open("AmbulanceDrive", 1);
        var door = The<WFRoomNavigator>("AmbulanceDrive/things/way-right").WorldPosition;
        // He is set down 9 left of the door first, so the chair that is then pushed before the
        // arrow comes without him.
        finger.Drag(Person("grandpa-in-pyjamas").socketData.mouth!, door + new Vector2(-9, -1)).Rest(1);
        finger.Drag(The<WFDraggableObject>("large-wheelchair"), door + new Vector2(0, -0.3f)).Rest(1);
        finger.Tap(door + new Vector2(0, 1.5f)).Rest(2);
        Assert.Equal("Lobby", Cameras.currentRoom?.RoomName);
    }

    [Fact]
    public void WhoeverLiesOnTheStretcherSinksAndRisesWithIt()
    {
        Open("AmbulanceDrive", 1);
        var patient = Person("grandpa-in-pyjamas");
        patient.DraggableObject.CurrentSocketParent?.Remove(patient.DraggableObject);
        The<WFSocket>("stretcher/high/sleeper").Receive(patient.DraggableObject);
        stage.Wait(1);
        var face = patient.socketData.mouth!.WorldPosition;
        TapItsEnd();
        Lies(0.525f);
        Open("AmbulanceDrive", 1);
        Lies(0.525f);
        TapItsEnd();
        Lies(0);

        // His glasses lie before its middle.
        void TapItsEnd()
        {
            var bar = The<BoxCollider>("stretcher").Bounds;
            finger.Tap(new Vector2(bar.Left + 0.3f, bar.Bottom + 0.15f)).Rest(1);
        }

        // Compares the mouth with its height before the first tap: 0.525 means that much lower,
        // and 0 that it is back up. The patient is looked up again because the place may have been
        // opened anew in between.
        void Lies(float lower)
        {
            patient = Person("grandpa-in-pyjamas");
            Assert.True(patient.Object.IsShown);
            Assert.Equal(lower, face.Y - patient.socketData.mouth!.WorldPositionY, 0.02f);
        }
    }

    [Fact]
    public void AWheelchairComesAlongByItsWheelsWithWhoeverSitsInIt()
    {
        Open("AmbulanceDrive", 1);
        var from = At("wheelchair");
        finger.Drag(from + new Vector2(0, 0.2f), from + new Vector2(-1.5f, -0.3f)).Rest(1);
        Open("AmbulanceDrive", 1);
        stage.Wait(1);
        Assert.Equal(from.X - 1.5f, At("wheelchair").X, 0.1f);
        Assert.Same(Person("girl-on-wheels").DraggableObject, The<WFSocket>("wheelchair/seat").FirstChild);
    }

    [Fact]
    public void TheSirenStartsAtATouchOfItsLamps()
    {
        Open("AmbulanceDrive");
        var siren = The<GPSMapCarSiren>("parked-ambulance/siren");
        finger.Tap(siren.Object.FirstBelow<SpriteDisplay>()!.Bounds.Centre.Flat()).Rest(0.5f);
        Assert.True(siren.isOpen);
    }

    [Fact]
    public void EachSpoonfulTappedOutOfTheBottleCanBeTaken()
    {
        Open("AmbulanceDrive", 1);
        var medicine = The<WFClickSpawner>("medicine");
        for (var time = 0; time < 2; time++)
        {
            finger.Tap(MiddleOf(medicine)).Rest(1);
            var spoon = medicine.SpawnedDraggable!;
            // The spoon itself must be what a finger finds at its middle, also the second time,
            // when nobody has carried the first one away.
            Assert.Same(spoon, Cameras.GetObjectAtPosition(MiddleOf(spoon)));
        }
    }

    [Theory]
    [InlineData(0.25f)]
    [InlineData(0.75f)]
    public void ItsDoorOpensAndShutsWhereItIsSeen(float height)
    {
        Open("AmbulanceDrive");
        // Each press taps the picture of one state and expects it gone, so this order only works
        // from a shut door: shut gives way to open, and open to shut.
        Press("shut");
        Press("open");
        Press("shut");

        void Press(string state)
        {
            var door = The<SpriteDisplay>($"parked-ambulance/door/{state}");
            finger.Tap(new Vector2(door.Bounds.Centre.X, Maths.Blend(door.Bounds.Bottom, door.Bounds.Top, height))).Rest(0.6f);
            Assert.False(door.Object.Active);
        }
    }
}
