/*
 * A TapSwitch hands each change to Show, which stores it and sets the body lights at once.
 * Switching on leaves the blinking lights to Blink, 3 seconds later; switching off darkens them
 * directly.
 */
namespace Wrenfold.Custom.Apartment;

/// <summary>A lamp that is bright at once, and begins to blink a while later, whatever has become of it meanwhile.</summary>
public sealed class WFCApartmentSpaceshipLamp : WFBehaviour
{
    const float UntilBlinking = 3;

    public SoundClip? onSound;
    public bool isOn;

    [Unsaved] public SceneObject? bodyLights, blinkingLights;

    protected override void Started()
    {
        var lights = Transform.Children;
        // The order of the children decides: the first blinks, the second is the body. A light
        // that is missing is passed over in Show and Blink.
        if (lights.Count > 0) blinkingLights = lights[0].Object;
        if (lights.Count > 1) bodyLights = lights[1].Object;
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, Show, on =>
        {
            if (on) WFSoundManager.Instance?.Play(onSound, is3D: true, target: Transform);
        });
    }

    void Show(bool on)
    {
        isOn = on;
        if (bodyLights.Live() is { } bright) bright.Active = on;
        if (on) CallLater(nameof(Blink), UntilBlinking);
        else if (blinkingLights.Live() is { } lamps) lamps.Active = false;
    }

    void Blink()
    {
        if (blinkingLights.Live() is { } lamps) lamps.Active = true;
    }
}
