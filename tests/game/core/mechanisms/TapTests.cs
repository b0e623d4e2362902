/*
 * Works the helpers that react to taps: a switch, a plain listener, a show, a counter and
 * something that comes back after a while. Button and thing take turns as owner and as what is
 * tapped, so the tests can hide, disable or remove one and watch what the other still does. The
 * fixture's location supplies the finger, the stage time and the saves.
 */
namespace Wrenfold.Tests;

public sealed class TapTests : IDisposable
{
    readonly Location location = new();
    readonly WFClickableObject button;
    readonly WFDraggableObject thing;

    public TapTests()
    {
        button = Location.Clickable<WFClickableObject>("switch", location.Middle());
        thing = Location.Thing("lamp", location.Middle() + new Vector2(5, 0));
        location.stage.Wait(1);
    }

    public void Dispose() => location.Dispose();

    [Fact]
    public void ASwitchShowsHowItWasLeftAndTurnsWithEachTap()
    {
        var (shown, turns) = (new List<bool>(), 0);
        var power = new TapSwitch(thing, button, true, shown.Add, _ => turns++);
        location.finger.Tap(button);
        location.finger.Tap(button);
        // The first true comes from the constructor, which shows the state but reports no turn;
        // the two taps add false and true.
        Assert.Equal([true, false, true], shown);
        Assert.Equal(2, turns);
        power.Set(false, silent: true);
        Assert.Equal(2, turns);
        // With its owner disabled the switch ignores the tap and stays off.
        thing.Enabled = false;
        location.finger.Tap(button);
        Assert.False(power.On);
    }

    [Fact]
    public void AThingIsTappedButNotCarriedAndForgottenByAnOwnerThatIsGone()
    {
        var taps = 0;
        Taps.Hear(button, thing, () => taps++);
        location.finger.Tap(thing);
        Assert.Equal(1, taps);
        // A press that carries the thing away is a drag, so the count stays at 1.
        location.finger.Drag(thing, location.Middle() + new Vector2(2, 0));
        location.stage.Wait(1);
        Assert.Equal(1, taps);
        button.Object.Remove();
        location.stage.Frames(2);
        location.finger.Tap(thing);
        Assert.Equal(1, taps);
    }

    [Theory]
    [InlineData("end")]
    [InlineData("save")]
    [InlineData("hidden")]
    public void AShowEndsAtRestAndCanBeginAgain(string end)
    {
        var begun = 0;
        var show = new TapShow(thing, button, Swing, () => thing.Scale = Vector2.One);
        location.finger.Tap(button);
        // The second tap comes while the show still runs and must not begin another.
        location.finger.Tap(button);
        Assert.Equal(1, begun);
        Assert.Equal(2, thing.Scale.X);
        if (end == "save") location.Save();
        if (end == "hidden") thing.Active = false;
        if (end == "end") location.stage.Wait(3);
        // Whichever way the show ends, the rest callback has put the scale back from 2 to 1.
        Assert.Equal(1, thing.Scale.X);
        thing.Active = true;
        location.finger.Tap(button);
        Assert.Equal(2, begun);
        Assert.True(show.IsRunning);

        Steps Swing()
        {
            begun++;
            thing.Scale = new(2);
            yield return 3;
        }
    }

    [Fact]
    public void EveryThirdTapCountsUnlessThereWasAPause()
    {
        var (reached, counts) = (0, new List<int>());
        // Counting starts at 1, as if a tap had been made before. The first three taps give 2,
        // then 3, which is reached and reported as 0, then 1. The 3 s pause exceeds the 2 s
        // allowed, so the next taps give 1 and 2; without it they would reach 3 again.
        _ = new TapCount(thing, button, 3, () => reached++, within: 2, count: 1, counted: counts.Add);
        for (var i = 0; i < 3; i++) location.finger.Tap(button);
        location.stage.Wait(3);
        location.finger.Tap(button);
        location.finger.Tap(button);
        Assert.Equal(1, reached);
        Assert.Equal([2, 0, 1, 1, 2], counts);
    }

    [Fact]
    public void WhatBreaksIsWholeAgainThoughNobodyLooks()
    {
        var shown = new List<bool>();
        var pane = new BackLater(thing, 5, isGone: false, shown.Add);
        pane.Go();
        thing.Active = false;
        location.stage.Wait(3);
        // Going again while gone neither shows anything nor restarts the 5 s: it is back by 6 s,
        // though a restart at 3 s would have lasted until 8.
        pane.Go();
        Assert.True(pane.IsGone);
        location.stage.Wait(3);
        Assert.Equal([false, true, false], shown);
        // Created as already gone, it shows that at once and comes back after the same 5 s without
        // a call to Go.
        _ = new BackLater(button, 5, isGone: true, shown.Add);
        location.stage.Wait(6);
        Assert.Equal([true, false], shown[3..]);
    }
}
