/*
 * Follows the wire that breaks and takes the light with it, and the ghosts that show up around the
 * house. A cut is over in two steps: tapping the wire mends it, and the main switch then brings
 * the lamps back. AssertDark and Mend check one step each and are chained, with AssertDark leaving
 * the view at the fuse box, where Mend can reach the wire. Wire and Ghost are looked up on each
 * use, so they hold good after another Open.
 */
using Wrenfold.Custom.Grandparents;

namespace Wrenfold.Tests;

public sealed class PowerCutTests() : InPlace("grandparents")
{
    static WFCGrandparentsBreakingWire Wire => The<WFCGrandparentsBreakingWire>("power/wire");
    /// <summary>
    /// A lamp counts when its switch is on, its light object is active and its dusk is not, so a
    /// half-switched lamp is left out.
    /// </summary>
    static int Burning => Scenes.All<WFCGrandparentsLightSwitch>().Count(static one => one.isOn && one.lightObject!.Active && !one.dusk!.Active);
    static SceneObject Ghost => The<Transform>("power/glad-spook").Object;

    void Tap(Vector2 place, float wait = 0.5f)
    {
        finger.Tap(place);
        stage.Wait(wait);
    }

    void TapMainSwitch() => Tap(At("fusebox") + new Vector2(0, 0.7f));

    void TapLight() => Tap(At("Parlour/things/room-light/switch") + new Vector2(0, 0.3f));

    void AssertDark()
    {
        Assert.Equal((true, true, false, 0), (Wire.isBroken, Wire.powerOff!.Active, Wire.powerOn!.Active, Burning));
        Assert.True(Wire.HasCalls(nameof(WFCGrandparentsBreakingWire.ElectroZapParticleSound)));
        // With the power gone, neither the lamp's own switch nor the main switch may light
        // anything. The last Go ends at position 1, and the taps on wire and main switch that
        // follow in the tests rely on that.
        Go("Parlour", 0.3f);
        TapLight();
        Go("Parlour", 1);
        TapMainSwitch();
        Assert.Equal(0, Burning);
    }

    void Mend()
    {
        finger.Tap(Wire.clickable!);
        stage.Wait(0.5f);
        // Mending brings the power back but no lamp: Burning stays 0 until the main switch is
        // tapped.
        Assert.Equal((false, false, true, 0), (Wire.isBroken, Wire.powerOff!.Active, Wire.powerOn!.Active, Burning));
        Assert.False(Wire.HasCalls(nameof(WFCGrandparentsBreakingWire.ElectroZapParticleSound)));
        Assert.False(Wire.sparksParticle!.particleSys!.IsEmitting);
    }

    [Fact]
    public void APowerCutLastsUntilTheWireIsMendedAlsoTheNextDay()
    {
        Open("Parlour", 1);
        Assert.Equal(3, Burning);
        // Here the wire breaks by itself once its time is up, whereas the ghost test breaks it by
        // a call.
        stage.Wait(Wire.minTimeBreak);
        AssertDark();

        Open("Parlour", 1);
        stage.Wait(0.5f);
        AssertDark();
        // With both limits at 15 the next break can't be drawn at random. It is set before Mend,
        // so that it holds for the countdown that follows the repair.
        Wire.minTimeBreak = Wire.maxTimeBreak = 15;
        Mend();
        TapMainSwitch();
        Assert.Equal(3, Burning);
        Go("Parlour", 0.3f);
        TapLight();
        // One tap on a working lamp's switch takes the count from 3 to 2, which shows that the
        // switch obeys again.
        Assert.Equal(2, Burning);

        // The next one comes the same day, and also after a night.
        stage.Wait(15);
        AssertDark();
        Mend();
        Open("Parlour", 1);
        Assert.Equal((false, true), (Wire.isBroken, Wire.powerOn!.Active));
        TapMainSwitch();
        Assert.Equal(3, Burning);
        stage.Wait(Wire.minTimeBreak);
        AssertDark();
    }

    [Fact]
    public void TheGhostFloatsUntilItIsTouchedOrItsTimeIsOver()
    {
        Open("Parlour", 1);
        // The resting place, kept to prove that the ghost returns to it exactly, however its
        // flight ends.
        var home = Ghost.Transform.LocalPosition;
        for (var touched = 0; touched < 2; touched++)
        {
            Wire.BreakTheWire();
            Mend();
            Assert.True(Ghost.Active);
            stage.Wait(1);
            Assert.NotEqual(home.Y, Ghost.Transform.LocalPosition.Y, 0.01f);
            // In the first round the ghost is left alone until its time runs out: 0.5 in Mend, 1
            // and 8.8 make 10.3. In the second it is tapped wherever it floats just then.
            if (touched == 0) stage.Wait(8.8f);
            else Tap(Ghost.Transform.Position.Flat(), 0.1f);
            Assert.Equal((false, true), (Ghost.Active, The<Transform>("power/goodbye").Object.Active));
            // The child may have gone on by then.
            Assert.True(ComesFromItsPlace("giggle"));
            Assert.Equal(home, Ghost.Transform.LocalPosition);
            // The goodbye has to be gone again before the next round checks that it appears.
            stage.Wait(1.5f);
            Assert.False(The<Transform>("power/goodbye").Object.Active);
        }

        // Closed while it floats, it has gone home.
        Wire.BreakTheWire();
        Mend();
        Open("Parlour", 1);
        Assert.Equal((false, home), (Ghost.Active, Ghost.Transform.LocalPosition));
    }

    [Fact]
    public void ThePeepingGhostFliesOnceAndRests()
    {
        Open("BedRoom", 1);
        var ghost = The<WFCGrandparentsGhost>("peeping-spook/peeper");
        var head = ghost.WorldPosition + new Vector2(0.8f, 0);
        for (var day = 0; day < 2; day++)
        {
            Tap(head);
            Assert.Equal((true, true), (ghost.cooldown, ghost.ghostAnim!.Active));
            // It flies on when the child has gone, and is not heard elsewhere.
            Assert.True(ComesFromItsPlace("giggle"));
            // A tap during the flight must neither restart nor prolong it. From the first tap to
            // the last check 0.5 + disableTime + (cooldownSec - disableTime) pass, just 0.5 more
            // than the cooldown.
            Tap(head, ghost.disableTime);
            Assert.Equal((true, false), (ghost.cooldown, ghost.ghostAnim!.Active));
            stage.Wait(ghost.cooldownSec - ghost.disableTime);
            Assert.False(ghost.cooldown);
            // Starts another flight for the night to cut off; afterwards both flags must be clear,
            // so the second round can begin with a tap.
            Tap(head);
            Open("BedRoom", 1);
            ghost = The<WFCGrandparentsGhost>("peeping-spook/peeper");
            Assert.Equal((false, false), (ghost.cooldown, ghost.ghostAnim!.Active));
        }
    }

    [Fact]
    public void TheEyesGoOnTheirWholeWayWheneverSomebodyComes()
    {
        Open("BedRoom", 0.3f);
        static float Place() => The<Transform>("darkeyes/pair").LocalPosition.X;
        stage.Wait(3);
        for (var visit = 0; visit < 2; visit++)
        {
            Go("OldBath");
            // While the child is in another room the eyes stand still, compared over 2 seconds.
            var still = Place();
            stage.Wait(2);
            Assert.Equal(still, Place(), 0.001f);
            Go("BedRoom", 0.3f);
            // The start values lie at the opposite ends, so the first sample between -9 and 0
            // replaces both. 25 samples, 0.5 apart, cover 12.5 seconds of the way.
            var (least, most) = (0f, -9f);
            for (var i = 0; i < 25; i++)
            {
                stage.Wait(0.5f);
                (least, most) = (MathF.Min(least, Place()), MathF.Max(most, Place()));
            }
            Assert.True(least < -1.9f && most > -0.3f, $"{least} {most}");
        }
    }
}
