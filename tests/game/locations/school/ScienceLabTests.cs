/*
 * Tries out the experiments of the science lab: vials over a flame, a volcano, a spark coil, a
 * robot, a pendulum, a grow lamp and a dancing skeleton. Tests carry or tap something, let stage
 * time pass and read what is shown, playing or held. Several repeat this over two or three days
 * and leave the last experiment of a day unfinished, so that the next opening has to cope with it.
 * After an opening, things are looked up again by path.
 */
namespace Wrenfold.Tests;

/// <summary>What bubbles, crackles and erupts, on three days, each of which ends in the middle of it.</summary>
public sealed class ScienceLabTests() : InPlace("school")
{
    /// <summary>
    /// Spares the tests the room's name. The inner call has two arguments, so it goes to the
    /// inherited Open and not back to this one.
    /// </summary>
    void Open(float share) => Open("ScienceLab", share);

    [Fact]
    public void AVialBubblesOverTheFlameAndShowsWhatItCan()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open(0);
            // Only vials fit, and a cold bowl does nothing.
            if (day == 1)
            {
                Carry("lava-bottle", At("alchemy/mouth"));
                // A count of 0 shows that the bottle was refused, so the mouth is free for the
                // vial.
                Assert.Equal(0, The<WFSocket>("alchemy/mouth").Count);
                Carry("vial-violet", At("alchemy/mouth"));
                stage.Wait(1);
                Assert.False(Shows("alchemy/bubbling"));
                Assert.Equal(1, The<WFSocket>("alchemy/mouth").Count);
                finger.Tap(The<WFClickableObject>("alchemy/burner"));
                Assert.True(The<WFEInstantiateParticleSystem>("alchemy/burner/flame").particleSys!.IsPlaying);
            }
            // From here on the days run alike: vial and flame are still in place from the day
            // before. Bubbling is seen after 1 second, broken glass after 4.5, and after 8.7 the
            // glass is gone.
            stage.Wait(1);
            Assert.True(Shows("alchemy/bubbling"));
            stage.Wait(3.5f);
            Assert.False(Shows("alchemy/bubbling"));
            Assert.True(Shows("alchemy/broken-glass"));
            stage.Wait(4.2f);
            Assert.False(Shows("alchemy/broken-glass"));
            // Two taps put the flame out and light it again, which starts the bubbling anew. The
            // day then ends in the middle of it.
            finger.Tap(The<WFClickableObject>("alchemy/burner")).Rest(0.2f).Tap(The<WFClickableObject>("alchemy/burner"));
            stage.Wait(1);
            Assert.True(Shows("alchemy/bubbling"));
        }
        // Taken out in time it has done nothing.
        Carry("vial-violet", At("vial-rack") + new Vector2(0, 0.6f));
        // Five seconds are longer than the 4.5 after which the glass was broken above, so a vial
        // that had gone on bubbling would have been found out.
        stage.Wait(5);
        Assert.False(Shows("alchemy/broken-glass"));
        Carry("vial-sun", At("alchemy/mouth"));
        stage.Wait(5);
        Assert.True(Shows("rainbow"));
    }

    [Fact]
    public void VialsThatMadeRoomLieSideBySide()
    {
        Open(0);
        // Each vial carried to the mouth drives out the one before. The last, vial-lime, stays
        // there, so only the other three are compared.
        foreach (var vial in new[] { "vial-red", "vial-orange", "vial-sun", "vial-lime" })
        {
            Carry(vial, At("alchemy/mouth"));
            stage.Wait(2);
        }
        // Sorted, so it does not matter which vial lies where. Places 1.0, 1.3 and 1.6 pass; 1.0,
        // 1.2 and 1.6 fail, since the first two are only 0.2 apart.
        var places = new[] { At("vial-red").X, At("vial-orange").X, At("vial-sun").X }.Order().ToArray();
        Assert.True(places[1] - places[0] > 0.25f && places[2] - places[1] > 0.25f, string.Join(' ', places));
    }

    [Fact]
    public void TheBottleWakesTheVolcanoAgainAndAgain()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open(0.25f);
            for (var time = 1; time <= 2; time++)
            {
                Assert.True(Shows("school-volcano/asleep"));
                Carry("lava-bottle", At("crater"));
                stage.Wait(1.5f);
                Assert.True(Shows("school-volcano/erupts"));
                Assert.True(The<WFEInstantiateParticleSystem>("school-volcano/burst").particleSys!.IsPlaying);
                Assert.Equal(0, Thing("lava-bottle").LocalRotation);
                // The first time, 11 more seconds let the volcano fall asleep again. The second
                // time there is no such wait, so the day ends during the eruption and the next one
                // must still begin with a sleeping volcano.
                if (time == 1) stage.Wait(11);
                // Takes the bottle away from the crater, so that the next round brings it there
                // afresh.
                Carry("lava-bottle", At("school-volcano") + new Vector2(2, -1));
            }
        }
    }

    [Theory, InlineData(-1), InlineData(1)]
    public void ABottleTipsOverTheCraterFromWhicheverSideItComes(int side)
    {
        Open(0.25f);
        var bottle = Thing("lava-bottle");
        var crater = At("crater");
        // The bottle is first led 3 to one side at the crater's height and then straight in, so
        // that it arrives from that side wherever it stood before.
        finger.Down(MiddleOf(bottle)).Rest(0.3f).Move(crater + new Vector2(3 * side, 0)).Move(crater, 1).Rest(0.5f);
        // The same 80 is expected from left and right, not -80 for one of them. At 1.5 from the
        // crater it stands upright again, though still held.
        Assert.Equal(80, bottle.LocalRotation);
        finger.Move(crater + new Vector2(1.5f * side, 0)).Rest(0.2f);
        Assert.Equal(0, bottle.LocalRotation);
    }

    [Fact]
    public void TheCoilRaisesAllHairThatNoHatHolds()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open(0.3f);
            finger.Down(The<WFClickableObject>("coil")).Rest(0.5f);
            Assert.True(Shows("pupil-with-plaits/look/figure/head/hair-1"));
            // Day 1 ends with the coil still pressed. Day 2 must raise the hair again, and only
            // there is the finger lifted to see that the hair goes away.
            if (day == 1) continue;
            finger.Up();
            Assert.False(The<Transform>("coil/hairs/hair-1").Object.IsShown);
        }
    }

    [Theory, InlineData("school-cook", false), InlineData("teacher", true)]
    public void AHeadscarfStaysAsItIsBesideTheCoil(string name, bool rises)
    {
        Open(0.3f);
        var person = Person(name);
        BringIn(person, At("coil") + new Vector2(2, -1));
        finger.Down(The<WFClickableObject>("coil")).Rest(0.5f);
        // The coil's hairs hang within the person whose hair they raise, so being inside that
        // person tells whether they were used. The teacher, put in the same spot, shows that the
        // cook is spared for her own sake and not for the distance.
        Assert.Equal(rises, The<WFCSchoolSparkCoil>("coil").hairs.Exists(hair => hair.Transform.IsWithin(person.Transform)));
    }

    [Fact]
    public void TheRobotTakesHeadsAndHandsAndNothingElse()
    {
        Open(0.8f);
        var (left, right, neck) = (The<WFSocket>("grip-left"), The<WFSocket>("grip-right"), The<WFSocket>("neck"));
        // The arm is laid aside first, so that the magnet is tried on an empty grip and a count of
        // 0 means it was turned down.
        Carry("arm-glove", left.WorldPosition + new Vector2(-1.5f, -2.5f));
        Carry("magnet", left.WorldPosition);
        Assert.Equal(0, left.Count);
        Carry("arm-glove", left.WorldPosition);
        // In the left grip the arm is mirrored by a scale of -1. That must outlast the night, and
        // go back to 1 once the arm is taken off.
        Assert.Equal(-1, left.FirstChild!.Scale.X);
        Carry("cube-head", neck.WorldPosition + new Vector2(0.5f, -3.5f));
        Carry("ball-head-171_others", neck.WorldPosition);
        stage.Wait(1);
        Open(0.8f);
        stage.Wait(0.5f);
        Assert.Equal(-1, The<WFDraggableObject>("arm-glove").Scale.X);
        Assert.True(The<WFEInstantiateParticleSystem>("robot/sparkles").particleSys!.IsPlaying);
        Carry("arm-glove", The<WFSocket>("grip-left").WorldPosition + new Vector2(-1.5f, -2.5f));
        Assert.Equal(1, The<WFDraggableObject>("arm-glove").Scale.X);
        Carry("ball-head-171_others", The<WFSocket>("neck").WorldPosition + new Vector2(0.5f, -3.5f));
        // With arm and head both removed, two seconds are left for the sparkles to die down.
        stage.Wait(2);
        Assert.False(The<WFEInstantiateParticleSystem>("robot/sparkles").particleSys!.IsPlaying);
    }

    [Fact]
    public void BallSwingsAndLampShines()
    {
        Open(0.55f);
        Carry("magnet", At("cup-left"));
        var ball = The<Transform>("pendulum/ball");
        stage.Wait(0.7f);
        var (least, most) = (0f, 0f);
        for (var i = 0; i < 30; i++)
        {
            stage.Frames(1);
            // Brings the angle into -180 to 180, so that a swing to the other side counts as
            // negative: 325 becomes -35, while 35 stays 35.
            var angle = MathF.IEEERemainder(ball.LocalAngles.Z, 360);
            (least, most) = (MathF.Min(least, angle), MathF.Max(most, angle));
        }
        Assert.InRange(least, -40, -30);
        Assert.InRange(most, 30, 40);
        // Taking the magnet away must bring the ball to hang straight, within one degree.
        Carry("magnet", At("pendulum") + new Vector2(0, -2.5f));
        Assert.Equal(0, ball.LocalAngles.Z, 1f);

        var bed = The<BoxCollider>("lab-pot/bed/earth");
        // The earth cannot be used until the lamp is lit. The lamp stays on overnight, so the
        // collider has to be enabled the next day without a tap.
        Assert.False(bed.Enabled);
        finger.Tap(At("grow-lamp/bulb"));
        Assert.True(bed.Enabled);
        Open(0.55f);
        stage.Wait(0.5f);
        Assert.True(The<BoxCollider>("lab-pot/bed/earth").Enabled);

        // Nobody has to dig first.
        Carry("sow-sunflowers", At("lab-pot/bed/earth") + new Vector2(0, 0.4f));
        stage.Wait(6);
        Assert.True(The<WFESeedHole>("lab-pot/bed/earth").hasPlant);
    }

    [Fact]
    public void SeedsThatWereLetGoAtThePotCanBeTakenAgainWhileTheLampShines()
    {
        Open(0.55f);
        // The seeds are let go while the lamp is still dark and only then is it lit, so they
        // already lie at the pot when the earth comes to life.
        Carry("sow-sunflowers", At("lab-pot/bed/earth") + new Vector2(0, 0.2f));
        finger.Tap(At("grow-lamp/bulb")).Rest(0.5f);
        var floor = At("lab-table-teal") + new Vector2(-2, -1);
        Carry("sow-sunflowers", floor);
        // Within 0.5 of the goal they have followed the finger; seeds held back by the pot would
        // be farther off.
        Assert.InRange(Vector2.Distance(floor, At("sow-sunflowers")), 0, 0.5f);
    }

    [Fact]
    public void TheSkeletonDancesEveryTime()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open(1);
            for (var time = 1; time <= 3; time++)
            {
                Assert.True(The<SpriteDisplay>("rattler").Enabled);
                finger.Tap(The<WFClickableObject>("rattler"));
                Assert.False(The<SpriteDisplay>("rattler").Enabled);
                // There is no wait after the third tap, so the day ends in mid-dance. The next
                // morning the resting figure must be visible again, which the first check of the
                // loop asks.
                if (time < 3) stage.Wait(3.5f);
            }
        }
    }
}
