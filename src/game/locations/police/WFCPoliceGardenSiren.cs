namespace Wrenfold.Custom.Police;

/// <summary>A siren that is heard as long as its lamp flashes.</summary>
public sealed class WFCPoliceGardenSiren : WFBehaviour
{
    public SoundClip? sirenSound;

    WFEClickObjectAnimation? anim;
    OwnedSound? ac;

    protected override void Started()
    {
        ac = new(this, sirenSound, loop: true);
        if (!Fill(out anim)) return;
        // The lamp has heard the tap before.
        Taps.Hear(this, Object.First<WFClickableObject>(), () => ac.Set(anim.isPlaying));
        ac.Set(anim.isPlaying);
    }
}
