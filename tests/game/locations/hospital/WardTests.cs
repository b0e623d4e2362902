using Wrenfold.Custom.Hospital;

namespace Wrenfold.Tests;

public sealed class WardTests() : InPlace("hospital")
{
    static readonly string[] screens = ["heart", "head", "upper", "lower", "baby", "noise"];

    static string Shown => string.Join(' ', screens.Where(name => The<Transform>("octopus/screen-" + name).Object.Active));

    static Vector2 Outfit(WFECharacterController person) => person.socketData.outfit!.Collider!.Bounds.Centre.Flat();

    [Fact]
    public void EachProbeShowsWhatItFindsAndGlidesHome()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("Ward");
            var patient = Person("boy-with-a-cast");
            if (day == 1)
            {
                Go("Ward", 1);
                Carry(patient, new(At("octopus").X + 3, 0.6f));
                Go("Ward", 0.5f);
            }
            var (middle, aside) = (Outfit(patient), new Vector2(0, 0.25f));
            Hold(1, middle, "heart");
            Hold(2, middle + aside, "upper");
            Hold(2, middle - aside, "lower");
            Hold(2, patient.socketData.hat!.Collider!.Bounds.Centre.Flat(), "head");
            Hold(3, middle, "noise");
        }

        void Hold(int number, Vector2 place, string found)
        {
            var probe = The<WFDraggableObject>($"octopus/rest/probe-{number}");
            finger.Down(probe.Physics.DraggableCollider!.Bounds.Centre.Flat()).Rest(0.2f).Move(place, 0.5f).Rest(0.3f);
            Assert.Equal(found, Shown);
            finger.Up().Rest(0.6f);
            Assert.Equal("", Shown);
            Assert.Equal(At($"octopus/home-{number}").X, probe.WorldPositionX, 0.01f);
            Assert.Equal(At($"octopus/home-{number}").Y, probe.WorldPositionY, 0.01f);
        }
    }

    [Fact]
    public void TheMonitorBeatsOnlyForAPatient()
    {
        Open("Ward", 0.2f);
        Beats(false);
        finger.Tap(The<WFClickableObject>("monitor")).Rest(0.5f);
        Beats(false);
        Go("Ward", 1);
        var patient = Person("boy-with-a-cast");
        patient.DraggableObject.CurrentSocketParent?.Remove(patient.DraggableObject);
        The<WFSocket>("ship-bed/sleeper").Receive(patient.DraggableObject);
        Go("Ward", 0.2f);
        finger.Tap(The<WFClickableObject>("monitor")).Rest(0.5f);
        Beats(true);
        Open("Ward", 0.2f);
        Beats(true);
        Carry(patient = Person("boy-with-a-cast"), new(At("ship-bed").X + 1, 0.5f));
        Beats(false);

        static void Beats(bool isOn) => Assert.Equal(isOn, The<WFESpriteAnimation>("monitor/beat").IsPlaying);
    }
}
