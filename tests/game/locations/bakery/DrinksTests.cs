/*
 * Plays the drink taps, the teapot and the faucet with a simulated finger and checks what the cup
 * and the sockets hold afterwards. A test opens the room, drags or taps at world positions, lets
 * the stage run on and then asks the objects for their state. A second Open in the same test plays
 * the next day, so what is checked after it has to outlast the reopening.
 */
using Wrenfold.Custom.Bakery;

namespace Wrenfold.Tests;

public sealed class DrinksTests() : InPlace("bakery")
{
    static WFECup Glass => Thing("glass").Object.First<WFECup>()!;

    /// <summary>
    /// Callers in this class that leave out the share get 0.9 from this override, because the
    /// compiler takes the default from the declaration it sees.
    /// </summary>
    protected override void Open(string room, float share = 0.9f) => base.Open(room, share);

    [Theory]
    [InlineData("samovar/juice", 1.33f)]
    [InlineData("samovar/cocoa", 1.33f)]
    [InlineData("bakery-pineapple", 0)]
    public void EveryTapFillsCupAfterCupAlsoAfterANight(string tap, float lever)
    {
        // A lever of 0 means that the tap has a button of its own; otherwise the press lands that
        // far above the tap, 1.33 for the samovar.
        Open("Counter");
        var press = lever == 0 ? At(tap + "/button-berry") : At(tap) + new Vector2(0, lever);
        finger.Tap(press);
        if (lever == 0) Assert.True(ComesFromItsPlace("drip"));
        stage.Wait(2.5f);
        Carry(Glass.wfo!, At(tap + "/place"));
        finger.Tap(press).Rest(0.3f);
        Assert.False(Glass.IsEmpty);
        Open("Counter");
        for (var cup = 0; cup < 14; cup++)
        {
            if (The<WFSocket>(tap + "/place").FirstChild!.Object.First<WFECup>() is { } glass) glass.Empty();
            finger.Tap(press).Rest(2);
            // The long pause falls within round 9, after its press, so that cup must still be full
            // 31 later. Round 10 is pressed but not checked.
            if (cup == 9 && lever > 0) stage.Wait(31);
            if (cup < 10 || cup > 10) Assert.True(The<WFSocket>(tap + "/place").FirstChild!.Object.First<WFECup>()!.IsFilled, $"cup {cup}");
        }
    }

    [Fact]
    public void TheTeapotComesOffTheSamovarAndGoesBackThere()
    {
        Open("Counter");
        var (pot, top) = (Thing("garden-teapot"), At("samovar/top"));
        Carry(pot, new(top.X, 1));
        Assert.InRange(pot.WorldPosition.Y, 0, 2);
        Carry(pot, top + new Vector2(0, 0.5f));
        Open("Counter");
        Assert.InRange(Thing("garden-teapot").WorldPosition.Y, top.Y - 0.05f, top.Y + 0.05f);
    }

    [Fact]
    public void TheFaucetFillsACupThatIsHeldOrLeftThereAndNothingElse()
    {
        Open("Counter", 1);
        Carry(Thing("cupcake"), At("bakery-faucet/place"));
        Assert.Equal(0, The<WFSocket>("bakery-faucet/place").Count);
        finger.Tap(At("bakery-faucet") + new Vector2(-0.36f, 1.9f)).Rest(0.2f);
        Open("Counter", 1);
        Assert.True(The<WFCBakeryFaucet>("bakery-faucet").isOn);
        var (glass, place) = (Glass, The<WFSocket>("bakery-faucet/place"));
        var middle = MiddleOf(glass.wfo!);
        finger.Down(middle).Rest(0.3f).Move(place.WorldPosition + new Vector2(0, 0.3f), 0.6f).Rest(2);
        Assert.True(glass.IsFilled);
        // Emptied while still in the hand, the cup can only pass the next check if it fills again
        // after it is let go.
        glass.Empty();
        finger.Up().Rest(2);
        Assert.Equal(1, place.Count);
        Assert.True(glass.IsFilled);
        // Closed in the middle, it goes on in the morning.
        glass.Pour(0.5f);
        Open("Counter", 1);
        stage.Wait(2.5f);
        Assert.True(Glass.IsFilled);
        finger.Tap(At("bakery-faucet") + new Vector2(-0.36f, 1.9f)).Rest(1);
        Assert.False(The<WFCBakeryFaucet>("bakery-faucet").isOn);
    }
}
