namespace Wrenfold.Custom;

/// <summary>A tap starts and stops it. It turns on through the night.</summary>
public sealed class WFCBeachFan : WFBehaviour
{
    public SoundClip? turnOnOffSound, spinningSound;

    protected override void Started()
    {
        if (!Fill<WFEObjectAnimation>(out var anim)) return;
        var (spinning, click) = (new OwnedSound(this, spinningSound, loop: true), new OwnedSound(this, turnOnOffSound));
        spinning.Set(anim.isPlaying);
        SaveCare.Of(this).Settle(() => anim.ResetAnimation(false));
        Taps.Hear(this, Object.First<WFClickableObject>(), () =>
        {
            var starts = !anim.isPlaying;
            spinning.Set(starts);
            click.Play();
            if (starts) anim.PlayAnimation(true);
            else anim.StandStill();
        }, TapMoment.Release);
    }
}
