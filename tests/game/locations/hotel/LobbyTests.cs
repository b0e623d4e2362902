using Wrenfold.Custom;
using Wrenfold.Custom.Hotel;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>What answers a tap in the hall of the hotel.</summary>
public sealed class LobbyTests() : InPlace("hotel")
{
    [Fact]
    public void AnAlarmRingsUntilItIsTappedAgainAndAlsoTomorrow()
    {
        Open("Lobby", 0);
        stage.Wait(1);
        finger.Tap(At("gong-bell"));
        stage.Wait(0.5f);
        Assert.True(The<WFEObjectAnimation>("gong-bell").isPlaying);
        Open("Lobby", 0);
        stage.Wait(1);
        Assert.True(The<WFEObjectAnimation>("gong-bell").isPlaying);
        finger.Tap(At("gong-bell"));
        stage.Wait(0.5f);
        Assert.False(The<WFEObjectAnimation>("gong-bell").isPlaying);
        Assert.False(The<WFCHotelAlarmSound>("gong-bell").isOn);
    }

    [Fact]
    public void SomeTypingBringsTheNextPageOfTheComputer()
    {
        Open("Lobby", 0);
        stage.Wait(1);
        var computer = The<WFCComputer>("computer");
        foreach (var page in new[] { 0, 1, 1, 2, 2, 0 })
        {
            finger.Tap(computer.WorldPosition + new Vector2(0, 0.4f));
            stage.Wait(0.5f);
            Assert.Equal(page, computer.curScreen);
        }
    }

    [Fact]
    public void AStairOfThePianoShinesWhileAFingerRestsOnIt()
    {
        Open("Lobby", 0.7f);
        stage.Wait(1);
        var lit = The<Transform>("key-1/lit").Object;
        finger.Down(At("key-1") + new Vector2(-0.1f, 0.3f)).Rest(0.6f);
        Assert.True(lit.IsShown);
        finger.Up().Rest(0.2f);
        Assert.False(lit.IsShown);
    }
}
