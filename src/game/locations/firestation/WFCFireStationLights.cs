namespace Wrenfold.Custom.FireStation;

/// <summary>The light of a room, with any number of switches on the wall.</summary>
public sealed class WFCFireStationLights : WFBehaviour
{
    public List<SceneObject> lights = [];

    /// <summary>All that a finger can press on it.</summary>
    public List<WFClickableObject> switches = [];
    public SoundClip? sound;

    /// <summary>The switch, pressed on its upper half and on its lower half.</summary>
    public SpriteDisplay? onSprite, offSprite;
    public bool isOn;

    protected override void Started()
    {
        switches = Object.AllBelow<WFClickableObject>();
        foreach (var one in switches)
            Taps.Hear(this, one, () =>
            {
                WFSoundManager.Instance?.Play(sound);
                Show(!isOn);
            });
        Show(isOn);
    }

    void Show(bool on)
    {
        isOn = on;
        OneShown.Either(on, onSprite, offSprite);
        foreach (var lamp in lights)
            if (lamp.Live() != null) lamp.Active = on;
    }
}
