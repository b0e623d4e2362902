namespace Wrenfold.Custom;

/// <summary>Blows cool air for as long as its flap is open.</summary>
public sealed class WFCSpaAirConditioner : WFBehaviour
{
    public SoundClip? onLoop;

    protected override void Started()
    {
        if (Object.First<WFEClickObjectAnimation>() is not { } flap) return;
        var sound = new OwnedSound(this, onLoop, loop: true);
        var air = Object.FirstBelow<WFEInstantiateParticleSystem>();
        FrameEnds.Hear(this, flap, last: _ => Blow(true), first: _ => Blow(false));
        // It may have been left open. One that still moves tells by itself.
        if (flap is { isPlaying: false, index: > 0 }) Blow(true);

        void Blow(bool on)
        {
            sound.Set(on);
            air?.Set(on);
        }
    }
}
