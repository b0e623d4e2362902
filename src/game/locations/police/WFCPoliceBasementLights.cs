/*
 * Each tap flips isOn and plays the switch sound, then either shows the new state or breaks the
 * lamps. While the repair runs, taps are ignored; at its end the lamps are whole but off.
 */
namespace Wrenfold.Custom.Police;

/// <summary>The switch of the cellar's lamps. Two taps in a flash are too much for them: they need a while until they work again.</summary>
public sealed class WFCPoliceBasementLights : TapReaction
{
    const float Repair = 10, Flash = 0.2f;

    public SpriteDisplay[] lightOn = [], lightOff = [], lightBroken = [];
    public WFEInstantiateParticleSystem[] particles = [];
    public SoundClip? lightOnSound, lightBrokenSound;
    [Stored] bool isOn = true;

    WorkRun? repair;
    OwnedSound? ac, ac2;
    /// <summary>
    /// Makes the time since the last tap infinite, so a first tap cannot break anything.
    /// </summary>
    float clicktime = float.NegativeInfinity;

    protected override void Started()
    {
        (ac, ac2) = (new(this, lightOnSound), new(this, lightBrokenSound));
        repair = new(this, Repair, _ => { }, () =>
        {
            isOn = false;
            Show(isBroken: false);
        });
        Show(isBroken: false);
    }

    protected override void Tapped(Vector2 position)
    {
        if (repair!.IsRunning) return;
        isOn = !isOn;
        ac!.Play();
        // Taps at 5.0 and 5.1 are 0.1 apart and break the lamps; at 5.0 and 5.3 they only switch
        // twice.
        if (Clock.Now - clicktime < Flash) Break();
        else
        {
            clicktime = Clock.Now;
            Show(isBroken: false);
        }
    }

    void Break()
    {
        clicktime = float.NegativeInfinity;
        ac2!.Play();
        foreach (var spark in particles) spark.Live()?.Play();
        Show(isBroken: true);
        repair!.Start();
    }

    void Show(bool isBroken)
    {
        Set(lightOn, isOn && !isBroken);
        // Stays shown while the lamp is on too; only breaking hides it.
        Set(lightOff, !isBroken);
        Set(lightBroken, isBroken);
    }

    static void Set(SpriteDisplay[] lamps, bool shows)
    {
        foreach (var lamp in lamps) lamp.Live()?.Enabled = shows;
    }
}
