namespace Wrenfold.Custom.FireStation;

/// <summary>The jets of a tub: a press starts them, and the next one stops them.</summary>
public sealed class WFCFireStationBathRoomJets : WFBehaviour
{
    public List<WFEInstantiateParticleSystem> particleInstantiate = [];

    /// <summary>The switch as it looks while they rest, and while they blow.</summary>
    public RObject tapOff = new(), tapOn = new();
    public SoundClip? sound;

    protected override void Started()
    {
        var ac = new OwnedSound(this, sound, loop: true);
        RefWait.When(this, () => _ = new TapSwitch(this, Object.First<WFClickableObject>(), tapOn.Target is { Active: true }, on =>
        {
            ac.Set(on);
            OneShown.Either(!on, tapOff.Target, tapOn.Target);
            foreach (var jet in particleInstantiate)
                if (jet.Live() != null) jet.Set(on);
        }), tapOff, tapOn);
    }
}
