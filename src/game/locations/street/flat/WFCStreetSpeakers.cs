namespace Wrenfold.Custom.Street;

/// <summary>Two loudspeakers, the first two children. They play from the start, each half as loud as a radio, and a tap silences both.</summary>
public sealed class WFCStreetSpeakers : WFBehaviour
{
    public SoundClip? sound;
    public List<WFEInstantiateParticleSystem> insts = [];

    protected override void Started()
    {
        var boxes = new List<OwnedSound>();
        for (var i = 0; i < 2 && i < Transform.Children.Count; i++) boxes.Add(new(Transform.Children[i], sound, loop: true, volume: 0.5f));
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn: true, on =>
        {
            foreach (var box in boxes) box.Set(on);
            foreach (var notes in insts) notes.Live()?.Set(on);
        });
    }
}
