/*
 * Switches the old television with taps and reads its state from two things: which channel
 * animation is active below it, and how opaque the snow over it is. A press starts a search under
 * full snow, then a channel appears, with as much snow left as the aerial's angle gives. The tests
 * follow that cycle through its end, through a night and through a power cut.
 */
using Wrenfold.Custom.Grandparents;

namespace Wrenfold.Tests;

public sealed class OldTellyTests() : InPlace("grandparents")
{
    static WFCGrandparentsTVChannel Telly => The<WFCGrandparentsTVChannel>("oldtelly/channels");

    /// <summary>
    /// Joins the names of the active animations directly below the channels object. Off or
    /// searching gives an empty string, and two channels at once would give two names and fail the
    /// comparison.
    /// </summary>
    static string Shown => string.Join(' ', Scenes.All<AnimatorComponent>().Where(one => one.Object.Parent == Telly.Object).Select(one => one.Name));

    static float Snow => The<SpriteDisplay>("oldtelly/snow").Color.A;

    /// <summary>
    /// The default wait outlasts a search; the first test splits the same 2.3 into 1 and 1.3 to
    /// look in the middle.
    /// </summary>
    void Press(float wait = 2.3f) => finger.Tap(Telly).Rest(wait);

    [Fact]
    public void EachPressLooksForTheNextChannelAndTheLastOneTurnsItOff()
    {
        Open("Parlour", 0.45f);
        Press(1);
        Assert.Equal(("", 1), (Shown, Snow));
        stage.Wait(1.3f);
        Assert.Equal("hen", Shown);
        // Two quick presses skip a channel.
        Press(0.5f);
        Press();
        Assert.Equal("cat", Shown);
        Press();
        Assert.Equal(("", 0), (Shown, Snow));
        Press();
        Assert.Equal("hen", Shown);
    }

    [Fact]
    public void AnAerialThatStandsUprightClearsThePicture()
    {
        Open("Parlour", 0.45f);
        Press();
        var aerial = At("oldtelly/aerial");
        Assert.InRange(Snow, 0.5f, 0.8f);
        finger.Drag(aerial + new Vector2(-0.7f, 0.85f), aerial + new Vector2(0, 1.2f));
        Assert.Equal(0, Snow, 0.05f);
        finger.Drag(aerial + new Vector2(0, 0.8f), aerial + new Vector2(1.4f, 0.1f));
        Assert.Equal(1, Snow);
        // Turned while it looks for a channel, it counts in the end.
        Press(0.5f);
        finger.Drag(aerial + new Vector2(0.7f, 0.45f), aerial + new Vector2(0, 1.2f));
        Assert.Equal(1, Snow);
        stage.Wait(2);
        Assert.Equal(0, Snow, 0.05f);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(3)]
    public void AfterANightItIsOffAndBeginsAnew(float before)
    {
        Open("Parlour", 0.45f);
        Press(before);
        Open("Parlour", 0.45f);
        Assert.Equal(("", 0), (Shown, Snow));
        Press();
        Assert.Equal("hen", Shown);
    }

    [Fact]
    public void APowerCutTurnsOffWhateverHasAPlug()
    {
        Open("OldBath", 1);
        finger.Tap(At("fan") + new Vector2(0, 1)).Rest(0.5f);
        // Go changes rooms within the same visit, so the fan keeps running; Open would begin a new
        // day.
        Go("Parlour", 0.45f);
        Press();
        finger.Tap(At("wireless") + new Vector2(-0.2f, 0.4f)).Rest(0.3f);
        Assert.True(Telly.hasBeenClicked && The<WFCGrandparentsRadioController>("wireless").hasBeenClicked && The<WFCGrandparentsVentilator>("fan").isOn);
        Scenes.All<WFCGrandparentsBreakingWire>()[0].BreakTheWire();
        Assert.Equal(("", 0), (Shown, Snow));
        Assert.False(Telly.hasBeenClicked || The<WFCGrandparentsRadioController>("wireless").hasBeenClicked || The<WFCGrandparentsVentilator>("fan").isOn);
        // The wire is still broken here: the cut switches the set off once, and the next press
        // begins at the first channel.
        Press();
        Assert.Equal("hen", Shown);
    }
}
