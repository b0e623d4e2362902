namespace Wrenfold.Custom.Bakery;

/// <summary>A fan on a foot. A tap turns it on and off; overnight it is off.</summary>
public sealed class WFCBakeryFloorFan : WFBehaviour
{
    /// <summary>The blades at rest.</summary>
    public SceneObject? fan;
    public WFEInstantiateParticleSystem? psInt;

    /// <summary>The turning blades.</summary>
    public WFEObjectAnimation? anim;
    public SoundClip? fanLoop;
    public float volume = 1;

    OwnedSound? ac;
    WFClickableObject? clickable;

    public bool isOn { get; private set; }

    protected override void Started()
    {
        ac = new(this, fanLoop, loop: true, volume: volume);
        clickable = Object.First<WFClickableObject>();
        Taps.Hear(this, clickable, Clickable_OnPointerDown);
        Show();
    }

    void Clickable_OnPointerDown()
    {
        isOn = !isOn;
        Show();
    }

    void Show()
    {
        ac!.Set(isOn);
        psInt.Live()?.Set(isOn);
        if (fan.Live() is { } still) still.Active = !isOn;
        if (anim.Live() is not { } blades) return;
        if (!isOn) blades.StandStill();
        blades.Active = isOn;
        if (isOn) blades.PlayTheAnimation();
    }
}
