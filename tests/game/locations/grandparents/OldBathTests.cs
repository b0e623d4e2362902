/*
 * Checks the old bathroom: throne, potty, boiler, scale and fan. Things and persons are dropped on
 * sockets, whose Count tells whether they were accepted, while the boiler and the fan are worked
 * by taps. The boiler and fan tests also reopen the room to see that the state is kept and that
 * the next tap carries on from it.
 */
using Wrenfold.Custom.Grandparents;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

public sealed class OldBathTests() : InPlace("grandparents")
{
    static int Sockets(string name) => The<WFSocket>("throne/" + name).Count;

    /// <summary>
    /// The point lies to the left of and above the lid's own position, and the same tap both opens
    /// and shuts it.
    /// </summary>
    void TapLid() => finger.Tap(At("throne/lid") + new Vector2(-0.45f, 0.55f)).Rest(0.6f);

    [Fact]
    public void TheBrushAndASitterTakeTurnsAndTheLidThrowsThemOut()
    {
        Open("OldBath", 0.3f);
        var bowl = At("throne/brush-place");
        Carry("brush-pot/pot/toiletbrush", bowl);
        // The lid is still down at first, so the brush is refused until it has been tapped open.
        Assert.Equal(0, Sockets("brush-place"));
        TapLid();
        Carry(The<WFDraggableObject>("toiletbrush"), bowl);
        Assert.Equal(1, Sockets("brush-place"));
        BringIn(Person("nan"), At("throne/seat"));
        Assert.Equal(0, Sockets("seat"));
        Carry(Person("nan"), new(304, 0.6f));
        // Shutting the lid throws the brush out, and the second tap opens it again; without that
        // tap nan would have no free seat.
        TapLid();
        Assert.Equal(0, Sockets("brush-place"));
        TapLid();
        Carry(Person("nan"), At("throne/seat"));
        Assert.Equal(1, Sockets("seat"));
    }

    [Fact]
    public void ThePottyAnswersAlsoWhoeverSitsOnIt()
    {
        Open("OldBath", 1);
        BringIn(Person("nan"), At("potty/seat"));
        Assert.Equal(1, The<WFSocket>("potty/seat").Count);
        finger.Tap(At("potty") + new Vector2(0.5f, 0.15f));
        Assert.NotNull(Heard("lid"));
    }

    [Fact]
    public void TheBoilerGoesThroughItsMoodsAndKeepsThemOvernight()
    {
        Open("OldBath", 0);
        var moods = "";
        for (var press = 0; press < 5; press++)
        {
            moods += Mood();
            Press("red");
        }
        // The mood is read before each press, so these are the moods after 0 to 4 presses. The
        // fifth press changes nothing more, as curr ends at 4. Two blue presses later lead from 4
        // to 2, which is mild again.
        Assert.Equal("cold cold mild hot hot ", moods);
        Assert.Equal(4, The<WFCGrandparentsBoiler>("boiler").curr);
        var arrow = At("boiler/arrow");
        Open("OldBath", 0);
        Assert.Equal(("hot ", arrow), (Mood(), At("boiler/arrow")));
        Press("blue");
        Press("blue");
        Assert.Equal("mild ", Mood());

        void Press(string lever) => finger.Tap(At("boiler/lever-" + lever)).Rest(0.3f);

        // Hot is asked first, then frost; mild is what remains when neither shows.
        static string Mood() => The<Transform>("tank/hot").Object.Active ? "hot " : The<AnimatorComponent>("tank/frost").IsIn("Freeze") ? "cold " : "mild ";
    }

    [Fact]
    public void TheScaleWeighsADuckAndWhoeverStandsOnIt()
    {
        Open("OldBath", 0.9f);
        var dial = The<Transform>("scale/pointer");
        var plate = The<WFSocket>("scale/plate").WorldPosition + new Vector2(0, 0.2f);
        Carry("duck", plate);
        Assert.NotEqual(0, dial.LocalAngles.Z);
        Carry("duck", plate - new Vector2(2, 0.8f));
        Assert.Equal(0, dial.LocalAngles.Z);
        Carry("duck", plate);
        BringIn(Person("nan"), plate);
        // The duck and nan are dropped at the same point but land in different sockets, so both
        // weigh at once. When nan leaves, the dial must still show the duck.
        Assert.Equal((1, 1), (The<WFSocket>("scale/small-plate").Count, The<WFSocket>("scale/plate").Count));
        Carry(Person("nan"), plate - new Vector2(2, 0.8f));
        Assert.NotEqual(0, dial.LocalAngles.Z);
        Carry("duck", plate - new Vector2(2, 0.8f));
        Assert.Equal(0, dial.LocalAngles.Z);
    }

    [Fact]
    public void AFanLeftOnStopsAtTheFirstTapOfTheNextDay()
    {
        Open("OldBath", 1);
        var button = At("fan") + new Vector2(0, 1);
        finger.Tap(button).Rest(0.5f);
        Assert.True(The<WFEObjectAnimation>("fan/blades").isPlaying);
        Open("OldBath", 1);
        Assert.True(The<WFEObjectAnimation>("fan/blades").isPlaying);
        // The blades already turn after the reopening, so the first tap has to stop them. If the
        // button had forgotten that it was on, this tap would start them once more.
        finger.Tap(button).Rest(0.5f);
        Assert.False(The<WFEObjectAnimation>("fan/blades").isPlaying);
        finger.Tap(button).Rest(0.5f);
        Assert.True(The<WFEObjectAnimation>("fan/blades").isPlaying);
    }
}
