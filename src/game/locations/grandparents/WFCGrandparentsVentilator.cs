namespace Wrenfold.Custom.Grandparents;

/// <summary>A fan. Left on overnight its blades still turn, and the first tap stops them.</summary>
public sealed class WFCGrandparentsVentilator : WFBehaviour
{
    /// <summary>What is seen while it is on, and while it is off.</summary>
    public SceneObject[] states = [];
    public SoundClip? loopSound;
    public bool isOn;

    WFEObjectAnimation? anim;
    OwnedSound? ac;

    protected override void Started()
    {
        FillFromCildren(out anim);
        ac = new(this, loopSound, loop: true);
        Taps.Hear(this, Object.First<WFClickableObject>(), () => StartVentilator(!isOn), TapMoment.Release);
        PowerCut.Hear(this, () =>
        {
            if (isOn) StartVentilator(false);
        });
    }

    public void StartVentilator(bool on)
    {
        isOn = on;
        if (on) anim.Live()?.PlayTheAnimation();
        else anim.Live()?.StopAnimation(true);
        ac!.Set(on);
        new OneShown(states).Index = on ? 0 : 1;
    }
}
