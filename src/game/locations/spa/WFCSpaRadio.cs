namespace Wrenfold.Custom;

/// <summary>A press turns its music on and off. In the morning it is silent.</summary>
public sealed class WFCSpaRadio : WFBehaviour
{
    /// <summary>The notes that rise from it.</summary>
    public WFEInstantiateParticleSystem? part;
    public SoundClip? loop;

    protected override void Started()
    {
        var music = new OwnedSound(this, loop, loop: true);
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), false, on =>
        {
            music.Set(on);
            part.Live()?.Set(on);
        });
    }
}
