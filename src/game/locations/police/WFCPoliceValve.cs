namespace Wrenfold.Custom.Police;

/// <summary>A valve that turns a jet of steam on and off. What lies in the jet for long is blown away, and comes home.</summary>
public sealed class WFCPoliceValve : WFBehaviour
{
    const float Patience = 4;

    /// <summary>Places in the jet.</summary>
    public RObject[] here = [];
    public WFEInstantiateParticleSystem? particle;
    public SoundClip? steamSound;

    readonly OneRun blowing;
    OwnedSound? ac;
    bool isOn;

    public WFCPoliceValve() => blowing = new(this);

    protected override void Started()
    {
        ac = new(this, steamSound, loop: true);
        Taps.Hear(this, Object.First<WFClickableObject>(), () => Set(!isOn));
        SaveCare.Of(this).Settle(() => Set(false));
    }

    void Set(bool on)
    {
        isOn = on;
        particle.Live()?.Set(on);
        ac!.Set(on);
        if (on) blowing.Start(Blow());
        else blowing.Stop();
    }

    Steps Blow()
    {
        yield return Patience;
        foreach (var place in here)
            if (place.Target?.First<WFSocket>() is { FirstChild: { } thing } socket)
            {
                socket.Remove(thing);
                thing.DestroyMe();
            }
    }
}
