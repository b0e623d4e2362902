namespace Wrenfold.Custom;

/// <summary>A lamp that is pressed once too often: it breaks, and burns again a minute later.</summary>
public sealed class WFCGarageStreetLamps : WFBehaviour
{
    const float RepairTime = 60;

    public SpriteDisplay? lightOn, lightBroke;
    public WFClickableObject? click;
    public SoundClip? onAndOffSound, brokenSound;

    /// <summary>The sparks.</summary>
    public WFEInstantiateParticleSystem? particleInstantiate;
    public bool isWorking = true;

    /// <summary>Presses until it breaks.</summary>
    public int clickCount = 5;

    /// <summary>The same for a new bulb.</summary>
    [Stored] int clickCountOnStart;

    protected override void Started()
    {
        if (clickCountOnStart == 0) clickCountOnStart = clickCount;
        var clicking = new OwnedSound(this, onAndOffSound);
        var breaking = new OwnedSound(this, brokenSound);
        var bulb = new BackLater(this, RepairTime, !isWorking, WorkingAgain);
        Taps.Hear(this, click, () =>
        {
            if (!isWorking) return;
            clickCount--;
            Show(lightOn, true);
            clicking.Play();
            if (clickCount > 0) return;
            bulb.Go();
            breaking.Play();
            particleInstantiate.Live()?.Play();
        });
    }

    void WorkingAgain(bool isBroken)
    {
        // A whole one that nobody has pressed yet is dark.
        if (isBroken == isWorking) Show(lightOn, !isBroken);
        if (!isBroken && !isWorking) clickCount = clickCountOnStart;
        isWorking = !isBroken;
        Show(lightBroke, isBroken);
    }

    static void Show(SpriteDisplay? picture, bool on)
    {
        if (picture.Live() is { } shown) shown.Enabled = on;
    }
}
