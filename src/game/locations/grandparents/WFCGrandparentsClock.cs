namespace Wrenfold.Custom.Grandparents;

/// <summary>An alarm clock that rings and shakes until somebody taps it again. In the morning it has calmed down.</summary>
public sealed class WFCGrandparentsClock : WFBehaviour
{
    public SoundClip? ring;

    [Unsaved] public bool isOn;

    protected override void Started()
    {
        if (!Fill<WFEObjectAnimation>(out var anim)) return;
        var ac = new OwnedSound(this, ring, loop: true);
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, on => Shake(isOn = on), moment: TapMoment.Release);
        SaveCare.Of(this).Settle(() => Shake(false)).Resume(() => Shake(isOn));

        void Shake(bool on)
        {
            ac.Set(on);
            if (on) anim.PlayTheAnimation();
            else anim.Put(false);
        }
    }
}
