namespace Wrenfold.Custom;

/// <summary>Its flames burn and crackle, until a press puts them out.</summary>
public sealed class WFCMuseumChandelier : WFInteractive
{
    public bool isOn;
    public SoundClip? fireSound;
    public float soundPower = 1;
    OwnedSound? audioo;

    protected override void Started()
    {
        audioo = new(this, fireSound, loop: true, volume: soundPower);
        SettingOnOffSoundPS();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOn = !isOn;
        SettingOnOffSoundPS();
    }

    void SettingOnOffSoundPS()
    {
        audioo?.Set(isOn);
        foreach (var flame in Object.AllBelow<ParticleEffect>())
            if (isOn) flame.Play();
            else flame.Stop();
    }
}
