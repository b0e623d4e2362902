using Wrenfold.Custom.Hospital;

namespace Wrenfold.Tests;

public sealed class WardTests() : InPlace("hospital")
{
    static readonly string[] screens = ["heart", "head", "upper", "lower", "baby", "noise"];

    static string Shown => string.Join(' ', screens.Where(name => The<Transform>("octopus/screen-" + name).Object.Active));

    static Vector2 Outfit(WFECharacterController person) => person.socketData.outfit!.Collider!.Bounds.Centre.Flat();

    static WFSocket Bed => The<WFSocket>("ship-bed/lying/sleeper");
    static WFSocket RoseBed => The<WFSocket>("ship-bed-rose/lying/sleeper");

    WFECharacterController LayDown(string name = "boy-with-a-cast", WFSocket? bed = null)
    {
        var patient = Person(name);
        patient.PullOutFromMenu();
        patient.DraggableObject.CurrentSocketParent?.Remove(patient.DraggableObject);
        (bed ?? Bed).Receive(patient.DraggableObject);
        stage.Wait(0.6f);
        return patient;
    }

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

        // Whoever lies in bed is found under the blanket.
        var guest = LayDown(bed: RoseBed);
        var (bed, face) = (RoseBed.WorldPosition, guest.socketData.mouth!.WorldPosition);
        Hold(1, bed + new Vector2(1.2f, 0), "heart");
        Hold(1, face, "");
        Hold(2, face, "head");
        Hold(3, face, "");
        Hold(2, bed + new Vector2(0.3f, 0), "upper");
        Hold(2, bed + new Vector2(1.2f, 0), "lower");
        Hold(3, bed + new Vector2(1.2f, 0), "noise");

        void Hold(int number, Vector2 place, string found)
        {
            var probe = The<WFDraggableObject>($"octopus/rest/probe-{number}");
            finger.Down(MiddleOf(probe)).Rest(0.2f).Move(place, 0.5f).Rest(0.3f);
            Assert.Equal(found, Shown);
            finger.Up().Rest(0.6f);
            Assert.Equal("", Shown);
            Assert.Equal(At($"octopus/home-{number}").X, probe.WorldPositionX, 0.01f);
            Assert.Equal(At($"octopus/home-{number}").Y, probe.WorldPositionY, 0.01f);
        }
    }

    [Fact]
    public void TheHeartOfASleeperIsHeardAtTheChestUnderTheBlanket()
    {
        Open("Ward");
        LayDown(bed: RoseBed);
        Go("Ward", 0.5f);
        finger.Down(MiddleOf(The<WFDraggableObject>("heart-listener"))).Rest(0.3f);
        finger.Move(finger.Place + RoseBed.WorldPosition + new Vector2(0.5f, 0) - At("heart-listener/disc")).Rest(0.5f);
        Assert.NotNull(Heard("heart-beat"));
        finger.Move(finger.Place + new Vector2(0, 2)).Rest(0.5f).Up();
        Assert.Null(Heard("heart-beat"));
    }

    [Theory, InlineData(1, "heart", "beep-heart"), InlineData(2, "lower", null), InlineData(3, "noise", "ultrasound")]
    public void AProbeThatRestsOnABedFindsWhoeverComesAndNobodyWhenTheyHaveGone(int number, string found, string? sound)
    {
        Open("Ward", 0.6f);
        finger.Down(MiddleOf(The<WFDraggableObject>($"octopus/rest/probe-{number}"))).Rest(0.2f).Move(RoseBed.WorldPosition + new Vector2(1.2f, 0), 0.5f).Rest(0.3f);
        Assert.Equal("", Shown);
        for (var time = 1; time <= 2; time++)
        {
            var patient = LayDown(bed: RoseBed);
            Assert.Equal((found, true), (Shown, sound == null || Heard(sound) != null));
            RoseBed.Discard(patient.DraggableObject);
            stage.Wait(0.5f);
            Assert.Equal(("", true), (Shown, sound == null || Heard(sound) == null));
        }
    }

    /// <summary>Their hoses and cables reach no other room.</summary>
    [Theory, InlineData("air-cloud/air/rest/air-mask", 0), InlineData("octopus/rest/probe-1", 1)]
    public void MaskAndProbesLeadThroughNoDoor(string what, float share)
    {
        Open("Ward", share);
        var view = WFCameraBounds.Instance!.WorldPositionX;
        var doors = Scenes.All<WFRoomNavigator>().FindAll(door => door.EventCollider is { } area && MathF.Abs(area.Bounds.Centre.X - view) < Cameras.HalfCameraWidth);
        Assert.NotEmpty(doors);
        foreach (var door in doors)
        {
            finger.Down(MiddleOf(The<WFDraggableObject>(what))).Rest(0.2f).Move(MiddleOf(door), 0.5f).Rest(2.5f);
            Assert.Equal("Ward", Cameras.currentRoom!.RoomName);
            finger.Up().Rest(1);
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
        var patient = LayDown();
        Go("Ward", 0.2f);
        finger.Tap(The<WFClickableObject>("monitor")).Rest(0.5f);
        Beats(true);
        Open("Ward", 0.2f);
        Beats(true);
        Carry(patient = Person("boy-with-a-cast"), new(At("ship-bed").X + 1, 0.5f));
        Beats(false);

        static void Beats(bool isOn) => Assert.Equal(isOn, The<WFESpriteAnimation>("monitor/beat").IsPlaying);
    }

    [Fact]
    public void TheBedRisesWithItsGuestAndSinksWithoutOne()
    {
        Open("Ward", 0.2f);
        var patient = LayDown();
        var low = patient.socketData.hat!.WorldPositionY;
        Press("up");
        Assert.True(Person("boy-with-a-cast").socketData.hat!.WorldPositionY > low + 0.3f);
        Open("Ward", 0.2f);
        patient = Person("boy-with-a-cast");
        Assert.True(patient.socketData.hat!.WorldPositionY > low + 0.3f);
        Press("down");
        Assert.Equal(low, patient.socketData.hat!.WorldPositionY, 0.1f);
        Press("up");
        Carry(patient, new(At("ship-bed").X + 4, 0.5f));
        stage.Wait(1);
        Assert.Equal(0, Bed.LocalRotation);
        Assert.True(The<WFEClickObjectAnimation>("ship-bed/head-end").isInOriginalState);
        Assert.True(The<Transform>("ship-bed/folded").Object.Active);

        void Press(string way)
        {
            finger.Tap(The<WFClickableObject>("ship-bed/head-end/arrow-" + way));
            stage.Wait(1.2f);
        }
    }

    [Fact]
    public void ATeddyStaysInBedWithAndWithoutItsChildAlsoTheNextDays()
    {
        Open("Ward", 0.2f);
        Carry(Thing("teddy-bear"), At("ship-bed-rose") + new Vector2(0.6f, 1.8f));
        stage.Wait(1);
        AssertInBed();
        LayDown(bed: RoseBed);
        foreach (var room in (string[])["Ward", "ScanRoom", "Ward"])
        {
            AssertInBed();
            Open(room, 1);
        }
        AssertInBed();

        static void AssertInBed() => Assert.Equal("things", Thing("teddy-bear").Object.Parent?.Name);
    }

    [Fact]
    public void AGuestWhoWaitsInTheTrayStandsThereWhenTheBedSinks()
    {
        Open("Ward", 0.2f);
        var patient = LayDown();
        finger.Tap(The<WFClickableObject>("ship-bed/head-end/arrow-up")).Rest(1.2f);
        Go("Ward", 1);
        var down = The<WFClickableObject>("ship-bed/head-end/arrow-down");
        Cameras.SetCameraXPosition(down.WorldPositionX - 0.1f + Cameras.HalfCameraWidth);
        stage.Wait(2);
        Assert.True(patient.IsInMenu());
        finger.Tap(down).Rest(1.2f);
        Assert.True(The<WFEClickObjectAnimation>("ship-bed/head-end").isInOriginalState);
        Assert.Equal(0, patient.LocalRotation);
    }

    [Fact]
    public void TheHeartTakesAWhiteLegBackAlsoTheNextDay()
    {
        Open("Ward", 1);
        var all = Left();
        // At first there is nothing to take back.
        TapHeart();
        PutOn();
        TapHeart();
        PutOn();
        Open("Ward", 1);
        Assert.Equal(all - 1, Left());
        TapHeart();

        void TapHeart()
        {
            finger.Tap(The<WFClickableObject>("leg-casts/heart")).Rest(1);
            Assert.Equal(all, Left());
        }

        void PutOn()
        {
            finger.Drag(At("leg-casts/supply") + new Vector2(0, 0.4f), Person("boy-with-a-cast").socketData.shoes!.Collider!.Bounds.Centre.Flat()).Rest(1);
            Assert.Equal(all - 1, Left());
        }

        static int Left() => The<WFClickSpawner>("leg-casts/supply").AvailItemsCount;
    }

    [Fact]
    public void WhoeverIsPutDownBeforeTheBedIsUp()
    {
        Open("Ward", 0.2f);
        foreach (var name in new[] { "boy-with-a-cast", "expectant-mother" })
        {
            var patient = LayDown(name);
            finger.Down(patient.socketData.mouth!.WorldPosition).Rest(0.2f).Move(new(At("ship-bed").X, 2), 0.5f).Rest(0.3f).Up().Rest(1);
            Assert.True(patient.DraggableObject.DoNotHaveASocketParent(), name);
            Assert.InRange(patient.WorldPositionY, 0, 1.9f);
        }
    }

    [Fact]
    public void WhoeverComesIntoARaisedBedLeansOnIt()
    {
        Open("Ward", 0.2f);
        finger.Tap(The<WFClickableObject>("ship-bed/head-end/arrow-down")).Rest(1.2f);
        Assert.False(The<WFEClickObjectAnimation>("ship-bed/head-end").isInOriginalState);
        LayDown();
        Assert.NotEqual(0, Bed.LocalRotation);
    }

    [Fact]
    public void ADripRunsOnWhereItWasAndAFullOneTakesItsPlace()
    {
        Open("Ward", 0.2f);
        var hook = The<WFSocket>("jellyfish-drip/hook");
        Carry("top/jellyfish-bag", hook.WorldPosition - new Vector2(0, 1.4f));
        Assert.Equal("jellyfish-bag", hook.FirstChild!.Name);
        stage.Wait(5);
        Assert.Equal(0, Sips("jellyfish-bag"));
        LayDown();
        stage.Wait(3);
        Assert.Equal(1, Sips("jellyfish-bag"));
        Open("Ward", 0.2f);
        Assert.Equal(1, Sips("jellyfish-bag"));
        stage.Wait(10);
        Assert.Equal(4, Sips("jellyfish-bag"));
        Assert.False(The<Transform>("tube/flow/drops").Object.Active);
        hook = The<WFSocket>("jellyfish-drip/hook");
        Carry("top/mint-jellyfish-bag", hook.WorldPosition - new Vector2(0, 1.4f));
        Assert.Equal("mint-jellyfish-bag", hook.FirstChild!.Name);
        Assert.True(The<Transform>("tube/flow/drops").Object.Active);
        stage.Wait(40);
        Assert.Equal(0, Sips("jellyfish-bag"));
        Assert.EndsWith("/full", The<WFDraggableObject>("jellyfish-bag").Sprites!.MainSprite!.Sprite!.Name);
        Assert.Equal(At("jellyfish-shelf").Y, At("jellyfish-bag").Y, 0.3f);

        static int Sips(string bag) => The<WFDraggableObject>(bag).Object.First<ContentMachine>()!.Find<WholeVariable>("current")!.Value;
    }

    static WFCHospitalMask Air => The<WFCHospitalMask>("air-cloud/air/hose");

    static Vector2 Mask => At("air-cloud/air/rest/air-mask");

    static float Far(WFECharacterController patient) => Vector2.Distance(Mask, patient.socketData.mouth!.WorldPosition);

    [Fact]
    public void ThePatientKeepsWhatIsTheirsAndTheMaskComesHome()
    {
        Open("Ward", 0.2f);
        var home = Mask;
        finger.Drag(Mask, home + new Vector2(2, 1.5f)).Rest(1);
        Assert.Equal(home, Mask);
        var patient = LayDown();
        var outfit = patient.socketData.outfit!.FirstChild!.Name;
        finger.Down(Mask).Rest(0.2f).Move(patient.socketData.mouth!.WorldPosition + new Vector2(0.2f, 0.1f), 0.5f).Rest(0.2f).Up().Rest(0.55f);
        Assert.NotNull(Heard("slot-in"));
        finger.Rest(0.45f);
        Assert.True(Air.isEquiped && Far(patient) < 0.05f);

        // It rises with the bed, and is on the next morning.
        finger.Tap(The<WFClickableObject>("ship-bed/head-end/arrow-up"));
        stage.Wait(1.2f);
        Assert.True(Far(patient) < 0.05f);
        // Whoever is only tapped has not got up.
        finger.Tap(Outfit(patient)).Rest(1.5f);
        Assert.True(Air.isEquiped && Far(patient) < 0.05f);
        Assert.False(The<WFEClickObjectAnimation>("ship-bed/head-end").isInOriginalState);
        Open("Ward", 0.2f);
        patient = Person("boy-with-a-cast");
        Assert.True(Air.isEquiped && Far(patient) < 0.05f);
        Assert.True(The<LineDisplay>("air-cloud/air/hose/line").Object.IsShown);

        // Away and back: into the tray, and onto the floor of another room.
        Go("Lobby");
        TakeOut(patient, new(At("Lobby").X + 7, 0.5f));
        Open("Lobby");
        patient = Person("boy-with-a-cast");
        Assert.Equal(outfit, patient.socketData.outfit!.FirstChild!.Name);
        Assert.Null(patient.Object.FirstBelow<LineDisplay>(inactiveToo: true));
        Go("Ward", 0.2f);
        stage.Wait(1);
        Assert.Equal(home, Mask);
        Assert.False(Air.isEquiped);
        Assert.Equal(0, Bed.Count);
    }

    [Fact]
    public void UnderTheRoseBlanketNobodySeesGlasses()
    {
        Open("Ward", 0.8f);
        var patient = Person("grandpa-in-pyjamas");
        patient.PullOutFromMenu();
        patient.DraggableObject.CurrentSocketParent?.Remove(patient.DraggableObject);
        var glasses = patient.socketData.glasses!.FirstChild!;
        RoseBed.Receive(patient.DraggableObject);
        stage.Wait(1);
        patient.socketData.glasses.Receive(glasses);
        Assert.True(glasses.LocalPositionY > 50);

        // Others take their place: they fall beside the bed.
        var others = Resources.Get<Template>("clothes/round-glasses")!.Copy(RoseBed.WorldPosition.At(0)).First<WFDraggableObject>()!;
        Assert.True(patient.socketData.glasses.Receive(others));
        stage.Wait(2);
        Assert.InRange(Vector2.Distance(glasses.WorldPosition, RoseBed.WorldPosition), 0, 5);

        RoseBed.Remove(patient.DraggableObject);
        Assert.True(others.LocalPositionY < 1);
    }
}
