namespace Wrenfold.Core;

/// <summary>A string of lamps. Each time it is switched on, its lamps light up one by one or flash all together, in turn.</summary>
public sealed class WFCPetstoreLightOnOrToggle : WFBehaviour
{
    const float ChaseTime = 0.1f, FlashTime = 0.5f;

    public Transform? lights;
    public SoundClip? onSound, offSound;
    public bool isOff = true;

    /// <summary>The lamps flash next time.</summary>
    public bool invokeBlink;

    protected override void Started()
    {
        if (lights.Live() is not { } wire) return;
        var lamps = new LampRow(this, wire.Object.AllBelow<SpriteDisplay>(inactiveToo: true));
        var (begin, end) = (new OwnedSound(this, onSound), new OwnedSound(this, offSound));
        // What was left on in the evening goes on in its rhythm.
        if (!isOff) invokeBlink = !invokeBlink;
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), !isOff, on =>
        {
            isOff = !on;
            if (!on) lamps.Set(false);
            else if (invokeBlink) lamps.Blink(FlashTime, FlashTime);
            else lamps.Fill(ChaseTime, ChaseTime, ChaseTime);
            if (on) invokeBlink = !invokeBlink;
        }, on => (on ? begin : end).Play(), TapMoment.Release);
    }
}
