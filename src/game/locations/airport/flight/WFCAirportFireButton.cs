namespace Wrenfold.Custom.Airport;

/// <summary>A red button that stays down and flashes until the next press.</summary>
public sealed class WFCAirportFireButton : WFBehaviour
{
    const string Flash = "FadeAnim";

    /// <summary>Where the cap is in the world.</summary>
    const float PlaceX = 328.27f, Down = 2.7f, Up = 2.77f;

    public SceneObject? button, flashingLight;

    protected override void Started() => _ = new TapSwitch(this, Object.First<IInput>(), false, Show);

    void Show(bool on)
    {
        button!.Transform.Position = new(PlaceX, on ? Down : Up, button.Transform.Position.Z);
        flashingLight!.Active = on;
        Tweens.Stop(flashingLight, Flash);
        Fade.Set(flashingLight, on ? 0 : 1);
        if (!on) return;
        Tweens.Fade(flashingLight, 1, new() { Time = 1.5f, Loop = Loop.Again, Name = Flash, Owner = this });
    }
}
