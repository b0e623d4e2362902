using Wrenfold.Custom;

namespace Wrenfold.Tests;

/// <summary>The hammer beside the glass.</summary>
public sealed class EmergencyHammerTests : IDisposable
{
    readonly Location location = new();

    public void Dispose() => location.Dispose();

    [Fact]
    public void ItStrikesOnlyBesideTheGlassAndRestsWhenItLeaves()
    {
        var place = location.Middle();
        var glass = new SceneObject("glass");
        for (var i = 0; i < 4; i++) _ = new SceneObject("state", glass);
        var box = Location.Clickable<WFClickableObject>("box", place);
        glass.Add<WFIdentifier>();
        var fireBox = box.Object.Add<WFCMuseumFirebox>();
        fireBox.windowsStates.Target = glass;
        var hammer = Location.Thing("hammer", place + new Vector2(3, 0), static thing => thing.Object.Add<WFEEmergencyHammer>().rotateZ = 50);
        location.stage.Frames(2);

        location.finger.Down(hammer.WorldPosition).Rest(0.3f).Move(place + new Vector2(0.3f, 0.2f)).Rest(0.6f);
        location.finger.Move(place + new Vector2(3, 0)).Rest(1);
        Assert.Equal((0, 0), (fireBox.curr, hammer.Sprites!.MainSprite!.Transform.LocalAngles.Z));
        location.finger.Move(place + new Vector2(0.3f, 0.2f)).Rest(3.5f);
        Assert.False(fireBox.canBreak);
    }
}
