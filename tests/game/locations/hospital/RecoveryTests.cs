using Wrenfold.Custom.Hospital;

namespace Wrenfold.Tests;

public sealed class RecoveryTests() : InPlace("hospital")
{
    static Vector2 MaskToMouth(WFECharacterController runner) => The<Transform>("air/mask").Position.Flat() - runner.socketData.mouth!.WorldPosition;

    [Fact]
    public void TheTreadmillRunsWithAMaskForWhoeverStandsOnItAlsoTheNextDay()
    {
        Open("Recovery", 0);
        Carry(Person("nurse"), At("treadmill/middle"));
        for (var day = 1; day <= 2; day++)
        {
            Assert.True(The<WFCHospitalThreadmill>("treadmill").isOn);
            Assert.InRange(MaskToMouth(Person("nurse")).Length(), 0, 0.1f);
            Assert.True(The<Transform>("belt/lines").Object.Active && The<LineDisplay>("treadmill/line").Object.Active);
            Open("Recovery", 0);
        }
        Carry(Person("nurse"), new(At("treadmill").X + 3, 0.5f));
        Assert.False(The<WFCHospitalThreadmill>("treadmill").isOn);
        Assert.Equal(-7, At("air/mask").Y, 0.01f);
        Assert.Equal(Vector2.Zero, The<WFSocket>("treadmill/middle/place").LocalPosition);
    }

    [Fact]
    public void APetRunsOnTheTreadmillToo()
    {
        Open("Recovery", 0);
        var dog = Resources.Get<Template>("pets/dog")!.Copy((At("treadmill") - new Vector2(0, 0.6f)).At(0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        Carry(dog, At("treadmill/middle"));
        Assert.Equal("place", dog.CurrentSocketParent?.Name);
        Assert.True(The<WFCHospitalThreadmill>("treadmill").isOn);
    }

    /// <summary>Its runner waits in the tray then.</summary>
    [Theory, InlineData("Maternity", 0), InlineData("Recovery", 1)]
    public void NobodySeesTheHoseFromAfar(string room, float share)
    {
        Open("Recovery", 0);
        Carry(Person("nurse"), At("treadmill/middle"));
        for (var day = 1; day <= 2; day++)
        {
            Open(room, share);
            stage.Wait(1);
            Assert.False(The<LineDisplay>("treadmill/line").Object.Active);
        }
    }

    [Fact]
    public void TheShowerRinsesFoamOffAndItsHeadGlidesHome()
    {
        Open("Recovery", 1);
        var nurse = Person("nurse");
        Carry(nurse, new(At("hand-shower").X + 1.4f, 0.8f));
        var foam = new SceneObject("foam");
        foam.FirstOrAdd<ParticleEffect>().Duration = 60;
        nurse.addShampoo(foam, null, 60);
        finger.Tap(The<WFClickableObject>("holder/tap")).Rest(4);
        Assert.True(nurse.hasShampooPS);

        var head = The<WFClickableObject>("hand-shower/head");
        finger.Down(head.WorldPosition).Rest(0.2f).Move(nurse.WorldPosition + new Vector2(0.1f, 3.2f)).Rest(3.5f);
        Assert.False(nurse.hasShampooPS);
        finger.Up().Rest(1);
        Assert.Equal(At("hand-shower"), head.WorldPosition);
    }

    [Fact]
    public void ADuckLetGoAboveTheTubFallsIntoItsWater()
    {
        Open("Recovery", 1);
        Carry(Thing("duck"), At("duck-tub/swims") + new Vector2(-0.4f, 1.5f));
        stage.Wait(1);
        Assert.Equal(The<WFSocket>("duck-tub/swims"), Thing("duck").CurrentSocketParent);
    }

    [Fact]
    public void ADuckStaysWithItsBatherAndNothingElseDoes()
    {
        Open("Recovery", 1);
        var (nurse, duck) = (Person("nurse"), Thing("duck"));
        var hand = nurse.socketData.leftHand!;
        Assert.True(hand.Receive(duck));
        Carry(nurse, At("duck-tub/places"));
        Assert.Equal(The<WFSocket>("duck-tub/swims"), duck.CurrentSocketParent);
        Carry(duck, hand.WorldPosition);
        Assert.Equal(0, hand.Count);
        Open("Recovery", 1);
        Carry(nurse = Person("nurse"), new(At("hand-shower").X + 1.4f, 0.8f));
        Assert.True(nurse.socketData.leftHand!.Receive(Thing("duck")));
    }

    /// <summary>At its ends the tub is not as deep as in the middle.</summary>
    [Fact]
    public void TheTubHidesTheFeetOfWhoeverSitsAtItsEnd()
    {
        Open("Recovery", 1);
        var nurse = Person("nurse");
        Carry(nurse, At("duck-tub/places") + new Vector2(1.1f, 0.5f));
        Assert.Equal(1, The<WFSocket>("duck-tub/places").Count);
        Assert.InRange(nurse.DraggableObject.Physics.SeenBounds.Bottom - At("duck-tub").Y, 0.2f, 1);
    }
}
