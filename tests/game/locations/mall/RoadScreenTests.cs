namespace Wrenfold.Tests;

/// <summary>The screen beside the bicycle, and the plug that it hangs on.</summary>
public sealed class RoadScreenTests() : InPlace("mall")
{
    static bool IsOn => The<WFCMallOnClickSprite>("road-screen/picture").currentSprite > 0;

    static WFDraggableObject Plug => The<WFDraggableObject>("plug");

    void TapPlug() => finger.Tap(Plug).Rest(0.5f);

    [Fact]
    public void ATapOnThePlugTurnsItOffAndOnAgainOnEveryDay()
    {
        Open("TopFloor", 1);
        var outlet = Plug.WorldPosition;
        TapPlug();
        Assert.False(IsOn);

        Open("TopFloor", 1);
        Assert.False(IsOn);
        TapPlug();
        Assert.True(IsOn);
        Carry(Plug, outlet + new Vector2(-2, -2.6f));
        Assert.False(IsOn);
        TapPlug();
        Assert.False(IsOn);
        Carry(Plug, outlet);
        Assert.True(IsOn);
        TapPlug();
        Assert.False(IsOn);
    }

    [Fact]
    public void ItsCordFollowsThePlugButNotOutOfTheRoom()
    {
        Open("TopFloor", 1);
        var (cord, outlet) = (The<WFEHose>("road-screen/cord"), Plug.WorldPosition);
        Carry(Plug, outlet + new Vector2(-2, -2.6f));
        Assert.InRange(Vector2.Distance(Plug.WorldPosition, cord.Points[^1].Flat()), 0, 0.1f);

        Open("TopFloor", 1);
        cord = The<WFEHose>("road-screen/cord");
        Carry(Plug, outlet + new Vector2(-9, -2.6f));
        Assert.InRange(outlet.X - Plug.WorldPosition.X, 4, 6);
        Assert.InRange(Vector2.Distance(Plug.WorldPosition, cord.Points[^1].Flat()), 0, 0.1f);
    }
}
