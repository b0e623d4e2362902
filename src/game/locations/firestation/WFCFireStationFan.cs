namespace Wrenfold.Custom.FireStation;

/// <summary>A fan: a tap lets it turn, blow and hum, and the next one stops it.</summary>
public sealed class WFCFireStationFan : TapReaction
{
    /// <summary>Seconds for one turn.</summary>
    public float rotatingfan = 1;

    /// <summary>The blades.</summary>
    public Transform? Fan;
    public bool isOn;
    public WFEInstantiateParticleSystem? particleInstantiate;
    public SoundClip? sound;

    Spin? blades;
    OwnedSound? ac;

    protected override void Started()
    {
        (blades, ac) = (new(this, Fan, -360 / rotatingfan), new(this, sound, loop: true));
        SaveCare.Of(this).Resume(Show);
        Show();
    }

    protected override void Tapped(Vector2 position)
    {
        isOn = !isOn;
        Show();
    }

    void Show()
    {
        blades!.Set(isOn);
        ac!.Set(isOn);
        particleInstantiate.Live()?.Set(isOn);
    }
}
