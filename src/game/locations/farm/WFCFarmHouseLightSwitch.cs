namespace Wrenfold.Custom.FarmHouse;

/// <summary>Lamps with their switches: each switch turns all of them on or off.</summary>
public sealed class WFCFarmHouseLightSwitch : WFBehaviour
{
    /// <summary>What shines.</summary>
    public SceneObject[] lights = [];
    public SoundClip? onSound, offSound;

    /// <summary>Shows that it is on.</summary>
    public SpriteDisplay? onSprite;
    public bool isOn;

    protected override void Started()
    {
        foreach (var button in Object.AllBelow<WFClickableObject>(inactiveToo: true)) Taps.Hear(this, button, Press);
        Show();
    }

    void Press()
    {
        isOn = !isOn;
        WFSoundManager.Instance?.Play(isOn ? onSound : offSound);
        Show();
    }

    void Show()
    {
        if (onSprite.Live() is { } lit) lit.Enabled = isOn;
        foreach (var light in lights)
            if (light.Live() is { } lamp) lamp.Active = isOn;
    }
}
