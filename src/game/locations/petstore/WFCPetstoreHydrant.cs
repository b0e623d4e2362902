using Wrenfold.Custom.Petstore;

namespace Wrenfold.Core;

/// <summary>The cap of a hydrant. A press turns it, and water runs until the next one.</summary>
public sealed class WFCPetstoreHydrant : WFInteractive
{
    const float TurnTime = 0.5f;

    public WFEInstantiateParticleSystem? particle;

    /// <summary>Heard when the cap turns, and as long as water runs.</summary>
    public SoundClip? hydrantOpens, hydrantLoop;

    /// <summary>In degrees.</summary>
    public float angleToRotate;
    public SpriteDisplay? puddle;
    public bool isOn;

    protected override void Started()
    {
        var water = new OwnedSound(this, hydrantLoop, loop: true);
        var ground = new Puddle(this, puddle, isOn);
        var cap = new TwoPlaces(this, isOn, TurnTime, turned: on =>
        {
            isOn = on;
            WFSoundManager.Instance?.Play(hydrantOpens, is3D: true, target: Transform);
            if (on) return;
            Run(false);
            ground.DryUp();
        }, reached: on =>
        {
            if (!on) return;
            Run(true);
            ground.Fill();
        }).Turn(Transform, 0, angleToRotate).Locks(Object.First<BoxCollider>());
        Taps.Hear(this, GetObject<WFClickableObject>(), cap.Toggle);
        Run(isOn);

        void Run(bool on)
        {
            particle.Live()?.Set(on);
            if (!on) particle.Live()?.particleSys.Live()?.Clear();
            water.Set(on);
        }
    }
}
