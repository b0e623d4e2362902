/*
 * Counts taps down to zero, flickering the bulb until the last one breaks it, and Show switches
 * isWorking, the bulb and the broken picture together until WorkingAgain restores light and count.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>A street lamp that flickers at a tap, and breaks at the fifth one. The next mission, or the next morning, finds it mended.</summary>
public sealed class WFCFireStationStreetLights : WFBehaviour
{
    public SpriteDisplay? lightOn, lightBroke;
    public WFClickableObject? click;
    public SoundClip? onAndOffSound, brokenSound;
    public WFEInstantiateParticleSystem? particleInstantiate;

    [Unsaved] public bool isWorking = true;
    [Unsaved] public int clickCount = 5;

    int clickCountOnStart;
    OwnedSound? ac, brokeSound;
    LampRow? bulb;

    protected override void Started()
    {
        // Read before WorkingAgain runs below, which would otherwise set the count to 0.
        clickCountOnStart = clickCount;
        (ac, brokeSound, bulb) = (new(this, onAndOffSound), new(this, brokenSound), new(this, [lightOn]));
        Taps.Hear(this, click, Tap);
        WorkingAgain();
    }

    void Tap()
    {
        if (!isWorking) return;
        clickCount--;
        ac!.Play();
        // From 5, four taps leave 4, 3, 2 and 1 and flicker; the fifth leaves 0 and breaks it.
        if (clickCount > 0) bulb!.Flicker();
        else Break();
    }

    void Break()
    {
        Show(false);
        brokeSound!.Play();
        particleInstantiate.Live()?.Play();
    }

    /// <summary>
    /// Needs Started to have run, for the count and the bulb.
    /// </summary>
    public void WorkingAgain()
    {
        clickCount = clickCountOnStart;
        Show(true);
    }

    void Show(bool works)
    {
        isWorking = works;
        bulb!.Set(works);
        lightBroke.Live()?.Enabled = !works;
    }
}
