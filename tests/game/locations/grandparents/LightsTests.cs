/*
 * Checks the lamps of the grandparents' house: the room lights behind the main switch in the
 * fusebox, the wall lamp with its cord, and the lava lamp. The room light tests compare Burning, a
 * list of lit rooms, before and after a touch. The bedroom tests compare a moving part with its
 * resting height, and reopen the room to see what is kept.
 */
using Wrenfold.Custom.Grandparents;

namespace Wrenfold.Tests;

public sealed class LightsTests() : InPlace("grandparents")
{
    /// <summary>
    /// A room counts only if its switch is on, its light is active and its dusk is not, so a
    /// half-switched room drops out. The name comes from three parents up: for
    /// OldBath/things/room-light/switch that is OldBath.
    /// </summary>
    static string Burning => string.Join(' ', Scenes.All<WFCGrandparentsLightSwitch>().Where(static one => one.isOn && one.lightObject!.Active && !one.dusk!.Active).Select(static one => one.Object.Parent!.Parent!.Parent!.Name));

    void TapMainSwitch()
    {
        finger.Tap(At("fusebox") + new Vector2(0, 0.7f));
        stage.Wait(0.4f);
    }

    [Fact]
    public void TheMainSwitchTurnsAllLightsOffOrAllOn()
    {
        Open("OldBath");
        Assert.Equal("Parlour OldKitchen OldBath", Burning);
        TapOn("OldBath/things/room-light/switch", 0.4f);
        Assert.Equal("Parlour OldKitchen", Burning);

        Open("Parlour", 0.9f);
        Assert.Equal("Parlour OldKitchen", Burning);
        Assert.True(The<Transform>("fusebox/switch-on").Object.Active);
        TapMainSwitch();
        Assert.Equal("", Burning);

        Open("Parlour", 0.9f);
        Assert.Equal("", Burning);
        Assert.True(The<Transform>("fusebox/switch-off").Object.Active);
        TapMainSwitch();
        // OldBath was switched off by hand before, yet it burns now: the main switch turns on
        // every room light instead of restoring the earlier choice.
        Assert.Equal("Parlour OldKitchen OldBath", Burning);
    }

    [Fact]
    public void TheMainSwitchMovesWithAQuickSwipe()
    {
        Open("Parlour", 0.9f);
        var lever = At("fusebox") + new Vector2(0, 0.7f);
        finger.Down(lever).Move(lever - new Vector2(0, 0.6f), 0.1f).Up().Rest(0.4f);
        Assert.Equal("", Burning);
        finger.Down(lever).Move(lever + new Vector2(0, 0.6f), 0.1f).Up().Rest(0.4f);
        Assert.Equal("Parlour OldKitchen OldBath", Burning);
    }

    [Fact]
    public void TheCordOfTheWallLampHangsAsBeforeAfterQuickPullsAndANight()
    {
        Open("BedRoom", 0.3f);
        var cord = The<Transform>("pulllamp/cord");
        var rest = cord.LocalPosition.Y;
        TapOn("pulllamp", 0.1f);
        Assert.True(The<Transform>("pulllamp/lit").Object.Active);
        // The lamp is lit before these two taps and dark after them, so only one of them may
        // count; if both did, it would be lit again.
        TapOn("pulllamp", 0.1f);
        TapOn("pulllamp", 1);
        Assert.False(The<Transform>("pulllamp/lit").Object.Active);
        Assert.Equal(rest, cord.LocalPosition.Y, 0.001f);

        TapOn("pulllamp", 0.1f);
        // The room is reopened 0.1 s after the pull, so the light must be kept but not the height
        // of a cord still on its way.
        Open("BedRoom", 0.3f);
        Assert.True(The<Transform>("pulllamp/lit").Object.Active);
        Assert.Equal(rest, The<Transform>("pulllamp/cord").LocalPosition.Y, 0.001f);
    }

    [Fact]
    public void TheWaxBobsOnlyWhileTheLampBurns()
    {
        Open("BedRoom", 0.3f);
        var rest = The<Transform>("wax/blob-3").LocalPosition.Y;
        TapOn("lavalamp", 1.7f);
        Assert.NotEqual(rest, The<Transform>("wax/blob-3").LocalPosition.Y, 0.001f);

        // Unlike the wall lamp, the lava lamp is out after a reopening, and its wax is back at
        // rest.
        Open("BedRoom", 0.3f);
        Assert.False(The<Transform>("lavalamp/light").Object.Active);
        Assert.Equal(rest, The<Transform>("wax/blob-3").LocalPosition.Y, 0.001f);
        TapOn("lavalamp", 1.7f);
        TapOn("lavalamp", 1.2f);
        Assert.Equal(rest, The<Transform>("wax/blob-3").LocalPosition.Y, 0.001f);
    }
}
