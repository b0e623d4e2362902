/*
 * Tries out the parlour's portrait and safe, fireplace, radio, clocks and small things by touching
 * them as a player would, or by calling their components where the finger would add nothing. Tests
 * begin with Open, whose number picks the part of the room in view, and many call it again to see
 * what a night keeps and what it resets. Shows reports whether a named part is visible, and Heard
 * looks for a sound, so those checks must come at the right moment after a tap.
 */
using Wrenfold.Custom.Grandparents;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

public sealed class ParlourTests() : InPlace("grandparents")
{
    void Tap(Vector2 at) => finger.Tap(at).Rest(0.5f);

    [Fact]
    public void TwoKeysAndADoorLeadToTheTreasure()
    {
        Open("Parlour", 0.3f);
        var picture = At("portrait") + new Vector2(0, 1.05f);
        // A point 1.15 to the left of the portrait, where the open safe door and the portrait that
        // was moved aside both take taps.
        var aside = At("portrait") + new Vector2(-1.15f, 1);
        // Four taps on one point walk through the stages: after the second the keys show, after
        // the third they are gone, after the fourth the safe stands open.
        Tap(picture);
        Tap(picture);
        Assert.True(Shows("portrait/keys"));
        Tap(picture);
        Assert.False(Shows("portrait/keys"));
        Tap(picture);
        Assert.True(Shows("safe-door/open"));
        Open("Parlour", 0.3f);
        // The safe has stayed open over the night, so the crown can be dragged out straight away.
        Carry("portrait/upper/crown", new(189, 0.7f));
        Assert.Equal(0, The<WFSocket>("portrait/upper").Count);
        // The open door takes the tap that would bring back the portrait.
        Tap(aside);
        Assert.True(Shows("picture/aside"));
        Assert.True(Shows("portrait/keys"));
        // With the door shut by the tap before, the same point now reaches the portrait and
        // straightens it.
        Tap(aside);
        Assert.True(Shows("picture/straight"));
    }

    /// <summary>Its paws are places too, and come before that for the log.</summary>
    [Fact]
    public void ALogLightsTheFireAlsoWithTheCatOfYesterdayOnItsMantel()
    {
        Open("Parlour", 0.3f);
        // Confirms the setup: the cat must sit somewhere below the fireplace, or the rest would
        // prove nothing about its paws.
        Assert.True(The<Creature>("cat").Object.FirstAbove<WFCGrandparentsFirePlace>() != null);
        Open("Parlour", 0.3f);
        // Handing the log over directly tests the socket's own choice of place; Receive returns
        // false if it refuses.
        Assert.True(The<WFSocket>("FirePlace_Socket").Receive(The<WFDraggableObject>("pile/log")));
        stage.Wait(1);
        Assert.True(The<WFEFire>("hearth/fire").fireHealth > 0);
    }

    [Fact]
    public void AFireThatWentOutBurnsAsHighAsBefore()
    {
        Open("Parlour", 0.3f);
        var fire = The<WFEFire>("hearth/fire");
        fire.FireUp();
        stage.Wait(3);
        var flames = Speeds();
        // Without a flame that rises, the comparison at the end could pass on speeds that are zero
        // both times.
        Assert.Contains(flames, static speed => speed.Y > 0);
        fire.StopFire(0.2f);
        stage.Wait(5);
        Assert.Equal(0, fire.fireHealth);
        fire.FireUp();
        stage.Wait(3);
        // Dying down may lower the start speeds, so they must be back at exactly the former values
        // after relighting.
        Assert.Equal(flames, Speeds());

        Vector2[] Speeds() => [.. fire.Object.AllBelow<ParticleEffect>().Select(static effect => effect.StartSpeed)];
    }

    [Fact]
    public void NothingIsLostBehindTheAlarmClock()
    {
        Open("Parlour", 0.9f);
        var slippers = Thing("slippers");
        Carry(slippers, At("ringing-clock") + new Vector2(0, 0.4f));
        // Between 0 and 2 the slippers have come to rest at a height where a finger can find them
        // again.
        Assert.InRange(slippers.WorldPositionY, 0, 2);
    }

    /// <summary>They stand on the counter, and are drawn as if they stood on the floor: behind all that is there.</summary>
    [Fact]
    public void CandlesThatNoFingerReachesBehindThePlayerComeForward()
    {
        Open("Parlour", 0.6f);
        var (candles, player) = (The<WFDraggableObject>("candles"), The<WFClickableObject>("cassette-player"));
        // Puts the candles behind the player by position, as a finger might not manage, and lets
        // them drop from there.
        candles.WorldPosition = player.WorldPosition + new Vector2(-0.2f, 0.5f);
        candles.BeginDrop();
        stage.Wait(1.5f);
        var floor = The<WFPlacementCollider>("Parlour/things/Ground/line");
        // Once the drop is over, parent and placement are both set to the floor, so that
        // UpdateOrdering sorts the candles among the floor's things.
        WFUtilities.SetParent(candles.Object, floor.Object);
        candles.CurrentPlacementParent = floor;
        floor.UpdateOrdering();
        stage.Wait(3);
        // Asks what a touch at the middle of the candles would take: it must be the candles and
        // not the player.
        Assert.Same(candles, Cameras.GetObjectAtPosition(MiddleOf(candles)));
    }

    [Fact]
    public void TheSafeBeepsWhenItOpensHoweverLongAFingerStays()
    {
        Open("Parlour", 0.3f);
        var picture = At("portrait") + new Vector2(0, 1.05f);
        // Three taps bring the portrait to the stage from which the next touch opens the safe.
        for (var tap = 0; tap < 3; tap++) Tap(picture);
        finger.Rest(1);
        Assert.Null(Heard("beep"));
        // The finger stays down during the check, so the beep has to come from the touch and not
        // from lifting the finger.
        finger.Down(picture).Rest(0.15f);
        Assert.NotNull(Heard("beep"));
        finger.Up().Rest(1);
        finger.Down(At("portrait") + new Vector2(-1.15f, 1)).Rest(0.15f).Up().Rest(0.05f);
        Assert.True(Shows("safe-door/shut"));
        // Shutting the door is silent, and the rest of 1 before it keeps the opening beep from
        // being heard here.
        Assert.Null(Heard("beep"));
    }

    [Fact]
    public void AJewelIsTakenFromTheOpenBoxAndNotFromTheShutOne()
    {
        Open("Parlour", 0.3f);
        // The numbers are the rings left after each drag. The first drag meets a shut lid, which
        // opens while the ring stays, giving 1; the second takes the ring out, giving 0.
        foreach (var inside in new[] { 1, 0 })
        {
            Carry("jewelbox/tray/ring", new(189, 0.7f));
            Assert.Equal(inside, The<WFSocket>("jewelbox/tray").Count);
            Assert.True(Shows("jewelbox/lid/opened"));
        }
    }

    [Fact]
    public void TheRadioWalksAlongItsLampsAndIsOffBeyondThem()
    {
        Open("Parlour", 0.55f);
        var (left, right) = (At("wireless") + new Vector2(-0.2f, 0.4f), At("wireless") + new Vector2(0.75f, 0.4f));
        var lamps = "";
        for (var press = 0; press < 7; press++)
        {
            finger.Tap(left).Rest(0.2f);
            lamps += Lit();
        }
        // From off, the left button enters at lamp 6 and steps down to 1, and the seventh press
        // goes past the end to off. The right button then enters at 1.
        Assert.Equal("654321-", lamps);
        finger.Tap(right).Rest(0.2f);
        Assert.Equal("1", Lit());
        Open("Parlour", 0.55f);
        Assert.Equal("-", Lit());
        finger.Tap(left).Rest(0.2f);
        Assert.Equal("6", Lit());

        static string Lit()
        {
            for (var lamp = 1; lamp <= 6; lamp++)
                if (The<SpriteDisplay>($"wireless/lamp-{lamp}/lit").Enabled) return $"{lamp}";
            return "-";
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheCuckooComesFourTimesForEachTap(bool closedMeanwhile)
    {
        Open("Parlour", 0.75f);
        for (var day = 0; day < 2; day++)
        {
            // Declared inside the loop, so a handler left on the cuckoo from the first round
            // counts into its own variable and not into this one.
            var calls = 0;
            The<WFEObjectAnimation>("cuckoo").onEndAnimReached += _ => calls++;
            var clock = At("cuckoo") + new Vector2(0, 0.6f);
            finger.Tap(clock).Rest(1);
            if (closedMeanwhile)
            {
                Open("Parlour", 0.75f);
                Assert.True(Shows("cuckoo/inside"));
                continue;
            }
            // The second tap comes while the cuckoo is still calling and must not add a series:
            // the total is 4, not 8.
            finger.Tap(clock).Rest(10);
            Assert.Equal(4, calls);
            Assert.True(Shows("cuckoo/inside"));
        }
    }

    [Fact]
    public void APendulumSwingsOutAndStandsUprightInTheMorning()
    {
        Open("Parlour", 0.7f);
        var clock = At("grandclock") + new Vector2(0, 2);
        var pendulum = The<Transform>("grandclock/pendulum");
        finger.Tap(clock).Rest(0.3f);
        Assert.NotEqual(0, pendulum.LocalAngles.Z);
        stage.Wait(9);
        Assert.Equal(0, pendulum.LocalAngles.Z);
        // Sets it swinging again so that the night falls in the middle of a swing; the pendulum is
        // then looked up anew.
        finger.Tap(clock).Rest(0.3f);
        Open("Parlour", 0.7f);
        Assert.Equal(0, The<Transform>("grandclock/pendulum").LocalAngles.Z);
        finger.Tap(clock).Rest(0.3f);
        Assert.NotEqual(0, The<Transform>("grandclock/pendulum").LocalAngles.Z);
    }

    /// <summary>It dies down so slowly that nobody would see it begin.</summary>
    [Fact]
    public void ABurningFireAnswersToo()
    {
        Open("Parlour");
        Tap(At("hearth") + new Vector2(0, 0.8f));
        stage.Wait(3);
        finger.Tap(At("hearth") + new Vector2(0, 0.8f));
        // Checked straight after the second tap, with no rest, because the sound is the answer and
        // the flames hardly change yet.
        Assert.NotNull(Heard("flare"));
    }

    [Fact]
    public void TheFireIsAsItWasLeft()
    {
        Open("Parlour", 0);
        Assert.Equal(0, Health());
        Tap(At("hearth") + new Vector2(0, 0.8f));
        // The second round meets a fire that has burnt since the day before without a new tap, and
        // it must still be at full health.
        for (var day = 0; day < 2; day++)
        {
            stage.Wait(2);
            Assert.Equal(1, Health(), 0.01f);
            Open("Parlour", 0);
        }
        // The same tap that lit the fire puts it out, and 25 seconds give it time to reach exactly
        // 0.
        finger.Tap(At("hearth") + new Vector2(0, 0.8f)).Rest(25);
        Assert.Equal(0, Health());

        static float Health() => The<WFEFire>("hearth/fire").fireHealth;
    }
}
