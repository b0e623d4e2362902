namespace Wrenfold.Custom;

/// <summary>Pedals and belt run for as long as somebody sits in the saddle.</summary>
public sealed class WFCSpaExerciseBike : WFBehaviour
{
    /// <summary>With the states "Start" and "Default".</summary>
    public AnimatorComponent? animThreads, animPedals;
    public SoundClip? loop;
    public WFEInstantiateParticleSystem? part;

    OwnedSound? audContr;

    protected override void Started()
    {
        audContr = new(Transform.Parent ?? Transform, loop, loop: true);
        WhileHeld.In(this, Object.First<WFSocket>(), _ => Run(true), _ => Run(false));
    }

    void Run(bool on)
    {
        var state = on ? "Start" : "Default";
        animThreads.Live()?.Play(state);
        animPedals.Live()?.Play(state);
        audContr!.Set(on);
        part.Live()?.Set(on);
    }
}
